using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Passes;

/// <summary>The settings of a pass: its seasons, and the levels that the player can buy.</summary>
[Table("battle-pass")]
public class BattlePassConfigs
{
    /// <summary>The day on which season 1 began.</summary>
    public required DateTime RootStart { get; init; }

    [Limits(1)]
    public required int SeasonDaysLength { get; init; }

    /// <summary>The gems that the player gets in place of a reward that he has already.</summary>
    public required int HardRewardForOwnedItems { get; init; }

    /// <summary>The days of premium status that a golden reward pays after a player's first season.</summary>
    public required int ClampPremRewardUserSeason { get; init; }

    /// <summary>The levels that the player can buy, from the fewest to the most.</summary>
    public required IReadOnlyList<SkipLevelsProduct> SkipLevelsProducts { get; init; }

    /// <summary>Levels at a lower price, which the player can only buy a few times.</summary>
    public required SkipLevelsShopProduct SkipLevelsShopProduct { get; init; }

    /// <summary>The seasons in order. After the last one, they start over.</summary>
    public required IReadOnlyList<BattlePassConfig> Configs { get; init; }

    /// <summary>The settings of a season, counted from 1.</summary>
    public BattlePassConfig GetConfig(int season) => Configs[Math.Max(season - 1, 0) % Configs.Count] with { Id = season };
}

/// <summary>A number of levels of a pass that can be bought together.</summary>
/// <param name="Placement">The name of the purchase in the log of all payments.</param>
public sealed record SkipLevelsProduct([Limits(1)] int SkipCount, InventoryItem PriceItem, string Placement);

/// <summary>A number of levels of a pass that can be bought together at a lower price.</summary>
/// <param name="Discount">In percent.</param>
public sealed record SkipLevelsShopProduct(string ProductName, [Limits(1)] int SkipCount, [Limits(0, 100)] int Discount);

/// <summary>The settings of the champions pass.</summary>
[Table("champions-pass")]
public sealed class ChampionsPassConfigs : BattlePassConfigs;
