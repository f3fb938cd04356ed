using Corvane.Data;

namespace Corvane.Config.Ranks;

/// <summary>A rank: what battles are worth there, and the steps on the way through it.</summary>
public sealed class RatingPositionData
{
    [Limits(1)]
    public required int RatingNumber { get; init; }

    public required int LeagueNumber { get; init; }

    /// <summary>Text key of its name.</summary>
    public required string NameRating { get; init; }

    public required string Icon { get; init; }

    [Limits(1)]
    public required int VictoryRatingPoints { get; init; }

    /// <summary>More points for each win in a row, up to <see cref="MaxWinStreakExtraRatingPoints"/>.</summary>
    public required int WinStreakExtraRatingPoints { get; init; }

    public required int MaxWinStreakExtraRatingPoints { get; init; }

    public required int DefeatRatingPoints { get; init; }

    /// <summary>Ascending; the rank begins with the points of the first.</summary>
    public required IReadOnlyList<SubRatingData> SubRatingDatas { get; init; }

    public int LowRatingPoints => SubRatingDatas[0].RatingPoints;

    public int HighRatingPoints => SubRatingDatas[^1].RatingPoints;

    public IEnumerable<int> OpenedCards => Opened(EInventoryType.UnblockCharacterCard);

    public IEnumerable<int> OpenedHeroes => Opened(EInventoryType.UnblockHeroCard);

    private IEnumerable<int> Opened(EInventoryType type) =>
        SubRatingDatas.SelectMany(step => step.InventoryItems).Where(item => item.InventoryType == type).Select(item => item.SubType);
}

public sealed class SubRatingData
{
    public required int RatingPoints { get; init; }

    /// <summary>Once reached, no loss takes the player below.</summary>
    public bool Irreducible { get; init; }

    public IReadOnlyList<InventoryItem> InventoryItems { get; set; } = [];
}

/// <summary>A step together with what the rating track shows of its rank.</summary>
public readonly record struct SubRatingDataExtended(RatingPositionData Rank, SubRatingData Data, bool IsRank)
{
    public string NameKey => Rank.NameRating;

    public int RankNumber => Rank.RatingNumber;

    public int LeagueNumber => Rank.LeagueNumber;

    public bool Irreducible => Data.Irreducible;
}

public enum ERatingActivityScreenType
{
    Tournament = 0,
    NeedForEnergy = 1,
    MetaGameQuestActivity = 2,
    TestSite = 3,
    Coop = 4,
    ChallengeQuest = 5,
    SummonCharacter = 6,
    Dna = 7,
    ChampionsBattlePass = 8,
}

/// <summary>An activity that opens with a rank.</summary>
public sealed record UnblockActivityData(string Banner, string LocalizationKey, ERatingActivityScreenType Type) : IItemModel;

/// <summary>A league as the rating track names it.</summary>
public sealed record LeagueData(string NameKey, IntRange Ranks);
