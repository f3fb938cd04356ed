using Corvane.Config.Ranks;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy;

/// <summary>Changes the rating. Some steps are floors: once reached, no defeat leads below them.</summary>
public sealed class RatingPointService(PlayerRatingData data, RatingConfig config, LocalStorage storage) : IGameDay, ICalendarDay
{
    /// <summary>The points of all floors, ascending. With the first one the leagues begin.</summary>
    public IReadOnlyList<int> IrreducibleRatingValue { get; } =
        [.. config.GetRatings().Where(step => step.Irreducible).Select(step => step.Data.RatingPoints)];

    /// <summary>The highest floor that the season's best rating has reached.</summary>
    public int CurrentIrreducibleRatingValue =>
        IrreducibleRatingValue.LastOrDefault(floor => floor <= data.MaxRatingPoints.Value);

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

    /// <summary>What was won too quickly is forgotten over night.</summary>
    private void ClearLimit()
    {
        data.LimitRatingPoints.Value = Math.Min(data.LimitRatingPoints.Value, 0);
        storage.Save(data);
    }
}
