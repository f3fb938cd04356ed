using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>A picture of the content folder, as large as its object allows.</summary>
public sealed class Picture(string name) : Behaviour, IDraw
{
    public string Name { get; set; } = name;

    public SKColorFilter? Filter { get; set; }

    /// <summary>Lets it float up and down, so that it seems alive.</summary>
    public bool Floats { get; init; }

    public void Draw(Painter painter)
    {
        var lift = Floats ? 6 * MathF.Sin((float)(Stage.Clock.RealTime * 2.4 % MathF.Tau)) : 0;
        painter.Picture(Name, Rect.Width / 2, Rect.Height / 2 - lift, Math.Min(Rect.Width, Rect.Height), 1, Filter);
    }
}
