using Corvane.Config.Cards;
using Corvane.Data;

namespace Corvane.Config.Ranks;

/// <summary>The ranks in ascending order, and the steps of the rating track that lead through them.</summary>
public sealed class RatingConfig
{
    /// <summary>The gold that a step pays if all its rewards are cards that can't be played yet.</summary>
    private const int GoldForEmptyStep = 100;

    private IReadOnlyList<SubRatingDataExtended>? _ratings;

    /// <summary>All ranks in ascending order.</summary>
    public required IReadOnlyList<RatingPositionData> RatingData { get; init; }

    public required IReadOnlyList<LeagueData> Leagues { get; init; }

    /// <summary>The ids of the towers that ranks open, in the order of the ranks.</summary>
    public IReadOnlyList<int> OpenTowersByRatingCache => field ??= [.. RatingData.SelectMany(static rank => rank.OpenedCards)];

    /// <summary>The activities that open with each rank, by its number.</summary>
    public required IReadOnlyDictionary<int, UnblockActivityData[]> UnblockActivityData { get; init; }

    /// <summary>Returns the rank of a player with this rating.</summary>
    public RatingPositionData GetRatingDataByPoints(int points) => RatingData[Math.Max(GetRankIndex(points), 0)];

    /// <summary>Returns the index of the rank of a player with this rating, or −1 if the rating is below that of the first rank.</summary>
    public int GetRankIndex(int points)
    {
        var index = -1;
        while (index + 1 < RatingData.Count && points >= RatingData[index + 1].LowRatingPoints) index++;
        return index;
    }

    /// <summary>Returns the rank after this one. Null after the last rank.</summary>
    public RatingPositionData? GetNextRank(RatingPositionData rank) => RatingData.FirstOrDefault(next => next.RatingNumber > rank.RatingNumber);

    /// <summary>Returns the rating at which the next rank begins. For the last rank, it is the rating of its last step.</summary>
    public int GetEndOfRank(RatingPositionData rank) => GetNextRank(rank)?.LowRatingPoints ?? rank.HighRatingPoints;

    /// <summary>Returns how much of a rank lies behind a player with this rating, from 0 to 1.</summary>
    public float GetShareOfRank(RatingPositionData rank, int points) =>
        Math.Clamp((points - rank.LowRatingPoints) / (float)Math.Max(1, GetEndOfRank(rank) - rank.LowRatingPoints), 0, 1);

    public LeagueData GetLeague(RatingPositionData rank) => Leagues.First(league => league.Ranks.Contains(rank.RatingNumber));

    /// <summary>Returns all ranks up to that of a player with this rating.</summary>
    public IEnumerable<RatingPositionData> GetRatingsDataByPoints(int points) => RatingData.Take(GetRankIndex(points) + 1);

    /// <summary>Returns the steps of the rating track that a player with this rating has reached.</summary>
    public IEnumerable<SubRatingData> GetReachRewardByPoints(int points) =>
        GetRatings().Select(step => step.Data).TakeWhile(step => step.RatingPoints <= points);

    /// <summary>Returns the steps of all ranks, in the order of the rating track.</summary>
    public IReadOnlyList<SubRatingDataExtended> GetRatings() => _ratings ??=
        [.. RatingData.SelectMany(rank => rank.SubRatingDatas.Select((step, i) => new SubRatingDataExtended(rank, step, IsRank: i == 0)))];

    /// <summary>Whether a rank, or one before it, opens the tower.</summary>
    /// <param name="towerRank">The rank that opens the tower.</param>
    public bool IsTowerOpenedByRank(int rank, int towerId, out int towerRank)
    {
        for (towerRank = 1; towerRank <= Math.Min(rank, RatingData.Count); towerRank++)
            if (RatingData[towerRank - 1].OpenedCards.Contains(towerId)) return true;
        return false;
    }

    /// <summary>Returns the number of the rank that opens the hero, or −1 if none does.</summary>
    public int GetNumberRankUnblockHero(int heroId) => RatingData.FirstOrDefault(rank => rank.OpenedHeroes.Contains(heroId))?.RatingNumber ?? -1;

    /// <summary>Removes cards from the rewards of the steps if they can't be played yet.</summary>
    internal void RemoveUnreleased(TowersConfig towers, HeroesConfig heroes)
    {
        // The first step is left out: it opens the hero that every player begins with, so it must stay as it is.
        foreach (var step in RatingData.SelectMany(rank => rank.SubRatingDatas).Skip(1))
        {
            if (step.InventoryItems.Count == 0) continue;
            InventoryItem[] left = [.. step.InventoryItems.Where(IsReleased)];
            step.InventoryItems = left.Length > 0 ? left : [new InventoryItem(EInventoryType.SoftCurrency, GoldForEmptyStep)];
        }

        bool IsReleased(InventoryItem item) => item.InventoryType switch
        {
            EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard => !towers.GetConfigByTowerId(item.SubType).InDevelop,
            EInventoryType.HeroCard or EInventoryType.UnblockHeroCard => !heroes.GetConfigByHeroId(item.SubType).InDevelop,
            _ => true,
        };
    }
}
