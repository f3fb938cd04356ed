using Corvane.Data;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Economy;

/// <summary>Makes the price on a button: picture, amount, and whether the player can pay it.</summary>
public sealed class PriceTags(InventoryItemsService items, ItemPictures pictures, LocalizationManager texts)
{
    public PriceTag Of(InventoryItem price) => new(pictures.Of(price), Write(price.Count), items.HasItem(price));

    /// <summary>Shortens the amount only if that doesn't round it, so that a player never pays more than the button says.</summary>
    private string Write(int price) => price % (price < 100_000 ? 100 : 1000) == 0 ? texts.Amount(price) : texts.Exact(price);
}
