using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit;

public static class PictureShadows
{
    /// <summary>
    /// Paints the shadow of a large, loose picture on the panel behind it. Only for artworks, which are painted once, since the blur takes time.
    /// </summary>
    public static void PictureShadow(this Painter painter, string name, float x, float y, float size, float lower = 8, float alpha = 0.35f)
    {
        using var blur = SKImageFilter.CreateBlur(4, 4);
        using var paint = new SKPaint { Color = SKColors.White.Fade(alpha), ColorFilter = Filters.Shadow, ImageFilter = blur };
        painter.Canvas.DrawImage(
            painter.Assets.Picture(name, size * painter.Scale),
            Box.Centred(x, y + lower, size, size),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear),
            paint);
    }
}
