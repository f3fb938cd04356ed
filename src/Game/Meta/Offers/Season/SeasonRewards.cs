using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Engine.Chance;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Offers.Season;

/// <summary>What an offer of the season holds for this player.</summary>
/// <param name="Main">He gets them all, or the one that he picks.</param>
/// <param name="Extra">Come along in any case.</param>
public readonly record struct OfferedRewards(IReadOnlyList<InventoryItem> Main, IReadOnlyList<InventoryItem> Extra);

public sealed class SeasonRewards(
    SeasonOffersGeneratorConfig config, TowersConfig towers, CharactersStateData characters, CardUpgrades upgrades, Random random)
{
    private const int AnyEquipment = -1;

    /// <summary>In a few words: the first thing stands for all that can be chosen, and a random legend for each.</summary>
    public IReadOnlyList<InventoryItem> GetPromised(SeasonOfferTimeAt offer)
    {
        var (template, rewards) = Find(offer);
        return template.SelectableType == ESelectableType.None ? rewards : [.. rewards.Take(1), .. rewards.Skip(template.MainRewardCount)];
    }

    public OfferedRewards Of(SeasonOfferTimeAt offer)
    {
        var (template, rewards) = Find(offer);
        var (main, extra) = (rewards.Take(template.MainRewardCount), rewards.Skip(template.MainRewardCount));
        return new([.. template.IsChoiceLegendaryPawn ? main.SelectMany(GetCardsOf) : main], [.. extra]);
    }

    /// <summary>Nobody is offered a choice among nothing, or cards that lead to no other level.</summary>
    public bool CanMake(SeasonOfferGeneratorConfig template) =>
        template.IsChoiceLegendaryPawn ? GetCardsOf(template.Rewards[0]).Any() : template.Rewards.Take(template.MainRewardCount).All(upgrades.CanUse);

    /// <summary>Decides what is still open in the table. Cards and pieces are drawn only when the offer is taken.</summary>
    public InventoryItem[] Draw(SeasonOfferGeneratorConfig template) =>
        [.. template.Rewards.Select(item => item is { InventoryType: EInventoryType.Equipment, SubType: < 0 }
            ? new InventoryItem(item) { SubType = (int)random.RandomElement(GetEquipment(item.SubType)) }
            : item)];

    private (SeasonOfferGeneratorConfig Template, IReadOnlyList<InventoryItem> Rewards) Find(SeasonOfferTimeAt offer) =>
        (config.Find(offer.GeneratorConfigId)!, ((BaseSeasonContext)offer.Context!).Rewards);

    /// <summary>-1 is any item, -10 any weapon, and so on by the tens of their numbers.</summary>
    private static EEquipmentType[] GetEquipment(int kind) =>
        [.. Enum.GetValues<EEquipmentType>().Where(type => kind == AnyEquipment || (int)type / 10 == -kind / 10)];

    /// <summary>Cards of each tower of the rarity that the player has and can still raise.</summary>
    private IEnumerable<InventoryItem> GetCardsOf(InventoryItem item) =>
        from state in characters.CharacterStates
        let tower = towers.GetConfigByTowerId(state.Id)
        where state.Found && !tower.EventReward && tower.RarityType == (ERarityType)item.SubType && !upgrades.IsComplete(tower)
        select new InventoryItem(EInventoryType.CharacterCard, item.Count, state.Id);
}
