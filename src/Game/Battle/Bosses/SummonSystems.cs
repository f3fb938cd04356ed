/*
 * Lets a boss bring more units onto its road over a span of time. The trigger of the ability is
 * turned into a SummonProcess, which holds the clock and the number of units already sent. As long
 * as it exists, a spawn request is raised for each unit that is due, and it is removed after the
 * last one. The units must be listed in order of TimeSpawn, because the search stops at the first
 * that isn't due.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Sounds;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Bosses;

/// <summary>Starts the summoning of units when the boss's ability is triggered.</summary>
public sealed class SummonAbilityInitializerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SummonAbility>().With<PerformAbilityTrigger>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<PerformAbilityTrigger>();
        entity.Set<SummonProcess>();
        entity.ShowCast();
        entity.PlayOwnSound(ESound.Battle_BossNippySkill);
    }
}

/// <summary>Lets the units that a boss summons enter its road, each after its own delay.</summary>
public sealed class SummonAbilitySystem(GameConfig config) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SummonAbility>().With<SummonProcess>().With<InTeam>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var summon = ref entity.Get<SummonProcess>();
        var units = entity.Get<SummonAbility>().Units;
        // Several units can enter in one frame: with times 0, 0.5 and 0.5, the last two come
        // together. The clock moves only after this loop, so a unit with time 0 needn't wait a
        // frame.
        for (; summon.SummonedUnits < units.Length && units[summon.SummonedUnits].TimeSpawn <= summon.CurrentTime; summon.SummonedUnits++)
        {
            var request = World.RaiseEvent(new SpawnUnitRequest { SpawnOnSameTeam = true });
            request.Set(new UnitConfigLink { Config = config.ResourcesConfig.UnitsConfigs.GetByName(units[summon.SummonedUnits].UnitId, "units.json") });
            request.Set(entity.Get<InTeam>());
            request.Set<SummonTag>();
        }
        summon.CurrentTime += deltaTime;
        if (summon.SummonedUnits == units.Length) entity.Remove<SummonProcess>();
    }
}
