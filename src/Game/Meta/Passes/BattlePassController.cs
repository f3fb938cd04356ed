using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Quests;

namespace Corvane.Meta.Passes;

/// <summary>The season's pass, whose points come from battles and quests. The player gets it during the career.</summary>
public sealed class BattlePassController(
    BattlePassData data,
    BattlePassConfigs configs,
    ShopConfig shop,
    PlayerRank ranks,
    EmojisStateData emojis,
    InventoryItemsData inventory,
    ApplicationLaunchData launch,
    CareerQuestController career,
    SeasonPassServices services) : SeasonPass(data, configs, services)
{
    private const int MostRank = 13;

    public override bool IsAccessible => IsAccessBattlePass;

    /// <summary>Whether the player has come far enough in the career to have the pass.</summary>
    public bool IsAccessBattlePass => career.IsCompleted(CareerQuestController.OpensQuests);

    public override EInventoryType PointsType => EInventoryType.BPPoint;

    public override IReadOnlyList<Deal> PremiumDeals => [Sell(shop.BattlePassItem)];

    public override string Letter => "battle_pass";

    protected override string Placement => "battle_pass_reward";

    /// <summary>The reward as this player gets it: gold grows with his rank, and what he has already becomes gems.</summary>
    public override InventoryItem RewardAt(PassPlace place)
    {
        var reward = base.RewardAt(place);
        return reward.InventoryType switch
        {
            EInventoryType.SoftCurrency => new(
                EInventoryType.SoftCurrency, (int)((Config.SoftRewardFactorWithRank * (Math.Clamp(ranks.CurrentRank, 1, MostRank) - 1) + 1) * reward.Count)),
            EInventoryType.Emoji when emojis.FindById(reward.SubType).Found && !IsTaken(place) => Gems(1),
            EInventoryType.Avatar when inventory.HasAvatar(reward.SubType) && !IsTaken(place) => Gems(1),
            EInventoryType.AvatarFrame when inventory.HasAvatarFrame(reward.SubType) && !IsTaken(place) => Gems(1),
            // Only in a player's first season does the pass pay all days of the table.
            EInventoryType.PremiumStatus when Season > Calendar.NumberAt(launch.FirstLaunchDate) =>
                place.IsPremium ? new(EInventoryType.PremiumStatus, Configs.ClampPremRewardUserSeason) : Gems(reward.Count),
            _ => reward,
        };
    }

    private InventoryItem Gems(int times) => new(EInventoryType.HardCurrency, times * Configs.HardRewardForOwnedItems);
}
