using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Quests;

namespace Corvane.Meta.Passes;

/// <summary>The pass of the season, which battles fill.</summary>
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

    public bool IsAccessBattlePass => career.IsCompleted(CareerQuestController.OpensQuests);

    public override EInventoryType PointsType => EInventoryType.BPPoint;

    public override IReadOnlyList<Deal> PremiumDeals => [Sell(shop.BattlePassItem)];

    public override string Letter => "battle_pass";

    protected override string Placement => "battle_pass_reward";

    /// <summary>Gold grows with the player's rank, and what he owns already becomes gems.</summary>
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
            // Days without end are for a player's first season.
            EInventoryType.PremiumStatus when Season > Calendar.NumberAt(launch.FirstLaunchDate) =>
                place.IsPremium ? new(EInventoryType.PremiumStatus, Configs.ClampPremRewardUserSeason) : Gems(reward.Count),
            _ => reward,
        };
    }

    private InventoryItem Gems(int times) => new(EInventoryType.HardCurrency, times * Configs.HardRewardForOwnedItems);
}
