/*
 * Books the positive damage of each matched health change under its tower id, in the dictionary
 * held by the entity's team.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.End;

/// <summary>Adds up the damage that each tower type does to enemies.</summary>
public sealed class TowerDamageStatisticSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ConstructorFlag>().On<HealthChangeEvent>().With<InTeam>().With<TowerTypeId>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var (tower, damage) = (entity.Get<TowerTypeId>().Id, entity.Get<HealthChangeEvent>().AppliedDamage);
        if (tower <= 0 || damage <= 0) return;
        var damages = entity.GetTeam().Get<TowerDamageStatistics>().DamagesByTowerId;
        // An id that is not yet listed counts as 0, so hits of 30 and then 20 leave 30 and then
        // 50.
        damages[tower] = damages.GetValueOrDefault(tower) + damage;
    }
}
