using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;

namespace Corvane.Meta.Economy;

/// <summary>The player's rank and league, computed from his rating. Most features unlock at a rank.</summary>
public sealed class PlayerRank(PlayerRatingData rating, RatingConfig config, RatingPointService points)
{
    public int CurrentRank => config.GetRatingDataByPoints(rating.RatingPoints.Value).RatingNumber;

    /// <summary>The player's best rank of this season.</summary>
    public int MaxRank => config.GetRatingDataByPoints(rating.MaxRatingPoints.Value).RatingNumber;

    /// <summary>The rating at which the leagues begin. Once reached, the rating never falls below it.</summary>
    public int AlwaysIrreducibleRating => points.IrreducibleRatingValue[0];

    /// <summary>Whether the player reached the leagues this season.</summary>
    public bool IsReachLeague => rating.MaxRatingPoints.Value >= AlwaysIrreducibleRating;

    /// <summary>Whether the end of the season will change something for this player: he gets its chest, and his rating falls.</summary>
    public bool HasSeasonToEnd => rating.MaxRatingPoints.Value > AlwaysIrreducibleRating;

    /// <summary>Whether the player can get medals, the points of the champions pass.</summary>
    public bool HasMedals => MaxRank >= GameConstants.ChampionsBpOpenRankNumber;

    /// <summary>Returns the rewards without medals if the player has no champions pass yet.</summary>
    public IReadOnlyList<InventoryItem> LeaveOutMedals(IReadOnlyList<InventoryItem> rewards) =>
        HasMedals ? rewards : [.. rewards.Where(static item => item.InventoryType != EInventoryType.Medal)];
}
