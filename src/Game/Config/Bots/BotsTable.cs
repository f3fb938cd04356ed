using Corvane.Data;

namespace Corvane.Config.Bots;

/// <summary>The bots as they are written down: one for all ranks, and what differs.</summary>
internal sealed class BotsTable
{
    public required BotConfig Bot { get; init; }

    /// <summary>In percent of the crit that players have at the bot's rank.</summary>
    [Limits(-100, 100)]
    public required IntRange[] CritValueOffsetPercent { get; init; }

    [Limits(1)]
    public required int[] CritByRank { get; init; }

    public required SpecialBot[] EntryBots { get; init; }

    public required SpecialBot CoopBot { get; init; }

    public required TestSiteBotRow TestSiteBot { get; init; }

    public required string[] Nicknames { get; init; }

    /// <summary>How many of the bots have one of the nicknames; the others are numbered.</summary>
    [Limits(0, 1)]
    public required float[] GoodNicknameWeightByRank { get; init; }

    public required BotGear Gear { get; init; }

    public required BotDeckRow[] Decks { get; init; }

    [IdOf(EInventoryType.CharacterCard)]
    public required int[] TowersByDamagePriority { get; init; }

    [IdOf(EInventoryType.CharacterCard)]
    public required int[] ForceMergeTowers { get; init; }

    public BotConfig GetPvpBot(int rank, int crit)
    {
        return Bot with
        {
            Name = $"Rank {rank}",
            CritValueOffset = [.. CritValueOffsetPercent.Select(percent => new IntRange(Points(percent.Min), Points(percent.Max)))],
        };

        int Points(int percent) => (int)MathF.Round(percent * crit / 100f);
    }

    /// <param name="Deck">Tower id and card level; empty for a drawn deck.</param>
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

/// <summary>The bot of the test site, where levels and heroes are fixed.</summary>
/// <param name="CheatMultiplyDamage">By its difficulty.</param>
/// <param name="Decks">The patterns of its decks.</param>
internal sealed record TestSiteBotRow(string Name, [Limits(0.01, 100)] FloatRange[] CheatMultiplyDamage, string[] Decks);

/// <summary>What bots wear.</summary>
/// <param name="ItemsByRank">How many items; the last number holds for all higher ranks.</param>
/// <param name="LevelByRank">Their level, in straight lines from rank to rank.</param>
internal sealed record BotGear([Limits(0, 4)] int[] ItemsByRank, float[][] LevelByRank);

/// <summary>A bot's deck as the sheet has it; each place is a list of tower ids and classes.</summary>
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
