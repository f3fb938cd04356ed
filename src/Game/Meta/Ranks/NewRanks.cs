using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu.Flow;

namespace Corvane.Meta.Ranks;

/// <summary>
/// Knows the ranks that the player has reached, but not seen on the rating screen yet. Until he has, the rest of the game shows the rank before. A
/// new rank is given by the index of its step on the whole rating track.
/// </summary>
public sealed class NewRanks(
    PlayerRatingData rating,
    RatingScreenStateData gifts,
    TutorialData tutorial,
    BattleSpoils spoils,
    RatingConfig config,
    GameEventsController events,
    LocalStorage storage) : IKnownRank
{
    private readonly List<int> _autoOpened = [];
    private int _unannounced = -1;

    /// <summary>Raised when the player has seen his new ranks.</summary>
    public Signal Announced { get; } = new();

    public RatingPositionData KnownRank => FindKnown(rating.RatingPoints.Value);

    public RatingPositionData KnownBestRank => FindKnown(rating.MaxRatingPoints.Value);

    /// <summary>
    /// Whether a battle has raised the rating since the rating screen last opened by itself. A defeat ends this, unless there is a new rank to
    /// celebrate.
    /// </summary>
    public bool HasRisen { get; set; }

    /// <summary>The step of the highest new rank below the seasonal leagues that the rating screen hasn't shown yet. −1 for none.</summary>
    public int Highest => _autoOpened is [.., var last] ? last : -1;

    /// <summary>
    /// The step of the first rank in the seasonal leagues, those with a <see cref="RatingPositionData.LeagueNumber"/> above 0, that was reached, but
    /// not celebrated yet. −1 for none.
    /// </summary>
    public int NewLeagueRank
    {
        get
        {
            var steps = config.GetRatings();
            return Enumerable.Range(0, steps.Count).FirstOrDefault(
                i => steps[i] is { IsRank: true, LeagueNumber: > 0, Data.InventoryItems.Count: 0 } && gifts.GetStateAtIndex(i) == EGiftState.Open, -1);
        }
    }

    /// <summary>Whether the rating screen should open by itself, because the last battle has brought a gift or a new rank.</summary>
    public bool HasNews => HasRisen && InterestedIndex > 0 && tutorial.FinishedTutorial.Value;

    /// <summary>The step to which the rating screen scrolls: the first new rank, or the first gift that can be claimed. −1 for none.</summary>
    public int InterestedIndex
    {
        get
        {
            var (rank, open) = (FirstOpened, gifts.GetFirstOpenIndex());
            return rank > 0 && (rank < open || open == -1) ? rank : open;
        }
    }

    private int FirstOpened => _autoOpened is [var first, ..] ? first : -1;

    /// <summary>Starts to listen to battles. If the player closed the game before his last new rank was celebrated, that still comes.</summary>
    public void Begin()
    {
        events.OnEndBattle.Listen(_ => EndBattle());
        if (rating.NewRank <= 0 || config.GetRatings().ElementAtOrDefault(rating.NewRank) is not { IsRank: true, LeagueNumber: 0 }) return;
        _autoOpened.Add(_unannounced = rating.NewRank);
        HasRisen = true;
    }

    /// <summary>Adds a new rank below the seasonal leagues. Its step needs no claiming.</summary>
    public void Add(int index)
    {
        _autoOpened.Add(index);
        rating.NewRank = index;
        storage.Save(rating);
    }

    /// <summary>Called when the player has seen all new ranks. From now on, the whole game shows his real rank.</summary>
    public void Announce()
    {
        _unannounced = -1;
        MarkSeen();
        Announced.Raise();
    }

    /// <summary>Leaves the new ranks below the seasonal leagues to the rating screen, which celebrates them now.</summary>
    public void HandOver() => _autoOpened.Clear();

    /// <summary>Marks the new ranks below the seasonal leagues as seen, so that the next start doesn't celebrate them again.</summary>
    public void MarkSeen()
    {
        HandOver();
        if (rating.NewRank == 0) return;
        rating.NewRank = 0;
        storage.Save(rating);
    }

    private RatingPositionData FindKnown(int points)
    {
        var (rank, steps) = (config.GetRatingDataByPoints(points), config.GetRatings());
        var index = NewLeagueRank;
        if (_unannounced >= 0 && (index < 0 || _unannounced < index)) index = _unannounced;
        return index > 0 && rank.RatingNumber >= steps[index].RankNumber ? steps[index - 1].Rank : rank;
    }

    /// <summary>Decides after a battle whether the rating screen opens by itself in the menu.</summary>
    private void EndBattle()
    {
        // After a defeat, gifts wait until the next victory. A new rank is still celebrated.
        HasRisen = spoils[EInventoryType.RatingPoints] > 0 || (HasRisen && FirstOpened >= 0);
        if (HasRisen && _unannounced < 0) _unannounced = FirstOpened;
    }
}
