using Corvane.Data;

namespace Corvane.Meta.Passes;

/// <summary>A level of a pass, with a reward for every player and one for those who have the golden side.</summary>
/// <param name="BPPoints">The points of the season with which the player reaches the level.</param>
/// <param name="IsSignificantReward">Whether the golden reward is a great one, which the pass and its offers show with more effect.</param>
/// <param name="ExtendedBpBuyScreen">Whether the golden side is offered to the player again when he reaches the level.</param>
public sealed record BattlePassLevelData(
    int BPLevel,
    InventoryItem PremiumInventoryItem,
    InventoryItem StandardInventoryItem,
    int BPPoints,
    bool IsSignificantReward = false,
    bool ExtendedBpBuyScreen = false);

/// <summary>A season of a pass, with its levels.</summary>
public sealed record BattlePassConfig
{
    public required int Id { get; init; }

    /// <summary>The key of the season's name. Null for the champions pass, whose seasons have no names.</summary>
    public string? NameKey { get; init; }

    public required string DescriptionTextKey { get; init; }

    /// <summary>The name of the season's scene, with which the pass and its offers are drawn.</summary>
    public required string PreviewSprite { get; init; }

    /// <summary>How much more gold the rewards pay with each rank of the player, as a share of their amount.</summary>
    public required float SoftRewardFactorWithRank { get; init; }

    /// <summary>
    /// The levels in ascending order. The last entry is no level, but the chest that can be earned again and again after them: its points are what
    /// each chest costs.
    /// </summary>
    public required IReadOnlyList<BattlePassLevelData> BPLevels { get; init; }

    /// <summary>The level that a player has reached with his points, and how far he is on the way to the next one.</summary>
    public BattlePassCurrentProgress GetCurrentBbLevel(int points)
    {
        var lastRegular = BPLevels.Count - 2;
        var reached = lastRegular;
        while (reached > 0 && points < BPLevels[reached].BPPoints) reached--;
        var start = BPLevels[reached].BPPoints;
        if (reached < lastRegular)
            return new(reached + 1, BPLevels[reached + 1].BPPoints - start, points - start, IsOverLevel: false);

        var size = BPLevels[^1].BPPoints;
        var over = Math.Max(points - start, 0);
        return new(lastRegular + 1 + over / size, size, over % size, IsOverLevel: true);
    }
}

/// <summary>The level that a player has reached on a pass, and his way to the next one.</summary>
/// <param name="PointsTillNextLevel">The number of points from this level to the next one.</param>
/// <param name="PointsForThisLevel">How many of these points the player has.</param>
/// <param name="IsOverLevel">Whether the last level is reached, so that the next goal is a chest.</param>
public sealed record BattlePassCurrentProgress(int Level, int PointsTillNextLevel, int PointsForThisLevel, bool IsOverLevel);
