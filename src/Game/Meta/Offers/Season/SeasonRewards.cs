using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Engine.Chance;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Offers.Season;

/// <summary>The rewards of a season offer as this player can get them.</summary>
/// <param name="Main">The player gets all of them, or only the one that he chooses.</param>
/// <param name="Extra">The player gets them in any case.</param>
public readonly record struct OfferedRewards(IReadOnlyList<InventoryItem> Main, IReadOnlyList<InventoryItem> Extra);

/// <summary>Decides what the rewards of season offers are for this player.</summary>
public sealed class SeasonRewards(
    SeasonOffersGeneratorConfig config, TowersConfig towers, CharactersStateData characters, CardUpgrades upgrades, Random random)
{
    private const int AnyEquipment = -1;

    /// <summary>The rewards in short, for the shop. If the player can choose, the first main reward stands for all of them.</summary>
    public IReadOnlyList<InventoryItem> GetPromised(SeasonOfferTimeAt offer)
    {
        var (template, rewards) = Find(offer);
        return template.SelectableType == ESelectableType.None ? rewards : [.. rewards.Take(1), .. rewards.Skip(template.MainRewardCount)];
    }

    /// <summary>The rewards in full, with each one that the player can choose.</summary>
    public OfferedRewards Of(SeasonOfferTimeAt offer)
    {
        var (template, rewards) = Find(offer);
        var (main, extra) = (rewards.Take(template.MainRewardCount), rewards.Skip(template.MainRewardCount));
        return new([.. template.IsChoiceLegendaryPawn ? main.SelectMany(GetCardsOf) : main], [.. extra]);
    }

    /// <summary>Whether the player can use the offer. There must be something to choose from, and cards must lead to another level.</summary>
    public bool CanMake(SeasonOfferGeneratorConfig template) =>
        template.IsChoiceLegendaryPawn ? GetCardsOf(template.Rewards[0]).Skip(1).Any() : template.Rewards.Take(template.MainRewardCount).All(upgrades.CanUse);

    /// <summary>Returns the rewards of a new offer, with random gear already drawn. Random cards are drawn only when the offer is bought.</summary>
    public InventoryItem[] Draw(SeasonOfferGeneratorConfig template) =>
        [.. template.Rewards.Select(item => item is { InventoryType: EInventoryType.Equipment, SubType: < 0 }
            ? new InventoryItem(item) { SubType = (int)random.RandomElement(GetEquipment(item.SubType)) }
            : item)];

    private (SeasonOfferGeneratorConfig Template, IReadOnlyList<InventoryItem> Rewards) Find(SeasonOfferTimeAt offer) =>
        (config.Find(offer.GeneratorConfigId)!, ((BaseSeasonContext)offer.Context!).Rewards);

    /// <summary>
    /// The gear that can be drawn for a number of the table: -1 for any gear, -10 for any weapon, and so on by the tens of the gear's ids.
    /// </summary>
    private static EEquipmentType[] GetEquipment(int kind) =>
        [.. Enum.GetValues<EEquipmentType>().Where(type => kind == AnyEquipment || (int)type / 10 == -kind / 10)];

    /// <summary>Cards of each tower of the rarity that the player has and can still upgrade.</summary>
    private IEnumerable<InventoryItem> GetCardsOf(InventoryItem item) =>
        from state in characters.CharacterStates
        let tower = towers.GetConfigByTowerId(state.Id)
        where state.Found && !tower.EventReward && tower.RarityType == (ERarityType)item.SubType && !upgrades.IsComplete(tower)
        select new InventoryItem(EInventoryType.CharacterCard, item.Count, state.Id);
}
