/*
 * Watches a running co-op battle for the end of a wave. A wave is over when its opening interval
 * has run out, no group has mobs left, and no unit or DeathProcess remains. Then either the wave
 * number rises and LoadWaveRequest makes COOPWaveInitSystem load the next groups, or, after the
 * last wave, a short countdown ends in EndBattleState.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Ecs;

namespace Corvane.Battle.Waves;

/// <summary>Asks for the next wave of a co-op stage when no enemy is left. After the last wave, both players have won.</summary>
public sealed class COOPNextWaveSystem(GameEventsController events) : EntitySystem
{
    private const float SecondsBetweenWaves = 3;

    private Filter _units = null!;

    public override void Awake()
    {
        base.Awake();
        _units = World.Filter.With<Unit>().Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<GameState>().With<COOPWavesData>().With<CommonWavesData>().Without<EndBattleState>().Without<LoadWaveRequest>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var waves = ref entity.Get<COOPWavesData>();
        if (waves.IntervalBeforeWave > 0 || Array.Exists(waves.WaveData, static group => group.HaveMobsToSpawn)) return;
        if (!_units.IsEmpty || World.First<DeathProcess>() is not null) return;

        ref var time = ref entity.Get<CommonWavesData>();
        if (time.WaveNumber != waves.LastWaveIndex)
        {
            // Raised before the number goes up, so that it carries the wave that has just ended.
            events.OnEndWaveQuestData.Raise(new(time.WaveNumber, EBattleMode.Coop));
            time.WaveNumber++;
            time.TimeSinceStartWave = time.TimeSinceBossWave = 0;
            // COOPWaveUnitSpawnSystem counts this down. Until it reaches zero, nothing spawns and
            // the first check above returns.
            waves.IntervalBeforeWave = SecondsBetweenWaves;
            entity.Set<LoadWaveRequest>();
            return;
        }
        waves.DelayBeforeWin -= deltaTime;
        if (waves.DelayBeforeWin > 0 || World.First<Player>() is not { } player) return;
        entity.Set(new EndBattleState { PlayerWon = true, PlayerTeam = player, OpponentTeam = player.GetTeam(opposite: true) });
    }
}
