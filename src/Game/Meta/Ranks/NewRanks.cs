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
/// The ranks that the player has reached and was not told of: the track celebrates them, and until then he knows only the one before.
/// A rank is known by the index of its step on the whole track.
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

    /// <summary>The player knows his rank now.</summary>
    public Signal Announced { get; } = new();

    public RatingPositionData KnownRank => FindKnown(rating.RatingPoints.Value);

    public RatingPositionData KnownBestRank => FindKnown(rating.MaxRatingPoints.Value);

    /// <summary>A battle has raised the rating, and the rating screen hasn't opened by itself since. A defeat ends that, but for a new rank.</summary>
    public bool HasRisen { get; set; }

    /// <summary>The highest that opened by itself and was not shown yet, −1 for none.</summary>
    public int Highest => _autoOpened is [.., var last] ? last : -1;

    /// <summary>The first league rank that was reached and not celebrated yet, −1 for none.</summary>
    public int NewLeagueRank
    {
        get
        {
            var steps = config.GetRatings();
            return Enumerable.Range(0, steps.Count).FirstOrDefault(
                i => steps[i] is { IsRank: true, LeagueNumber: > 0, Data.InventoryItems.Count: 0 } && gifts.GetStateAtIndex(i) == EGiftState.Open, -1);
        }
    }

    /// <summary>Whether the last battle brought the player to something that he should see now.</summary>
    public bool HasNews => HasRisen && InterestedIndex > 0 && tutorial.FinishedTutorial.Value;

    /// <summary>The gift that the rating screen turns to, −1 for none.</summary>
    public int InterestedIndex
    {
        get
        {
            var (rank, open) = (FirstOpened, gifts.GetFirstOpenIndex());
            return rank > 0 && (rank < open || open == -1) ? rank : open;
        }
    }

    private int FirstOpened => _autoOpened is [var first, ..] ? first : -1;

    /// <summary>Whoever closed the game right after his victory still has his rank to celebrate.</summary>
    public void Begin()
    {
        events.OnEndBattle.Listen(_ => EndBattle());
        if (rating.NewRank <= 0 || config.GetRatings().ElementAtOrDefault(rating.NewRank) is not { IsRank: true, LeagueNumber: 0 }) return;
        _autoOpened.Add(_unannounced = rating.NewRank);
        HasRisen = true;
    }

    /// <summary>A rank that has opened by itself.</summary>
    public void Add(int index)
    {
        _autoOpened.Add(index);
        rating.NewRank = index;
        storage.Save(rating);
    }

    /// <summary>The player has seen all that is new on the track.</summary>
    public void Announce()
    {
        _unannounced = -1;
        Announced.Raise();
    }

    /// <summary>The track shows them.</summary>
    public void MarkSeen()
    {
        _autoOpened.Clear();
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

    /// <summary>The track opens in the menu, if there is something new on it.</summary>
    private void EndBattle()
    {
        // A gift can wait for the next victory, a rank wants to be celebrated.
        HasRisen = spoils[EInventoryType.RatingPoints] > 0 || (HasRisen && FirstOpened >= 0);
        if (HasRisen && _unannounced < 0) _unannounced = FirstOpened;
    }
}
