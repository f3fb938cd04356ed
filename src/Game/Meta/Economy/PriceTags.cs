using Corvane.Data;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Economy;

/// <summary>Writes a price for a button, and knows whether the player can pay it.</summary>
public sealed class PriceTags(InventoryItemsService items, ItemPictures pictures, LocalizationManager texts)
{
    public PriceTag Of(InventoryItem price) => new(pictures.Of(price), texts.Amount(price.Count), items.HasItem(price));
}
