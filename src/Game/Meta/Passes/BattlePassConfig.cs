using Corvane.Data;

namespace Corvane.Meta.Passes;

/// <summary>One level of a pass, with a gift for everybody and one for owners of the golden side.</summary>
public sealed record BattlePassLevelData(
    int BPLevel,
    InventoryItem PremiumInventoryItem,
    InventoryItem StandardInventoryItem,
    int BPPoints,
    bool IsSignificantReward = false,
    bool ExtendedBpBuyScreen = false);

/// <summary>One season of a pass.</summary>
public sealed record BattlePassConfig
{
    public required int Id { get; init; }

    /// <summary>Seasons of the champions pass have no names.</summary>
    public string? NameKey { get; init; }

    public required string DescriptionTextKey { get; init; }

    public required string PreviewSprite { get; init; }

    /// <summary>Gold grows by this share with each rank.</summary>
    public required float SoftRewardFactorWithRank { get; init; }

    /// <summary>Ascending. The points of the last one are the size of every level after it, without end.</summary>
    public required IReadOnlyList<BattlePassLevelData> BPLevels { get; init; }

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

/// <param name="PointsTillNextLevel">The size of the level.</param>
/// <param name="PointsForThisLevel">What of it is done.</param>
public sealed record BattlePassCurrentProgress(int Level, int PointsTillNextLevel, int PointsForThisLevel, bool IsOverLevel);
