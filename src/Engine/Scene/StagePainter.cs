using System.Numerics;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Scene;

/// <summary>
/// Draws the stage's canvas in the middle of a surface, as large as it fits. If an image isn't painted yet, the frame waits for it
/// instead of being drawn without it.
/// </summary>
public sealed class StagePainter : IDisposable
{
    /// <summary>How many frames pass between two calls of <see cref="Tidy"/>: usually, and while images take too much memory.</summary>
    private const int FramesUntilTidy = 300, FramesUntilTidyWhenFull = 10;

    /// <summary>How often a frame is drawn at most until no image is missing: something may need a new one each time.</summary>
    private const int MostTries = 4;

    private readonly Stage _stage;
    private readonly ImageCache _images;
    private readonly Painter _painter;
    private readonly StageWalk _walk;
    private readonly Changes _changes = new();
    private readonly SKPictureRecorder _recorder = new();
    private Matrix3x2 _toPixels = Matrix3x2.Identity;
    private Surface? _surface;
    private int _sinceTidy;

    public StagePainter(Stage stage)
    {
        (_stage, _images) = (stage, new(stage.Assets));
        _painter = new(stage.Assets, _images);
        _walk = new(stage.Errors, _painter);
    }

    /// <summary>Whether helper threads paint images while the game goes on. If not, each image is painted when it is first drawn.</summary>
    public bool HasHelpers
    {
        get => _images.Helpers is not null;
        set => _images.Helpers = value ? PaintOrder.Helpers : null;
    }

    private SKRect Field => SKRect.Create(_toPixels.M31, _toPixels.M32 - Stage.CanvasSize.Y * _toPixels.M11,
        Stage.CanvasSize.X * _toPixels.M11, Stage.CanvasSize.Y * _toPixels.M11);

    /// <summary>Fits the canvas into a surface of this size, in pixels, for drawing and for <see cref="ToStage"/>.</summary>
    public void Resize(int width, int height) => _toPixels = PlaceIn(width, height);

    /// <summary>
    /// Has the images of the scene painted for another size of the surface, in pixels, while the game goes on. Called in each frame until
    /// they are ready.
    /// </summary>
    /// <returns>Whether all images are ready.</returns>
    public bool Prepare(int width, int height) =>
        _surface is null || LookAhead(_surface with { Width = width, Height = height }, _stage.Root, PlaceIn(width, height));

    /// <summary>
    /// Waits until all images are painted that an object shows at its current place, or until the time is over. The object's alpha may be
    /// 0 meanwhile. Without this wait, the first frame that shows a large object comes late.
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

    /// <param name="isKept">Whether the last frame is still on the surface. If so, only the places that have changed need to be drawn.</param>
    /// <returns>Whether anything was drawn.</returns>
    public bool Draw(Surface surface, bool isKept = false)
    {
        _surface = surface;
        _images.NextFrame(surface);
        if (++_sinceTidy >= (_images.IsFull ? FramesUntilTidyWhenFull : FramesUntilTidy)) Tidy(surface);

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

    /// <summary>
    /// Records the canvas as it would be drawn now, in pixels from its upper left corner. Null before the first frame. The caller disposes
    /// of the picture.
    /// </summary>
    public SKPicture? RecordPicture()
    {
        if (_surface is null) return null;
        using var frame = Record(_surface);
        var canvas = _recorder.BeginRecording(SKRect.Create(Field.Width, Field.Height));
        canvas.DrawPicture(frame, -MathF.Round(Field.Left), -MathF.Round(Field.Top));
        return _recorder.EndRecording();
    }

    /// <summary>A blurred image of the canvas as it would be drawn now. Null before the first frame. The caller disposes of it.</summary>
    /// <param name="blur">The standard deviation of the blur, in canvas units.</param>
    /// <param name="veil">A translucent colour that is drawn over the image.</param>
    public async Task<SKImage?> TakeBlurredImage(float blur, SKColor veil)
    {
        if (_surface is null) return null;
        using var frame = Record(_surface);
        return await StagePictures.TakeBlurred(_surface, frame, Field, blur * _toPixels.M11, veil, _images.Helpers);
    }

    public void Dispose()
    {
        _images.Clear();
        // A helper thread that still paints while the program ends would crash it.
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

    /// <summary>Draws the whole canvas, then waits until the images that were missing are painted.</summary>
    /// <param name="changes">Notes all that is drawn, to compare it with the last frame. Null if there is no need to.</param>
    /// <returns>Whether the frame is complete. If images were missing, it has to be drawn again.</returns>
    private bool TryDraw(Surface surface, Changes? changes)
    {
        changes?.Begin();
        _painter.Changes = changes;
        surface.Canvas.Clear(SKColors.Black);
        surface.Canvas.Save();
        // Nothing may be drawn on the bars beside the canvas. Pixels that the canvas only half fills are left out, too: they would shine through
        // everything translucent that is drawn over them.
        surface.Canvas.ClipRect(SKRectI.Floor(SKRect.Inflate(Field, 0.01f, 0.01f), inwards: true));
        _painter.Begin(surface, _toPixels.M11);
        _walk.Draw(_stage.Root, _toPixels, Covers.FindLast(_stage.Root));
        surface.Canvas.Restore();
        return !_painter.WaitForMissing();
    }

    /// <summary>Has the missing images of an object painted by the helper threads, without drawing anything.</summary>
    /// <returns>Whether no image is missing.</returns>
    private bool LookAhead(Surface surface, SceneObject item, Matrix3x2 toPixels)
    {
        _painter.Begin(surface, toPixels.M11);
        _painter.BeginPreparing();
        _walk.Draw(item, toPixels);
        return !_painter.HasUnfinishedImages;
    }

    /// <summary>
    /// Frees images that nothing in the scene uses any more, if memory is short. What a popup hides will soon be seen again: it keeps its
    /// images, and missing ones are painted.
    /// </summary>
    private void Tidy(Surface surface)
    {
        _sinceTidy = 0;
        LookAhead(surface, _stage.Root, _toPixels);
        _images.MakeRoom();
    }
}
