/*
 * Lowers HealthValue directly for units in the killed unit's team list, without creating a hit, so
 * none of the steps in DamageTree run for this loss.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Battle.View;
using Corvane.Ecs;

namespace Corvane.Content.Recipes;

/// <summary>A step for a killed unit: it explodes, and all other units within <see cref="Radius"/> lose a share of their starting health.</summary>
public sealed class Explosion : ActionNodeConfig
{
    public required float Radius { get; init; }

    public required float Share { get; init; }

    public required float BossShare { get; init; }

    protected override void Act(Entity entity)
    {
        // A unit with UnitReachTarget neither hurts others nor shows the effect.
        if (entity.Has<UnitReachTarget>()) return;
        var centre = entity.Get<PositionComponent>().Position;
        foreach (var unit in entity.GetTeam().Get<TeamUnits>().Units)
        {
            if (unit == entity || !unit.IsValid() || !unit.Has<PositionComponent>() || unit.Has<HealthNotInitialized>() || unit.Has<NcPortalProcess>())
                continue;
            if (Vector3.Distance(unit.Get<PositionComponent>().Position, centre) > Radius) continue;
            ref var health = ref unit.Get<HealthValue>();
            // The loss depends on StartValue, not on present health: with a start of 200, 30 left
            // and a Share of 0.25, 30 - 50 is raised to 0.
            health.Value = Math.Max(0, health.Value - health.StartValue * (unit.Has<Boss>() ? BossShare : Share));
        }
        entity.World!.CreateVfx(Config.VfxIds.UnitBoom, centre);
    }
}
