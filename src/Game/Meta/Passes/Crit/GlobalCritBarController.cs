/*
 * Puts a bar with the player's crit on the battle tab once the career has opened the pass. OnAwake
 * builds it and ties Show to the track's changes, so the value follows the crit. The news marker
 * gets the track itself, whose Ready count includes rewards that still cost a break.
 */
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Menu;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Crit;

/// <summary>Shows the player's crit on the battle tab. A tap opens the crit track.</summary>
public sealed class GlobalCritBarController(CritRewardsService track, BattlePassController pass, LocalizationManager texts) : BattleTabWidget
{
    private readonly Label _crit = new("", Lettering.Loud(44, Palette.Rgb(0xFFEB04))) { Align = TextAlign.Right };

    public override Rect Place => Rect.At(682, 340, 374, 92);

    public override bool IsShown => pass.IsAccessBattlePass;

    protected override void OnAwake()
    {
        Object.Add(new SinkingArea(() => Object.GetInParents<Screen>()!.OpenAbove<CritRewardsScreen>()));
        // The word is spread into the list because Compose returns an empty array when its text,
        // at three quarters of its width, exceeds the 86 units here.
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new PanelLook(new(Palette.Rgb(0xF0764A), Palette.Rgb(0xB8401F))) { Radius = 32 }),
            Parts.Picture(Rect.At(6, -6, 100, 100), "ui/crit"),
            .. CritWord.Compose(Stage.Assets.Fonts, Rect.At(106, 20, 86, 52), texts),
            new("Value", Rect.At(206, 14, 146, 64)) { _crit },
            new("News", Rect.At(300, 8, 64, 60)) { new NewsMarker(track) },
        ]);
        KeepTrue(Show, track.Changed);
    }

    private void Show() => _crit.Text = texts.Percent(track.PlayerCrit);
}
