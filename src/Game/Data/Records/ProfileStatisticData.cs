using Corvane.Data.Saves;

namespace Corvane.Data.Records;

[Saved("battle_stat")]
public sealed class ProfileStatisticData : ISaveData
{
    private const int Capacity = 30;

    /// <summary>The decks of the last battles, oldest first.</summary>
    public List<DeckIds> BattleStatistic { get; set; } = [];

    public SeasonStatisticData? PreviousSeasonStatisticData { get; set; }

    public SeasonStatisticData? BestSeasonStatisticData { get; set; }

    public void AddDeckToStatistic(int[] towersIds)
    {
        BattleStatistic.Add(new(towersIds));
        if (BattleStatistic.Count >= Capacity) BattleStatistic.RemoveAt(0);
    }

    /// <summary>The deck played most often; of equals the one seen first.</summary>
    public DeckIds? GetBestDeck() => BattleStatistic.GroupBy(deck => deck.Hash).MaxBy(decks => decks.Count())?.First();

    public void AddPreviousSeason(int rank, int rating)
    {
        var season = new SeasonStatisticData { Rank = rank, Rating = rating };
        if (PreviousSeasonStatisticData is null || BestSeasonStatisticData is null || BestSeasonStatisticData.Rating < rating)
            BestSeasonStatisticData = season;
        PreviousSeasonStatisticData = season;
    }
}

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

    /// <summary>Decks are counted without their hero.</summary>
    public int HeroId { get; set; } = -1;

    public int[] TowersIds { get; set; } = [];

    public int Hash { get; set; }
}

public sealed class SeasonStatisticData
{
    public int Rank { get; set; }

    public int Rating { get; set; }
}
