using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>A progress bar. It moves to a new value within a moment, and gleams while it is full.</summary>
public sealed class Bar(Tones tones) : Behaviour, IDraw
{
    private const float GleamSeconds = 0.5f, GleamPause = 2.5f;

    private BarTrackLook _track = new();
    private BarFillLook _fill = new(tones);
    private BarFillLook _trail = new(Palette.Grey);
    private BarGleamLook _gleam = new();
    private TextArt? _text;
    private float _value, _from;
    private double _changedAt = double.NegativeInfinity;

    /// <summary>The colours of the fill: yellow for ratings and passes, blue for cards, green for what is full.</summary>
    public Tones Tones
    {
        get => _fill.Tones;
        set
        {
            if (value != _fill.Tones) _fill = _fill with { Tones = value };
        }
    }

    /// <summary>How far the bar is filled, from 0 to 1. If the bar is already shown, it moves to a new value within a moment.</summary>
    public float Value
    {
        get => _value;
        set
        {
            if (value == _value) return;
            var isSeen = IsWorking && FillSeconds > 0;
            (_from, _changedAt) = isSeen ? (Shown, Stage.Clock.RealTime) : (value, double.NegativeInfinity);
            _value = value;
        }
    }

    /// <summary>The seconds that the bar needs to reach a new value. If 0, it is shown at once.</summary>
    public float FillSeconds { get; init; } = 0.6f;

    /// <summary>How far a second fill behind the first one reaches, from 0 to 1. It shows for example how far the bar once was.</summary>
    public float Trail { get; set; }

    /// <summary>The colours of the <see cref="Trail"/>. Grey if they aren't set.</summary>
    public Tones TrailTones { init => _trail = new(value); }

    public string Text { get; set; } = "";

    private float Shown => float.Lerp(_from, _value, Ease.Out(Math.Clamp((float)(Stage.Clock.RealTime - _changedAt) / FillSeconds, 0, 1)));

    public void Draw(Painter painter)
    {
        var (width, height) = (Rect.Width, Rect.Height);
        painter.Draw(_track = (BarTrackLook)_track.Fit(width, height));
        var value = Math.Clamp(Shown, 0, 1);
        if (Trail > value) DrawFill(painter, ref _trail, width, height, Math.Min(1, Trail));
        if (value > 0) DrawFill(painter, ref _fill, width, height, value);
        if (value == 1) DrawGleam(painter, width, height);
        if (Text.Length == 0) return;
        if (_text is null || _text.Text != Text || _text.Width != width) _text = new(Text, Lettering.Loud(height * 0.76f), width, height * 1.5f);
        painter.Draw(_text, 0, -height * 0.25f);
    }

    /// <summary>Draws the filled part of the bar: the left part of a full bar, and beside it the round right end.</summary>
    private static void DrawFill(Painter painter, ref BarFillLook fill, float width, float height, float share)
    {
        fill = (BarFillLook)fill.Fit(width, height);
        var filled = Math.Max(height, width * share);
        var canvas = painter.Canvas;
        var end = height / 2;
        canvas.Save();
        canvas.ClipRect(new(0, 0, filled - end, height));
        painter.Draw(fill);
        canvas.Restore();
        canvas.Save();
        canvas.ClipRect(new(filled - end, 0, filled, height));
        painter.Draw(fill, filled - width);
        canvas.Restore();
    }

    private void DrawGleam(Painter painter, float width, float height)
    {
        var time = (float)(Stage.Clock.RealTime % (GleamSeconds + GleamPause)) / GleamSeconds;
        if (time >= 1) return;
        _gleam = (BarGleamLook)_gleam.Fit(height * 2, height);
        painter.Canvas.Save();
        painter.Canvas.ClipRect(new(height / 2, 0, width - height / 2, height));
        painter.Draw(_gleam, float.Lerp(-_gleam.Width, width, time));
        painter.Canvas.Restore();
    }
}

/// <summary>The empty bar.</summary>
internal sealed record BarTrackLook : Look
{
    public override void Paint(Painter painter)
    {
        var box = new Box(0, 0, Width, Height, Height / 2);
        painter.Canvas.Fill(box, Palette.Track, 5, Palette.Ink);
    }
}

/// <summary>The fill of a full bar.</summary>
internal sealed record BarFillLook(Tones Tones) : Look
{
    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        painter.Canvas.Fill(new Box(0, 0, Width, Height, Height / 2), Tones.Face);
        painter.Canvas.Fill(new Box(Height * 0.25f, Height * 0.14f, Width - Height / 2, Height * 0.26f, Height * 0.13f), SKColors.White.Fade(0.47f));
    }
}

/// <summary>The light that runs across a full bar.</summary>
internal sealed record BarGleamLook : Look
{
    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter) =>
        painter.Canvas.Fill([new(Height, 0), new(Width, 0), new(Width - Height, Height), new(0, Height)], SKColors.White.Fade(0.45f));
}
