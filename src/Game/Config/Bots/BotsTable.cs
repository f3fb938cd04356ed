using Corvane.Data;

namespace Corvane.Config.Bots;

/// <summary>The table of bots as its file has it: the bot that all ranks share, and what is different for some.</summary>
internal sealed class BotsTable
{
    /// <summary>The settings that all bots share, unless others replace them.</summary>
    public required BotConfig Bot { get; init; }

    /// <summary>
    /// How much higher the bot's crit is than the player's, in percent of the crit that is usual at the rank. One entry for each
    /// difficulty.
    /// </summary>
    [Limits(-100, 100)]
    public required IntRange[] CritValueOffsetPercent { get; init; }

    /// <summary>The crit that players usually have at each rank, from rank 1 on.</summary>
    [Limits(1)]
    public required int[] CritByRank { get; init; }

    /// <summary>The bots that a new player meets first, in their order.</summary>
    public required SpecialBot[] EntryBots { get; init; }

    /// <summary>The bot that plays the partner in co-op.</summary>
    public required SpecialBot CoopBot { get; init; }

    public required TestSiteBotRow TestSiteBot { get; init; }

    public required string[] Nicknames { get; init; }

    /// <summary>The share of bots that have one of the <see cref="Nicknames"/>, by rank. The others are called "Player" and a number.</summary>
    [Limits(0, 1)]
    public required float[] GoodNicknameWeightByRank { get; init; }

    public required BotGear Gear { get; init; }

    public required BotDeckRow[] Decks { get; init; }

    /// <summary>The ids of the towers, the strongest first. Beginners are advised by it.</summary>
    [IdOf(EInventoryType.CharacterCard)]
    public required int[] TowersByDamagePriority { get; init; }

    /// <summary>The ids of the towers that are only useful when merged. Beginners are advised by it.</summary>
    [IdOf(EInventoryType.CharacterCard)]
    public required int[] ForceMergeTowers { get; init; }

    /// <summary>Creates the settings of the usual rivals at a rank.</summary>
    /// <param name="crit">The crit that players usually have at the rank.</param>
    public BotConfig GetPvpBot(int rank, int crit)
    {
        return Bot with
        {
            Name = $"Rank {rank}",
            CritValueOffset = [.. CritValueOffsetPercent.Select(percent => new IntRange(Points(percent.Min), Points(percent.Max)))],
        };

        int Points(int percent) => (int)MathF.Round(percent * crit / 100f);
    }

    /// <summary>What is different for a special bot. Null keeps what the usual bot has.</summary>
    /// <param name="Deck">The tower ids of a fixed deck, with the level of each card. If null, the deck is drawn.</param>
    /// <param name="Hero">The id of the bot's hero. If 0, the hero is drawn.</param>
    public sealed record SpecialBot(
        string Name,
        [Limits(0.01, 100)] FloatRange CheatMultiplyDamage,
        EDevBotDecisionTimeType Pace,
        [IdOf(EInventoryType.CharacterCard), Limits(1, GameConstants.MaxCharacterLevel)] Dictionary<int, int>? Deck = null,
        [IdOf(EInventoryType.HeroCard)] int Hero = 0,
        IntRange? CardLevelOffset = null,
        IntRange? HeroLevelOffset = null,
        [Limits(0, 1)] FloatRange? CheatRoadSpan = null)
    {
        /// <summary>Returns the settings of the usual bot with these changes.</summary>
        public BotConfig Change(BotConfig usual) => usual with
        {
            Name = Name,
            CheatMultiplyDamage = [CheatMultiplyDamage],
            CheatRoadSpan = CheatRoadSpan ?? usual.CheatRoadSpan,
            Pace = Pace,
            OverrideDeckCharacter = Deck ?? usual.OverrideDeckCharacter,
            ForceHeroId = Hero,
            CardLevelOffset = CardLevelOffset is { } levels ? [levels] : usual.CardLevelOffset,
            HeroLevelOffset = HeroLevelOffset is { } heroLevels ? [heroLevels] : usual.HeroLevelOffset,
        };
    }
}

/// <summary>The bots of the test site, where the levels and heroes of both sides are fixed.</summary>
/// <param name="CheatMultiplyDamage">The range of the damage factor, by the bot's difficulty.</param>
/// <param name="Decks">The ids of the decks from which the bot's is drawn. One that is named more often comes more often.</param>
internal sealed record TestSiteBotRow(string Name, [Limits(0.01, 100)] FloatRange[] CheatMultiplyDamage, string[] Decks);

/// <summary>The gear that bots wear.</summary>
/// <param name="ItemsByRank">How many pieces of gear bots wear at each rank, from rank 1 on. The last number counts for all higher ranks.</param>
/// <param name="LevelByRank">The level of the gear, as points of a rank and a level. Between them it grows in a straight line.</param>
internal sealed record BotGear([Limits(0, 4)] int[] ItemsByRank, float[][] LevelByRank);

/// <summary>
/// A row of the table of decks. P1 to P5 are the slots of the deck: each is a list of tower ids and classes, divided by commas or dots.
/// </summary>
internal sealed record BotDeckRow(
    string Id,
    string Name,
    int RankMin,
    int RankMax,
    int DifficultyMin,
    int DifficultyMax,
    string P1,
    string P2,
    string P3,
    string P4,
    string P5,
    int LegendCounter);
