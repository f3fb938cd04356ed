using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui;

/// <summary>
/// Slides a new screen in and the old one out, as between the menu's tabs. The old one is closed by then, so that only a picture of it slides.
/// </summary>
public sealed class ScreenReplaceAnimator(Stage stage) : IDisposable
{
    private const float Seconds = 0.3f;

    private SKPicture? _texture;
    private SceneObject? _oldScreen, _newScreen;
    private Tween? _slide;

    /// <summary>The widths of the borders that don't slide, such as the menu's bars.</summary>
    public Edges Frame { get; set; }

    /// <summary>Whether a slide is running.</summary>
    public bool IsProcessAnimation => _slide is { IsPlaying: true };

    /// <summary>Takes the picture of the old screen. Call it before that closes.</summary>
    public void MakeTexture()
    {
        _texture?.Dispose();
        // While another slide is running, the next one is skipped. Its picture would only keep all images of the old screen in memory.
        _texture = IsProcessAnimation ? null : stage.Painter.RecordPicture();
    }

    /// <summary>Begins to slide. If another slide is still running, the new screen is shown at once instead.</summary>
    /// <param name="isLeft">Whether the new screen comes from the left.</param>
    public void StartReplaceAnimation(Screen screen, bool isLeft)
    {
        // A player who changes pages so fast wants to be there, not to watch.
        if (IsProcessAnimation)
        {
            Reset();
            return;
        }
        if (_texture is null || screen.Object.Parent is not { } layer) return;

        var width = isLeft ? -Stage.CanvasSize.X : Stage.CanvasSize.X;
        // The last slide may still be waiting until its screen is painted.
        _oldScreen?.Destroy();
        _oldScreen = new("Old screen", Rect.Fill(Frame.Left, Frame.Top, Frame.Right, Frame.Bottom)) { new Snapshot(_texture, Frame) };
        _texture = null;
        layer.Add(_oldScreen);
        screen.Object.MoveToFront();
        stage.Errors.Forget(nameof(ScreenReplaceAnimator), Slide(screen.Object, _oldScreen, width));
    }

    /// <summary>Ends the slide and shows the new screen in its place at once, even if it isn't painted yet.</summary>
    public void Reset()
    {
        _slide?.Finish();
        _newScreen?.Alpha = 1;
        _oldScreen?.Destroy();
    }

    public void Dispose() => _texture?.Dispose();

    /// <summary>Waits until the new screen is painted, then slides both. Until then, the picture of the old one stays.</summary>
    private async Task Slide(SceneObject screen, SceneObject old, float width)
    {
        _newScreen = screen;
        screen.Alpha = 0;
        await stage.Painter.WaitFor(screen);
        screen.Alpha = 1;
        if (!screen.IsAlive || !old.IsAlive) return;
        screen.Rect!.Position = new(width, 0);
        _slide = old.Play(new Sequence()
            .Then(screen.MoveTo(default, Seconds, Ease.Out), old.MoveBy(new(-width, 0), Seconds, Ease.Out))
            .Then(old.Destroy));
    }

    private sealed class Snapshot(SKPicture picture, Edges frame) : Behaviour, IDraw
    {
        public void Draw(Painter painter)
        {
            var canvas = painter.Stroke(new(0, 0, Rect.Width, Rect.Height), picture);
            canvas.ClipRect(new(0, 0, Rect.Width, Rect.Height));
            // At whole pixels, drawing in software is much faster.
            var corner = canvas.TotalMatrix.MapPoint(-frame.Left, -frame.Top);
            canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(corner.X), MathF.Round(corner.Y)));
            canvas.DrawPicture(picture);
        }

        protected override void OnDestroyed() => picture.Dispose();
    }
}
