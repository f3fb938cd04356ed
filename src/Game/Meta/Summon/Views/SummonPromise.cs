/*
 * Turns a tab's progress towards the guaranteed card into a text, a count, a bar and marks.
 * OnAwake lays out the parts once, while Show only changes their content and can be called again
 * for another tab or after a summon. MarksLook paints the marks over the length of the bar.
 */
using Corvane.Data;
using Corvane.Data.Records.Activities;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Summon.Views;

/// <summary>A widget that shows how many summons are left until the best card, with a mark for each better card before.</summary>
public sealed class SummonPromise(CardSummon summon, LocalizationManager texts) : Behaviour
{
    private readonly Label _text = new("", Lettering.Loud(38)) { Align = TextAlign.Left },
        _count = new("", Lettering.Loud(38, Palette.YellowText)) { Align = TextAlign.Right };
    private readonly Bar _bar = new(Palette.Yellow);
    /// <summary>
    /// With 0 parts the loop in Paint never runs, so no marks appear before the first Show.
    /// </summary>
    private readonly Visual _marks = new(new MarksLook(0, 1, default));
    private readonly Picture _card = new("");

    public void Show(ESummonTabCode tab)
    {
        var (done, all, isCommon) = (summon.GetProgress(tab), summon.Config.BestEvery, tab == ESummonTabCode.Common);
        _text.Text = texts.GetLocalization(isCommon ? "SUMMON_GUARANTEE_EPIC" : "SUMMON_GUARANTEE", "Ui").With(all - done).ToUpper(texts);
        (_count.Text, _bar.Value) = ($"{done}/{all}", done / (float)all);
        // Both are whole divisions, so BetterEvery must not be 0. With BestEvery 50, BetterEvery
        // 10 and 23 done, there are 5 parts and 2 are reached: the text gets 27, the bar 0.46, and
        // two of the four marks light up.
        _marks.Look = new MarksLook(all / summon.Config.BetterEvery, done / summon.Config.BetterEvery, isCommon ? ERarityType.Rare : ERarityType.Epic);
        _card.Name = isCommon ? "items/card-random-3-epic" : "items/card-random-4-legendary";
    }

    protected override void OnAwake()
    {
        var card = new SceneObject("Best card", Rect.At(816, -14, 156, 156)) { _card };
        card.Transform.Angle = 8;
        Object.Add(new Visual(new PanelLook(Palette.DarkPanel) { Radius = 40 }));
        Object.Add(
        [
            new("Promise", Rect.At(40, 14, 590, 56)) { _text },
            new("Count", Rect.At(600, 14, 192, 56)) { _count },
            new("Progress", Rect.At(42, 78, 756, 40)) { _bar },
            new("Marks", Rect.At(42, 78, 756, 40)) { _marks },
            card,
        ]);
    }

    private sealed record MarksLook(int Parts, int Reached, ERarityType Rarity) : Look
    {
        public override void Paint(Painter painter)
        {
            var (canvas, tones) = (painter.Canvas, Palette.Of(Rarity));
            // Starts at 1 and stops before Parts, so neither end of the bar gets a mark. With 5
            // parts on a width of 756, the first one is centred at 151.2.
            for (var i = 1; i < Parts; i++)
            {
                canvas.Save();
                // Moves the origin to the mark's centre, so that the turn by 45 degrees makes
                // diamonds of the two squares around it.
                canvas.Translate(Width * i / Parts, Height / 2);
                canvas.RotateDegrees(45);
                canvas.Fill(new Box(-13, -13, 26, 26, 5), Palette.Ink);
                canvas.Fill(new Box(-8, -8, 16, 16, 3), i <= Reached ? tones.Face : new(tones.Full.Fade(0.75f), tones.Lip));
                canvas.Restore();
            }
        }
    }
}
