/*
 * Fills its object with either a locked note or a button for the week's faction and rule,
 * depending on whether factions are accessible when it awakes. The button's pictures and labels
 * start out empty, and ShowWeek fills them from the configs. OnStart and a tap both go through
 * Open, which also decides whether the screen plays its draw.
 */
using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Factions;

/// <summary>
/// A button with this week's faction and rule, which opens the screen that explains them. On the first rank, there is only a note in its place.
/// </summary>
public sealed class FactionInfo(
    FactionController factions, FactionsConfig config, TutorialData tutorial, Countdown left, Screens screens, LocalizationManager texts) : Behaviour
{
    public const float Height = 104;

    /// <summary>
    /// Held as fields because ShowWeek writes to them again after the layout is built.
    /// </summary>
    private readonly Picture _faction = new(""), _rule = new("");
    private readonly Label _factionName = new("", Lettering.Loud(40)) { Align = TextAlign.Left },
        _ruleName = new("", Lettering.Loud(30, Palette.YellowText)) { Align = TextAlign.Left };

    protected override void OnAwake()
    {
        // Access is checked once, here. The locked branch returns early, so it sets up neither the
        // countdown nor the weekly update.
        if (!factions.IsAccessible)
        {
            ShowLock();
            return;
        }
        (left.Until, left.Align) = (() => factions.End, TextAlign.Left);
        Object.Add(new SceneObject("Faction of the week", Rect.Fill())
        {
            new Button(new() { Tones = Palette.Purple, Lip = 10, Radius = 32 }, Open),
            new SceneObject("Faction", Rect.At(16, 0, 96, 96)) { _faction },
            new SceneObject("Faction name", Rect.At(124, 6, 400, 50)) { _factionName },
            new SceneObject("Rule name", Rect.At(124, 52, 400, 38)) { _ruleName },
            new SceneObject("Rule", Rect.At(540, 6, 84, 84)) { _rule },
            Parts.Picture(Rect.At(700, 24, 46, 46), "ui/time"),
            new SceneObject("Left", Rect.At(756, 24, 150, 46)) { left },
            Parts.Show(Rect.At(916, 14, 66, 64), new PanelLook(Palette.Blue.Face) { Radius = 20, Outline = 5, HasShadow = false }),
            Parts.Text(Rect.At(916, 16, 66, 60), "i", Lettering.Loud(48)),
        });
        // Tied to the controller's current week, so that the icons and names follow when a new
        // week begins while this object is in use.
        KeepTrue(ShowWeek, () => factions.Now);
    }

    /// <summary>Opens the screen with the week's draw by itself if the player hasn't seen it yet.</summary>
    protected override void OnStart()
    {
        // An active tutorial holds back the automatic opening, but the button still works then.
        if (factions is { IsAccessible: true, IsReadyForceOpenScreen: true } && !tutorial.IsActive) Open();
    }

    /// <summary>
    /// The rank in the note comes from the config, so it follows a change of the access rule.
    /// </summary>
    private void ShowLock()
    {
        var title = texts.GetLocalization("TITLE", "Factions").ToUpper(texts);
        Object.Add(Parts.Show(Rect.Fill(), new PanelLook(Palette.DarkPanel) { Outline = 5 }));
        Object.Add(Parts.Picture(Rect.At(24, 17, 70, 70), "ui/lock"));
        Object.Add(Parts.Text(Rect.At(110, 8, 860, 50), title, Lettering.Loud(40), TextAlign.Left));
        Object.Add(Parts.Text(
            Rect.At(110, 56, 860, 38), texts.OpensAtRank(config.RankAccessNumber), Lettering.Loud(30, Palette.YellowText), TextAlign.Left));
    }

    /// <summary>
    /// Only replaces names and texts in the existing parts, so it can be repeated without adding
    /// objects twice.
    /// </summary>
    private void ShowWeek()
    {
        var faction = config.GetFactionData(factions.CurrentFactionType);
        var rule = config.GetModificationTypeData(factions.CurrentFactionModificatorType);
        (_faction.Name, _factionName.Text) = (faction.Icon!, texts.GetLocalization(faction.NameKey).ToUpper(texts));
        (_rule.Name, _ruleName.Text) = (rule.Icon, texts.GetLocalization(rule.NameKey));
    }

    private void Open()
    {
        // Read before the screen opens, because the screen calls MarkSeen while it composes.
        // Reading the flag inside the callback could come too late and lose the animation.
        var isDraw = factions.IsReadyForceOpenScreen;
        screens.Open<FactionFakeRandomizerScreen>(screen => screen.Initialize(isDraw));
    }
}
