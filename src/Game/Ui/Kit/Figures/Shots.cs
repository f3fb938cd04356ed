using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit.Figures;

/// <summary>A shot with the light it leaves behind. It flies to the right, its head at its zero point.</summary>
/// <param name="Glow">The light round its head.</param>
/// <param name="Trail">The colour that fades behind it.</param>
public sealed record ShotLook(SKColor Glow, SKColor Trail, float Width = 18, float Length = 160) : Artwork
{
    /// <summary>What flies, of the content folder; a bright drop without it.</summary>
    public string? Picture { get; init; }

    public float PictureSize { get; init; } = 44;

    /// <summary>How many degrees the picture turns to look to the right.</summary>
    public float Turn { get; init; }

    public override SKRect Measure(Assets assets)
    {
        var reach = Math.Max(Width * 1.8f, PictureSize * 0.71f);
        return new(-Length, -reach, reach, reach);
    }

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        using var fade = SKShader.CreateLinearGradient(new(-Length + Width / 2, 0), default, [Trail.WithAlpha(0), Trail.Fade(0.9f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        canvas.DrawRoundRect(-Length, -Width / 2, Length + Width / 2, Width, Width / 2, Width / 2, paint);
        canvas.Glow(0, 0, Width * 1.8f, Glow.Fade(0.9f));
        if (Picture is null) canvas.Fill(Box.Circle(0, 0, Width * 0.55f), SKColors.White);
        else
        {
            canvas.RotateDegrees(Turn);
            painter.Picture(Picture, 0, 0, PictureSize);
        }
    }
}

/// <summary>A straight beam of light to the right. Breathing makes it alive: vary its height by 15 %.</summary>
public sealed record LaserLook(float Length, SKColor Outer, SKColor Inner) : Artwork
{
    public override SKRect Measure(Assets assets) => new(-14, -14, Length + 14, 14);

    public override void Paint(Painter painter)
    {
        painter.Canvas.Line(0, 0, Length, 0, 26, Outer.Fade(0.35f));
        painter.Canvas.Line(0, 0, Length, 0, 13, Inner.Fade(0.9f));
        painter.Canvas.Line(0, 0, Length, 0, 5, SKColors.White);
    }
}
