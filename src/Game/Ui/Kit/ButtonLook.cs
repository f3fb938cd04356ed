using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>The face of a <see cref="Button"/>: its front, which moves down when it is pressed.</summary>
public abstract record FaceLook : Look
{
    public Tones Tones { get; init; } = Palette.Green;

    /// <summary>How much of the button's side is seen below the face, in canvas units.</summary>
    public float Lip { get; init; } = 12;

    /// <summary>The radius of the corners. If 0, it follows from the button's height.</summary>
    public float Radius { get; init; }

    /// <summary>Whether the player can pay the price. If not, a press shakes the button.</summary>
    public bool IsAffordable { get; init; } = true;

    public bool IsDisabled { get; init; }

    /// <summary>
    /// The price as text if it is in gems, otherwise null. With such a price, the button refuses taps that may have been meant for something else.
    /// </summary>
    public virtual string? Gems => null;

    protected override (float Sides, float Below) Overhang => (6, 6);

    protected virtual Tones Colours => IsDisabled ? Palette.Grey : Tones;

    protected Box Face => new(0, 0, Width, Height, Radius > 0 ? Radius : Height * 0.3f);

    /// <summary>Paints the face without text, with the light on it.</summary>
    protected void PaintFace(SKCanvas canvas)
    {
        canvas.Fill(Face, Colours.Face);
        canvas.Save();
        canvas.Clip(Face);
        canvas.Fill(new Box(8, 7, Width - 16, Height * 0.42f, Face.Radius * 0.7f), new(SKColors.White.Fade(0.45f), SKColors.White.Fade(0.1f)));
        canvas.Line(Face.Inflate(3), 6, new(Colours.Shine, Colours.Shine.WithAlpha(0)), Height * 0.6f);
        canvas.Restore();
    }

    /// <summary>The look of what lies below the face: the button's side, its outline and its shadow.</summary>
    internal ButtonBaseLook Base(bool hasShadow) => new(Colours.Lip, Lip, Face.Radius, hasShadow) { Width = Width, Height = Height };
}

/// <summary>The face of a button with a text, a picture, a price, or all of them. How they are arranged follows from the button's size.</summary>
public sealed record ButtonLook(string Text = "") : FaceLook
{
    /// <summary>The button that closes a popup.</summary>
    public static readonly ButtonLook Close = new("×") { Tones = Palette.Red, TextSize = 86, Radius = 30, Lip = 10 };

    /// <summary>The button that closes a page of the menu.</summary>
    public static readonly ButtonLook ClosePage = new("×") { Tones = Palette.Red, TextSize = 80, Radius = 28, Lip = 9 };

    /// <summary>The button that tells more about what it stands beside.</summary>
    public static readonly ButtonLook Info = new() { Picture = "ui/info", Tones = Palette.Blue, Lip = 9 };

    private const int UsualDigits = 3;
    private const float Air = 16, HighShape = 1.8f, Tight = 0.8f, TightBesidePrice = 0.7f;

    /// <summary>The size of the letters. If 0, it follows from the button's height.</summary>
    public float TextSize { get; init; }

    /// <summary>The name of a picture. It stands beside the text on wide buttons, and above it on others.</summary>
    public string? Picture { get; init; }

    public string? Price { get; init; }

    /// <summary>The name of the picture of the currency in which the price is paid.</summary>
    public string? Currency { get; init; }

    /// <summary>Whether the button has a band of hazard stripes along its lower edge, as the one that begins a battle.</summary>
    public bool IsStriped { get; init; }

    public override string? Gems => Currency == PriceTag.Gems ? Price : null;

    private bool IsStacked => Picture is not null && Text.Length > 0 && Width < Height * 1.6f;

    private float TextSizeInLine => TextSize > 0 ? TextSize : Height * (Height > 120 ? 0.46f : 0.52f);

    private float PriceSizeInLine => Math.Min(54, Height * (Text.Length > 0 ? 0.46f : 0.56f));

    public override void Paint(Painter painter)
    {
        PaintFace(painter.Canvas);
        if (IsStriped)
        {
            painter.Canvas.Save();
            painter.Canvas.Clip(Face);
            StripesLook.Draw(painter.Canvas, new(0, Height - 28, Width, 28));
            painter.Canvas.Restore();
        }
        if (IsStacked) PaintStacked(painter);
        else if (IsHigh(painter)) PaintHigh(painter);
        else PaintInLine(painter);
    }

    /// <summary>
    /// Whether the price stands below the text, not beside it. So it is on high buttons, and on large ones whose text is long in the player's
    /// language.
    /// </summary>
    private bool IsHigh(Painter painter)
    {
        if (Price is null || Text.Length == 0) return false;
        if (Width < Height * HighShape) return true;
        if (Height < 120 || Picture is not null) return false;
        using var text = new TextLayout(painter.Assets.Fonts, Text, Style(TextSizeInLine));
        // Only the number of digits counts, and at least three of them, so that the arrangement doesn't change with each price.
        var price = new string('0', Math.Max(UsualDigits, Price.Length));
        return text.Width * TightBesidePrice > Width - PriceWidth(painter, price) - 5.5f * Air;
    }

    private void PaintStacked(Painter painter)
    {
        var size = TextSize > 0 ? TextSize : Height * 0.235f;
        PaintPicture(painter, Picture!, Width / 2, Height * 0.4f, Math.Min(Width, Height) * 0.86f);
        // The text hangs a little over the lower edge, as if it were glued on.
        painter.Write(Text, Width / 2, Height - 6, Style(size), TextAlign.Centre, Width - Air);
    }

    private void PaintHigh(Painter painter)
    {
        var isWide = Width >= Height * HighShape;
        var size = isWide ? Height * 0.4f : TextSize > 0 ? TextSize : Width * 0.148f;
        painter.Write(Text, Width / 2, Height * (isWide ? 0.27f : 0.29f) + 0.36f * size, Style(size), TextAlign.Centre, Width - 3 * Air);
        var place = new Box(Width * 0.12f, Height * 0.51f, Width * 0.76f, Height * 0.39f, Height * 0.13f);
        painter.Canvas.Fill(place, Colours.Lip.Fade(0.6f));
        PaintPrice(painter, Width / 2, place.CentreY, Height * (isWide ? 0.33f : 0.26f));
    }

    private void PaintInLine(Painter painter)
    {
        var size = TextSizeInLine;
        var price = Price is null ? 0 : PriceWidth(painter, Price);
        var hasText = Text.Length > 0;
        var (left, middle) = (0f, IsStriped ? (Height - 20) / 2 : Height / 2);
        var room = Width;
        if (price > 0)
        {
            if (hasText)
            {
                room -= price + 2 * Air;
                painter.Canvas.Fill(new(Width - price - 22, Height * 0.17f, price, Height * 0.66f, Math.Min(34, Height * 0.25f)), Colours.Lip.Fade(0.6f));
                PaintPrice(painter, Width - 22 - price / 2, Height / 2, PriceSizeInLine);
            }
            else PaintPrice(painter, Width / 2, Height / 2, PriceSizeInLine);
        }
        if (Picture is not null)
        {
            var picture = Height * (hasText ? 0.7f : 0.82f);
            using var text = Lay(painter, size, room - picture - 3 * Air);
            left = (room - picture - (hasText ? text.Width + Air : 0)) / 2;
            PaintPicture(painter, Picture, left + picture / 2, middle, picture);
            left += picture + Air;
            if (hasText) text.Draw(painter.Canvas, new(left, middle, text.Width, 0), TextAlign.Centre);
        }
        else if (hasText)
        {
            using var text = Lay(painter, size, room - 2.5f * Air);
            text.Draw(painter.Canvas, new(room / 2 + (price > 0 ? Air / 2 : 0), middle, 0, 0), TextAlign.Centre);
        }
    }

    /// <summary>Lays out the text in one line, or in two if its letters can be larger then.</summary>
    private TextLayout Lay(Painter painter, float size, float room)
    {
        var (fonts, style) = (painter.Assets.Fonts, Style(size) with { LineHeight = 1 });
        using var line = new TextLayout(fonts, Text, style);
        return line.Width * Tight < room ? new(fonts, Text, style, room) : new(fonts, Text, style, room, Height * (IsStriped ? 0.72f : 0.9f), wraps: true);
    }

    private float PriceWidth(Painter painter, string price)
    {
        using var text = new TextLayout(painter.Assets.Fonts, price, PriceStyle(PriceSizeInLine));
        return text.Width + (Currency is null ? 0 : PriceSizeInLine * 1.35f) + 28;
    }

    private void PaintPrice(Painter painter, float x, float y, float size)
    {
        using var text = new TextLayout(painter.Assets.Fonts, Price!, PriceStyle(size));
        var picture = Currency is null ? 0 : size * 1.35f;
        var left = x - (text.Width + picture) / 2;
        if (Currency is not null) PaintPicture(painter, Currency, left + picture / 2 - 2, y, picture, IsDisabled && IsAffordable ? Filters.NotFound : null);
        painter.Write(Price!, left + picture, y + 0.36f * size, PriceStyle(size), TextAlign.Left);
    }

    private void PaintPicture(Painter painter, string name, float x, float y, float size, SKColorFilter? filter = null)
    {
        if (size > 80) painter.PictureShadow(name, x, y, size);
        painter.Picture(name, x, y, size, IsDisabled ? 0.6f : 1, filter);
    }

    private TextStyle PriceStyle(float size) => IsAffordable
        ? Lettering.Loud(size, IsDisabled ? Palette.IdlePrice : SKColors.White)
        : Lettering.Loud(size, Palette.PriceTooHigh, SKColors.White);

    private TextStyle Style(float size) => Lettering.Loud(size, IsDisabled ? Palette.DisabledText : SKColors.White);
}

/// <summary>The outline, the side and the shadow of a button.</summary>
internal sealed record ButtonBaseLook(SKColor Side, float Lip, float Radius, bool HasShadow) : Look
{
    public const float Outline = 6;

    protected override (float Sides, float Below) Overhang => HasShadow ? (28, Lip + 38) : (Outline + 1, Lip + Outline + 1);

    public override void Paint(Painter painter)
    {
        var box = new Box(0, 0, Width, Height, Radius);
        if (HasShadow) painter.Canvas.Shadow(box.Lower(Lip + 10), Palette.Ink.Fade(0.35f), 9);
        painter.Canvas.Fill(box.Inflate(Outline).Taller(Lip), Palette.Ink);
        painter.Canvas.Fill(box.Taller(Lip), Side);
    }
}

/// <summary>A whole button that isn't pressed. As most buttons are like that most of the time, it is drawn as one image.</summary>
internal sealed record RestingButtonLook(FaceLook Face) : Artwork
{
    public override SKRect Measure(Assets assets) => SKRect.Union(Face.Base(true).Measure(assets), Face.Measure(assets));

    public override void Paint(Painter painter)
    {
        painter.Draw(Face.Base(true));
        painter.Draw(Face);
    }
}
