using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;

namespace Corvane.Meta.Economy;

/// <summary>What the player's rating makes of him. Most of the game opens by it.</summary>
public sealed class PlayerRank(PlayerRatingData rating, RatingConfig config, RatingPointService points)
{
    public int CurrentRank => config.GetRatingDataByPoints(rating.RatingPoints.Value).RatingNumber;

    /// <summary>The best rank of the season.</summary>
    public int MaxRank => config.GetRatingDataByPoints(rating.MaxRatingPoints.Value).RatingNumber;

    /// <summary>Where the leagues begin, below which nobody falls who was there.</summary>
    public int AlwaysIrreducibleRating => points.IrreducibleRatingValue[0];

    public bool IsReachLeague => rating.MaxRatingPoints.Value >= AlwaysIrreducibleRating;

    /// <summary>The season will end with its chest, and its rating will fall.</summary>
    public bool HasSeasonToEnd => rating.MaxRatingPoints.Value > AlwaysIrreducibleRating;

    public bool HasMedals => MaxRank >= GameConstants.ChampionsBpOpenRankNumber;

    /// <summary>Medals are for those who have a use for them.</summary>
    public IReadOnlyList<InventoryItem> LeaveOutMedals(IReadOnlyList<InventoryItem> rewards) =>
        HasMedals ? rewards : [.. rewards.Where(static item => item.InventoryType != EInventoryType.Medal)];
}
