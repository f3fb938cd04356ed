using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui;

/// <summary>
/// Slides a new screen in and the old one out. The old one is closed by then: only its picture slides, which is taken
/// before.
/// </summary>
public sealed class ScreenReplaceAnimator(Stage stage) : IDisposable
{
    private const float Seconds = 0.3f;

    private SKPicture? _texture;
    private SceneObject? _oldScreen, _newScreen;
    private Tween? _slide;

    /// <summary>What stands still at the borders, like the menu's bars.</summary>
    public Edges Frame { get; set; }

    public bool IsProcessAnimation => _slide is { IsPlaying: true };

    /// <summary>Remembers what is seen now, before the old screen closes.</summary>
    public void MakeTexture()
    {
        _texture?.Dispose();
        // While the last one slides, nobody will see it, and it would keep all images of the old screen.
        _texture = IsProcessAnimation ? null : stage.Painter.TakePicture();
    }

    /// <param name="isLeft">The new screen comes from the left.</param>
    public void StartReplaceAnimation(Screen screen, bool isLeft)
    {
        // Whoever taps that fast wants to be there, not to watch.
        if (IsProcessAnimation)
        {
            Reset();
            return;
        }
        if (_texture is null || screen.Object.Parent is not { } layer) return;

        var width = isLeft ? -Stage.CanvasSize.X : Stage.CanvasSize.X;
        // He didn't wait for the last one.
        _oldScreen?.Destroy();
        _oldScreen = new("Old screen", Rect.Fill(Frame.Left, Frame.Top, Frame.Right, Frame.Bottom)) { new Snapshot(_texture, Frame) };
        _texture = null;
        layer.Add(_oldScreen);
        screen.Object.MoveToFront();
        stage.Errors.Forget(nameof(ScreenReplaceAnimator), Slide(screen.Object, _oldScreen, width));
    }

    /// <summary>Puts the new screen in its place at once, even while it is still being painted.</summary>
    public void Reset()
    {
        _slide?.Finish();
        _newScreen?.Alpha = 1;
        _oldScreen?.Destroy();
    }

    public void Dispose() => _texture?.Dispose();

    /// <summary>The old screen's picture stays until the new screen is painted.</summary>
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
            // From pixel to pixel, software is much faster.
            var corner = canvas.TotalMatrix.MapPoint(-frame.Left, -frame.Top);
            canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(corner.X), MathF.Round(corner.Y)));
            canvas.DrawPicture(picture);
        }

        protected override void OnDestroyed() => picture.Dispose();
    }
}
