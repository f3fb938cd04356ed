using System.Text.Json;
using Corvane.Data;

namespace Corvane.Dev;

/// <summary>Some switches of the developer stay as they are when he starts the game again.</summary>
public sealed class DevMemory
{
    private readonly DevSettings _settings;
    private readonly DebugLogger _log;
    private readonly string _path;

    public DevMemory(DevSettings settings, DebugLogger log, GameOptions options)
    {
        (_settings, _log, _path) = (settings, log, Path.Combine(options.DataFolder, "developer.json"));
        if (Read() is not { } kept) return;
        (settings.SkipOpponentSearching, settings.PlayerAsBot, settings.ShuffleBotTowers) = (kept.SkipSearching, kept.PlayerAsBot, kept.ShuffleBotTowers);
        (settings.BotLogs, settings.TurnOffLeave) = (kept.BotLogs, kept.TurnOffLeave);
        (log.LogLevel, log.StackTrace, log.WriteLogFile) = (kept.LogLevel, kept.StackTrace, kept.WriteLogFile);
    }

    public void Save()
    {
        var kept = new Kept(_settings.SkipOpponentSearching, _settings.PlayerAsBot, _settings.ShuffleBotTowers, _settings.BotLogs, _settings.TurnOffLeave, _log.LogLevel, _log.StackTrace, _log.WriteLogFile);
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
            _log.PrintWarning($"The developer's switches cannot be read: {exception.Message}");
            return null;
        }
    }

    private sealed record Kept(bool SkipSearching, bool PlayerAsBot, bool ShuffleBotTowers, bool BotLogs, bool TurnOffLeave, ELogLevel LogLevel, EStackTrace StackTrace, bool WriteLogFile);
}
