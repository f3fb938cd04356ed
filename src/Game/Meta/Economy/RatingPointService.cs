using Corvane.Config.Ranks;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy;

/// <summary>
/// Changes the player's rating. Some steps of the rating track are floors: once reached this season, no defeat takes the rating below them.
/// </summary>
public sealed class RatingPointService(PlayerRatingData data, RatingConfig config, LocalStorage storage) : IGameDay, ICalendarDay
{
    /// <summary>The rating points of all floors, ascending. The leagues begin at the first one.</summary>
    public IReadOnlyList<int> IrreducibleRatingValue { get; } =
        [.. config.GetRatings().Where(step => step.Irreducible).Select(step => step.Data.RatingPoints)];

    /// <summary>The highest floor that the season's best rating has reached.</summary>
    public int CurrentIrreducibleRatingValue =>
        IrreducibleRatingValue.LastOrDefault(floor => floor <= data.MaxRatingPoints.Value);

    /// <summary>Adds to the rating. A negative count lowers it, but not below the current floor.</summary>
    public void ApplyRatingReward(int count)
    {
        var floor = count < 0 ? CurrentIrreducibleRatingValue : 0;
        var rating = Math.Max(data.RatingPoints.Value + count, floor);
        data.RatingPoints.Value = rating;
        if (rating > data.MaxRatingPoints.Value) data.MaxRatingPoints.Value = rating;
        storage.Save(data);
    }

    public void StartGameDay() => ClearLimit();

    public void StartCalendarDay() => ClearLimit();

    /// <summary>Resets the rating won today, which decides when a player meets much harder rivals. Rating that he has lost still counts.</summary>
    private void ClearLimit()
    {
        data.LimitRatingPoints.Value = Math.Min(data.LimitRatingPoints.Value, 0);
        storage.Save(data);
    }
}
