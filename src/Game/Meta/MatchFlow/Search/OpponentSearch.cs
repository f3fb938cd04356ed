using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Chance;
using Corvane.Engine.Frame;
using Corvane.Services;
using Corvane.Services.Analytics;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>How a search for a rival or partner ended. It is <see cref="NobodyThere"/> if it took too long.</summary>
public enum ESearchResult
{
    Found,
    NobodyThere,

    /// <summary>There was no connection, or the screen was closed.</summary>
    Ended,
}

/// <summary>
/// Simulates the search for a rival or partner, whom <see cref="Matchmaker"/> has already created. It takes a drawn time and needs a connection.
/// </summary>
public sealed class OpponentSearch(
    SearchConfig config,
    DateTimeService dateTime,
    InternetChecker internet,
    AnalyticsHelper analytics,
    DevSettings developer,
    SceneDataTransfer transfer,
    Random random,
    Clock clock,
    Waits waits)
{
    /// <summary>After how many seconds the search fails.</summary>
    private const float Longest = 19.8f;

    /// <summary>Waits until the search has ended. Stops early if <paramref name="owner"/> is gone.</summary>
    public async Task<ESearchResult> Run(ILifetime owner)
    {
        var (start, delay) = (clock.RealTime, DrawDelay());
        if (await waits.Until(() => Passed() >= Math.Min(delay, Longest), owner)) return ESearchResult.Ended;
        if (!internet.HasInternet)
        {
            // Without a connection, nobody is found even after the drawn time.
            analytics.LogInternetCheckerGateBlocked(internet.OfflineSeconds);
            if (await waits.Until(() => Passed() >= Longest || internet.HasInternet, owner)) return ESearchResult.Ended;
        }
        if (Passed() < Longest) return ESearchResult.Found;
        return internet.HasInternet ? ESearchResult.NobodyThere : ESearchResult.Ended;

        double Passed() => clock.RealTime - start;
    }

    /// <summary>Returns how long the search takes, in seconds.</summary>
    private float DrawDelay()
    {
        if (developer.SkipOpponentSearching || transfer.IsRivalKnown) return 0;
        var delays = transfer.IsCoop ? config.CoopDelays : config.GetDelaysByGameDay(dateTime.GameDay);
        return (delays.ElementAtOrDefault(developer.SearchDelay - 1) ?? random.RandomPick(delays))?.Delay.Draw(random) ?? 0;
    }
}
