using Corvane.Data;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Economy;

/// <summary>Writes a price for a button, and knows whether the player can pay it.</summary>
public sealed class PriceTags(InventoryItemsService items, ItemPictures pictures, LocalizationManager texts)
{
    public PriceTag Of(InventoryItem price) => new(pictures.Of(price), Write(price.Count), items.HasItem(price));

    /// <summary>The sum of several steps may have an odd end. It is written whole then: nobody pays more than he has read.</summary>
    private string Write(int price) => price % (price < 100_000 ? 100 : 1000) == 0 ? texts.Amount(price) : texts.Exact(price);
}
