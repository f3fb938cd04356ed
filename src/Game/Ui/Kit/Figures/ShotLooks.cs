using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit.Figures;

/// <summary>A shot that flies to the right. Its middle is at the origin.</summary>
/// <param name="Glow">The colour of the light around the shot.</param>
public sealed record ShotLook(SKColor Glow, TrailLook Trail) : Artwork
{
    /// <summary>The name of the shot's picture in the content folder. If null, the shot is a bright dot.</summary>
    public string? Picture { get; init; }

    public float PictureSize { get; init; } = 44;

    /// <summary>By how many degrees the picture is turned, so that it points to the right.</summary>
    public float Turn { get; init; }

    private float GlowRadius => Trail.Width * 1.8f;

    public override SKRect Measure(Assets assets)
    {
        var reach = Math.Max(GlowRadius, PictureSize * 0.71f);
        return new(-reach, -reach, reach, reach);
    }

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Glow(0, 0, GlowRadius, Glow.Fade(0.9f));
        if (Picture is null) canvas.Fill(Box.Circle(0, 0, Trail.Width * 0.55f), SKColors.White);
        else
        {
            canvas.RotateDegrees(Turn);
            painter.Picture(Picture, 0, 0, PictureSize);
        }
    }
}

/// <summary>The light that a shot leaves behind. It isn't a part of the shot's picture, which would be mostly empty then.</summary>
public sealed record TrailLook(SKColor Colour, float Width = 16, float Length = 90) : Artwork
{
    public override SKRect Measure(Assets assets) => new(-Length, -Width / 2, Width / 2, Width / 2);

    public override void Paint(Painter painter)
    {
        using var fade = SKShader.CreateLinearGradient(new(-Length + Width / 2, 0), default, [Colour.WithAlpha(0), Colour.Fade(0.9f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        painter.Canvas.DrawRoundRect(-Length, -Width / 2, Length + Width / 2, Width, Width / 2, Width / 2, paint);
    }
}

/// <summary>A straight beam of light from the origin to the right. To make it look alive, vary its height by 15 %.</summary>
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
