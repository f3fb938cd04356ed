using System.Numerics;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Scene;

/// <summary>Draws the stage's canvas in the middle of a surface, as large as it fits. No frame lacks anything: it rather comes late.</summary>
public sealed class StagePainter : IDisposable
{
    /// <summary>Between two looks at what is hidden and what nobody needs any more.</summary>
    private const int FramesUntilTidy = 300, FewestUntilTidy = 10;

    /// <summary>Something may ask for new images each time that it is drawn.</summary>
    private const int MostTries = 4;

    private readonly Stage _stage;
    private readonly Bakery _bakery;
    private readonly Painter _painter;
    private readonly StageWalk _walk;
    private readonly Changes _changes = new();
    private readonly SKPictureRecorder _recorder = new();
    private Matrix3x2 _toPixels = Matrix3x2.Identity;
    private Surface? _surface;
    private int _sinceTidy;

    public StagePainter(Stage stage)
    {
        (_stage, _bakery) = (stage, new(stage.Assets));
        _painter = new(stage.Assets, _bakery);
        _walk = new(stage.Errors, _painter);
    }

    /// <summary>Other threads paint, too. Without them, each frame paints by itself what it is the first to show.</summary>
    public bool HasHelpers
    {
        get => _bakery.Helpers is not null;
        set => _bakery.Helpers = value ? PaintOrder.Helpers : null;
    }

    private SKRect Field => SKRect.Create(_toPixels.M31, _toPixels.M32 - Stage.CanvasSize.Y * _toPixels.M11,
        Stage.CanvasSize.X * _toPixels.M11, Stage.CanvasSize.Y * _toPixels.M11);

    /// <summary>Takes the size of the surface that is drawn on and touched.</summary>
    public void Resize(int width, int height) => _toPixels = PlaceIn(width, height);

    /// <summary>Has all that is seen painted for another size of the surface, too, while the game goes on.</summary>
    /// <returns>Whether that is done.</returns>
    public bool Prepare(int width, int height) =>
        _surface is null || LookAhead(_surface with { Width = width, Height = height }, _stage.Root, PlaceIn(width, height));

    /// <summary>
    /// Until something that is about to come in is painted, as it would be seen where it stands now. Its own alpha may be 0 so
    /// long. Who doesn't wait has a first frame that comes late.
    /// </summary>
    public Task WaitFor(SceneObject item, float mostSeconds = 0.5f)
    {
        if (_surface is null || !HasHelpers) return Task.CompletedTask;
        var end = _stage.Clock.RealTime + mostSeconds;
        return _stage.Waits.Until(() => LookAhead(_surface, item, _toPixels) || _stage.Clock.RealTime > end, item);
    }

    /// <summary>The place on the stage that is seen at a pixel of the surface.</summary>
    public Vector2 ToStage(Vector2 pixel) =>
        Matrix3x2.Invert(_toPixels, out var inverse) ? Vector2.Transform(pixel, inverse) : Vector2.Zero;

    /// <param name="isKept">The last frame is still on the surface: only what looks different now is drawn.</param>
    /// <returns>Whether anything does.</returns>
    public bool Draw(Surface surface, bool isKept = false)
    {
        _surface = surface;
        _bakery.NextFrame(surface);
        if (++_sinceTidy >= (_bakery.IsFull ? FewestUntilTidy : FramesUntilTidy)) Tidy(surface);

        if (!isKept || !_changes.AreWorthFinding())
        {
            _changes.Forget();
            for (var tries = 1; !TryDraw(surface, null) && tries < MostTries; tries++) ;
            return true;
        }
        using var frame = Record(surface, _changes);
        var places = _changes.Find(SKRectI.Create(surface.Width, surface.Height));
        foreach (var place in places)
        {
            surface.Canvas.Save();
            surface.Canvas.ClipRect(place);
            surface.Canvas.DrawPicture(frame);
            surface.Canvas.Restore();
        }
        return places.Count > 0;
    }

    /// <summary>All strokes of the canvas as it would be drawn now, from its corner; nothing before the first frame. The caller disposes of them.</summary>
    public SKPicture? TakePicture()
    {
        if (_surface is null) return null;
        using var frame = Record(_surface);
        var canvas = _recorder.BeginRecording(SKRect.Create(Field.Width, Field.Height));
        canvas.DrawPicture(frame, -MathF.Round(Field.Left), -MathF.Round(Field.Top));
        return _recorder.EndRecording();
    }

    /// <summary>The canvas as it would be drawn now, out of focus and behind a veil.</summary>
    /// <param name="blur">In units of the canvas.</param>
    public async Task<SKImage?> TakePicture(float blur, SKColor veil)
    {
        if (_surface is null) return null;
        using var frame = Record(_surface);
        return await StagePictures.TakeBlurred(_surface, frame, Field, blur * _toPixels.M11, veil, _bakery.Helpers);
    }

    public void Dispose()
    {
        _bakery.Clear();
        // Whoever still painted while the program ends would crash it.
        PaintOrder.Helpers.Finish();
        _recorder.Dispose();
    }

    private static Matrix3x2 PlaceIn(int width, int height)
    {
        var scale = Math.Min(width / Stage.CanvasSize.X, height / Stage.CanvasSize.Y);
        return new(scale, 0, 0, -scale, MathF.Floor((width - Stage.CanvasSize.X * scale) / 2), MathF.Floor((height + Stage.CanvasSize.Y * scale) / 2));
    }

    private SKPicture Record(Surface surface, Changes? changes = null)
    {
        for (var tries = 1; ; tries++)
        {
            var canvas = _recorder.BeginRecording(SKRect.Create(surface.Width, surface.Height), useRTree: changes is not null);
            var isWhole = TryDraw(surface with { Canvas = canvas }, changes);
            var record = _recorder.EndRecording();
            if (isWhole || tries == MostTries) return record;
            record.Dispose();
        }
    }

    /// <summary>Waits for what is missing.</summary>
    /// <param name="changes">Gets to know what is drawn.</param>
    /// <returns>False if anything was: then all has to be drawn once more.</returns>
    private bool TryDraw(Surface surface, Changes? changes)
    {
        changes?.Begin();
        _painter.Changes = changes;
        surface.Canvas.Clear(SKColors.Black);
        surface.Canvas.Save();
        // Whatever flies out of the canvas would smear over the bars beside it, and a pixel that it only half fills would shine through each veil.
        surface.Canvas.ClipRect(SKRectI.Floor(SKRect.Inflate(Field, 0.01f, 0.01f), inwards: true));
        _painter.Begin(surface, _toPixels.M11);
        _walk.Draw(_stage.Root, _toPixels, Covers.FindLast(_stage.Root));
        surface.Canvas.Restore();
        return !_painter.WaitForMissing();
    }

    /// <summary>Draws nothing, but finds out what is missing: others paint it.</summary>
    /// <returns>Whether there is nothing to wait for.</returns>
    private bool LookAhead(Surface surface, SceneObject item, Matrix3x2 toPixels)
    {
        _painter.Begin(surface, toPixels.M11);
        _painter.BeginAhead();
        _walk.Draw(item, toPixels);
        return !_painter.IsBehind;
    }

    /// <summary>What a popup hides is seen again soon: it keeps its images, and what is new there gets some.</summary>
    private void Tidy(Surface surface)
    {
        _sinceTidy = 0;
        LookAhead(surface, _stage.Root, _toPixels);
        _bakery.MakeRoom();
    }
}
