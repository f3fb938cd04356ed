using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Shop.Shelves;

/// <summary>Enough chips become a legendary card.</summary>
public sealed class LegendForChips(CurrencyService currencies, CardUpgrades upgrades)
{
    public static InventoryItem Price => new(ECustomCurrency.Chip, GameConstants.ConvertChipsToLegendPrice);

    /// <summary>The chips are enough, and there is a legend for them: nobody pays for one that he can't receive yet, or needs no more.</summary>
    public bool IsReady => currencies.GetCurrencyCount(ECustomCurrency.Chip) >= Price.Count && upgrades.CanUse(GetDeal().Rewards[0]);

    public Deal GetDeal() => new("chips_converted", new InventoryItem(EInventoryType.CharacterCardRarity, 1, (int)ERarityType.Legendary))
    {
        Price = Price,
        IsLeft = () => IsReady,
    };
}
