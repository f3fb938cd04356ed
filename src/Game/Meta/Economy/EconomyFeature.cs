/*
 * Names the economy's concrete types for the base class, which take one another through their
 * constructors, as ChestGenerationService takes both randomizers and EquipmentController.
 */
using Corvane.Config.Draws;
using Corvane.Data.Features;
using Corvane.Meta.Economy.Items;

namespace Corvane.Meta.Economy;

/// <summary>Registers the services for currencies, items, chests and card levels.</summary>
public sealed class EconomyFeature : Feature
{
    /// <summary>
    /// The list isn't sorted by dependency: InventoryItemsService stands before ItemHolders and
    /// RewardUnpacker, which its constructor takes.
    /// </summary>
    protected override IEnumerable<Type> Services =>
    [
        typeof(InventoryItemsService), typeof(ItemHolders), typeof(RewardUnpacker), typeof(CurrencyService),
        typeof(CoopTicketsService), typeof(PremiumStatusController),
        typeof(ChestGenerationService), typeof(SmartRandomizerTowerId), typeof(SmartRandomizerHeroId),
        typeof(EquipmentController), typeof(CardUpgrades), typeof(OpenCharacterListener), typeof(GlobalCrit),
        typeof(PriceTags), typeof(RatingPointService), typeof(PlayerRank), typeof(DescriptorCardSource),
    ];
}
