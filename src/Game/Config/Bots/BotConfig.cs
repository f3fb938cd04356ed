using Corvane.Data;

namespace Corvane.Config.Bots;

/// <summary>How strong one kind of bot is. Lists go by its difficulty; pairs hold what counts for weak and for strong players.</summary>
public sealed record BotConfig
{
    /// <summary>Of all cards of a deck together.</summary>
    private const int Levels = GameConstants.CardsInDeckCount * GameConstants.MaxCharacterLevel;

    public string Name { get; init; } = "";

    /// <summary>Players who win more often than this are strong.</summary>
    [Limits(0, 1)]
    public required float Winrate { get; init; }

    public required int[] RatingPointsLimit { get; init; }

    public required int[] WinDifficultyAdd { get; init; }

    [Limits(-GameConstants.MaxBotDifficulty, 0)]
    public required int[] LossDifficultyAdd { get; init; }

    public required int[] AdditionalRatingLimitPointsWin { get; init; }

    public required int[] AdditionalRatingLimitPointsLoss { get; init; }

    /// <summary>Added to the player's crit.</summary>
    public IReadOnlyList<IntRange> CritValueOffset { get; init; } = [];

    /// <summary>Added to the sum of the player's card levels.</summary>
    [Limits(-Levels, Levels)]
    public required IReadOnlyList<IntRange> CardLevelOffset { get; init; }

    [Limits(-Levels, Levels)]
    public required IReadOnlyList<IntRange> HeroLevelOffset { get; init; }

    [Limits(0, GameConstants.CardsInDeckCount)]
    public required IReadOnlyList<IntRange> MaxLegendaryInDeck { get; init; }

    [Limits(0.01, 100)]
    public required IReadOnlyList<FloatRange> CheatMultiplyDamage { get; init; }

    [Limits(-1000, 1000)]
    public required IReadOnlyList<FloatRange> RatingOffset { get; init; }

    public required IReadOnlyList<IntRange> DnaPointCountOffset { get; init; }

    /// <summary>The damage factor fades in while the first enemy walks this part of the path.</summary>
    [Limits(0, 1)]
    public required FloatRange CheatRoadSpan { get; init; }

    /// <summary>A fixed deck: tower id and card level.</summary>
    public IReadOnlyDictionary<int, int> OverrideDeckCharacter { get; init; } = new Dictionary<int, int>();

    /// <summary>0 for any hero.</summary>
    public int ForceHeroId { get; init; }

    public EDevBotDecisionTimeType Pace { get; init; } = EDevBotDecisionTimeType.Random;

    public bool HasForceDeck => OverrideDeckCharacter.Count == GameConstants.CardsInDeckCount;

    public int GetRatingPointLimit(float winrate) => ByWinrate(RatingPointsLimit, winrate);

    public int GetAdditionalDifficulty(float winrate, bool win) => ByWinrate(win ? WinDifficultyAdd : LossDifficultyAdd, winrate);

    public int GetAdditionalRatingLimitPoints(float winrate, bool win) =>
        ByWinrate(win ? AdditionalRatingLimitPointsWin : AdditionalRatingLimitPointsLoss, winrate);

    public IntRange GetDefaultCritOffset(int difficulty) => At(CritValueOffset, difficulty);

    public int GetTowerLevelOffset(int difficulty, Random random) => At(CardLevelOffset, difficulty).Draw(random);

    public IntRange GetHeroLevelOffset(int difficulty) => At(HeroLevelOffset, difficulty);

    public IntRange GetLegendaryRangeTowersInDeck(int difficulty) => At(MaxLegendaryInDeck, difficulty);

    public float GetCheatDamage(int difficulty, Random random) => At(CheatMultiplyDamage, difficulty).Draw(random);

    /// <summary>Added to the player's rating.</summary>
    public float GetRatingOffset(int difficulty, Random random) => At(RatingOffset, difficulty).Draw(random);

    public IntRange GetDnaPointsOffset(int difficulty) => At(DnaPointCountOffset, difficulty);

    /// <summary>A difficulty that the list does not have takes the last entry.</summary>
    private static T At<T>(IReadOnlyList<T> list, int difficulty) => list[difficulty >= 0 && difficulty < list.Count ? difficulty : ^1];

    private int ByWinrate(int[] pair, float winrate) => pair[winrate <= Winrate ? 0 : 1];
}
