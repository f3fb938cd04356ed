using System.Diagnostics.CodeAnalysis;
using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu.Flow;
using R3;

namespace Corvane.Meta.Ranks;

/// <summary>
/// The gifts along the player's way through the ranks: which ones wait for him, and what a battle that he left has cost.
/// A gift is known by the index of its step on the whole track.
/// </summary>
public sealed class RatingController(
    PlayerRatingData rating,
    RatingScreenStateData gifts,
    TutorialData tutorial,
    BattleResultsData battles,
    BattleSpoils spoils,
    CharactersStateData characters,
    RatingConfig config,
    TowersConfig towers,
    PlayerRank ranks,
    RatingPointService points,
    InventoryItemsService items,
    ChestOpener chests,
    GameEventsController events,
    LocalStorage storage) : IStartStep, IKnownRank
{
    private const string Placement = "rating";
    private const int LastRankWithGameHelp = 2, FirstDoubled = 8;

    private readonly List<int> _autoOpened = [];
    private int _unannounced = -1;

    /// <summary>The player knows his rank now.</summary>
    public Signal Announced { get; } = new();

    public RatingPositionData KnownRank
    {
        get
        {
            var (now, steps) = (config.GetRatingDataByPoints(rating.RatingPoints.Value), config.GetRatings());
            var isLeague = TryGetFirstOpenedLeagueRank(out var index, out _);
            if (_unannounced >= 0 && (!isLeague || _unannounced < index)) index = _unannounced;
            return index > 0 && now.RatingNumber >= steps[index].RankNumber ? steps[index - 1].Rank : now;
        }
    }

    /// <summary>What a battle that never ended has cost at this start, until the player was told: 0 or below.</summary>
    public int LostByLeaving { get; set; }

    /// <summary>A battle has raised the rating since the rating screen last opened by itself.</summary>
    public bool AfterBattleFlag { get; set; }

    /// <summary>The first rank that opened by itself and was not shown yet, −1 for none.</summary>
    public int AutoOpenedRankIndex => _autoOpened.Count > 0 ? _autoOpened[0] : -1;

    /// <summary>The highest of them, −1 for none.</summary>
    public int NewRankIndex => _autoOpened is [.., var last] ? last : -1;

    /// <summary>The gift that the rating screen turns to, −1 for none.</summary>
    public int InterestedIndex
    {
        get
        {
            var (rank, open) = (AutoOpenedRankIndex, gifts.GetFirstOpenIndex());
            return rank > 0 && (rank < open || open == -1) ? rank : open;
        }
    }

    /// <summary>What the player can take with his present rating. Unlocks need no taking.</summary>
    public IEnumerable<SubRatingData> OpenGifts => config.GetRatings()
        .TakeWhile(step => step.Data.RatingPoints <= rating.RatingPoints.Value)
        .Where((step, index) => step.Data.InventoryItems is [var first, ..]
            && !InventoryItem.IsUnblockReward(first) && StateOf(index) != EGiftState.Got)
        .Select(step => step.Data);

    /// <summary>The next gift that the player's rank still holds for him, once he knows that rank.</summary>
    public SubRatingData? NextGift => KnownRank.RatingNumber != ranks.CurrentRank ? null : config.GetRatings()
        .Where((step, index) => step.RankNumber == ranks.CurrentRank && step.Data.RatingPoints > rating.RatingPoints.Value && StateOf(index) != EGiftState.Got)
        .Select(step => step.Data)
        .FirstOrDefault();

    public ETurn Turn => ETurn.Progress;

    public void Start()
    {
        ChargeLeftBattle();
        UnlockEventTowers();
        // Everybody has had a gift. Whose save has forgotten which ones must not get them all again.
        if (gifts.Count == 0) CountAsTaken();
        RememberNewRank();
        UpdateSaveRateStateWithAutoOpen();
        RepeatUnlocks();
        events.OnEndBattle.Listen(_ => EndBattle());
        rating.MaxRatingPoints.Skip(1).Subscribe(_ => UpdateSaveRateStateWithAutoOpen());
        rating.RatingPoints.Skip(1).Subscribe(_ => EndGameHelp());
    }

    /// <summary>The gifts of a new player: only the first step is behind him.</summary>
    public void SetupDefaultSave()
    {
        gifts.Clear();
        FillStates();
        TakeGift(0);
    }

    /// <summary>
    /// Opens the gifts that the best rating has reached. Ranks before the leagues hand theirs over at once.
    /// </summary>
    public void UpdateSaveRateStateWithAutoOpen()
    {
        FillStates();
        var steps = config.GetRatings();
        for (var i = 0; i < steps.Count && steps[i].Data.RatingPoints <= rating.MaxRatingPoints.Value; i++)
        {
            if (gifts.GetStateAtIndex(i) != EGiftState.Close) continue;
            if (steps[i] is { IsRank: true, LeagueNumber: 0 })
            {
                TakeGift(i);
                _autoOpened.Add(i);
                rating.NewRank = i;
                storage.Save(rating);
            }
            else
            {
                gifts.SetStateAtIndex(i, EGiftState.Open);
            }
        }
        storage.Save(gifts);
    }

    /// <summary>Pays a gift once, however often it is asked for.</summary>
    /// <param name="chest">What is in the gift's chest, if the player is to see it opening.</param>
    /// <returns>What the player received. A card that is unlocked is not his yet.</returns>
    public IReadOnlyList<InventoryItem> TakeGift(int index, ChestData? chest = null)
    {
        if (StateOf(index) == EGiftState.Got) return [];
        gifts.SetStateAtIndex(index, EGiftState.Got);
        storage.Save(gifts);
        var gift = config.GetRatings()[index].Data.InventoryItems;
        if (chest is null) return [.. items.PipelineApplyReward(gift, Placement).Where(static item => !InventoryItem.IsUnblockReward(item))];
        var others = gift.Where(item => item.InventoryType != EInventoryType.Chest || item.SubType != chest.TypeID);
        return [.. chests.Open(chest, Placement), .. items.PipelineApplyReward(others, Placement)];
    }

    /// <summary>Whether the player can have the gift twice, for a short break. Nobody has two faces.</summary>
    public static bool CanDouble(int index, IReadOnlyList<InventoryItem> received) =>
        index >= FirstDoubled && !received.Any(static item => item.InventoryType is EInventoryType.Avatar or EInventoryType.AvatarFrame);

    /// <summary>Notes what a defeat costs before the battle begins: whoever leaves it pays at the next start.</summary>
    public void TakeOnLoanRating(EBattleMode mode)
    {
        rating.ModeOnLoan = mode;
        rating.RatingOnLoanForLose.Value = -Math.Abs(config.GetRatingDataByPoints(rating.RatingPoints.Value).DefeatRatingPoints);
        storage.Save(rating);
    }

    /// <summary>The player has seen all that is new on the track.</summary>
    public void Announce()
    {
        _unannounced = -1;
        Announced.Raise();
    }

    public void ClearAutoOpenedIndex()
    {
        _autoOpened.Clear();
        if (rating.NewRank == 0) return;
        rating.NewRank = 0;
        storage.Save(rating);
    }

    /// <summary>Whether the last battle brought the player to something that he should see now.</summary>
    public bool IsNeedAutoOpenRatingScreen() => AfterBattleFlag && InterestedIndex > 0 && tutorial.FinishedTutorial.Value;

    /// <summary>The first league rank that was reached and not celebrated yet.</summary>
    public bool TryGetFirstOpenedLeagueRank(out int index, [NotNullWhen(true)] out SubRatingDataExtended? step)
    {
        var steps = config.GetRatings();
        index = Enumerable.Range(0, steps.Count)
            .FirstOrDefault(i => steps[i] is { IsRank: true, LeagueNumber: > 0, Data.InventoryItems.Count: 0 } && StateOf(i) == EGiftState.Open, -1);
        step = index >= 0 ? steps[index] : null;
        return step is not null;
    }

    public EGiftState StateOf(int index) => index < gifts.Count ? gifts.GetStateAtIndex(index) : EGiftState.Close;

    /// <summary>Whoever closed the game right after his victory still has his rank to celebrate.</summary>
    private void RememberNewRank()
    {
        if (rating.NewRank <= 0 || config.GetRatings().ElementAtOrDefault(rating.NewRank) is not { IsRank: true, LeagueNumber: 0 }) return;
        _autoOpened.Add(_unannounced = rating.NewRank);
        AfterBattleFlag = true;
    }

    /// <summary>The track opens in the menu, if there is something new on it.</summary>
    private void EndBattle()
    {
        AfterBattleFlag |= spoils[EInventoryType.RatingPoints] > 0;
        if (AfterBattleFlag && _unannounced < 0) _unannounced = AutoOpenedRankIndex;
    }

    private void CountAsTaken()
    {
        foreach (var _ in config.GetReachRewardByPoints(rating.MaxRatingPoints.Value)) gifts.Add(EGiftState.Got);
    }

    private void FillStates()
    {
        while (gifts.Count < config.GetRatings().Count) gifts.Add(EGiftState.Close);
    }

    /// <summary>A defeat still on loan belongs to a battle that never ended.</summary>
    private void ChargeLeftBattle()
    {
        if (rating.RatingOnLoanForLose.Value == 0) return;
        var before = rating.RatingPoints.Value;
        points.ApplyRatingReward(rating.RatingOnLoanForLose.Value);
        LostByLeaving = rating.RatingPoints.Value - before;
        rating.RatingOnLoanForLose.Value = 0;
        battles.ProcessBattleFinish(rating.ModeOnLoan, default, EBattleResultType.LOSE);
        battles.UpdateStreak(won: false);
        storage.Save(battles);
        storage.Save(rating);
        storage.ForceSave();
    }

    private void UnlockEventTowers() => items.ApplyReward(
        towers.Towers.Where(tower => tower is { EventReward: true, InDevelop: false } && characters.FindById(tower.Id).Blocked)
            .Select(tower => new InventoryItem(EInventoryType.UnblockCharacterCard, 1, tower.Id)),
        "");

    /// <summary>A newer table may have added a card to a gift that was taken long ago.</summary>
    private void RepeatUnlocks() => items.ApplyReward(
        config.GetRatings().Where((_, index) => StateOf(index) == EGiftState.Got)
            .SelectMany(step => step.Data.InventoryItems).Where(InventoryItem.IsUnblockReward),
        "");

    private void EndGameHelp()
    {
        if (!tutorial.ShowGameHelp.Value || ranks.CurrentRank <= LastRankWithGameHelp) return;
        tutorial.ShowGameHelp.Value = false;
        storage.Save(tutorial);
    }
}
