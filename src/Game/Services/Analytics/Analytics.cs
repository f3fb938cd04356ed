using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Engine;

namespace Corvane.Services.Analytics;

/// <summary>Adds the state of the player to each event, such as his rating, and passes it to all sinks.</summary>
public sealed class Analytics(
    IEnumerable<IAnalyticsSink> sinks,
    TimeProvider clock,
    PlayerAccountData account,
    DateTimeService dateTime,
    GameSessionData session,
    PlayerCurrencyData currency,
    PlayerRatingData rating,
    BattleResultsData battles,
    BattlePassData pass,
    ChampionsBattlePassData championsPass,
    DnaData dna,
    Lazy<DnaConfig> dnaConfig,
    DeckStateData decks,
    CharactersStateData characters,
    DevSettings dev,
    ILogger logger) : IAnalytics
{
    private readonly long _start = clock.GetTimestamp();
    private readonly IAnalyticsSink[] _sinks = [.. sinks];

    /// <summary>The player's critical damage in percent, which is added to each event. Null until it is known.</summary>
    public int? Crit { get; set; }

    public void LogEvent(string eventName, params IEnumerable<(string Key, object? Value)> parameters)
    {
        try
        {
            if (!Array.Exists(_sinks, static sink => sink.IsOpen)) return;
            var all = new Dictionary<string, object?>();
            // The event's own values come first, so that they aren't replaced.
            foreach (var (key, value) in parameters.Concat(GlobalParameters())) all.TryAdd(key, value is Enum name ? name.AnalyticsName() : value);
            foreach (var sink in _sinks)
                if (sink.IsOpen) sink.Take(eventName, all);
        }
        catch (Exception exception)
        {
            // The end of a battle or a reward must not fail because its event can't be logged.
            logger.PrintError($"Analytics -> {eventName} -> {exception.Message}");
        }
    }

    private IEnumerable<(string Key, object? Value)> GlobalParameters() =>
    [
        ("user_id", account.AccountID),
        ("gameday", dateTime.GameDay),
        ("session_number", session.NumberSession),
        ("players_rating", rating.RatingPoints.Value),
        .. Crit is { } crit ? [("players_critical_damage", crit)] : Array.Empty<(string, object?)>(),
        ("battle_pass_points", pass.BPPoints.Value),
        ("champions_pass_points", championsPass.BPPoints.Value),
        ("pvp_battles_count", battles.PVPCompletedBattles),
        ("session_time", Math.Round(clock.GetElapsedTime(_start).TotalSeconds, 3)),
        ("currencies", currency.GetCurrencyAnalyticsString()),
        ("ad_counts", account.AdsCount),
        ("hero_id", decks.CurrentHeroId),
        ("pawns_id", decks.GetCharacterDeckAnalyticsString(characters)),
        ("talents", string.Join('/', decks.CurrentDeck.TalentIds)),
        ("dna_list", string.Join('/', dna.ItemsLevels.Select(item => $"{dnaConfig.Value.GetDnaDataViewById(item.Key)?.Module}_{item.Value}"))),
        ("tester_user", dev.IsActive),
    ];
}
