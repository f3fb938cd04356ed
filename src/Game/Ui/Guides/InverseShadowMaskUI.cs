using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Ui.Guides;

/// <summary>
/// Darkens the screen except for some holes, and lets the player touch only what is seen through them. Its object has to fill the canvas.
/// </summary>
public sealed class InverseShadowMaskUI : PointerArea, IDraw
{
    private const float Darkness = 0.75f, BreathSeconds = 0.8f, BeatSeconds = 0.3f, HideSeconds = 0.15f;

    private static readonly SKColor Dark = Palette.Rgb(0x0B0E2E);

    private readonly SKPaint _paint = new();
    private readonly List<(Box Box, SKRoundRect Shape, HoleLook Look)> _holes = [];
    private object _look = new();
    private double _beatsFrom = double.NegativeInfinity;
    private int _beats;
    private Tween? _fade;

    /// <summary>Whether touches go through the holes. If false, the player can't touch anything below.</summary>
    public bool IsOpen { get; set; } = true;

    public bool IsShown { get; private set; }

    /// <param name="seconds">The seconds in which the dark fades in, unless it is shown already.</param>
    public void Show(float seconds, params IEnumerable<Box> holes)
    {
        _holes.Clear();
        _look = new();
        foreach (var hole in holes) Add(hole);
        if (IsShown) return;
        (IsShown, Object.Active, Object.TakesInput) = (true, true, true);
        _fade?.Stop();
        Object.Alpha = 0;
        _fade = Object.Play(Object.FadeTo(1, seconds));
    }

    public void Add(Box hole)
    {
        _holes.Add((hole, new(hole, hole.Radius), new(hole.Radius) { Width = hole.Width, Height = hole.Height }));
        _look = new();
    }

    public void Hide()
    {
        if (!IsShown) return;
        (IsShown, Object.TakesInput) = (false, false);
        _fade?.Stop();
        _fade = Object.Play(new Sequence().Then(Object.FadeTo(0, HideSeconds)).Then(() => Object.Active = false));
    }

    /// <summary>Makes the rims of the holes pulse, so that the player looks at them.</summary>
    public void Beat(int times = 1) => (_beatsFrom, _beats) = (Stage.Clock.RealTime, times);

    /// <summary>The box of a hole around an object, where the object is now.</summary>
    /// <param name="padding">The free space around the object, in canvas units.</param>
    /// <param name="least">The least width and height of the hole, in canvas units.</param>
    public Box Around(SceneObject target, float padding, float radius, float least = 0)
    {
        var rect = target.Rect!;
        var (start, end) = (Own(default), Own(rect.Size));
        var (width, height) = (Math.Max(least, end.X - start.X + 2 * padding), Math.Max(least, end.Y - start.Y + 2 * padding));
        return Box.Centred((start.X + end.X) / 2, (start.Y + end.Y) / 2, width, height, radius);

        Vector2 Own(Vector2 corner) => Rect.PlaceOf(rect, corner);
    }

    public void Draw(Painter painter)
    {
        _paint.Color = Dark.Fade(Darkness * painter.Alpha);
        var canvas = painter.Stroke(new(0, 0, Rect.Width, Rect.Height), _look, _paint.Color);
        canvas.Save();
        foreach (var (_, shape, _) in _holes) canvas.ClipRoundRect(shape, SKClipOperation.Difference, true);
        canvas.DrawRect(0, 0, Rect.Width, Rect.Height, _paint);
        canvas.Restore();

        var alpha = painter.Alpha;
        var time = Stage.Clock.RealTime;
        var breath = 0.775f + 0.175f * time.Swing(Math.Tau / BreathSeconds);
        var beat = (float)(time - _beatsFrom) / BeatSeconds;
        var growth = beat < _beats ? 1 + 0.07f * MathF.Sin(beat % 1 * MathF.PI) : 1;
        foreach (var (box, _, look) in _holes)
        {
            canvas.Save();
            canvas.Translate(box.X, box.Y);
            painter.Alpha = alpha;
            painter.Draw(look);
            canvas.Scale(growth, growth, box.Width / 2, box.Height / 2);
            painter.Alpha = alpha * (growth > 1 ? 1 : breath);
            painter.Draw(look.Rim);
            canvas.Restore();
        }
        painter.Alpha = alpha;
    }

    public override bool Covers(Vector2 position) =>
        base.Covers(position) && (!IsOpen || Rect.FromRoot(position) is var own && !_holes.Exists(hole => ((SKRect)hole.Box).Contains(own.X, own.Y)));

    protected override void OnAwake() => Object.Active = IsShown;

    /// <summary>The soft edge of the dark inside a hole.</summary>
    private sealed record HoleLook(float Radius) : Look
    {
        private const float Blur = 10;

        public RimLook Rim => new(Radius) { Width = Width, Height = Height };

        protected override (float Sides, float Below) Overhang => (1, 1);

        public override void Paint(Painter painter)
        {
            var box = new Box(0, 0, Width, Height, Radius);
            painter.Canvas.Clip(box);
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur / 2);
            using var paint = new SKPaint
            {
                Color = Dark.Fade(Darkness), Style = SKPaintStyle.Stroke, StrokeWidth = Blur, MaskFilter = blur, IsAntialias = true,
            };
            painter.Canvas.DrawRoundRect(box, Radius, Radius, paint);
        }
    }
}
