/*
 * Stops a unit by changing only its MoveDestination and leaves its WaypointTarget alone, so that
 * the way on is still known. A blocked side carries a RobotObstacle, and a held unit gets a copy
 * of it. When no obstacle is found any more, removing that copy tells that the destination has to
 * be set back to the waypoint.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Stops units where something blocks their road, such as the Genius's robot, and lets them walk on when it is gone.</summary>
public sealed class ChangeMoveDestinationWithRobotObstacleSystem : EntitySystem
{
    private Filter _blocked = null!;

    public override void Awake()
    {
        base.Awake();
        _blocked = World.Filter.With<Team>().With<RobotObstacle>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<Unit>().With<MoveDestination>().With<PositionComponent>().With<MoveSpeed>().With<PassedDistance>().With<WaypointTarget>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var path = entity.GetTeam().Get<UnitPath>().Path;
        // ChangeWaypointSystem can move the index to -1 or one past the last point, hence the
        // clamp.
        var (from, waypoint) = (entity.Get<PositionComponent>().Position, path[Math.Clamp(entity.Get<WaypointTarget>().Index, 0, path.Length - 1)].Position);
        if (FindObstacle(entity, deltaTime) is { } obstacle)
        {
            entity.Set(obstacle);
            entity.Get<MoveDestination>().Destination = GetNearestPoint(from, waypoint, obstacle.Position);
        }
        else if (entity.Remove<RobotObstacle>()) entity.Get<MoveDestination>().Destination = waypoint;
    }

    /// <summary>The obstacle that the unit would pass in this frame; null if there is none.</summary>
    private RobotObstacle? FindObstacle(Entity unit, float deltaTime)
    {
        // Looks one step ahead: at 9.5 with speed 2 and 0.5 seconds the reach is 10.5, which is
        // stopped by an obstacle at 10.
        var reach = unit.Get<PassedDistance>().Distance + unit.Get<MoveSpeed>().Speed * deltaTime;
        foreach (var team in _blocked)
            if (unit.InSameTeam(team) && reach > team.Get<RobotObstacle>().PassedDistance) return team.Get<RobotObstacle>();
        return null;
    }

    private static Vector3 GetNearestPoint(Vector3 from, Vector3 to, Vector3 point)
    {
        var way = to - from;
        // Projects the point onto the way and keeps it between both ends. A way without length
        // would divide by zero.
        return way == Vector3.Zero ? to : from + way * Math.Clamp(Vector3.Dot(point - from, way) / way.LengthSquared(), 0, 1);
    }
}
