using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Guides;
using SkiaSharp;

namespace Corvane.Ui;

/// <summary>
/// What is seen behind a popup: a dark, blurred picture of the moment in which the popup appeared. If the screen below keeps moving, such as a
/// battle, it is a dark veil instead.
/// </summary>
internal sealed class Backdrop : Behaviour, ICover
{
    /// <summary>The alpha of the object at which the picture is opaque.</summary>
    public const float Full = 0.9f;

    private static readonly SKColor Dark = new(0x0B, 0x0E, 0x2E, 168);
    /// <summary>How the picture is enlarged. By a whole number, copying its pixels is much faster. After the window was resized, it isn't one.</summary>
    private static readonly SKSamplingOptions Copy = new(SKFilterMode.Nearest), Smooth = new(SKFilterMode.Linear);

    private readonly SKPaint _paint = new();
    private SKImage? _behind;
    private bool _isLeaving, _isVeil;

    /// <summary>Takes the picture of what lies behind the popup. Call it before the popup can be seen.</summary>
    /// <param name="goesOn">Whether the screen below keeps moving. Then no picture is taken.</param>
    public async Task Remember(bool goesOn)
    {
        if (_isVeil = goesOn) return;
        var behind = await TakeImage();
        if (IsAlive) _behind = behind;
        else behind?.Dispose();
    }

    /// <summary>
    /// Takes the backdrop out of its popup, which has gone, fades it out and destroys it. If another popup follows at once, there is no flash of
    /// light between the two.
    /// </summary>
    public void Leave()
    {
        if (Object.Alpha <= 0 || Object.Parent is not { Parent: { } layer } popup) return;
        _isLeaving = true;
        // The backdrop takes the popup's place in the layer, below any popup that follows.
        var place = layer.Children.TakeWhile(child => child != popup).Count();
        Object.MoveTo(layer);
        Object.MoveToIndex(place);
        Object.Play(new Sequence().Then(Object.FadeTo(0, 0.3f, Ease.OutQuad)).Then(Object.Destroy));
    }

    public bool Hides(float alpha) => _behind is not null && alpha >= Full;

    public void Draw(Painter painter)
    {
        var field = SKRect.Create(Rect.Width, Rect.Height);
        _paint.Color = (_isVeil ? Dark : SKColors.White).Fade(painter.Alpha / Full);
        if (_isVeil) painter.Stroke(field, this, _paint.Color).DrawRect(field, _paint);
        if (_behind is null) return;
        var canvas = painter.Stroke(field, _behind, _paint.Color);
        var enlarged = canvas.TotalMatrix.ScaleX * field.Width / _behind.Width;
        canvas.DrawImage(_behind, field, Math.Abs(enlarged - MathF.Round(enlarged)) < 0.01f ? Copy : Smooth, _paint);
    }

    protected override void OnDestroyed() => _behind?.Dispose();

    /// <summary>
    /// Takes the picture without everything that is about to go: closing popups, their backdrops, and the tutorial's guides.
    /// </summary>
    private Task<SKImage?> TakeImage()
    {
        var backdrops = Stage.Root.GetInChildren<Backdrop>().Where(static backdrop => backdrop._isLeaving).Select(static backdrop => backdrop.Object);
        var popups = Stage.Root.GetInChildren<PopupScreen>().Where(static popup => popup.IsClosing).Select(static popup => popup.Object);
        var guides = Stage.Root.GetInChildren<GuideUI>().Select(static guide => guide.Object);
        var leaving = backdrops.Concat(popups).Concat(guides).Select(static item => (Item: item, item.Alpha)).ToArray();
        foreach (var (item, _) in leaving) item.Alpha = 0;
        var image = Stage.Painter.TakeBlurredImage(9, Dark);
        foreach (var (item, alpha) in leaving) item.Alpha = alpha;
        return image;
    }
}
