using System.Globalization;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.End;

/// <summary>What has happened up to now: the player's purchases, merges and upgrades, and the hearts that both sides have lost.</summary>
public readonly record struct OpeningCounts(int Calls, int Merges, int Upgrades, int PlayerDamage, int BotDamage)
{
    public static OpeningCounts operator +(OpeningCounts a, OpeningCounts b) =>
        new(a.Calls + b.Calls, a.Merges + b.Merges, a.Upgrades + b.Upgrades, a.PlayerDamage + b.PlayerDamage, a.BotDamage + b.BotDamage);

    public static OpeningCounts operator -(OpeningCounts a, OpeningCounts b) =>
        new(a.Calls - b.Calls, a.Merges - b.Merges, a.Upgrades - b.Upgrades, a.PlayerDamage - b.PlayerDamage, a.BotDamage - b.BotDamage);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"c{Calls}/m{Merges}/u{Upgrades}/pd{PlayerDamage}/bd{BotDamage}");
}

/// <summary>How beginners play, in spans of ten seconds, for statistics.</summary>
public sealed class EarlyBattleProfile
{
    private const int BeforeFirstWave = -1, SpanSeconds = 10;

    private readonly SortedDictionary<int, OpeningCounts> _spans = [];
    private OpeningCounts _last;
    private float? _firstWave;

    public void Update(float time, int wave, OpeningCounts now)
    {
        if (wave > 0) _firstWave ??= time;
        if (now == _last) return;
        var span = _firstWave is { } start ? (int)(time - start) / SpanSeconds : BeforeFirstWave;
        _spans[span] = _spans.GetValueOrDefault(span) + (now - _last);
        _last = now;
    }

    /// <summary>As "pre:c1/m0/u0/pd0/bd0|t0-10:c2/m1/u0/pd0/bd0"; spans in which nothing happened are left out.</summary>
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
