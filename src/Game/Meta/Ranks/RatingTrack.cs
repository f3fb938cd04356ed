using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;

namespace Corvane.Meta.Ranks;

/// <summary>The rows of the rating screen: all steps of the rating track, the highest first, with the player between them.</summary>
public sealed class RatingTrack(
    NewRanks newRanks, RatingScreenStateData gifts, RatingConfig config, PlayerRatingData rating, CharactersStateData towers)
{
    /// <summary>The rows from top to bottom. The row of the player is null.</summary>
    public IReadOnlyList<TrackStep?> Rows { get; private set; } = [];

    /// <summary>The step whose gift the player can claim now. Null for none.</summary>
    public TrackStep? Next { get; private set; }

    /// <summary>The index of the row to which the screen scrolls: the next gift, or the player himself.</summary>
    public int RowOfNext { get; private set; }

    /// <summary>Creates the rows anew, with the new ranks among them.</summary>
    public void Update()
    {
        var steps = config.GetRatings();
        var interesting = newRanks.InterestedIndex;
        newRanks.HandOver();
        var rows = new List<TrackStep?>();
        for (var i = steps.Count - 1; i >= 0; i--)
        {
            var state = gifts.GetStateAtIndex(i);
            var isReached = steps[i].Data.RatingPoints <= rating.RatingPoints.Value;
            if (isReached && !rows.Contains(null)) rows.Add(null);
            rows.Add(new(i, steps[i], state, i == interesting && state == EGiftState.Open, isReached ? 1 : 0, isReached ? 1 : GetBest(i))
            {
                Activities = steps[i].IsRank ? config.UnblockActivityData.GetValueOrDefault(steps[i].RankNumber, []) : [],
                News = state == EGiftState.Close ? [.. steps[i].Data.InventoryItems.Where(IsNeverFound)] : [],
                IsKnown = steps[i].Data.InventoryItems is { Count: > 0 } gift && gift.All(IsUnlocked),
            });
        }
        Rows = rows;
        Next = rows.Find(static step => step is { IsNext: true });
        RowOfNext = RowOf(interesting) is >= 0 and var row ? row : rows.IndexOf(null);
    }

    /// <summary>The index of a step's row. −1 if there is no such step.</summary>
    public int RowOf(int index) => Rows.Index().FirstOrDefault(row => row.Item?.Index == index, (-1, null)).Index;

    private bool IsNeverFound(InventoryItem item) =>
        item.InventoryType is EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard && !towers.FindById(item.SubType).Found;

    private bool IsUnlocked(InventoryItem item) => item.InventoryType == EInventoryType.UnblockCharacterCard && !towers.FindById(item.SubType).Blocked;

    /// <summary>
    /// How much of the line through a step the best rating fills, from 0 to 1. The points of the step are in the middle of the line, which reaches
    /// half way to its neighbours.
    /// </summary>
    private float GetBest(int index)
    {
        var (steps, best) = (config.GetRatings(), rating.MaxRatingPoints.Value);
        var own = steps[index].Data.RatingPoints;
        var low = (own + steps[Math.Max(0, index - 1)].Data.RatingPoints) / 2f;
        var high = index + 1 < steps.Count ? (own + steps[index + 1].Data.RatingPoints) / 2f : 2 * own - low;
        return (Share(low, own) + Share(own, high)) / 2;

        float Share(float from, float to) => Math.Clamp((best - from) / Math.Max(1, to - from), 0, 1);
    }
}
