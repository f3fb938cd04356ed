using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>The background of a row in a list on a light panel.</summary>
public sealed record RowLook : Look
{
    private static readonly SKColor Edge = Palette.Rgb(0xAFC0E6), BrightEdge = Palette.Rgb(0xF0B21E);
    private static readonly Shade Face = new(SKColors.White, Palette.Rgb(0xEDF2FD)), BrightFace = new(Palette.Rgb(0xFFF3B0), Palette.Rgb(0xFFD84A));

    /// <summary>Whether the row is yellow, as the most important one of its list.</summary>
    public bool IsBright { get; init; }

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        painter.Canvas.Fill(new Box(0, 0, Width, Height, 26), IsBright ? BrightEdge : Edge);
        painter.Canvas.Fill(new Box(3, 3, Width - 6, Height - 8, 24), IsBright ? BrightFace : Face);
    }
}

/// <summary>A row with one value of a card, and what the next level adds to it.</summary>
public sealed record StatRowLook(string Picture, string Label, string Value, string Gain = "") : Look
{
    /// <summary>The title and the text of an explanation of the value, which a tap on the row opens. Null if there is none.</summary>
    public (string Title, string Text)? Info { get; init; }

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        painter.Draw(new RowLook { Width = Width, Height = Height });
        var (room, gain) = (Width - 122, 0f);
        var isLow = false;
        if (Gain.Length > 0)
        {
            using var text = new TextLayout(painter.Assets.Fonts, Gain, Lettering.Value(38));
            using var label = new TextLayout(painter.Assets.Fonts, Label, Lettering.Plain(28));
            gain = text.Width + 8;
            // A long label needs the whole line, and the gain moves below it.
            isLow = label.Width > room - gain;
            painter.Write(Gain, Width - 20, isLow ? Height * 0.83f : Height / 2 + 14, Lettering.Value(38, Palette.Gain), TextAlign.Right);
        }
        painter.Picture(Picture, 52, Height / 2, 72);
        if (Info is not null) painter.Picture("ui/info", 82, Height - 24, 30);
        painter.Write(Label, 102, Height * 0.4f, Lettering.Plain(28, Palette.SecondaryText), TextAlign.Left, isLow ? room : room - gain);
        painter.Write(Value, 102, Height * 0.83f, Lettering.Value(40), TextAlign.Left, room - gain);
    }
}

/// <summary>The field that shows how much of a currency the player has. The currency's picture hangs over its left end.</summary>
public sealed record CurrencyLook(string Picture, string Amount) : Look, IText
{
    string IText.Text => Amount;

    protected override (float Sides, float Below) Overhang => (34, 34);

    public override void Paint(Painter painter)
    {
        painter.Draw(new PanelLook(Palette.DarkPanel) { Width = Width, Height = Height, Radius = Height / 2, Outline = 5, HasShadow = false });
        painter.Picture(Picture, 12, Height / 2 - 1, 80);
        painter.Write(Amount, 54 + (Width - 66) / 2, Height / 2 + 13, Lettering.Loud(36), TextAlign.Centre, Width - 66);
    }
}

/// <summary>A short word on a coloured pill: a rarity, a class, "READY".</summary>
public sealed record PillLook(string Text, Shade Face) : Look, IText
{
    private const float Air = 24;
    private static readonly Shade Ahead = new(Palette.Rgb(0x6A86D8), Palette.Rgb(0x3D52A0));

    /// <summary>How far the pill may grow to each side for a long word.</summary>
    public (float Left, float Right) Room { get; init; }

    private TextStyle Style => Lettering.Loud(Height * 0.74f);

    /// <summary>Creates the pill of a step on a track of rewards. It is yellow if the player has reached the step, otherwise blue.</summary>
    public static PillLook Step(string text, bool isReached) => new(text, isReached ? Palette.Yellow.Face : Ahead);

    public override SKRect Measure(Assets assets) => Body(assets).Inflate(8);

    public override void Paint(Painter painter)
    {
        var box = Body(painter.Assets);
        painter.Canvas.Fill(box, Face, 5, Palette.Ink);
        painter.Canvas.Fill(new Box(box.X + Height * 0.3f, 4, box.Width - Height * 0.6f, Height * 0.3f, Height * 0.15f), SKColors.White.Fade(0.25f));
        painter.Write(Text, box.CentreX, Height / 2 + Height * 0.27f, Style, TextAlign.Centre, box.Width - Air);
    }

    private Box Body(Assets assets) => new Box(0, 0, Width, Height, Height / 2).GrowWith(assets.Fonts, Text, Style, Air, Room);
}

/// <summary>A player's avatar: a tower or a hero in a frame. If <paramref name="Picture"/> is empty, only the frame is shown.</summary>
public sealed record AvatarLook(string Picture) : Look
{
    /// <summary>The width of the frame as a multiple of the avatar's, as its ornaments reach over the edge.</summary>
    private const float FrameGrowth = 1.2f;

    public string Frame { get; init; } = "frames/101-sunny";

    /// <summary>Whether the avatar has the sign of a premium player.</summary>
    public bool IsPremium { get; init; }

    protected override (float Sides, float Below) Overhang => (Width * 0.1f, Width * 0.1f);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        var inside = new Box(0, 0, Width, Height).Inflate(-Width * 0.09f) with { Radius = Width * 0.19f };
        canvas.Fill(inside, new(Palette.Rgb(0x8FE0FF), Palette.Rgb(0x2F7BE8)));
        canvas.Save();
        canvas.Clip(inside);
        if (Picture.Length > 0) painter.Picture(Picture, Width / 2, Height * 0.51f, Width * 0.84f);
        canvas.Restore();
        painter.Picture(Frame, Width / 2, Height / 2, Width * FrameGrowth);
        if (IsPremium) painter.Picture("items/premium", Width * 0.12f, Height * 0.88f, Width * 0.42f);
    }
}
