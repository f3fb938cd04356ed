using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Chance;
using Corvane.Engine.Frame;
using Corvane.Services;
using Corvane.Services.Analytics;

namespace Corvane.Meta.MatchFlow.Search;

public enum ESearchResult
{
    Found,
    NobodyThere,

    /// <summary>No connection, or whoever searched is gone.</summary>
    Ended,
}

/// <summary>The wait for a rival. He is there when it ends, unless it takes too long.</summary>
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
    private const float Longest = 19.8f;

    public async Task<ESearchResult> Run(ILifetime owner)
    {
        var (start, delay) = (clock.RealTime, DrawDelay());
        if (await waits.Until(() => Passed() >= Math.Min(delay, Longest), owner)) return ESearchResult.Ended;
        if (!internet.HasInternet)
        {
            // Nobody comes, however long ago the wait is over.
            analytics.LogInternetCheckerGateBlocked(internet.OfflineSeconds);
            if (await waits.Until(() => Passed() >= Longest || internet.HasInternet, owner)) return ESearchResult.Ended;
        }
        if (Passed() < Longest) return ESearchResult.Found;
        return internet.HasInternet ? ESearchResult.NobodyThere : ESearchResult.Ended;

        double Passed() => clock.RealTime - start;
    }

    private float DrawDelay()
    {
        if (developer.SkipOpponentSearching || transfer.IsRivalKnown) return 0;
        var delays = transfer.IsCoop ? config.CoopDelays : config.GetDelaysByGameDay(dateTime.GameDay);
        return (delays.ElementAtOrDefault(developer.SearchDelay - 1) ?? random.RandomPick(delays))?.Delay.Draw(random) ?? 0;
    }
}
