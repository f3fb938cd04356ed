using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>A price in one currency. A deal may cost several of them.</summary>
/// <param name="Picture">The name of the currency's picture.</param>
/// <param name="IsEnough">Whether the player has so much of it.</param>
public readonly record struct PriceTag(string Picture, string Amount, bool IsEnough = true)
{
    /// <summary>The name of the picture of gems. Prices in gems are recognised by it.</summary>
    public const string Gems = "items/hard-currency";
}

/// <summary>A tall button with a text, and below it a price in up to two currencies.</summary>
public sealed class DealButton(DealLook look, Action? clicked = null) : Pressable<DealLook>(look, clicked), IText
{
    string IText.Text => Look.Text;
}

/// <summary>The face of a <see cref="DealButton"/>. A price is red if the player can't pay it.</summary>
public sealed record DealLook(string Text, PriceTag? First = null, PriceTag? Second = null) : FaceLook
{
    private const float PriceSize = 46, Gap = 30;

    public override string? Gems => First?.Picture == PriceTag.Gems ? First?.Amount : Second?.Picture == PriceTag.Gems ? Second?.Amount : null;

    public override void Paint(Painter painter)
    {
        PaintFace(painter.Canvas);
        painter.Write(Text, Width / 2, Height * (First is null ? 0.58f : 0.44f), Lettering.Loud(56), TextAlign.Centre, Width - 40);
        if (First is not { } price) return;

        var (first, second) = (WidthOf(painter, price), Second is { } more ? WidthOf(painter, more) + Gap : 0);
        var left = (Width - first - second) / 2;
        PaintPrice(painter, price, left);
        if (Second is { } last) PaintPrice(painter, last, left + first + Gap);
    }

    private static TextStyle StyleOf(PriceTag price) =>
        price.IsEnough ? Lettering.Loud(PriceSize) : Lettering.Loud(PriceSize, Palette.PriceTooHigh, SKColors.White);

    private static float WidthOf(Painter painter, PriceTag price)
    {
        using var text = new TextLayout(painter.Assets.Fonts, price.Amount, StyleOf(price));
        return text.Width + PriceSize * 1.5f;
    }

    private void PaintPrice(Painter painter, PriceTag price, float left)
    {
        var middle = Height * 0.74f;
        painter.Picture(price.Picture, left + PriceSize * 0.65f, middle, PriceSize * 1.4f);
        painter.Write(price.Amount, left + PriceSize * 1.5f, middle + PriceSize * 0.36f, StyleOf(price), TextAlign.Left);
    }
}
