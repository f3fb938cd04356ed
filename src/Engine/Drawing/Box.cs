using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>A rectangle with round corners, in the units of a drawing, y down.</summary>
public readonly record struct Box(float X, float Y, float Width, float Height, float Radius = 0)
{
    public float Right => X + Width;

    public float Bottom => Y + Height;

    public float CentreX => X + Width / 2;

    public float CentreY => Y + Height / 2;

    public static Box Centred(float x, float y, float width, float height, float radius = 0) =>
        new(x - width / 2, y - height / 2, width, height, radius);

    public static Box Circle(float x, float y, float radius) => Centred(x, y, 2 * radius, 2 * radius, radius);

    /// <summary>The rectangle made larger on all sides. The radius of its corners grows by as much.</summary>
    public Box Inflate(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by, Radius > 0 ? Math.Max(0, Radius + by) : 0);

    /// <summary>The rectangle moved down.</summary>
    public Box Lower(float by) => this with { Y = Y + by };

    public Box Taller(float by) => this with { Height = Height + by };

    public static implicit operator SKRect(Box box) => new(box.X, box.Y, box.Right, box.Bottom);
}
