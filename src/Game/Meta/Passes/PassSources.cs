using Corvane.Data;
using Corvane.Meta.Passes.Crit;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Rewards.Sources;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes;

/// <summary>Lists the season's pass as a place where the player can get the rewards that he hasn't claimed yet.</summary>
public sealed class BattlePassSource(BattlePassController pass, BattlePassConfigs seasons, LocalizationManager texts) : IItemSource
{
    public int Order => 50;

    public IEnumerable<ItemPlace> FindPlaces()
    {
        if (pass.IsAccessible)
            yield return new(
                texts.GetLocalization("PASS_TITLE", "Ui"),
                "items/pass-points",
                Palette.Purple,
                pass.Left.Select(pass.RewardAt),
                static screens => screens.ShowOnce<BattlePassScreen>());
    }

    public string? OccasionOf(InventoryItem item) =>
        seasons.Configs.Where(season => season.BPLevels.Any(level => level.PremiumInventoryItem.SameTypeAndSubtype(item))).ToArray() is [{ NameKey: { } name }]
            ? texts.GetLocalization(name)
            : null;
}

/// <summary>Lists the champions pass as a place where the player can get the rewards that he hasn't claimed yet.</summary>
public sealed class ChampionsPassSource(ChampionsBattlePassController pass, LocalizationManager texts) : IItemSource
{
    public int Order => 60;

    public IEnumerable<ItemPlace> FindPlaces()
    {
        if (pass.IsAccessible)
            yield return new(
                texts.GetLocalization("CHAMPIONS_TITLE", "Ui"),
                "items/medal",
                Palette.Yellow,
                pass.Left.Select(pass.RewardAt),
                static screens => screens.ShowOnce<ChampionsBattlePassScreen>());
    }
}

/// <summary>Lists the crit track as a place where the player can get the rewards that he hasn't claimed yet.</summary>
public sealed class CritRoadSource(CritRewardsService road, BattlePassController pass, LocalizationManager texts) : IItemSource
{
    public int Order => 80;

    public IEnumerable<ItemPlace> FindPlaces()
    {
        if (pass.IsAccessBattlePass)
            yield return new(
                texts.GetLocalization("CRIT_TRACK_TITLE", "Ui"),
                "ui/crit",
                Palette.Orange,
                road.Left.SelectMany(road.RewardsAt),
                static screens => screens.ShowOnce<CritRewardsScreen>());
    }
}
