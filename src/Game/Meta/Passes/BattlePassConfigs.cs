using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Passes;

/// <summary>A pass through all its seasons.</summary>
[Table("battle-pass")]
public class BattlePassConfigs
{
    /// <summary>The day on which season 1 began.</summary>
    public required DateTime RootStart { get; init; }

    [Limits(1)]
    public required int SeasonDaysLength { get; init; }

    /// <summary>Gems in place of something that the player has already.</summary>
    public required int HardRewardForOwnedItems { get; init; }

    /// <summary>Premium days of the golden side after a player's first season.</summary>
    public required int ClampPremRewardUserSeason { get; init; }

    public required IReadOnlyList<SkipLevelsProduct> SkipLevelsProducts { get; init; }

    public required SkipLevelsShopProduct SkipLevelsShopProduct { get; init; }

    /// <summary>The written seasons. They come round again and again.</summary>
    public required IReadOnlyList<BattlePassConfig> Configs { get; init; }

    public BattlePassConfig GetConfig(int season) => Configs[Math.Max(season - 1, 0) % Configs.Count] with { Id = season };
}

/// <param name="Placement">Where the price was paid, for the log of all payments.</param>
public sealed record SkipLevelsProduct([Limits(1)] int SkipCount, InventoryItem PriceItem, string Placement);

/// <param name="Discount">In percent.</param>
public sealed record SkipLevelsShopProduct(string ProductName, [Limits(1)] int SkipCount, [Limits(0, 100)] int Discount);

[Table("champions-pass")]
public sealed class ChampionsPassConfigs : BattlePassConfigs;
