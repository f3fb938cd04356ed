using Corvane.Config.Cards;
using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine.Chance;

namespace Corvane.Config.Bots;

/// <summary>Which bot a player meets.</summary>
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

    /// <summary>The first opponents of a new player are chosen by hand.</summary>
    /// <param name="completedEntryLevels">How many of them he has met.</param>
    public BotConfig GetBotConfig(EBattleMode mode, int completedEntryLevels, int playerRank) => mode switch
    {
        EBattleMode.Coop => _coopBot,
        EBattleMode.TestSite => _testSiteBot,
        _ when IsEntryLevels(completedEntryLevels) => _entryBots[Math.Max(completedEntryLevels, 0)],
        _ => GetPvpBot(playerRank),
    };

    public bool IsEntryLevels(int completedEntryLevels) => completedEntryLevels < _entryBots.Length;

    /// <summary>The first bot for a rank that has none.</summary>
    public BotConfig GetPvpBot(int rank) => _pvpBots[rank >= 1 && rank <= _pvpBots.Length ? rank - 1 : 0];

    /// <summary>How many items a bot of the rank wears, and of which level.</summary>
    public (int Items, int Level) GetGear(int rank)
    {
        var (items, levels) = _table.Gear;
        return (items[Math.Clamp(rank, 1, items.Length) - 1], (int)MathF.Round(Curves.Linear(levels).At(rank)));
    }

    public string GenerateNickname(int rank, Random random)
    {
        var weights = _table.GoodNicknameWeightByRank;
        return random.NextSingle() < weights[Math.Clamp(rank, 1, weights.Length) - 1]
            ? random.RandomElement(_table.Nicknames)!
            : $"Player{random.Next(1000, 10000)}";
    }
}
