using System.Text.Encodings.Web;
using System.Text.Json;
using Corvane.Data.Records;

namespace Corvane.Services.Analytics;

/// <summary>For developers: one line an event in a file, together with where the player stands.</summary>
public sealed class LocalAnalytics(
    string file,
    TimeProvider clock,
    PlayerAccountData account,
    ApplicationLaunchData launch,
    GameSessionData session,
    PlayerCurrencyData currency,
    PlayerRatingData rating,
    BattleResultsData battles,
    DeckStateData decks,
    CharactersStateData characters) : IAnalytics, IDisposable
{
    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly long _start = clock.GetTimestamp();
    private readonly StreamWriter _writer = new(file, append: true) { AutoFlush = true };

    public void LogEvent(string eventName, params IEnumerable<(string Key, object? Value)> parameters)
    {
        var line = new Dictionary<string, object?> { ["event"] = eventName };
        // The event's own values come first and are never replaced.
        foreach (var (key, value) in parameters.Concat(GlobalParameters())) line.TryAdd(key, value);
        _writer.WriteLine(JsonSerializer.Serialize(line, Readable));
    }

    public void Dispose() => _writer.Dispose();

    private IEnumerable<(string Key, object? Value)> GlobalParameters() =>
    [
        ("user_id", account.AccountID),
        ("gameday", launch.GameDay(clock.GetLocalNow().DateTime)),
        ("session_number", session.NumberSession),
        ("players_rating", rating.RatingPoints.Value),
        ("pvp_battles_count", battles.PVPCompletedBattles),
        ("session_time", Math.Round(clock.GetElapsedTime(_start).TotalSeconds, 3)),
        ("currencies", currency.GetCurrencyAnalyticsString()),
        ("ad_counts", account.AdsCount),
        ("hero_id", decks.CurrentHeroId),
        ("pawns_id", decks.GetCharacterDeckAnalyticsString(characters)),
    ];
}
