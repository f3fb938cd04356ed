using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Leads units from point to point along their road. A unit that has passed the house takes hearts.</summary>
public sealed class ChangeWaypointSystem : EntitySystem
{
    private const float NearEnough = 1e-4f;

    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<PathMovement>().With<InTeam>().With<MoveDestination>().With<TransformComponent>().With<WaypointTarget>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var path = ref entity.GetTeam().Get<UnitPath>();
        ref var target = ref entity.Get<WaypointTarget>();
        if (target.Index < 0 || target.Index >= path.Path.Length) return;
        if (Vector3.DistanceSquared(entity.Get<TransformComponent>().Position, path.Path[target.Index].Position) >= NearEnough) return;

        var reversed = entity.Get<PathMovement>().IsReversed;
        target.Index += reversed ? -1 : 1;
        entity.Set<UnitChangeWaypointOnFrameFlag>();
        if (target.Index >= 0 && target.Index < path.Path.Length)
            entity.Get<MoveDestination>().Destination = path.Path[target.Index].Position;

        var isOver = reversed ? target.Index < 0 : target.Index > path.DamagePlayerHPPathIndex;
        // The road goes on a little behind the house, and a unit in a portal doesn't end there. A unit that was killed at the door doesn't arrive.
        if (isOver && !entity.Has<LoseTeamUnit>() && !entity.Has<UnitReachTarget>() && !entity.IsDying()) Arrive(entity);
    }

    private void Arrive(Entity unit)
    {
        unit.Set<UnitReachTarget>();
        if (!unit.Has<Unit>() || !unit.Has<HealthValue>()) return;
        var arrival = World.RaiseEvent(new UnitReachedTargetHpEvent
        {
            DamagePlayerHP = unit.Get<Unit>().DamagePlayerHP,
            LastUnitHealth = unit.Get<HealthValue>().Value,
        });
        arrival.Set(unit.Get<InTeam>());
        arrival.SetComponentFromEntity<CommonUnit>(unit);
    }
}

/// <summary>Ends the life of units that have reached the house.</summary>
public sealed class UnitReachedTargetClearHpSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<UnitReachTarget>().With<HealthValue>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<HealthValue>().Value = 0;
}

public sealed class ClearUnitChangeWaypointOnFrameFlagSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<UnitChangeWaypointOnFrameFlag>();

    protected override void Update(Entity entity, float deltaTime) => entity.Remove<UnitChangeWaypointOnFrameFlag>();
}

/// <summary>Updates how far the first enemy on each road has come, as a share of the way to the house.</summary>
public sealed class MaxUnitPassedDistanceSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Team>().With<UnitPath>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var farthest = 0f;
        foreach (var unit in entity.Get<TeamUnits>().Units)
            if (unit.IsValid() && unit.Has<PassedDistance>()) farthest = Math.Max(farthest, unit.Get<PassedDistance>().Distance);
        entity.Get<MaxUnitPassedDistance>().Percent = farthest / entity.Get<UnitPath>().MoveTargetDistance;
    }
}
