using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>A badge: a coloured dot on the corner of something, often with a number. It pops whenever its look changes.</summary>
public sealed class Marker(MarkerLook look) : Behaviour, IDraw, IAreaPart
{
    private const float PopSeconds = 0.35f;

    private double _changedAt = double.NegativeInfinity;

    public MarkerLook Look
    {
        get => look;
        set
        {
            if (value == look) return;
            look = value;
            if (IsWorking) _changedAt = Stage.Clock.RealTime;
        }
    }

    public bool Covers(Vector2 position) => Rect.Contains(position, look.Radius + 5);

    public void Draw(Painter painter)
    {
        var time = (float)(Stage.Clock.RealTime - _changedAt) / PopSeconds;
        var canvas = painter.Canvas;
        canvas.Translate(Rect.Width / 2, Rect.Height / 2);
        if (time < 1) canvas.Scale(0.4f + 0.6f * Ease.Back(time));
        painter.Draw(look);
    }
}

/// <summary>
/// The look of a badge, around the origin. Red asks the player to take something, green to make something better; orange is for new things.
/// </summary>
public sealed record MarkerLook(Tones Tones, string Text = "", float Radius = 22) : Artwork
{
    public override SKRect Measure(Assets assets) => Box.Circle(0, 0, Radius + 6);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Fill(Box.Circle(0, 0, Radius + 5), Palette.Ink);
        canvas.Fill(Box.Circle(0, 0, Radius), Tones.Face);
        canvas.Oval(-Radius * 0.2f, -Radius * 0.5f, Radius * 0.45f, Radius * 0.22f, SKColors.White.Fade(0.43f));
        var style = new TextStyle("Rubik-Black", Radius * 1.3f, SKColors.White, Radius * 0.22f, Palette.Ink);
        if (Text.Length > 0) painter.Write(Text, 0, Radius * 0.46f, style, TextAlign.Centre, Radius * 1.8f);
    }
}
