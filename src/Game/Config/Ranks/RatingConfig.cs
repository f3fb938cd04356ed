using Corvane.Config.Cards;
using Corvane.Data;

namespace Corvane.Config.Ranks;

/// <summary>The ranks in ascending order, and what the player's points mean on them.</summary>
public sealed class RatingConfig
{
    private const int GoldForEmptyStep = 100;

    private IReadOnlyList<SubRatingDataExtended>? _ratings;

    public required IReadOnlyList<RatingPositionData> RatingData { get; init; }

    public required IReadOnlyList<LeagueData> Leagues { get; init; }

    /// <summary>Towers in the order in which the ranks open them.</summary>
    public IReadOnlyList<int> OpenTowersByRatingCache => field ??= [.. RatingData.SelectMany(static rank => rank.OpenedCards)];

    public required IReadOnlyDictionary<int, UnblockActivityData[]> UnblockActivityData { get; init; }

    public RatingPositionData GetRatingDataByPoints(int points) => RatingData[Math.Max(GetRankIndex(points), 0)];

    /// <summary>−1 below the first rank.</summary>
    public int GetRankIndex(int points)
    {
        var index = -1;
        while (index + 1 < RatingData.Count && points >= RatingData[index + 1].LowRatingPoints) index++;
        return index;
    }

    /// <summary>None after the last one.</summary>
    public RatingPositionData? GetNextRank(RatingPositionData rank) => RatingData.FirstOrDefault(next => next.RatingNumber > rank.RatingNumber);

    /// <summary>Where the next rank begins. The last one ends with its last step.</summary>
    public int GetEndOfRank(RatingPositionData rank) => GetNextRank(rank)?.LowRatingPoints ?? rank.HighRatingPoints;

    /// <summary>How far points lead through a rank, from 0 to 1.</summary>
    public float GetShareOfRank(RatingPositionData rank, int points) =>
        Math.Clamp((points - rank.LowRatingPoints) / (float)Math.Max(1, GetEndOfRank(rank) - rank.LowRatingPoints), 0, 1);

    public LeagueData GetLeague(RatingPositionData rank) => Leagues.First(league => league.Ranks.Contains(rank.RatingNumber));

    public IEnumerable<RatingPositionData> GetRatingsDataByPoints(int points) => RatingData.Take(GetRankIndex(points) + 1);

    /// <summary>The steps that a player with these points has reached.</summary>
    public IEnumerable<SubRatingData> GetReachRewardByPoints(int points) =>
        GetRatings().Select(step => step.Data).TakeWhile(step => step.RatingPoints <= points);

    /// <summary>Every step of every rank, in order.</summary>
    public IReadOnlyList<SubRatingDataExtended> GetRatings() => _ratings ??=
        [.. RatingData.SelectMany(rank => rank.SubRatingDatas.Select((step, i) => new SubRatingDataExtended(rank, step, IsRank: i == 0)))];

    /// <param name="towerRank">The rank that opens the tower.</param>
    public bool IsTowerOpenedByRank(int rank, int towerId, out int towerRank)
    {
        for (towerRank = 1; towerRank <= Math.Min(rank, RatingData.Count); towerRank++)
            if (RatingData[towerRank - 1].OpenedCards.Contains(towerId)) return true;
        return false;
    }

    /// <summary>−1 for a hero that no rank opens.</summary>
    public int GetNumberRankUnblockHero(int heroId) => RatingData.FirstOrDefault(rank => rank.OpenedHeroes.Contains(heroId))?.RatingNumber ?? -1;

    /// <summary>Takes out what nobody can use yet, so that no gift is a card without a game.</summary>
    internal void RemoveUnreleased(TowersConfig towers, HeroesConfig heroes)
    {
        // The very first gift is the start hero. It is paid at every start, so it must never turn into gold.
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
