using Corvane.Config.Cards;
using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine.Chance;

namespace Corvane.Config.Bots;

/// <summary>Chooses the settings of the bot that a player meets, and its name and gear.</summary>
public sealed class BotsConfigurationConfig
{
    private readonly BotsTable _table;
    private readonly BotConfig[] _pvpBots;
    private readonly BotConfig[] _entryBots;
    private readonly BotConfig _coopBot;
    private readonly BotConfig _testSiteBot;

    internal BotsConfigurationConfig(BotsTable table, TowersConfig towers)
    {
        _table = table;
        _pvpBots = [.. table.CritByRank.Select((crit, i) => table.GetPvpBot(i + 1, crit))];
        _entryBots = [.. table.EntryBots.Select(bot => bot.Change(_pvpBots[0]) is var entry && entry.OverrideDeckCharacter.Keys.All(IsReleased)
            ? entry
            : entry with { OverrideDeckCharacter = _pvpBots[0].OverrideDeckCharacter })];
        _coopBot = table.CoopBot.Change(_pvpBots[0]);
        _testSiteBot = _pvpBots[0] with { Name = table.TestSiteBot.Name, CheatMultiplyDamage = table.TestSiteBot.CheatMultiplyDamage };

        bool IsReleased(int tower) => !towers.GetConfigByTowerId(tower).InDevelop;
    }

    /// <summary>Returns the settings of the next bot. New players meet some bots with fixed decks first.</summary>
    /// <param name="completedEntryLevels">How many of these first bots the player has defeated.</param>
    public BotConfig GetBotConfig(EBattleMode mode, int completedEntryLevels, int playerRank) => mode switch
    {
        EBattleMode.Coop => _coopBot,
        EBattleMode.TestSite => _testSiteBot,
        _ when IsEntryLevels(completedEntryLevels) => _entryBots[Math.Max(completedEntryLevels, 0)],
        _ => GetPvpBot(playerRank),
    };

    /// <summary>Whether the player still meets the bots for new players.</summary>
    public bool IsEntryLevels(int completedEntryLevels) => completedEntryLevels < _entryBots.Length;

    /// <summary>Returns the settings of the usual rivals at a rank, or those at the first rank if there is no such rank.</summary>
    public BotConfig GetPvpBot(int rank) => _pvpBots[rank >= 1 && rank <= _pvpBots.Length ? rank - 1 : 0];

    /// <summary>Returns how many pieces of gear a bot at this rank wears, and their level.</summary>
    public (int Items, int Level) GetGear(int rank)
    {
        var (items, levels) = _table.Gear;
        return (items[Math.Clamp(rank, 1, items.Length) - 1], (int)MathF.Round(Curves.Linear(levels).At(rank)));
    }

    /// <summary>Draws the name that players read of a bot at this rank.</summary>
    public string GenerateNickname(int rank, Random random)
    {
        var weights = _table.GoodNicknameWeightByRank;
        return random.NextSingle() < weights[Math.Clamp(rank, 1, weights.Length) - 1]
            ? random.RandomElement(_table.Nicknames)!
            : $"Player{random.Next(1000, 10000)}";
    }
}
