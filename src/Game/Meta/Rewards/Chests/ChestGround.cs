using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Rewards.Chests;

/// <summary>The background of opened chests and of celebrations: turning rays and drifting stars on a gradient.</summary>
public sealed class ChestGround : Behaviour, ICover
{
    private const float ColourSeconds = 0.5f, TurnSeconds = 60, LightSize = 48;
    private const int Stars = 30;

    private static readonly PictureArt[] Lights = [new("effects/star4", LightSize), new("effects/dot", LightSize)];

    private static readonly Tones Violet = new(Palette.Purple.Light, Palette.Rgb(0x5A2AC0), Palette.Rgb(0x2E1A78), Palette.Rgb(0xC58BFF));

    private readonly TurningRays _rays = new(1480, 22);
    private Tones _tones = Violet;
    private SKColor _light = Violet.Light;
    private Look? _ground, _last;
    private double? _changedAt;

    /// <summary>Whether a chest stands in front, which adds a golden light from below.</summary>
    public bool HasChest { get; init; } = true;

    /// <summary>The colours of the whole background. Violet by default.</summary>
    public Tones Tones
    {
        set
        {
            _tones = value;
            Colour = value.Light;
        }
    }

    /// <summary>The colour of the light in the middle. Changes of it are blended.</summary>
    public SKColor Colour
    {
        set
        {
            if (value == _light && _ground is not null) return;
            (_light, _last, _ground, _changedAt) = (value, _ground, null, null);
        }
    }

    public bool Hides(float alpha) => alpha >= 1;

    public void Draw(Painter painter)
    {
        var (alpha, time) = (painter.Alpha, Stage.Clock.RealTime);
        _ground ??= new NightLook(_tones, _light, HasChest) { Width = Rect.Width, Height = Rect.Height };
        // The blend begins with the first frame that is drawn, because the colour can be set before the screen is shown.
        _changedAt ??= time;
        var mix = _last is null ? 1 : Math.Clamp((float)(time - _changedAt.Value) / ColourSeconds, 0, 1);
        if (mix < 1) painter.Draw(_last!);
        else _last = null;
        painter.Alpha = alpha * mix;
        painter.Draw(_ground);
        painter.Alpha = alpha;
        painter.Canvas.Save();
        painter.Canvas.ClipRect(new(0, 0, Rect.Width, Rect.Height));
        _rays.Draw(painter, 540, 760, _tones.Shine.Fade(0.14f * alpha), time.Lap(TurnSeconds));
        painter.Canvas.Restore();
        DrawStars(painter, time);
    }

    /// <summary>Draws the stars, which drift outwards from the light.</summary>
    private static void DrawStars(Painter painter, double time)
    {
        for (var i = 0; i < Stars; i++)
        {
            var way = time.Lap(11, i * 0.618);
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var distance = 240 + 560 * way;
            var size = (18 + i * 7 % 34) * MathF.Sin(way * MathF.PI);
            painter.Canvas.Save();
            painter.Canvas.Translate(540 + cos * distance * 0.9f, 760 + sin * distance);
            painter.Canvas.Scale(size / LightSize);
            painter.Draw(Lights[i % 4 == 0 ? 0 : 1]);
            painter.Canvas.Restore();
        }
    }

    /// <summary>The parts of the background that don't move: the gradient and the light.</summary>
    private sealed record NightLook(Tones Tones, SKColor Light, bool HasChest) : Look
    {
        public override bool IsOpaque => true;

        public override bool IsSoft => true;

        protected override (float Sides, float Below) Overhang => (0, 0);

        public override void Paint(Painter painter)
        {
            var (canvas, middle) = (painter.Canvas, Tones.Full.Mix(Tones.Lip, 0.15f));
            canvas.Fill(new Box(0, 0, Width, Height / 2), new(Tones.Full.Mix(Palette.Ink, 0.3f), middle));
            canvas.Fill(new Box(0, Height / 2 - 1, Width, Height / 2 + 1), new(middle, Tones.Lip.Mix(Palette.Ink, 0.5f)));
            canvas.Glow(540, 680, 680, Light.Fade(0.9f));
            if (HasChest) canvas.Glow(540, 1290, 550, Palette.Rgb(0xFFD23A).Fade(0.8f));
        }
    }
}
