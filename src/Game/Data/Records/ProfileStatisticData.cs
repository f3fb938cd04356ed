using Corvane.Data.Saves;

namespace Corvane.Data.Records;

/// <summary>A record of the save: statistics for the player's profile.</summary>
[Saved("battle_stat")]
public sealed class ProfileStatisticData : ISaveData
{
    private const int Capacity = 30;

    /// <summary>The decks of the player's last battles, the oldest first.</summary>
    public List<DeckIds> BattleStatistic { get; set; } = [];

    public SeasonStatisticData? PreviousSeasonStatisticData { get; set; }

    public SeasonStatisticData? BestSeasonStatisticData { get; set; }

    public void AddDeckToStatistic(int[] towersIds)
    {
        BattleStatistic.Add(new(towersIds));
        if (BattleStatistic.Count >= Capacity) BattleStatistic.RemoveAt(0);
    }

    /// <summary>Returns the deck that the player has used most often in his last battles. Null if there were no battles.</summary>
    public DeckIds? GetBestDeck() => BattleStatistic.GroupBy(deck => deck.Hash).MaxBy(decks => decks.Count())?.First();

    /// <summary>Keeps the result of a season that has ended.</summary>
    public void AddPreviousSeason(int rank, int rating)
    {
        var season = new SeasonStatisticData { Rank = rank, Rating = rating };
        if (PreviousSeasonStatisticData is null || BestSeasonStatisticData is null || BestSeasonStatisticData.Rating < rating)
            BestSeasonStatisticData = season;
        PreviousSeasonStatisticData = season;
    }
}

/// <summary>The towers of a deck with which the player has fought.</summary>
public sealed class DeckIds
{
    public DeckIds()
    {
    }

    public DeckIds(int[] towersIds)
    {
        TowersIds = towersIds;
        Hash = towersIds.Aggregate(towersIds.Length, (hash, id) => unchecked(id + (hash * 314159)));
    }

    /// <summary>Always −1, because decks are compared without their hero.</summary>
    public int HeroId { get; set; } = -1;

    public int[] TowersIds { get; set; } = [];

    /// <summary>The same for decks with the same towers in the same order.</summary>
    public int Hash { get; set; }
}

/// <summary>The best rank and rating of a season.</summary>
public sealed class SeasonStatisticData
{
    public int Rank { get; set; }

    public int Rating { get; set; }
}
