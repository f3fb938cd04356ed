using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>Shows a picture of the content folder, as large as its object allows.</summary>
public sealed class Picture(string name) : Behaviour, IDraw
{
    /// <summary>The scale of a picture that floats. Without scaling, it could only move by whole pixels.</summary>
    private const float Stretch = 1.002f;

    private PictureArt? _art;

    public string Name { get; set; } = name;

    public SKColorFilter? Filter { get; set; }

    /// <summary>Whether the picture floats up and down, so that it seems alive.</summary>
    public bool Floats { get; init; }

    /// <summary>Shows another picture instead. It pops, so that the player notices the change.</summary>
    public void Change(string name)
    {
        if (name == Name) return;
        if (Name.Length > 0) Object.Pop();
        Name = name;
    }

    public void Draw(Painter painter)
    {
        var size = Math.Min(Rect.Width, Rect.Height);
        if (_art is null || _art.Name != Name || _art.Size != size || _art.Filter != Filter) _art = new(Name, size, Filter);
        var lift = Floats ? 6 * Stage.Clock.SlowTime.Swing(2.4) : 0;
        painter.Canvas.Translate(Rect.Width / 2, Rect.Height / 2 - lift);
        if (Floats) painter.Canvas.Scale(Stretch);
        painter.Draw(_art);
    }
}
