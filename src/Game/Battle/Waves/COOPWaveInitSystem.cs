using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Ecs;

namespace Corvane.Battle.Waves;

/// <summary>Loads the next wave of a co-op stage. Several waves are a round, which begins with new powerups and ends with a wave of bosses.</summary>
public sealed class COOPWaveInitSystem(CoopConfig config, ResourcesConfig resources) : EntitySystem
{
    private Filter _frozen = null!;

    public override void Awake()
    {
        base.Awake();
        _frozen = World.Filter.With<Tower>().With<FrozenTowerState>().Without<UnfreezeWithTime>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<COOPWavesData>().With<CommonWavesData>().With<LoadWaveRequest>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var time = ref entity.Get<CommonWavesData>();
        ref var waves = ref entity.Get<COOPWavesData>();
        entity.Remove<LoadWaveRequest>();
        World.RaiseEvent(new NextWaveEvent());

        time.WaveNumber = Math.Max(time.WaveNumber, 1);
        var stage = config.GetStageData(waves.Chapter, waves.Stage);
        var round = stage.GetWaveRound(time.WaveNumber);
        var isNewRound = waves.RoundIndex < round;
        waves.RoundIndex = round;
        waves.WaveData = [.. stage.GetWaveUnits(time.WaveNumber).Select(static group => new COOPUnitSpawnData(group))];
        waves.Bosses = [.. stage.GetBossesOfRound(round).Select(resources.UnitsConfigs.FindByName)];
        (waves.LastWaveIndex, waves.LastWaveInRoundIndex) = (stage.GetLastWave(), stage.GetLastWaveInRound(round));
        // Co-op has no boss phase at a certain time of the wave, so this time is never reached.
        (time.LastMobSpawnTime, time.LastMobSpawnTimeForBossPhase) = (stage.GetWaveDuration(time.WaveNumber), 1e8f);

        if (time.WaveNumber == waves.LastWaveInRoundIndex) entity.Set<FightBossPhase>();
        else entity.Remove<FightBossPhase>();
        if (isNewRound) StartRound();
    }

    private void StartRound()
    {
        foreach (var tower in _frozen) tower.Set<UnfreezeTowerRequest>();
        World.CreateEntity().Set<ClearPowerupsRequest>();
        World.CreateEntity().Set<PickPowerupsRequest>();
        World.RaiseEvent(new EndBossPhaseEvent());
    }
}
