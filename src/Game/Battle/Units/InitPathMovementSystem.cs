/*
 * Turns the PathMovementNotInitialized mark into the components that a walking unit needs, all
 * worked out from the UnitPath of its side. Place, next point and passed distance are chosen first
 * and then written together, and the mark goes last, so each unit is set up once.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Places a new unit on its road: at the beginning, at a certain distance, or at the house if it walks backwards.</summary>
public sealed class InitPathMovementSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<PathMovementNotInitialized>().With<TransformComponent>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var path = ref entity.GetTeam().Get<UnitPath>();
        var reversed = entity.Get<PathMovementNotInitialized>().IsReversed;
        var (place, next, passed) = (path.Path[0].Position, 1, 0f);
        if (entity.Has<UnitMovementAtDistance>())
        {
            var distance = entity.Get<UnitMovementAtDistance>().Distance;
            place = path.GetPointByDistance(distance, out next);
            // Counted in the direction of walking: at 30 on a road of 100, a unit has passed 30
            // forwards, but 70 in reverse.
            passed = reversed ? path.MoveTargetDistance - distance : distance;
            if (reversed) next--;
            entity.Remove<UnitMovementAtDistance>();
        }
        else if (reversed)
        {
            place = path.Path[path.DamagePlayerHPPathIndex].Position;
            // The passed distance stays 0 here, as the unit starts its way at the house.
            next = path.DamagePlayerHPPathIndex - 1;
        }

        entity.Get<TransformComponent>().Transform.Position = place;
        entity.Set(new PositionComponent { Position = place });
        entity.Set(new MoveDestination { Destination = path.Path[next].Position });
        entity.Set(new WaypointTarget { Index = next });
        // Both values are equal, so the first step doesn't begin with a jump.
        entity.Set(new PassedDistance { Distance = passed, DistancePrevious = passed });
        entity.Set(new NormalizedPassedDistance { FullDistanceLength = path.MoveTargetDistance });
        entity.Set<UnitChangeWaypointOnFrameFlag>();
        entity.Set(new PathMovement { IsReversed = reversed });
        entity.Remove<PathMovementNotInitialized>();
    }
}
