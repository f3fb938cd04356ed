using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Frame;

/// <summary>Decides how offers show a reward: its picture, colours and amount.</summary>
public sealed class RewardTiles(ItemCards cards, ItemPictures pictures, CardUpgrades upgrades, LocalizationManager texts)
{
    public GoodsLook LookOf(InventoryItem item) => new(pictures.OnCard(item), TonesOf(item), AmountOf(item))
    {
        Sign = cards.CardOf(item) is { } card ? cards.SignOf(card, upgrades.GetState(card)) : null,
    };

    /// <summary>The colours of the item's rarity. Items without a rarity have those of their kind, such as orange for gold.</summary>
    public Tones TonesOf(InventoryItem item) => cards.RarityOf(item) is { } rarity ? Palette.Of(rarity) : item.InventoryType switch
    {
        EInventoryType.SoftCurrency => Palette.Orange,
        EInventoryType.HardCurrency => Palette.Green,
        EInventoryType.CustomCurrency => Palette.Blue,
        EInventoryType.Chest or EInventoryType.PremiumStatus => Palette.Purple,
        _ => Palette.Navy,
    };

    /// <summary>The text on the item's tile: its amount, for gear its level, and for items without an amount their name.</summary>
    public string AmountOf(InventoryItem item) => item.InventoryType switch
    {
        EInventoryType.SoftCurrency or EInventoryType.HardCurrency => texts.Amount(item.Count),
        EInventoryType.Medal => $"+{item.Count}",
        EInventoryType.Chest => $"×{item.Count}",
        EInventoryType.Equipment => texts.Level(item.Count),
        _ when cards.AmountOf(item) is { Length: > 0 } amount => amount,
        _ => cards.NameOf(item),
    };
}

/// <summary>Draws a reward as a square tile, with its picture and its amount.</summary>
public sealed record GoodsLook(string Picture, Tones Tones, string Amount) : Look, IText
{
    /// <summary>A word on the corner, such as "NEW". Null for none.</summary>
    public string? Sign { get; init; }

    string IText.Text => Amount;

    protected override (float Sides, float Below) Overhang => (26, 36);

    public override void Paint(Painter painter)
    {
        var (canvas, band) = (painter.Canvas, Height * 0.26f);
        var box = new Box(0, 0, Width, Height, 28);
        canvas.Shadow(box.Lower(10), Palette.Ink.Fade(0.35f), 8);
        canvas.Fill(box, new(Tones.Shine, Tones.Full), 6, Palette.Ink);
        var inside = box.Inflate(-8) with { Radius = 21 };
        canvas.Save();
        canvas.Clip(inside);
        canvas.Fill(inside, Tones.Face);
        var middle = (Height - band) / 2 + 4;
        canvas.Rays(Width / 2, middle, Width * 0.75f, 12, SKColors.White.Fade(0.32f), 0.13f);
        canvas.Glow(Width / 2, middle, Width * 0.42f, SKColors.White.Fade(0.6f), SKColors.White.WithAlpha(0));
        painter.Picture(Picture, Width / 2, middle, Math.Min(Width - 36, Height - band - 18));
        canvas.Fill(new Box(0, Height - band, Width, band), Tones.Lip.Fade(0.92f));
        canvas.Restore();
        painter.Write(Amount, Width / 2, Height - band / 2 + 10, Lettering.Loud(40), TextAlign.Centre, Width - 28);
        if (Sign is not null) CornerSign.Paint(painter, Sign, Width + 8, 20, side: 1, most: Width);
    }
}
