/*
 * Leads a battle between two sides from wave to wave. StartWave loads the configs, restarts the
 * clocks and sets RandomizeBoss, on which RandomizeBossSystem draws the bosses and reports
 * RandomizeBossCompleted. EndRoulette then hands the draw over as ComingBoss, and the wave clock
 * can run. PVPUnitSpawnScheduleSystem later sets FightBossPhase, and once the board is empty and
 * the full time has passed, the phase is closed here and the next wave starts.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Waves;

/// <summary>Starts a new wave when the time of the last one is over and no enemy is left. There is no last wave.</summary>
public sealed class PVPWaveInitializerSystem(BattleSetup setup, GameConfig config, DevSettings settings, GameEventsController events) : EcsSystem
{
    private const float RouletteSeconds = 4, FirstRouletteSeconds = 3.8f;

    private Filter _states = null!, _units = null!, _bosses = null!;

    public override void Awake()
    {
        _states = World.Filter.With<GameState>().With<CommonWavesData>().With<PVPWavesData>()
            .Without<Pause>().Without<EndBattleState>().Build();
        _units = World.Filter.With<Unit>().Without<ClearEntity>().Build();
        _bosses = World.Filter.With<Boss>().Build();
    }

    public override void Update(float deltaTime)
    {
        if (setup.IsLesson || _states.First is not { } state) return;
        if (!state.Get<PVPWavesData>().HasWave) StartWave(state);
        if (state.Has<RandomizeBossCompleted>()) EndRoulette(state);
        // Until the bosses come, a developer can still replace them.
        if (state.Has<ComingBoss>() && !state.Has<RandomizeBoss>() && !state.Has<FightBossPhase>() && TakeChosenBoss() is { } chosen)
            state.Set(new ComingBoss { PickedBosses = chosen });

        // Bosses have a filter of their own that doesn't leave out ClearEntity, so a boss holds up
        // the next wave even while it is being cleared.
        if (!_units.IsEmpty || !_bosses.IsEmpty || World.First<DeathProcess>() is not null || !state.Has<FightBossPhase>()) return;
        var wave = state.Get<PVPWavesData>().WaveConfigs;
        // The side with the longest wave decides: with 60 and 75 seconds, nothing new starts
        // before 75.
        if (state.Get<CommonWavesData>().TimeSinceStartWave < wave.Max(side => side.GetFullTimeWave())) return;
        state.Remove<FightBossPhase>();
        World.RaiseEvent(new EndBossPhaseEvent());
        // Has to come before StartWave, which raises the wave number.
        events.OnEndWaveQuestData.Raise(new(state.Get<CommonWavesData>().WaveNumber, setup.Mode));
        StartWave(state);
    }

    private static void EndRoulette(Entity state)
    {
        // The selection must be taken over before RandomizeBoss is removed. If there is none, the
        // empty array means that no boss will be queued.
        if (state.Has<RandomizeBoss>()) state.Set(new ComingBoss { PickedBosses = state.Get<RandomizeBoss>().SelectedBosses ?? [] });
        state.Remove<RandomizeBoss>();
        state.Remove<RandomizeBossCompleted>();
    }

    private void StartWave(Entity state)
    {
        ref var waves = ref state.Get<CommonWavesData>();
        // Looked up with the number before it is raised, so the first wave is found under 0.
        WaveConfig[] wave = [.. config.ResourcesConfig.WavesConfigs.GetSpawnConfig(waves.WaveNumber, setup.Rank)];
        if (wave.Length == 0) return;
        World.CreateEntity().Set(new PlayMusicRequest { Music = ESound.Game_Music, Group = ESoundGroup.MUSIC_GAME });

        state.Get<PVPWavesData>().WaveConfigs = wave;
        var lastUnit = wave[0].GetTimeLastKeyMobs();
        // Assigning through the ref replaces the whole component, which also sets both wave clocks
        // back to zero. Only the number is carried on.
        waves = new() { WaveNumber = waves.WaveNumber + 1, LastMobSpawnTime = lastUnit, LastMobSpawnTimeForBossPhase = lastUnit };
        // Null leaves the draw to RandomizeBossSystem. It uses the config of the first side alone,
        // and both sides then face the same bosses.
        state.Set(new RandomizeBoss
        {
            SelectedBosses = TakeChosenBoss(),
            LastTimeAnimation = waves.WaveNumber == 1 ? setup.IntroductionSeconds + FirstRouletteSeconds : RouletteSeconds,
            WaveConfig = wave[0],
        });
    }

    /// <summary>Returns the boss that a developer has chosen for the next fight, and forgets the choice. Null if he has chosen none.</summary>
    private UnitConfig[]? TakeChosenBoss()
    {
        if (settings.BossId is null) return null;
        var chosen = config.ResourcesConfig.UnitsConfigs.UnitConfigs.FirstOrDefault(unit => unit.NameID == settings.BossId);
        // The choice is dropped even if no unit has this id; the bosses are then drawn as usual.
        settings.BossId = null;
        return chosen is null ? null : [chosen];
    }
}
