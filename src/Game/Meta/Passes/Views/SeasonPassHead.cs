/*
 * Lays out the top of a pass's screen in OnAwake: the scene behind, then the season's pill, the
 * clock, the name and the progress. The pill is measured first, because the clock's place depends
 * on its width. At the end, the progress view is told to follow the pass.
 */
using Corvane.Engine.Input;
using Corvane.Meta.Rewards;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Passes.Views;

/// <summary>The top of a pass's screen: the season's scene and name, the time left, and the way to the next level.</summary>
public sealed class SeasonPassHead(
    SeasonPass pass, PassProgress progress, ClockPill clock, InventoryItemScreenService itemScreens, LocalizationManager texts) : Behaviour
{
    public const float Height = 470;

    protected override void OnAwake()
    {
        var name = texts.GetLocalization(pass.Config.NameKey ?? "Ui/CHAMPIONS_TITLE").ToUpper(texts);
        var season = texts.GetLocalization("PASS_SEASON", "Ui").With(pass.Season).ToUpper(texts);
        using var layout = new TextLayout(Stage.Assets.Fonts, season, Lettering.Loud(38));
        // Adds 24 units around the text and keeps the pill between 206 and 330: a text of 150
        // gives 206, one of 250 gives 274. The clock starts 18 units after the pill, which begins
        // at 32.
        var width = Math.Clamp(layout.Width + 24, 206, 330);
        clock.Until = () => pass.EndTime;
        Object.Add(
        [
            Parts.Show(Rect.At(0, 0, 1080, Height), new SeasonSceneLook(pass.Config.PreviewSprite)),
            Parts.Show(Rect.At(0, Height - 8, 1080, 18), new StripesLook { HasEdges = true }),
            Parts.Show(Rect.At(32, 34, width, 52), new PillLook(season, new(Palette.Rgb(0x9B62F2), Palette.Rgb(0x5A2BC0)))),
            new("Ends", Rect.At(50 + width, 34, 210, 52)) { clock },
            new("Name", Rect.At(32, 100, 470, 210)) { new Label(name, Lettering.Loud(72, Palette.Gold)) { Align = TextAlign.Left, Wraps = true } },
            new("Progress", Rect.At(32, 348, 420, 88)) { progress, new PointerArea(() => itemScreens.Explain(new(pass.PointsType, 0))) },
        ]);
        progress.Show(pass);
    }
}
