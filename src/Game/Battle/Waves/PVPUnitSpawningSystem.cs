/*
 * Empties the queues that PVPUnitSpawnScheduleSystem and PVPSpawnOpponentUnitOnUnitDieSystem fill.
 * A side's own units are created at once, while units from the other side wait until
 * LastOpponentSpawnTimeDelay has run down. The counters raised here tell the scheduler what has
 * already come.
 */
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Units;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Waves;

/// <summary>Creates the units that are due on each road. Those that come over from the other side enter one at a time.</summary>
public sealed class PVPUnitSpawningSystem(SpawnUnitTool units) : EntitySystem
{
    public override void Update(float deltaTime)
    {
        if (World.First<EndBattleState>() is null && !World.IsPaused()) base.Update(deltaTime);
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PVPUnitSpawn>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var spawn = ref entity.Get<PVPUnitSpawn>();
        foreach (var unit in spawn.NeedToSpawnUnits)
        {
            Spawn(entity, ref spawn, unit);
            // Only a side's own units count towards the curve. Guests, created below, would
            // otherwise take the place of usual units.
            if (unit.UnitType is EUnitType.DEFAULT or EUnitType.BOSS) spawn.UnitSpawnedByCurve++;
        }
        spawn.NeedToSpawnUnits.Clear();

        var waiting = spawn.NeedToSpawnUnitsFromOpponent;
        // Spawn sets the delay back to its default, so with a default above zero the loop ends
        // after one guest.
        while (waiting.Count > 0 && spawn.LastOpponentSpawnTimeDelay <= 0)
        {
            Spawn(entity, ref spawn, waiting[0]);
            waiting.RemoveAt(0);
        }
    }

    private void Spawn(Entity team, ref PVPUnitSpawn spawn, UnitConfig config)
    {
        var unit = units.SpawnUnit(config, team.Get<InTeam>());
        // The health is only a blank: PVPHealthInitializerSystem needs both components to find the
        // unit and fill it in.
        unit.Set<HealthValue>();
        unit.Set<HealthNotInitialized>();
        unit.Set<ArmorNotInitializedFlag>();
        unit.Set<ManaRewardNotInitialized>();
        if (config.UnitType is not (EUnitType.DEFAULT or EUnitType.BOSS)) spawn.SpecialSpawnedUnits.Add(config);
        // Own units restart the delay too, so a guest enters only when the road has had a long
        // enough gap.
        spawn.LastOpponentSpawnTimeDelay = spawn.DefaultOpponentSpawnTimeDelay;
    }
}
