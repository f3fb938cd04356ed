using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>Paints parts of landscapes. Only for artworks, which are painted once.</summary>
public static class Landscape
{
    /// <summary>Paints a thing that stands on the ground, with its shadow.</summary>
    /// <param name="foot">The y at which the thing touches the ground.</param>
    public static void Prop(this Painter painter, string name, float x, float foot, float size)
    {
        painter.Canvas.Oval(x, foot, size * 0.42f, size * 0.11f, Palette.Ink.Fade(0.3f));
        painter.Picture($"props/{name}", x, foot - size * 0.44f, size);
    }

    public static void Cloud(this Painter painter, float x, float y, float size, float alpha = 0.9f)
    {
        painter.Canvas.Save();
        painter.Canvas.Translate(x, y);
        painter.Canvas.Scale(1.5f, 0.8f);
        painter.Picture("effects/smoke", 0, 0, size, alpha);
        painter.Canvas.Restore();
    }

    /// <summary>Paints a hill with a round back, which reaches down to <paramref name="bottom"/>.</summary>
    public static void Hill(this SKCanvas canvas, float x, float width, float y, float height, float bottom, Shade grass)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(x, bottom);
        builder.LineTo(x, y);
        builder.CubicTo(x + width * 0.28f, y - height, x + width * 0.7f, y - height * 0.9f, x + width, y + height * 0.1f);
        builder.LineTo(x + width, bottom);
        builder.Close();
        using var hill = builder.Detach();
        canvas.Fill(hill, grass);
    }

    /// <summary>Paints a road that comes from far away and becomes wider towards the viewer.</summary>
    public static void Road(this SKCanvas canvas, float x, float y, float width, float bottom)
    {
        var length = bottom - y;
        using var builder = new SKPathBuilder();
        builder.MoveTo(x - width * 0.06f, y);
        builder.CubicTo(x - width * 0.14f, y + length * 0.4f, x - width * 0.48f, y + length * 0.55f, x - width, bottom);
        builder.LineTo(x + width, bottom);
        builder.CubicTo(x + width * 0.48f, y + length * 0.55f, x + width * 0.14f, y + length * 0.4f, x + width * 0.06f, y);
        builder.Close();
        using var road = builder.Detach();
        canvas.Fill(road, new(Palette.Rgb(0xF4DAA4), Palette.Rgb(0xC89A58)), 8, Palette.Rgb(0x7A5030));
    }
}
