using System.Diagnostics;
using System.Numerics;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Scene;

/// <summary>Draws the stage's canvas in the middle of a surface, as large as it fits.</summary>
public sealed class StagePainter(Stage stage) : IDisposable
{
    /// <summary>Often enough for images to be kept.</summary>
    private const int FramesBetweenLooksBehind = 600;

    /// <summary>60 frames a second.</summary>
    private static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(1 / 60d);

    private readonly Painter _painter = new(stage.Assets);
    private readonly Changes _changes = new();
    private readonly SKPictureRecorder _recorder = new();
    private Matrix3x2 _toPixels = Matrix3x2.Identity;
    private float _comingScale = 1;
    private int _frame;
    private TimeSpan _shown, _most;
    private Surface? _surface;
    private SKSurface? _picture;
    private ICover? _cover;
    private bool _looksBehind, _isPicturing;
    private Haste _hasteForSeen;

    /// <summary>As long a frame may be busy with artworks that are drawn for the first time. It gets less if there is much else to do, but some of it always.</summary>
    public TimeSpan MostForNew { get; set; } = TimeSpan.MaxValue;

    /// <summary>The next scene is the root's first child. It is drawn behind what covers the screen.</summary>
    public bool IsPreparing { get; set; }

    /// <summary>The last frame showed all there is.</summary>
    public bool IsComplete => !_painter.IsBehind;

    /// <summary>Whole pictures will be taken, nobody knows when. Where it takes long to make a surface for them, one stays ready.</summary>
    public bool KeepsPicture
    {
        get;
        set
        {
            field = value;
            ForgetPicture();
        }
    }

    private SKRect Field => SKRect.Create(_toPixels.M31, _toPixels.M32 - Stage.CanvasSize.Y * _toPixels.M11,
        Stage.CanvasSize.X * _toPixels.M11, Stage.CanvasSize.Y * _toPixels.M11);

    /// <summary>Takes the size of the surface that is drawn on and touched.</summary>
    public void Resize(int width, int height)
    {
        var scale = _comingScale = ScaleOf(width, height);
        _toPixels = new(scale, 0, 0, -scale, (width - Stage.CanvasSize.X * scale) / 2, (height + Stage.CanvasSize.Y * scale) / 2);
        ForgetPicture();
    }

    /// <summary>Paints what is seen for another size, too, some of it in each frame.</summary>
    /// <returns>Whether all of it is ready.</returns>
    public bool Prepare(int width, int height)
    {
        var (before, isComplete) = (_comingScale, IsComplete);
        _comingScale = ScaleOf(width, height);
        return isComplete && before == _comingScale;
    }

    /// <summary>The place on the stage that is seen at a pixel of the surface.</summary>
    public Vector2 ToStage(Vector2 pixel) =>
        Matrix3x2.Invert(_toPixels, out var inverse) ? Vector2.Transform(pixel, inverse) : Vector2.Zero;

    /// <param name="isKept">The last frame is still on the surface: only what looks different now is drawn.</param>
    /// <param name="spent">What the frame took until now.</param>
    /// <param name="shown">What it took to show the last one.</param>
    /// <returns>Whether anything does.</returns>
    public bool Draw(Surface surface, bool isKept = false, TimeSpan spent = default, TimeSpan shown = default)
    {
        // What is new comes with a new page, which fills the screen. While the window changes its size, all is shown anew each time.
        if (_changes.WasMost || shown > _shown) _shown = (_shown + shown) / 2;
        spent += _shown;
        if (_isPicturing) spent += Finish(surface);
        // The first picture is whole: a title that comes piece by piece looks broken.
        var haste = _surface is null ? Haste.All : Haste.Grounds;
        _surface = surface;
        if (KeepsPicture && surface.IsSoftware) _picture ??= surface.CreateSimilar((int)Field.Width, (int)Field.Height);
        if (isKept && _changes.AreWorthFinding()) return DrawChanges(surface, spent);
        _changes.Forget();
        DrawWhole(surface, haste, spent);
        return true;
    }

    /// <summary>What was sent while pictures were taken.</summary>
    /// <returns>The time that it took.</returns>
    private TimeSpan Finish(Surface surface)
    {
        var start = Stopwatch.GetTimestamp();
        surface.Settle();
        _isPicturing = false;
        return Stopwatch.GetElapsedTime(start);
    }

    private void DrawWhole(Surface surface, Haste haste, TimeSpan spent)
    {
        surface.Canvas.Clear(SKColors.Black);
        surface.Canvas.Save();
        // Whatever flies out of the canvas would smear over the bars beside it.
        surface.Canvas.ClipRect(Field);
        DrawAll(surface, _toPixels.M11, haste, isFrame: true, spent);
        surface.Canvas.Restore();
    }

    /// <summary>The frame goes onto a record first, which then is played where something changed.</summary>
    private bool DrawChanges(Surface surface, TimeSpan spent)
    {
        var whole = SKRectI.Create(surface.Width, surface.Height);
        _changes.Begin();
        _painter.Changes = _changes;
        DrawWhole(surface with { Canvas = _recorder.BeginRecording(whole, useRTree: true) }, Haste.Grounds, spent);
        _painter.Changes = null;
        using var record = _recorder.EndRecording();

        var places = _changes.Find(whole);
        foreach (var place in places)
        {
            surface.Canvas.Save();
            surface.Canvas.ClipRect(place);
            surface.Canvas.DrawPicture(record);
            surface.Canvas.Restore();
        }
        return places.Count > 0;
    }

    /// <summary>Has other threads paint what a picture would lack now.</summary>
    /// <returns>Whether it would lack nothing.</returns>
    public bool HasAll()
    {
        if (_surface is null) return true;
        // The window may have got another canvas since the last frame.
        using var nowhere = new SKNoDrawCanvas(_surface.Width, _surface.Height);
        Begin(_surface with { Canvas = nowhere }, _toPixels.M11, Haste.None, isFrame: false);
        OrderAll();
        return !_painter.IsLacking;
    }

    /// <summary>The canvas as it would be drawn now; nothing before the first frame. The caller disposes of it.</summary>
    /// <param name="isWhole">Waits for what is still being painted. Else that is missing, as on the screen.</param>
    public SKImage? TakePicture(bool isWhole = true) => _surface is null ? null : TakePicture(_surface, 1, isWhole ? Haste.All : Haste.Grounds);

    /// <summary>The canvas as it would be drawn now, out of focus and behind a veil: others do most of it, if frames have little time for what is new.</summary>
    /// <param name="blur">In units of the canvas.</param>
    public async Task<SKImage?> TakePicture(float blur, SKColor veil)
    {
        // What is blurred needs few pixels, but one that is drawn as a whole number of them is drawn much faster.
        const float reduced = 0.25f, mostWidth = 720;
        if (_surface is null) return null;
        var (surface, field, sigma) = (_surface, Field, blur * reduced * _toPixels.M11);
        // It stays as it is: what is missing would be missing for good.
        using var small = TakePicture(surface, reduced, Haste.All);
        using var pixels = small.ToRasterImage();
        var divisor = MathF.Ceiling(field.Width / mostWidth);
        var size = new SKSizeI((int)(field.Width / divisor), (int)(field.Height / divisor));
        if (MostForNew == TimeSpan.MaxValue) return surface.Take(Blur(pixels, sigma, veil, size));
        var picture = await Task.Factory.StartNew(() => Blur(pixels, sigma, veil, size), CancellationToken.None, TaskCreationOptions.None, PaintOrder.Helpers);
        return surface.Take(picture);
    }

    public void Dispose()
    {
        ForgetPicture();
        _painter.Clear();
        // Whoever still painted while the program ends would crash it.
        PaintOrder.Helpers.Finish();
        _recorder.Dispose();
    }

    private SKImage TakePicture(Surface surface, float size, Haste haste)
    {
        var (field, toPixels) = (Field, _toPixels);
        var (width, height) = ((int)(field.Width * size), (int)(field.Height * size));
        using var own = _picture is null || size < 1 ? surface.CreateSimilar(width, height) : null;
        var target = own ?? _picture!;
        if (own is null)
        {
            surface.Settle();
            target.Canvas.Clear(SKColors.Transparent);
        }
        _toPixels *= Matrix3x2.CreateTranslation(-field.Left, -field.Top) * Matrix3x2.CreateScale(size);
        DrawAll(surface with { Canvas = target.Canvas, Width = width, Height = height }, toPixels.M11, haste, isFrame: false);
        _toPixels = toPixels;
        surface.Send();
        _isPicturing = true;
        return target.Snapshot();
    }

    private void ForgetPicture()
    {
        _picture?.Dispose();
        _picture = null;
    }

    /// <summary>In memory: software OpenGL takes much longer for it.</summary>
    private static SKImage Blur(SKImage pixels, float sigma, SKColor veil, SKSizeI size)
    {
        using var memory = SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height, pixels.ColorType, SKAlphaType.Premul));
        using var filter = SKImageFilter.CreateBlur(sigma, sigma, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter };
        memory.Canvas.SaveLayer(paint);
        memory.Canvas.DrawImage(pixels, 0, 0, SKSamplingOptions.Default);
        memory.Canvas.Restore();
        memory.Canvas.DrawColor(veil, SKBlendMode.SrcATop);
        using var blurred = memory.Snapshot();
        using var larger = SKSurface.Create(new SKImageInfo(size.Width, size.Height, pixels.ColorType, SKAlphaType.Premul));
        larger.Canvas.DrawImage(blurred, SKRect.Create(size.Width, size.Height), new SKSamplingOptions(SKFilterMode.Linear));
        return larger.Snapshot();
    }

    /// <param name="scale">The one that images are baked for: that of the screen, also for a smaller picture.</param>
    private void DrawAll(Surface surface, float scale, Haste haste, bool isFrame, TimeSpan spent = default)
    {
        Begin(surface, scale, haste, isFrame, spent);
        if (haste == Haste.All && MostForNew < TimeSpan.MaxValue) OrderAll();
        Draw(stage.Root, 1);
    }

    private void Begin(Surface surface, float scale, Haste haste, bool isFrame, TimeSpan spent = default)
    {
        _most = MostForNew == TimeSpan.MaxValue ? MostForNew : TimeSpan.FromTicks(Math.Clamp((FrameTime - spent).Ticks, MostForNew.Ticks / 4, MostForNew.Ticks));
        // The next scene is drawn first, but leaves half of the time to what is looked at.
        (_painter.MostForNew, _painter.Haste, _hasteForSeen) = IsPreparing ? (_most / 2, Haste.None, haste) : (_most, haste, haste);
        _painter.Begin(surface, scale, _comingScale, isFrame);
        _cover = IsPreparing ? null : FindCover(stage.Root, 1);
        // What is hidden is drawn now and then, too, else its images would be forgotten and missing when it comes to light.
        _looksBehind = isFrame && _cover is not null && ++_frame % FramesBetweenLooksBehind == 0;
        if (_looksBehind) _painter.Haste = Haste.None;
    }

    /// <summary>Draws nothing, but finds out what is missing: other threads paint it, and waiting for them is quicker than painting alone.</summary>
    private void OrderAll()
    {
        var (haste, cover) = (_painter.Haste, _cover);
        _painter.Haste = Haste.None;
        _painter.Canvas.Save();
        _painter.Canvas.ClipRect(SKRect.Empty);
        Draw(stage.Root, 1);
        _painter.Canvas.Restore();
        (_painter.Haste, _cover) = (haste, cover);
    }

    /// <summary>The last one that hides the whole canvas. Drawing begins with it.</summary>
    private static ICover? FindCover(SceneObject item, float alpha, int first = 0)
    {
        alpha *= item.Alpha;
        if (item.Rect is not { } rect || !item.ActiveInHierarchy || alpha <= 0) return null;
        for (var i = item.Children.Count - 1; i >= first; i--)
            if (FindCover(item.Children[i], alpha) is { } found) return found;
        for (var i = item.Behaviours.Count - 1; i >= 0; i--)
            if (item.Behaviours[i] is ICover cover && item.Behaviours[i].IsWorking && cover.Hides(alpha) && FillsCanvas(rect)) return cover;
        return null;
    }

    private static float ScaleOf(int width, int height) => Math.Min(width / Stage.CanvasSize.X, height / Stage.CanvasSize.Y);

    private static bool FillsCanvas(Rect rect)
    {
        var (corner, end) = (rect.FromRoot(new(0, Stage.CanvasSize.Y)), rect.FromRoot(new(Stage.CanvasSize.X, 0)));
        return corner.X >= 0 && corner.Y >= 0 && end.X <= rect.Width && end.Y <= rect.Height;
    }

    private void Draw(SceneObject item, float alpha)
    {
        alpha *= item.Alpha;
        if (item.Rect is not { } rect || !item.ActiveInHierarchy || alpha <= 0) return;

        var canvas = _painter.Canvas;
        var matrix = rect.ToRoot * _toPixels;
        var drawing = new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
        for (var i = 0; i < item.Behaviours.Count; i++)
        {
            if (item.Behaviours[i] is not IDraw drawn || !item.Behaviours[i].IsWorking) continue;
            if (drawn == _cover)
            {
                _cover = null;
                if (_looksBehind) _painter.Haste = _hasteForSeen;
            }
            if (_cover is not null && !_looksBehind) continue;
            canvas.SetMatrix(drawing);
            _painter.Alpha = alpha;
            Draw(drawn);
        }

        if (item.Clips)
        {
            canvas.Save();
            canvas.SetMatrix(drawing);
            canvas.ClipRect(new(0, 0, rect.Width, rect.Height));
        }
        for (var i = 0; i < item.Children.Count; i++)
        {
            if (IsPreparing && i == 1 && item == stage.Root) (_painter.MostForNew, _painter.Haste, _cover) = (_most, _hasteForSeen, FindCover(item, 1, first: 1));
            Draw(item.Children[i], alpha);
        }
        if (item.Clips) canvas.Restore();
    }

    private void Draw(IDraw drawn)
    {
        var saves = _painter.Canvas.Save();
        try
        {
            drawn.Draw(_painter);
        }
        catch (Exception exception) when (!stage.Errors.ThrowOn)
        {
            stage.Errors.Report($"{drawn.GetType().Name} -> Draw", exception);
        }
        _painter.Canvas.RestoreToCount(saves);
    }
}
