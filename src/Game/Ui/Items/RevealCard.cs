using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Ui.Items;

/// <summary>Draws a card that lies face down until it is turned. Its back already shows the rarity.</summary>
public sealed class RevealCard(CardLook face, ERarityType rarity) : Behaviour, IDraw
{
    private const float TurnSeconds = 0.24f;

    private readonly CardBackLook _back = new(rarity);
    private readonly GlowLook _glow = new(Palette.Of(rarity).Shine.Fade(0.95f), 300);
    private double _turnedAt = double.PositiveInfinity;
    private bool _glows;

    public ERarityType Rarity => rarity;

    /// <summary>Puts a glow in the colour of the rarity behind the card.</summary>
    public void Glow() => _glows = true;

    /// <summary>Turns the card, so that its face can be seen.</summary>
    public void Turn() => _turnedAt = Stage.Clock.RealTime;

    public void Draw(Painter painter)
    {
        var turned = Math.Clamp((float)(Stage.Clock.RealTime - _turnedAt) / TurnSeconds, 0, 1);
        var (canvas, zoom) = (painter.Canvas, Rect.Width / CardLook.Width);
        if (_glows) painter.Draw(_glow, Rect.Width / 2, Rect.Height / 2, zoom);
        canvas.Translate(Rect.Width / 2, 0);
        // In the middle of the turn, the card is seen from its edge.
        canvas.Scale(Math.Max(0.02f, MathF.Abs(MathF.Cos(turned * MathF.PI))), 1);
        painter.Draw(turned < 0.5f ? _back : face, -Rect.Width / 2, 0, zoom);
    }

    private sealed record CardBackLook(ERarityType Rarity) : Artwork
    {
        public override SKRect Measure(Assets assets) => new(-28, -28, CardLook.Width + 28, CardLook.Height + 40);

        public override void Paint(Painter painter)
        {
            var (canvas, tones) = (painter.Canvas, Palette.Of(Rarity));
            var box = new Box(0, 0, CardLook.Width, CardLook.Height, 30);
            canvas.Shadow(box.Lower(12), Palette.Ink.Fade(0.43f), 9);
            canvas.Fill(box, new(tones.Shine, tones.Full), 6, Palette.Ink);
            canvas.Fill(box.Inflate(-12) with { Radius = 22 }, tones.Face);
            painter.Draw(new StripesLook { Width = CardLook.Width - 24, Height = 50 }, 12, 134);
            canvas.Fill(Box.Circle(121, 159, 66), Palette.Ink);
            canvas.Fill(Box.Circle(121, 159, 58), Palette.Yellow.Face);
            painter.Picture("ui/star", 121, 157, 92);
        }
    }
}
