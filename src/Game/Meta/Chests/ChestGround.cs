using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Chests;

/// <summary>Where chests are opened and good news is told: turning light and drifting stars, in the colour of what is shown.</summary>
public sealed class ChestGround : Behaviour, ICover
{
    private const float ColourSeconds = 0.5f, GlowRadius = 160;
    private const int Stars = 30;

    private static readonly GlowLook Gold = new(Palette.Rgb(0xFFD23A).Fade(0.8f), GlowRadius);

    private RaysLook _rays = new(Palette.Rgb(0xC58BFF).Fade(0.42f), 22, 850);
    private Look _night = new NightLook(Palette.Rgb(0x3A1E8E), Palette.Rgb(0x5A2AC0), Palette.Rgb(0x1F1458));
    private GlowLook _glow = new(Palette.Purple.Light, GlowRadius), _last = new(Palette.Purple.Light, GlowRadius);
    private double? _changedAt = double.NegativeInfinity;

    /// <summary>Without a chest no gold shines from below.</summary>
    public bool HasChest { get; init; } = true;

    /// <summary>The ground itself, violet if nobody says otherwise.</summary>
    public Tones Tones
    {
        set
        {
            _night = new NightLook(value.Full.Mix(Palette.Ink, 0.3f), value.Full.Mix(value.Lip, 0.15f), value.Lip.Mix(Palette.Ink, 0.5f));
            _rays = new(value.Shine.Fade(0.3f), 22, 850);
            Colour = value.Light;
        }
    }

    public SKColor Colour
    {
        set
        {
            if (value == _glow.Colour) return;
            (_last, _glow, _changedAt) = (_glow, new(value, GlowRadius), null);
        }
    }

    public bool Hides(float alpha) => alpha >= 1;

    public void Draw(Painter painter)
    {
        var (canvas, time) = (painter.Canvas, Stage.Clock.RealTime);
        painter.Draw(_night = _night.Fit(Rect.Width, Rect.Height));
        canvas.Save();
        canvas.ClipRect(new(0, 0, Rect.Width, Rect.Height));
        DrawLarge(painter, _rays, 540, 760, 1.75f, (float)(time * 6 % 360));
        var alpha = painter.Alpha;
        // A change begins when it is first seen: the colour may come before the screen.
        _changedAt ??= time;
        var mix = Math.Clamp((float)(time - _changedAt.Value) / ColourSeconds, 0, 1);
        painter.Alpha = alpha * (1 - mix);
        DrawLarge(painter, _last, 540, 680, 4.2f);
        painter.Alpha = alpha * mix;
        DrawLarge(painter, _glow, 540, 680, 4.2f);
        painter.Alpha = alpha;
        if (HasChest) DrawLarge(painter, Gold, 540, 1290, 3.4f);
        canvas.Restore();
        DrawStars(painter, (float)(time % 1000));
    }

    /// <summary>What is soft anyway needs no image of its full size.</summary>
    private static void DrawLarge(Painter painter, Artwork artwork, float x, float y, float size, float turn = 0)
    {
        painter.Canvas.Save();
        painter.Canvas.Translate(x, y);
        painter.Canvas.Scale(size);
        painter.Canvas.RotateDegrees(turn);
        painter.Draw(artwork);
        painter.Canvas.Restore();
    }

    /// <summary>Each on a way of its own, outwards from the light.</summary>
    private static void DrawStars(Painter painter, float time)
    {
        for (var i = 0; i < Stars; i++)
        {
            var way = (time * 0.09f + i * 0.618f) % 1;
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var distance = 240 + 560 * way;
            var size = (18 + i * 7 % 34) * MathF.Sin(way * MathF.PI);
            painter.Picture(i % 4 == 0 ? "effects/star4" : "effects/dot", 540 + cos * distance * 0.9f, 760 + sin * distance, size, 0.9f);
        }
    }

    private sealed record NightLook(SKColor Upper, SKColor Middle, SKColor Lower) : Look
    {
        public override bool IsOpaque => true;

        protected override (float Sides, float Below) Overhang => (0, 0);

        public override void Paint(Painter painter)
        {
            painter.Canvas.Fill(new Box(0, 0, Width, Height / 2), new(Upper, Middle));
            painter.Canvas.Fill(new Box(0, Height / 2 - 1, Width, Height / 2 + 1), new(Middle, Lower));
        }
    }
}
