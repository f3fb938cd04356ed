/*
 * Draws two round signs and keeps the configs behind them for the explanations. Show replaces both
 * configs and closes an open bubble; a tap on either half opens the one shared bubble beside its
 * sign, which closes by itself after a few seconds. Show uses the bubble, so it may be called only
 * after OnAwake has created it.
 */
using System.Numerics;
using Corvane.Config.Coop;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Battle.View.Powerups;

/// <summary>Shows the powerups of the present co-op round at the edge of the board. A tap explains them.</summary>
public sealed class CoopModificationSigns(LocalizationManager texts) : Behaviour, IDraw
{
    private const float Radius = 40, SecondsToRead = 3;

    /// <summary>
    /// Also the targets of the signs that fly off the roulette, which adds them to the place of
    /// this object.
    /// </summary>
    public static readonly Vector2 GoodPlace = new(54.5f, 68), BadPlace = new(54.5f, 182);

    private readonly Label _title = new("", Lettering.Loud(40)) { Align = TextAlign.Left };
    private readonly Label _text = new("", Lettering.Plain(32)) { Align = TextAlign.Left, Wraps = true };
    private SurpriseLook _good = new(null, true, Radius), _bad = new(null, false, Radius);
    /// <summary>
    /// Null while the sign is a question mark; taps are then ignored.
    /// </summary>
    private CoopBuffUIConfig? _buff, _debuff;
    private SceneObject _bubble = null!;
    private Tween? _reading;

    /// <summary>Shows the signs of both powerups. Null stands for a question mark, as long as the roulette turns.</summary>
    public void Show(CoopBuffUIConfig? buff, CoopBuffUIConfig? debuff)
    {
        (_buff, _debuff) = (buff, debuff);
        (_good, _bad) = (_good with { Picture = buff?.Icon }, _bad with { Picture = debuff?.Icon });
        // Without this, the old sequence would go on scaling the bubble that is hidden here.
        _reading?.Stop();
        _bubble.Active = false;
        // Pulses only when real signs arrive, not when they are reset to question marks.
        if (buff is not null) Object.Play(new Sequence().Then(Object.ScaleTo(1.15f, 0.1f)).Then(Object.ScaleTo(1, 0.25f, Ease.Back)));
    }

    public void Draw(Painter painter)
    {
        painter.Draw(_good, GoodPlace.X, GoodPlace.Y);
        painter.Draw(_bad, BadPlace.X, BadPlace.Y);
    }

    protected override void OnAwake()
    {
        // The two areas split the height of 250 at 125. The lambdas read the fields at the moment
        // of the tap, so they explain the present round.
        AddArea("Good surprise", 0, () => Explain(_buff, isGood: true));
        AddArea("Bad surprise", 125, () => Explain(_debuff, isGood: false));
        Object.Add(_bubble = new("Explanation", Rect.At(-600, 0, 580, 170))
        {
            new Visual(new BubbleLook()),
            new SceneObject("Title", Rect.At(28, 10, 524, 52)) { _title },
            new SceneObject("Text", Rect.At(28, 62, 524, 98)) { _text },
        });
        _bubble.Active = false;
    }

    private void AddArea(string name, float y, Action clicked) =>
        Object.Add(new SceneObject(name, Rect.At(0, y, 109, 125)) { new PointerArea(clicked) });

    private void Explain(CoopBuffUIConfig? surprise, bool isGood)
    {
        if (surprise is null) return;
        (_title.Text, _title.Style) = (texts.GetLocalization(surprise.Title), Lettering.Loud(40, (isGood ? Palette.Green : Palette.Red).Light));
        _text.Text = texts.GetLocalization(surprise.Description);
        // The middle of the tip lies 84 below the top of the bubble, so these offsets bring it
        // level with the signs: -16 + 84 = 68 and 98 + 84 = 182, the heights of GoodPlace and
        // BadPlace.
        _bubble.Rect!.Put(new(-600, isGood ? -16 : 98), new(580, 170));
        (_bubble.Active, _bubble.Transform.Scale) = (true, 0);
        // An earlier explanation would otherwise close the new bubble when its own time runs out.
        _reading?.Stop();
        _reading = _bubble.Play(new Sequence()
            .Then(_bubble.ScaleTo(1, 0.2f, Ease.Back))
            .Wait(SecondsToRead)
            .Then(_bubble.ScaleTo(0, 0.1f))
            .Then(() => _bubble.Active = false));
    }

    /// <summary>The speech bubble of an explanation. Its tip points at the sign that is explained.</summary>
    private sealed record BubbleLook : Look
    {
        /// <summary>
        /// The tip reaches 24 units past the right edge, plus its outline, so the look needs room
        /// beyond its own size.
        /// </summary>
        protected override (float Sides, float Below) Overhang => (40, 20);

        public override void Paint(Painter painter)
        {
            var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, 36));
            ReadOnlySpan<SKPoint> tip = [new(Width - 6, 60), new(Width + 24, 84), new(Width - 6, 108)];
            canvas.Fill(tip, Palette.LightPanel.Top, 6, Palette.Ink);
            canvas.Fill(box, Palette.LightPanel, 6, Palette.Ink);
            // Fills the tip again without an outline, to cover the edge of the box where the two
            // join.
            canvas.Fill(tip, Palette.LightPanel.Top);
        }
    }
}
