using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Shop.Shelves;

/// <summary>Exchanges chips for a card of a legendary tower.</summary>
public sealed class LegendForChips(CurrencyService currencies, CardUpgrades upgrades)
{
    public static InventoryItem Price => new(ECustomCurrency.Chip, GameConstants.ConvertChipsToLegendPrice);

    /// <summary>Whether the player has enough chips and can still use a legendary card.</summary>
    public bool IsReady => currencies.GetCurrencyCount(ECustomCurrency.Chip) >= Price.Count && upgrades.CanUse(GetDeal().Rewards[0]);

    public Deal GetDeal() => new("chips_converted", new InventoryItem(EInventoryType.CharacterCardRarity, 1, (int)ERarityType.Legendary))
    {
        Price = Price,
        IsLeft = () => IsReady,
    };
}
