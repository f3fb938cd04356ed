using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>Where the squad has its barricade. Each league has its own, measured on a field of 1080 × 2000.</summary>
public abstract class Place
{
    private static readonly Place[] OfLeagues =
    [
        new Backyard(),
        new Town(),
        new Woods(),
        new MilitaryBase(),
        new Arena(isGolden: false),
        new Arena(isGolden: true),
    ];

    public static Place Of(int league) => OfLeagues[Math.Min(league, OfLeagues.Length - 1)];

    /// <summary>From above to the horizon.</summary>
    public abstract (SKColor Upper, SKColor Middle, SKColor Horizon) Sky { get; }

    /// <summary>Where the rays come from.</summary>
    public virtual Vector2 Sun => new(540, 930);

    public virtual SKColor Rays => SKColors.White.Fade(0.23f);

    public virtual float Clouds => 0.9f;

    /// <summary>A touch of the light on whoever stands here.</summary>
    public virtual SKColorFilter? Tint => null;

    /// <summary>Nothing in it has an edge.</summary>
    public virtual bool HasSoftSky => true;

    /// <summary>What hangs in the sky and never moves.</summary>
    public virtual void PaintSky(Painter painter) => painter.Canvas.Glow(Sun.X, Sun.Y, 620, Palette.Rgb(0xFFF3B8).Fade(0.95f));

    /// <summary>Nothing of the land stands higher. What is empty above it would take time in each frame.</summary>
    public virtual float Top => 540;

    public abstract void PaintLand(Painter painter);

    /// <summary>What moves before the sky and behind the land.</summary>
    public virtual void DrawFar(Painter painter, double time)
    {
    }

    /// <summary>What moves before everything but the squad.</summary>
    public virtual void DrawNear(Painter painter, double time)
    {
    }

    protected static SKColorFilter Touch(uint colour) => SKColorFilter.CreateBlendMode(Palette.Rgb(colour).Fade(0.14f), SKBlendMode.SrcATop);

    protected static void PaintGround(Painter painter, Shade back, Shade front, Shade road, SKColor edge)
    {
        var canvas = painter.Canvas;
        canvas.Hill(0, 1080, 1080, 60, 2000, back);
        canvas.Hill(0, 1080, 1130, 70, 2000, front);
        using var builder = new SKPathBuilder();
        builder.MoveTo(500, 1072);
        builder.CubicTo(470, 1200, 330, 1400, 130, 2000);
        builder.LineTo(960, 2000);
        builder.CubicTo(760, 1400, 600, 1200, 576, 1072);
        builder.Close();
        using var way = builder.Detach();
        canvas.Fill(way, road, 13, edge);
    }

    protected static void PaintProps(Painter painter, params ReadOnlySpan<(string Name, float X, float Foot, float Size)> props)
    {
        foreach (var (name, x, foot, size) in props) painter.Prop(name, x, foot, size);
    }
}
