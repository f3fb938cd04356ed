using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Makes killed units with this ability leave others behind, in turn ahead of the place of their death and behind it.</summary>
public sealed class SummonOnDeathAbilitySystem(GameConfig config) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.AtOnce<FragEvent>().With<TargetEntity>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<TargetEntity>().Target is not { } unit || !unit.IsValid() || !unit.Has<SummonOnDeathAbility>() || unit.Has<UnitReachTarget>()) return;
        var ability = unit.Get<SummonOnDeathAbility>();
        for (var i = 0; i < ability.Amount; i++)
        {
            var place = unit.Get<PassedDistance>().Distance + (i % 2 == 0 ? ability.Spacing : -ability.Spacing);
            var request = World.RaiseEvent(new SpawnUnitRequest { SpawnOnSameTeam = true });
            request.Set(new UnitConfigLink { Config = config.ResourcesConfig.UnitsConfigs.GetByName(ability.UnitToSpawn, "units.json") });
            request.Set(entity.Get<InTeam>());
            request.Set<Minion>();
            request.Set(new SummonerHealthValue { Value = unit.Get<HealthValue>().StartValue });
            request.Set(new UnitMovementAtDistance { Distance = Math.Clamp(place, 0, unit.GetTeam().Get<UnitPath>().MoveTargetDistance) });
        }
    }
}

/// <summary>Gives units that were left behind by another one a share of its health, instead of the health of their wave.</summary>
public sealed class HealthFromSummonerInitializerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<SummonerHealthValue>().With<HealthFromSummoner>().With<HealthValue>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var health = entity.Get<SummonerHealthValue>().Value * entity.Get<HealthFromSummoner>().HealthMultiplier;
        entity.Set(new HealthValue { StartValue = health, Value = health });
        entity.Remove<SummonerHealthValue>();
        entity.Remove<HealthNotInitialized>();
    }
}
