using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>The scenery behind the squad on the battle tab. Each league has its own, drawn on a field of 1080 × 2000 units.</summary>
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

    /// <summary>The scenery of a league, given by its index from 0.</summary>
    public static Place Of(int league) => OfLeagues[Math.Min(league, OfLeagues.Length - 1)];

    /// <summary>The colours of the sky, from the top to the horizon.</summary>
    public abstract (SKColor Upper, SKColor Middle, SKColor Horizon) Sky { get; }

    /// <summary>The point from which the rays of light come.</summary>
    public virtual Vector2 Sun => new(540, 930);

    /// <summary>The colour of the rays of light.</summary>
    public virtual SKColor Rays => SKColors.White.Fade(0.23f);

    /// <summary>The opacity of the clouds, from 0 to 1.</summary>
    public virtual float Clouds => 0.9f;

    /// <summary>A filter that gives the towers on this scenery a touch of its light. Null for none.</summary>
    public virtual SKColorFilter? Tint => null;

    /// <summary>Whether the sky has no sharp edges, so that it can be drawn at a lower resolution.</summary>
    public virtual bool HasSoftSky => true;

    /// <summary>Paints what is in the sky and never moves.</summary>
    public virtual void PaintSky(Painter painter) => painter.Canvas.Glow(Sun.X, Sun.Y, 620, Palette.Rgb(0xFFF3B8).Fade(0.95f));

    /// <summary>The upper edge of the land. Nothing is drawn above it, which saves time in each frame.</summary>
    public virtual float Top => 540;

    /// <summary>Paints the land, which never moves.</summary>
    public abstract void PaintLand(Painter painter);

    /// <summary>Draws what moves between the sky and the land. Called each frame.</summary>
    public virtual void DrawFar(Painter painter, double time)
    {
    }

    /// <summary>Draws what moves in front of the land, but behind the squad. Called each frame.</summary>
    public virtual void DrawNear(Painter painter, double time)
    {
    }

    /// <summary>Creates a filter that adds a touch of a colour.</summary>
    protected static SKColorFilter Touch(uint colour) => SKColorFilter.CreateBlendMode(Palette.Rgb(colour).Fade(0.14f), SKBlendMode.SrcATop);

    /// <summary>Paints the ground on which the squad stands, with a road that leads to the horizon.</summary>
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
