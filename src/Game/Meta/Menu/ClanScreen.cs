/*
 * Lays out the clan tab from fixed content, namely a ground, one picture and two localized
 * sentences, and marks the tab as locked. It reads no player data and subscribes to nothing, so
 * there is no state to keep up to date.
 */
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Menu;

/// <summary>The clan tab. It is a placeholder: there are no clans yet.</summary>
[MenuTab(EMenuTab.Clan, IsLocked = true)]
public sealed class ClanScreen : Screen
{
    public ClanScreen() => AnalyticsName = "clan_screen";

    protected override IEnumerable<SceneObject> Compose() =>
    [
        new("Ground", Rect.Fill()) { new MenuGround("ui/tab-clan") },
        Parts.Picture(Rect.At(290, 430, 500, 500), "ui/tab-clan"),
        Parts.Sentence(Rect.At(110, 1010, 860, 160), Text("CLAN_SOON"), Lettering.Loud(54)),
        Parts.Sentence(Rect.At(140, 1200, 800, 120), Text("CLAN_SOON_TEXT"), Lettering.Plain(38, Palette.SoftText)),
    ];
}
