/*
 * Keeps developer switches and the test battle as JSON in developer.json in the data folder. The
 * constructor reads the file and applies it to the settings, tester and logger that it is given,
 * and Save collects the current values from the same objects. Later changes reach the file only
 * through Save. If the disk refuses or the JSON is broken, a warning is logged and the game goes
 * on.
 */
using System.Text.Json;
using Corvane.Data;

namespace Corvane.Dev;

/// <summary>Saves some settings of the developer panel and the test battle, and restores them when the game starts again.</summary>
public sealed class DevMemory
{
    private readonly DevSettings _settings;
    private readonly GameTester _tester;
    private readonly DebugLogger _log;
    private readonly string _path;

    public DevMemory(DevSettings settings, GameTester tester, DebugLogger log, GameOptions options)
    {
        (_settings, _tester, _log, _path) = (settings, tester, log, Path.Combine(options.DataFolder, "developer.json"));
        // Without a readable file, all settings stay as they were passed in.
        if (Read() is not { } kept) return;
        (settings.SkipOpponentSearching, settings.PlayerAsBot, settings.ShuffleBotTowers) = (kept.SkipSearching, kept.PlayerAsBot, kept.ShuffleBotTowers);
        (settings.BotLogs, settings.TurnOffLeave) = (kept.BotLogs, kept.TurnOffLeave);
        (settings.UserDnaBlocked, settings.OpponentDnaBlocked) = (kept.UserDnaBlocked, kept.OpponentDnaBlocked);
        (log.LogLevel, log.StackTrace, log.WriteLogFile) = (kept.LogLevel, kept.StackTrace, kept.WriteLogFile);
        // The pattern also fails if the battle, its plan or the waves are null. The switches above
        // are applied even then.
        if (kept.TestBattle is not { Plan.Waves.Length: 2 } battle) return;
        tester.Plan = battle.Plan;
        (settings.UserTowerDeck, settings.UserTowerLevelDeck, settings.BotTowerDeck, settings.BotTowerLevelDeck) =
            (battle.UserDeck, battle.UserLevels, battle.BotDeck, battle.BotLevels);
        (settings.TowerLevel, settings.TowerUpgrade) = (battle.TowerLevel, battle.TowerUpgrade);
        (settings.BotHeroId, settings.BotHeroLevel, settings.BotEquipmentLevel) = (battle.BotHero, battle.BotHeroLevel, Math.Max(1, battle.BotGearLevel));
        // Entries are merged into the existing equipment, so slots that the file doesn't name keep
        // theirs.
        foreach (var (slot, item) in battle.BotGear ?? []) settings.BotEquipment[slot] = item;
        settings.UserTalents.UnionWith(battle.UserTalents);
        settings.OpponentTalents.UnionWith(battle.BotTalents);
    }

    public void Save()
    {
        var battle = new KeptBattle(
            _tester.Plan, _settings.UserTowerDeck, _settings.UserTowerLevelDeck, _settings.BotTowerDeck, _settings.BotTowerLevelDeck,
            _settings.TowerLevel, _settings.TowerUpgrade, [.. _settings.UserTalents], [.. _settings.OpponentTalents],
            _settings.BotHeroId, _settings.BotHeroLevel, _settings.BotEquipment, _settings.BotEquipmentLevel);
        // The arguments go by position, and many neighbours are bools: two swapped ones would
        // compile and restore the wrong switches.
        var kept = new Kept(
            _settings.SkipOpponentSearching, _settings.PlayerAsBot, _settings.ShuffleBotTowers, _settings.BotLogs, _settings.TurnOffLeave,
            _settings.UserDnaBlocked, _settings.OpponentDnaBlocked,
            _log.LogLevel, _log.StackTrace, _log.WriteLogFile, battle);
        try
        {
            File.WriteAllText(_path, JsonSerializer.Serialize(kept));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _log.PrintWarning($"The developer's switches are not kept: {exception.Message}");
        }
    }

    private Kept? Read()
    {
        try
        {
            return File.Exists(_path) ? JsonSerializer.Deserialize<Kept>(File.ReadAllText(_path)) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            // A broken file counts as none, and the next Save overwrites it.
            _log.PrintWarning($"The developer's switches cannot be read: {exception.Message}");
            return null;
        }
    }

    /// <summary>
    /// The parameter names are the JSON names, so renaming one loses its saved value. Log level and
    /// stack trace are stored as numbers, for example 2 for Log, so reordering those enums changes
    /// what old files mean.
    /// </summary>
    private sealed record Kept(
        bool SkipSearching, bool PlayerAsBot, bool ShuffleBotTowers, bool BotLogs, bool TurnOffLeave, bool UserDnaBlocked, bool OpponentDnaBlocked,
        ELogLevel LogLevel, EStackTrace StackTrace, bool WriteLogFile, KeptBattle? TestBattle = null);

    /// <summary>
    /// The parameters with defaults may be missing from a file: without BotGearLevel, the level is
    /// 1.
    /// </summary>
    private sealed record KeptBattle(
        TestBattlePlan Plan,
        int[]? UserDeck,
        int[]? UserLevels,
        int[]? BotDeck,
        int[]? BotLevels,
        int TowerLevel,
        int TowerUpgrade,
        string[] UserTalents,
        string[] BotTalents,
        int BotHero = 0, int BotHeroLevel = 0, Dictionary<EPieceEquipmentType, EEquipmentType>? BotGear = null, int BotGearLevel = 1);
}
