/*
 * Runs the clock of a co-op wave and turns its groups into units. COOPNextWaveSystem sets the
 * interval that is waited out first, and COOPWaveInitSystem fills the groups. After that, each
 * group is asked in every frame for the name of a unit that is due, and each team gets its own
 * copy.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Battle.Weapons;
using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Ecs;

namespace Corvane.Battle.Waves;

/// <summary>Creates the units of a co-op wave when they are due, one on each player's road.</summary>
public sealed class COOPWaveUnitSpawnSystem(SpawnUnitTool units, ResourcesConfig config) : EntitySystem
{
    private Filter _teams = null!;

    public override void Awake()
    {
        base.Awake();
        _teams = World.Filter.With<Team>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<COOPWavesData>().With<CommonWavesData>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var waves = ref entity.Get<COOPWavesData>();
        // The wave clock stands still during the interval, so the times of the groups count from
        // its end.
        if (waves.IntervalBeforeWave > 0)
        {
            waves.IntervalBeforeWave -= deltaTime;
            return;
        }
        ref var time = ref entity.Get<CommonWavesData>();
        time.TimeSinceStartWave += deltaTime;
        if (time.WaveNumber == waves.LastWaveInRoundIndex) time.TimeSinceBossWave += deltaTime;

        foreach (var group in waves.WaveData)
            if (group.TakeUnit(deltaTime) is { Length: > 0 } name)
                foreach (var team in _teams) Spawn(name, group.Group, team);
    }

    private void Spawn(string name, CoopWaveRow group, Entity team)
    {
        var unit = units.SpawnUnit(config.UnitsConfigs.FindByName(name), team.Get<InTeam>());
        // The team's boss health factor is passed for every unit here, whatever its kind.
        unit.SetForCoop(group, PropsModificator.GetModifiedInitialBossHealth(team));
        if (group.Special == 0) return;
        // The value is settled by the row, so the mark for an uninitialized one comes off.
        unit.Set(new MutagenTransporter { Value = group.Special });
        unit.Remove<MutagenTransporterNotInitialized>();
    }
}
