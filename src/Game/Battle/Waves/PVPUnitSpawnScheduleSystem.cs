/*
 * Fills each side's NeedToSpawnUnits, which PVPUnitSpawningSystem then empties by creating the
 * units. Until LastUnitTime, a side queues usual units by its curve and special ones by their
 * time. The first side to find that time exceeded starts the boss phase for both, and scheduling
 * rests until PreFightBossPhaseSystem has removed PreFightBossPhase. From then on, only the bosses
 * in ComingBoss are queued, until a NextWaveEvent resets the counters.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config.Waves;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Waves;

/// <summary>Decides which units of a wave are due: the usual ones by a curve, special ones by the clock, and then the bosses.</summary>
public sealed class PVPUnitSpawnScheduleSystem(BattleSetup setup) : EcsSystem
{
    /// <summary>
    /// Has to outlast the meal timed by BossMeal: the last of several souls arrives after 3.3
    /// seconds, and the roar comes 1.3 seconds before the end, at about 3.5.
    /// </summary>
    public const float PreFightSeconds = 4.8f;

    private Filter _waves = null!, _spawners = null!, _nextWave = null!;

    public override void Awake()
    {
        _waves = World.Filter.With<GameState>().With<PVPWavesData>().With<CommonWavesData>().Build();
        _spawners = World.Filter.With<PVPUnitSpawn>().With<Team>().Build();
        _nextWave = World.Filter.On<NextWaveEvent>().Build();
    }

    public override void Update(float deltaTime)
    {
        if (_waves.First is not { } state || !state.Get<PVPWavesData>().HasWave) return;
        var wave = state.Get<PVPWavesData>().WaveConfigs;
        // RandomizeBossSystem raises the event while RandomizeBoss is still on the state, so the
        // reset must stand before the return below. Otherwise the counts of the last wave could
        // carry over into the new one.
        if (!_nextWave.IsEmpty)
            foreach (var spawner in _spawners) Reset(ref spawner.Get<PVPUnitSpawn>(), wave[spawner.Get<Team>().Id]);
        if (state.Has<Pause>() || state.Has<EndedGameState>() || state.Has<RandomizeBoss>() || state.Has<PreFightBossPhase>()) return;

        foreach (var spawner in _spawners)
        {
            // The first side may just have started the boss phase for both.
            if (state.Has<PreFightBossPhase>()) continue;
            ref var spawn = ref spawner.Get<PVPUnitSpawn>();
            var side = wave[spawner.Get<Team>().Id];
            if (state.Has<FightBossPhase>()) QueueBosses(state, ref spawn, side);
            else QueueUnits(state, ref spawn, side);
        }
    }

    private static void Reset(ref PVPUnitSpawn spawn, WaveConfig side)
    {
        spawn.Reset();
        spawn.DefaultOpponentSpawnTimeDelay = side.DeadUnitDelayOpponentSpawn;
    }

    private void QueueUnits(Entity state, ref PVPUnitSpawn spawn, WaveConfig side)
    {
        var time = state.Get<CommonWavesData>().TimeSinceStartWave;
        var isOver = time > state.Get<PVPWavesData>().LastUnitTime;
        if (isOver && !setup.IsLesson) StartBossPhase(state);
        if (!isOver)
            for (var due = side.CountDue(time, spawn.UnitSpawnedByCurve); due > 0; due--) spawn.NeedToSpawnUnits.Add(side.UsualUnitToSpawn);

        // The number of special units already spawned is the index of the next one.
        // PVPUnitSpawningSystem raises it, so it has to run between two updates, or the same unit
        // would be queued twice.
        for (var i = spawn.SpecialSpawnedUnits.Count; i < side.SpecialSpawnUnits.Count; i++)
            if (side.SpecialSpawnUnits[i].TimeSpawn <= time) spawn.NeedToSpawnUnits.Add(side.SpecialSpawnUnits[i].SpecialUnitToSpawn);
    }

    private void StartBossPhase(Entity state)
    {
        // When the battle is decided, no more bosses come.
        if (state.Has<FightBossPhase>() || state.Has<EndBattleState>()) return;
        state.Set<FightBossPhase>();
        state.Set(new PreFightBossPhase { LastTime = PreFightSeconds });
        World.CreateEntity().Set(new PlayMusicRequest { Music = ESound.Boss_Music, Group = ESoundGroup.MUSIC_BOSS });
        // Units still waiting to come over are dropped on both sides.
        // PVPSpawnOpponentUnitOnUnitDieSystem adds no others during the boss phase.
        foreach (var spawner in _spawners) spawner.Get<PVPUnitSpawn>().NeedToSpawnUnitsFromOpponent.Clear();
    }

    private static void QueueBosses(Entity state, ref PVPUnitSpawn spawn, WaveConfig side)
    {
        if (!state.Has<ComingBoss>() || state.Get<ComingBoss>().PickedBosses is not { Length: > 0 } bosses) return;
        var time = state.Get<CommonWavesData>().TimeSinceStartWave;
        if (time <= side.GetTimeLastKeyMobs()) return;
        // The boss curve starts at LastUnitTime. A value of 1.2 means that 2 bosses are due; if
        // none has come yet, indices 0 and 1 are queued. With a single picked boss, 1 % 1 is 0, so
        // the same one comes again.
        var due = MathF.Ceiling(side.CurveBossSpawn.At(time - state.Get<PVPWavesData>().LastUnitTime));
        for (; spawn.BossSpawnedByCurve < due; spawn.BossSpawnedByCurve++)
            spawn.NeedToSpawnUnits.Add(bosses[spawn.BossSpawnedByCurve % bosses.Length]);
    }
}
