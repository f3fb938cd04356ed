using Corvane.Config.Chests;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Mail;
using Corvane.Meta.Passes;
using Corvane.Meta.Players;

namespace Corvane.Meta.Ranks;

/// <summary>
/// Begins a new season of the rating. A player of the seasonal leagues starts again ten ranks lower, but not below these leagues, and earns the gifts
/// from there on once more.
/// </summary>
public sealed class RatingSeason(
    PlayerRatingData rating,
    RatingScreenStateData gifts,
    RatingConfig config,
    PlayerRank ranks,
    PlayerAvatarController avatars,
    ChestGenerationService chests,
    PurchaseService purchases,
    SeasonCalendar seasons,
    GameEventsController events,
    LocalStorage storage) : ITimedRewards, IStartStep
{
    private const int RanksLost = 10;

    public string Letter => "rating";

    public bool AreOver => seasons.HasEnded;

    ETurn IStartStep.Turn => ETurn.Progress;

    public void Start() => events.OnStartedNewSeason.Listen(StartSeason);

    /// <summary>Returns the content of the last season's chest, if the player hasn't opened it at the season's finale.</summary>
    public IEnumerable<InventoryItem> TakeUnclaimed()
    {
        if (DrawChest() is not { } chest) return [];
        MarkChestTaken();
        return chest.ActualRewards;
    }

    /// <summary>Opens the chest that the best rank of the last season has earned. Does nothing if that has happened before.</summary>
    public Receipt TakeChest() => DrawChest() is { } chest ? purchases.Open(chest, "season_finale", MarkChestTaken) : Receipt.None;

    private ChestData? DrawChest()
    {
        var best = rating.GoneSeasonMaxRating.Value;
        if (best < 0) return null;
        var chest = chests.GenerateChest(ChestsConfig.FinalSeason, config.GetRatingDataByPoints(best).RatingNumber);
        if (avatars.GetRatingRewardForPreviousSeason(best) is { } avatar) chest.ActualRewards.Add(avatar);
        return chest;
    }

    private void MarkChestTaken()
    {
        rating.GoneSeasonMaxRating.Value = -1;
        storage.Save(rating);
    }

    private void StartSeason()
    {
        var (leagues, best, hasEnd) = (ranks.AlwaysIrreducibleRating, rating.MaxRatingPoints.Value, ranks.HasSeasonToEnd);
        rating.SeasonPrizes.Clear();
        rating.GoneSeasonMaxRating.Value = hasEnd ? best : -1;
        if (hasEnd)
        {
            var lowered = config.RatingData[Math.Max(config.GetRankIndex(best) - RanksLost, 0)].LowRatingPoints;
            var start = Math.Max(lowered, leagues);
            rating.RatingPoints.Value = Math.Clamp(rating.RatingPoints.Value, leagues, start);
            rating.MaxRatingPoints.Value = start;
            ResetGifts(leagues);
        }
        storage.Save(gifts);
        storage.Save(rating);
    }

    /// <summary>Resets the gifts of the seasonal leagues. Steps that have unlocked a card stay paid, because the card stays unlocked.</summary>
    private void ResetGifts(int leagues)
    {
        var steps = config.GetRatings();
        for (var i = 0; i < Math.Min(steps.Count, gifts.Count); i++)
        {
            if (steps[i].Data.RatingPoints < leagues) continue;
            if (InventoryItem.IsUnblockReward(steps[i].Data.InventoryItems) && gifts.GetStateAtIndex(i) == EGiftState.Got) continue;
            var reached = steps[i].Data.RatingPoints <= rating.RatingPoints.Value;
            gifts.SetStateAtIndex(i, !reached ? EGiftState.Close : steps[i].IsRank ? EGiftState.Got : EGiftState.Open);
        }
    }
}
