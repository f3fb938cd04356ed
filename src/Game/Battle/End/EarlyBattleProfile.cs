using System.Globalization;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.End;

/// <summary>What has happened in a battle so far.</summary>
/// <param name="Calls">How many towers the player has bought.</param>
/// <param name="Merges">How many merges the player has done.</param>
/// <param name="Upgrades">How many upgrades the player has bought.</param>
/// <param name="PlayerDamage">How many hearts the player has lost to enemies.</param>
/// <param name="BotDamage">How many hearts the bot has lost to enemies.</param>
public readonly record struct OpeningCounts(int Calls, int Merges, int Upgrades, int PlayerDamage, int BotDamage)
{
    public static OpeningCounts operator +(OpeningCounts a, OpeningCounts b) =>
        new(a.Calls + b.Calls, a.Merges + b.Merges, a.Upgrades + b.Upgrades, a.PlayerDamage + b.PlayerDamage, a.BotDamage + b.BotDamage);

    public static OpeningCounts operator -(OpeningCounts a, OpeningCounts b) =>
        new(a.Calls - b.Calls, a.Merges - b.Merges, a.Upgrades - b.Upgrades, a.PlayerDamage - b.PlayerDamage, a.BotDamage - b.BotDamage);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"c{Calls}/m{Merges}/u{Upgrades}/pd{PlayerDamage}/bd{BotDamage}");
}

/// <summary>Records for statistics how beginners play, in spans of ten seconds.</summary>
public sealed class EarlyBattleProfile
{
    private const int BeforeFirstWave = -1, SpanSeconds = 10;

    private readonly SortedDictionary<int, OpeningCounts> _spans = [];
    private OpeningCounts _last;
    private float? _firstWave;

    /// <summary>Adds what has happened since the last call to the present span.</summary>
    /// <param name="time">The seconds since the battle began.</param>
    public void Update(float time, int wave, OpeningCounts now)
    {
        if (wave > 0) _firstWave ??= time;
        if (now == _last) return;
        var span = _firstWave is { } start ? (int)(time - start) / SpanSeconds : BeforeFirstWave;
        _spans[span] = _spans.GetValueOrDefault(span) + (now - _last);
        _last = now;
    }

    /// <summary>
    /// The counts of each span. Spans in which nothing happened are left out. Example: "pre:c1/m0/u0/pd0/bd0|t0-10:c2/m1/u0/pd0/bd0".
    /// </summary>
    public override string ToString() => string.Join('|', _spans.Select(static span => span.Key == BeforeFirstWave
        ? $"pre:{span.Value}"
        : string.Create(CultureInfo.InvariantCulture, $"t{span.Key * SpanSeconds}-{(span.Key + 1) * SpanSeconds}:{span.Value}")));
}

public sealed class EarlyBattleProfileTrackerSystem(BattleSetup setup, EarlyBattleProfile profile) : EcsSystem
{
    private Filter _states = null!;

    public override void Awake() =>
        _states = World.Filter.With<BattleTime>().With<CommonWavesData>().With<PawnsUpgradeCount>().Without<EndedGameState>().Build();

    public override void Update(float deltaTime)
    {
        if (setup is not { Mode: EBattleMode.Pvp, Rank: 1 } || _states.First is not { } state || World.First<Player>() is not { } player) return;
        profile.Update(state.Get<BattleTime>().Time, state.Get<CommonWavesData>().WaveNumber, new(
            player.Get<Team>().BoughtTowers,
            player.Get<PlayerMergedTowers>().CountByWaves.Sum(),
            state.Get<PawnsUpgradeCount>().UpgradeForEachWave.Sum(),
            player.Get<PlayerHealthValue>().Taken,
            player.GetTeam(opposite: true).Get<PlayerHealthValue>().Taken));
    }
}
