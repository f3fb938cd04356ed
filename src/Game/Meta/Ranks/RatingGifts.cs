using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Mail;
using Corvane.Meta.Passes;
using R3;

namespace Corvane.Meta.Ranks;

/// <summary>
/// Manages the gifts along the rating track: opens them when the player's rating reaches them, and pays them. A gift is given by the index of its
/// step on the whole track.
/// </summary>
public sealed class RatingGifts(
    PlayerRatingData rating,
    RatingScreenStateData gifts,
    TutorialData tutorial,
    CharactersStateData characters,
    RatingConfig config,
    TowersConfig towers,
    NewRanks newRanks,
    PlayerRank ranks,
    InventoryItemsService items,
    PurchaseService purchases,
    SeasonCalendar seasons,
    LocalStorage storage) : IStartStep, ITimedRewards
{
    private const string Placement = "rating";
    private const int LastRankWithGameHelp = 2, FirstDoubled = 8;

    /// <summary>
    /// The gifts that the player can claim with his current rating. Those that only unlock cards are left out, because they need no claiming.
    /// </summary>
    public IEnumerable<SubRatingData> Open => config.GetRatings()
        .TakeWhile(step => step.Data.RatingPoints <= rating.RatingPoints.Value)
        .Where((step, index) => step.Data.InventoryItems is [var first, ..]
            && !InventoryItem.IsUnblockReward(first) && gifts.GetStateAtIndex(index) != EGiftState.Got)
        .Select(step => step.Data);

    /// <summary>
    /// The next gift that the player can reach within his current rank. Null for none, and as long as he hasn't seen that he has this rank.
    /// </summary>
    public SubRatingData? Next => newRanks.KnownRank.RatingNumber != ranks.CurrentRank ? null : config.GetRatings()
        .Where((step, index) => step.RankNumber == ranks.CurrentRank
            && step.Data.RatingPoints > rating.RatingPoints.Value
            && gifts.GetStateAtIndex(index) != EGiftState.Got)
        .Select(step => step.Data)
        .FirstOrDefault();

    public string Letter => "rating";

    /// <summary>
    /// Whether the season has ended for a player of the seasonal leagues. The next one resets his gifts, so those that are open are sent by mail.
    /// </summary>
    public bool AreOver => seasons.HasEnded && ranks.HasSeasonToEnd;

    ETurn IStartStep.Turn => ETurn.Progress;

    public void Start()
    {
        UnlockEventTowers();
        newRanks.Begin();
        OpenReached();
        RepeatUnlocks();
        rating.MaxRatingPoints.Skip(1).Subscribe(_ => OpenReached());
        rating.RatingPoints.Skip(1).Subscribe(_ => EndGameHelp());
    }

    /// <summary>Resets the gifts for a new player. Only the first one is paid at once.</summary>
    public void SetupDefaultSave()
    {
        gifts.Clear();
        FillStates();
        Take(0);
    }

    /// <summary>
    /// Opens the gifts that the best rating has reached. The steps with which a rank below the seasonal leagues begins are paid at once.
    /// </summary>
    public void OpenReached()
    {
        FillStates();
        var steps = config.GetRatings();
        for (var i = 0; i < steps.Count && steps[i].Data.RatingPoints <= rating.MaxRatingPoints.Value; i++)
        {
            if (gifts.GetStateAtIndex(i) != EGiftState.Close) continue;
            if (steps[i] is { IsRank: true, LeagueNumber: 0 })
            {
                Take(i);
                newRanks.Add(i);
            }
            else
            {
                gifts.SetStateAtIndex(i, EGiftState.Open);
            }
        }
        storage.Save(gifts);
    }

    /// <summary>Pays a gift. Does nothing if it was paid before.</summary>
    /// <returns>What the player has received, without cards that were only unlocked.</returns>
    public Receipt Take(int index)
    {
        if (gifts.GetStateAtIndex(index) == EGiftState.Got) return Receipt.None;
        var receipt = purchases.Buy(new(Placement, config.GetRatings()[index].Data.InventoryItems) { Grant = () => MarkTaken(index) });
        return receipt with { Received = [.. receipt.Received.Where(static item => !InventoryItem.IsUnblockReward(item))] };
    }

    /// <summary>Marks all open gifts as paid, and returns them, so that they can be sent by mail. Cards that they unlock are unlocked here.</summary>
    public IEnumerable<InventoryItem> TakeUnclaimed()
    {
        for (var index = 0; index < gifts.Count; index++)
        {
            if (gifts.GetStateAtIndex(index) != EGiftState.Open) continue;
            var gift = config.GetRatings()[index].Data.InventoryItems.ToLookup(InventoryItem.IsUnblockReward);
            MarkTaken(index);
            items.ApplyReward(gift[true], Placement);
            foreach (var item in gift[false]) yield return item;
        }
    }

    /// <summary>
    /// Whether the player can get the gift twice if he takes a short break. Not for the first gifts, and not for avatars and frames, which he can
    /// only have once.
    /// </summary>
    public static bool CanDouble(int index, IReadOnlyList<InventoryItem> received) =>
        index >= FirstDoubled && !received.Any(static item => item.InventoryType is EInventoryType.Avatar or EInventoryType.AvatarFrame);

    private void MarkTaken(int index)
    {
        gifts.SetStateAtIndex(index, EGiftState.Got);
        storage.Save(gifts);
    }

    private void FillStates()
    {
        while (gifts.Count < config.GetRatings().Count) gifts.Add(EGiftState.Close);
    }

    private void UnlockEventTowers() => items.ApplyReward(
        towers.Towers.Where(tower => tower is { EventReward: true, InDevelop: false } && characters.FindById(tower.Id).Blocked)
            .Select(tower => new InventoryItem(EInventoryType.UnblockCharacterCard, 1, tower.Id)),
        "");

    /// <summary>Unlocks the cards of all paid gifts again, because a newer table may have added cards to them.</summary>
    private void RepeatUnlocks() => items.ApplyReward(
        config.GetRatings().Where((_, index) => gifts.GetStateAtIndex(index) == EGiftState.Got)
            .SelectMany(step => step.Data.InventoryItems).Where(InventoryItem.IsUnblockReward),
        "");

    private void EndGameHelp()
    {
        if (!tutorial.ShowGameHelp.Value || ranks.CurrentRank <= LastRankWithGameHelp) return;
        tutorial.ShowGameHelp.Value = false;
        storage.Save(tutorial);
    }
}
