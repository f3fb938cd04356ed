using Corvane.Data;

namespace Corvane.Config.Bots;

/// <summary>
/// How strong a bot is compared with the player. Most lists have one entry for each difficulty, from 0 on. Arrays have two: the first one
/// counts for players with a low win rate, the second one for those above <see cref="Winrate"/>.
/// </summary>
public sealed record BotConfig
{
    /// <summary>The highest sum of card levels that a deck can have.</summary>
    private const int Levels = GameConstants.CardsInDeckCount * GameConstants.MaxCharacterLevel;

    /// <summary>A name for the log. Players see a nickname.</summary>
    public string Name { get; init; } = "";

    /// <summary>The win rate, from 0 to 1, above which a player counts as strong.</summary>
    [Limits(0, 1)]
    public required float Winrate { get; init; }

    /// <summary>How much rating the player can win in a day before he meets bots of the highest difficulty.</summary>
    public required int[] RatingPointsLimit { get; init; }

    /// <summary>By how much a win of the player changes the difficulty of his next bots.</summary>
    public required int[] WinDifficultyAdd { get; init; }

    /// <summary>By how much a defeat of the player changes the difficulty of his next bots; 0 or below.</summary>
    [Limits(-GameConstants.MaxBotDifficulty, 0)]
    public required int[] LossDifficultyAdd { get; init; }

    /// <summary>How many points each win adds to the rating won today, which is compared with <see cref="RatingPointsLimit"/>.</summary>
    public required int[] AdditionalRatingLimitPointsWin { get; init; }

    /// <summary>How many points each defeat adds to the rating won today, which is compared with <see cref="RatingPointsLimit"/>.</summary>
    public required int[] AdditionalRatingLimitPointsLoss { get; init; }

    /// <summary>How much higher the bot's crit is than the player's, in percentage points.</summary>
    public IReadOnlyList<IntRange> CritValueOffset { get; init; } = [];

    /// <summary>How much higher the sum of the bot's card levels is than that of the player's.</summary>
    [Limits(-Levels, Levels)]
    public required IReadOnlyList<IntRange> CardLevelOffset { get; init; }

    /// <summary>How much higher the level of the bot's hero is than that of the player's.</summary>
    [Limits(-Levels, Levels)]
    public required IReadOnlyList<IntRange> HeroLevelOffset { get; init; }

    /// <summary>How many legendary towers the bot's deck may have. The limit is drawn from this range.</summary>
    [Limits(0, GameConstants.CardsInDeckCount)]
    public required IReadOnlyList<IntRange> MaxLegendaryInDeck { get; init; }

    /// <summary>
    /// The factor on the damage that the bot's side does. It only counts when enemies have come far, see <see cref="CheatRoadSpan"/>.
    /// </summary>
    [Limits(0.01, 100)]
    public required IReadOnlyList<FloatRange> CheatMultiplyDamage { get; init; }

    /// <summary>How much higher the bot's rating is than the player's.</summary>
    [Limits(-1000, 1000)]
    public required IReadOnlyList<FloatRange> RatingOffset { get; init; }

    /// <summary>How much higher the sum of the bot's DNA levels is than that of the player's.</summary>
    public required IReadOnlyList<IntRange> DnaPointCountOffset { get; init; }

    /// <summary>
    /// The part of the road, from 0 to 1, on which the damage factor grows from 1 to its full value while the first enemy walks along it.
    /// </summary>
    [Limits(0, 1)]
    public required FloatRange CheatRoadSpan { get; init; }

    /// <summary>The tower ids of a fixed deck, with the level of each card. If empty, the deck is drawn.</summary>
    public IReadOnlyDictionary<int, int> OverrideDeckCharacter { get; init; } = new Dictionary<int, int>();

    /// <summary>The id of the bot's hero. If 0, the hero is drawn.</summary>
    public int ForceHeroId { get; init; }

    /// <summary>How fast the bot makes its decisions.</summary>
    public EDevBotDecisionTimeType Pace { get; init; } = EDevBotDecisionTimeType.Random;

    /// <summary>Whether the bot has a fixed deck, see <see cref="OverrideDeckCharacter"/>.</summary>
    public bool HasForceDeck => OverrideDeckCharacter.Count == GameConstants.CardsInDeckCount;

    /// <summary>Returns the <see cref="RatingPointsLimit"/> for a player with this win rate.</summary>
    public int GetRatingPointLimit(float winrate) => ByWinrate(RatingPointsLimit, winrate);

    /// <summary>Returns by how much a battle changes the difficulty of the next bots, for a player with this win rate.</summary>
    public int GetAdditionalDifficulty(float winrate, bool win) => ByWinrate(win ? WinDifficultyAdd : LossDifficultyAdd, winrate);

    /// <summary>Returns how many points a battle adds to the rating won today, besides the rating itself, for a player with this win rate.</summary>
    public int GetAdditionalRatingLimitPoints(float winrate, bool win) =>
        ByWinrate(win ? AdditionalRatingLimitPointsWin : AdditionalRatingLimitPointsLoss, winrate);

    /// <summary>Returns how much higher the bot's crit is than the player's, in percentage points.</summary>
    public IntRange GetDefaultCritOffset(int difficulty) => At(CritValueOffset, difficulty);

    /// <summary>Draws how much higher the sum of the bot's card levels is than that of the player's.</summary>
    public int GetTowerLevelOffset(int difficulty, Random random) => At(CardLevelOffset, difficulty).Draw(random);

    /// <summary>Returns how much higher the level of the bot's hero is than that of the player's.</summary>
    public IntRange GetHeroLevelOffset(int difficulty) => At(HeroLevelOffset, difficulty);

    public IntRange GetLegendaryRangeTowersInDeck(int difficulty) => At(MaxLegendaryInDeck, difficulty);

    /// <summary>Draws the factor on the damage that the bot's side does.</summary>
    public float GetCheatDamage(int difficulty, Random random) => At(CheatMultiplyDamage, difficulty).Draw(random);

    /// <summary>Draws how much higher the bot's rating is than the player's.</summary>
    public float GetRatingOffset(int difficulty, Random random) => At(RatingOffset, difficulty).Draw(random);

    /// <summary>Returns how much higher the sum of the bot's DNA levels is than that of the player's.</summary>
    public IntRange GetDnaPointsOffset(int difficulty) => At(DnaPointCountOffset, difficulty);

    /// <summary>Returns the entry for a difficulty, or the last one if the list has none for it.</summary>
    private static T At<T>(IReadOnlyList<T> list, int difficulty) => list[difficulty >= 0 && difficulty < list.Count ? difficulty : ^1];

    private int ByWinrate(int[] pair, float winrate) => pair[winrate <= Winrate ? 0 : 1];
}
