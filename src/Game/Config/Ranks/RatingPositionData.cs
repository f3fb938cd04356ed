using Corvane.Data;

namespace Corvane.Config.Ranks;

/// <summary>A rank: how much rating a battle brings or costs there, and the steps of the rating track that lead through it.</summary>
public sealed class RatingPositionData
{
    /// <summary>The number of the rank, from 1.</summary>
    [Limits(1)]
    public required int RatingNumber { get; init; }

    /// <summary>The number of the league that the rank belongs to. 0 for the first ranks, which the player keeps when a season ends.</summary>
    public required int LeagueNumber { get; init; }

    /// <summary>The text key of the rank's name.</summary>
    public required string NameRating { get; init; }

    public required string Icon { get; init; }

    /// <summary>The rating that a win brings.</summary>
    [Limits(1)]
    public required int VictoryRatingPoints { get; init; }

    /// <summary>How much more rating a win brings for each win in a row before it, up to <see cref="MaxWinStreakExtraRatingPoints"/>.</summary>
    public required int WinStreakExtraRatingPoints { get; init; }

    public required int MaxWinStreakExtraRatingPoints { get; init; }

    /// <summary>The rating that a defeat costs.</summary>
    public required int DefeatRatingPoints { get; init; }

    /// <summary>The steps in ascending order. The rank begins with the rating of the first one.</summary>
    public required IReadOnlyList<SubRatingData> SubRatingDatas { get; init; }

    /// <summary>The rating at which the rank begins.</summary>
    public int LowRatingPoints => SubRatingDatas[0].RatingPoints;

    /// <summary>The rating of the rank's last step.</summary>
    public int HighRatingPoints => SubRatingDatas[^1].RatingPoints;

    /// <summary>The ids of the towers that the rank opens.</summary>
    public IEnumerable<int> OpenedCards => Opened(EInventoryType.UnblockCharacterCard);

    /// <summary>The ids of the heroes that the rank opens.</summary>
    public IEnumerable<int> OpenedHeroes => Opened(EInventoryType.UnblockHeroCard);

    private IEnumerable<int> Opened(EInventoryType type) =>
        SubRatingDatas.SelectMany(step => step.InventoryItems).Where(item => item.InventoryType == type).Select(item => item.SubType);
}

/// <summary>A step of the rating track, which gives rewards when the player's rating reaches it.</summary>
public sealed class SubRatingData
{
    /// <summary>The rating at which the player reaches the step.</summary>
    public required int RatingPoints { get; init; }

    /// <summary>Whether defeats can't take the player below this step once he has reached it.</summary>
    public bool Irreducible { get; init; }

    /// <summary>The rewards of the step, which can also open towers and heroes.</summary>
    public IReadOnlyList<InventoryItem> InventoryItems { get; set; } = [];
}

/// <summary>A step of the rating track, together with its rank.</summary>
/// <param name="IsRank">Whether it is the step with which the rank begins.</param>
public readonly record struct SubRatingDataExtended(RatingPositionData Rank, SubRatingData Data, bool IsRank)
{
    public string NameKey => Rank.NameRating;

    public int RankNumber => Rank.RatingNumber;

    public int LeagueNumber => Rank.LeagueNumber;

    public bool Irreducible => Data.Irreducible;
}

/// <summary>The activities that can open with a rank.</summary>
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

/// <summary>An activity that opens with a rank, as the rating track shows it.</summary>
public sealed record UnblockActivityData(string Banner, string LocalizationKey, ERatingActivityScreenType Type) : IItemModel;

/// <summary>A league, which is a group of ranks that follow each other.</summary>
public sealed record LeagueData(string NameKey, IntRange Ranks);
