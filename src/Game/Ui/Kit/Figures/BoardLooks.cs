using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit.Figures;

/// <summary>The soft shadow on the ground under something that stands there.</summary>
public sealed record GroundLook(float RadiusX, float RadiusY) : Artwork
{
    public override SKRect Measure(Assets assets) => new(-RadiusX - 1, -RadiusY - 1, RadiusX + 1, RadiusY + 1);

    public override void Paint(Painter painter) => painter.Canvas.Oval(0, 0, RadiusX, RadiusY, Palette.Ink.Fade(0.33f));
}

/// <summary>The disc that a tower stands on, in the colour of its class.</summary>
public sealed record DiscLook(Shade Colour) : Artwork
{
    public override SKRect Measure(Assets assets) => new(-64, 14, 64, 70);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Oval(0, 46, 60, 20, Palette.Ink.Fade(0.31f));
        canvas.Fill(new Box(-56, 18, 112, 44, 22), Palette.Ink);
        canvas.Oval(0, 39, 52, 19, Colour);
        canvas.OvalLine(0, 36, 44, 13, 3, SKColors.White.Fade(0.51f));
    }
}

/// <summary>A ring of light around a tower or a helper that strengthens others.</summary>
public sealed record AuraLook(SKColor Colour, float Radius = 90) : Artwork
{
    public override SKRect Measure(Assets assets) => Box.Circle(0, 0, Radius + 8);

    public override void Paint(Painter painter)
    {
        painter.Canvas.OvalLine(0, 0, Radius, Radius, 14, Colour.Fade(0.25f));
        painter.Canvas.OvalLine(0, 0, Radius, Radius, 5, Colour.Fade(0.85f));
    }
}

/// <summary>The badge with the tier of a merged tower, in the colour of that tier.</summary>
public sealed record TierBadgeLook(int Tier) : Artwork
{
    public override SKRect Measure(Assets assets) => new(-26, -26, 26, 28);

    public override void Paint(Painter painter)
    {
        var colour = Palette.OfTier(Tier);
        painter.Canvas.Fill(new Box(-25, -25, 50, 50, 11), Palette.Ink);
        painter.Canvas.Fill(new Box(-21, -21, 42, 42, 8), new(colour.Mix(SKColors.White, 0.35f), colour));
        painter.Write($"{Tier}", 0, 12, Lettering.Loud(33));
    }
}

/// <summary>A small round sign beside a tower, for an effect that the tower is under.</summary>
/// <param name="Glyph">The name of a glyph in the content folder.</param>
/// <param name="Count">A number on the sign. 0 for none.</param>
public sealed record ChipLook(string Glyph, SKColor Colour, int Count = 0) : Artwork
{
    public override SKRect Measure(Assets assets) => new(-22, -22, 30, 28);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Fill(Box.Circle(0, 0, 21), Palette.Ink);
        canvas.Fill(Box.Circle(0, 0, 17), new(Colour.Mix(SKColors.White, 0.3f), Colour));
        canvas.Save();
        canvas.Translate(-12, -12);
        canvas.Scale(24 / 512f);
        canvas.Fill(painter.Assets.Glyph(Glyph), SKColors.White);
        canvas.Restore();
        if (Count != 0) painter.Write($"{Count}", 13, 20, Lettering.Loud(24));
    }
}

/// <summary>A safe with a bar that tells how full it is.</summary>
/// <param name="Step">How full the safe is, from 0 to <see cref="Steps"/>.</param>
public sealed record SafeLook(int Step) : Artwork
{
    public const int Steps = 10;

    public override SKRect Measure(Assets assets) => new(-30, -30, 30, 40);

    public override void Paint(Painter painter)
    {
        painter.Picture("talents/15_1_1-safe", 0, 0, 56);
        painter.Canvas.Fill(new Box(-28, 22, 56, 16, 8), Palette.Ink);
        if (Step > 0) painter.Canvas.Fill(new Box(-24, 26, 48f * Step / Steps, 8, 4), Palette.Purple.Face);
    }
}

/// <summary>A red crosshair around something that will be struck soon.</summary>
public sealed record AimLook : Artwork
{
    private const float Radius = 56, Tick = 18;

    public override SKRect Measure(Assets assets) => Box.Circle(0, 0, Radius + Tick + 8);

    public override void Paint(Painter painter)
    {
        Draw(painter.Canvas, 16, Palette.Ink);
        Draw(painter.Canvas, 8, Palette.Red.Full);
    }

    private static void Draw(SKCanvas canvas, float width, SKColor colour)
    {
        canvas.OvalLine(0, 0, Radius, Radius, width, colour);
        for (var side = 0; side < 4; side++)
        {
            canvas.Line(0, Radius - Tick, 0, Radius + Tick, width, colour);
            canvas.RotateDegrees(90);
        }
    }
}

/// <summary>A block of ice round a tower.</summary>
public sealed record IceLook : Artwork
{
    private static readonly Shade Ice = new(Palette.Rgb(0xE8FBFF).Fade(0.5f), Palette.Rgb(0x6FCBFF).Fade(0.26f));

    public override SKRect Measure(Assets assets) => new(-62, -76, 64, 54);

    public override void Paint(Painter painter)
    {
        var block = new Box(-58, -72, 116, 122, 24);
        painter.Canvas.Fill(block, Ice);
        painter.Canvas.Line(block.Inflate(2.5f), 5, SKColors.White.Fade(0.86f));
        painter.Picture("effects/snow", 38, -50, 44);
    }
}

/// <summary>A glowing white wire from the origin to the right. Give it a tint when it is drawn.</summary>
public sealed record WireLook(float Length) : Artwork
{
    public override SKRect Measure(Assets assets) => new(-10, -14, Length + 1, 14);

    public override void Paint(Painter painter)
    {
        painter.Canvas.Line(0, 0, Length, 0, 24, SKColors.White.Fade(0.25f));
        painter.Canvas.Line(0, 0, Length, 0, 15, Palette.Ink);
        painter.Canvas.Line(0, 0, Length, 0, 9, SKColors.White);
    }
}

/// <summary>The light on a place of the board.</summary>
/// <param name="IsLine">Whether the place only has a frame of light, instead of being filled.</param>
public sealed record LitPlaceLook(SKColor Colour, SKColor Glow, bool IsLine = false) : Artwork
{
    public override SKRect Measure(Assets assets) => Box.Circle(0, 0, 97);

    public override void Paint(Painter painter)
    {
        if (IsLine) painter.Canvas.Line(new Box(-70, -66, 140, 132, 24), 8, Colour);
        else painter.Canvas.Fill(new Box(-62, -58, 124, 116, 18), Colour);
        painter.Canvas.Glow(0, 0, 94, Glow);
    }
}

/// <summary>The bar with the health of a unit. It is filled in steps that are too small to be seen.</summary>
/// <param name="Step">How full the bar is, from 0 to <see cref="Steps"/>.</param>
public sealed record HealthLook(float Width, float Height, int Step) : Artwork
{
    public const int Steps = 24;

    private static readonly SKColor Ground = Palette.Rgb(0x4A2038);

    /// <summary>The colours of a bar that shows something else than health. If null, they follow from how full the bar is.</summary>
    public Shade? Colour { get; init; }

    public override SKRect Measure(Assets assets) => Box.Centred(0, 0, Width + 10, Height + 10);

    public override void Paint(Painter painter)
    {
        var share = Step / (float)Steps;
        var bar = Box.Centred(0, 0, Width, Height, Height / 2);
        painter.Canvas.Fill(bar, Ground, 4, Palette.Ink);
        if (Step == 0) return;
        var colour = Colour ?? (share > 0.5f ? Palette.Green.Face
            : share > 0.25f ? new(Palette.Rgb(0xFFD23A), Palette.Rgb(0xF29B12))
            : new(Palette.Rgb(0xFF7A5C), Palette.Red.Full));
        painter.Canvas.Fill(bar with { Width = Math.Max(Height, Width * share) }, colour);
    }
}

/// <summary>The field of a board that a tower stands on.</summary>
public sealed record TileLook(Shade Face, SKColor Lip) : Look
{
    protected override (float Sides, float Below) Overhang => (0, 6);

    public override void Paint(Painter painter)
    {
        var tile = new Box(0, 0, Width, Height, 22);
        painter.Canvas.Fill(tile.Lower(5), Lip);
        painter.Canvas.Fill(tile, Face);
        painter.Canvas.Line(tile, 3, SKColors.White.Fade(0.47f));
    }
}
