using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Projectiles;

// How a flight looks: its arc and its turns.

/// <summary>Calculates which share of their flight projectiles have behind them, both of the time and of the way.</summary>
public sealed class ProjectileNormalizedMoveDataSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ProjectileNormalizedMoveData>().With<PositionComponent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var flight = ref entity.Get<ProjectileNormalizedMoveData>();
        flight.CurrentTime += deltaTime;
        flight.NormalizedValueByTime = Share(flight.CurrentTime, flight.ExpectedFlyTime);
        if (!entity.TryGetGoal(out var goal)) return;
        flight.NormalizedValueByPosition = Share(
            Vector3.Distance(flight.StartPosition, entity.Get<PositionComponent>().Position),
            Vector3.Distance(flight.StartPosition, goal));
    }

    /// <summary>The part as a share of the whole. A way without length counts as completed: 1.</summary>
    private static float Share(float part, float whole) => whole > 0 ? part / whole : 1;
}

/// <summary>Raises the scene object of projectiles that fly in an arc.</summary>
public sealed class ProjectileYMovementSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ProjectileYMovement>().With<ProjectileNormalizedMoveData>().With<ProjectileParabolaHeights>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var arc = ref entity.Get<ProjectileYMovement>();
        var height =
            arc.Curve.At(entity.Get<ProjectileNormalizedMoveData>().NormalizedValueByPosition) * entity.Get<ProjectileParabolaHeights>().CalculatedHeight;
        arc.YMoveTransform.LocalPosition = arc.YMoveTransform.LocalPosition with { Y = height };
    }
}

/// <summary>Turns the scene object of projectiles by curves over the time of their flight.</summary>
public sealed class ProjectileRotateWithNormalizedMoveTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ProjectileRotateWithNormalizedMoveTime>().With<ProjectileNormalizedMoveData>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var turn = ref entity.Get<ProjectileRotateWithNormalizedMoveTime>();
        var time = entity.Get<ProjectileNormalizedMoveData>().NormalizedValueByTime;
        turn.RotateTransform.LocalRotation = new Vector3(turn.CurveX.At(time), turn.CurveY.At(time), turn.CurveZ.At(time)).ToRotation();
    }
}

/// <summary>Turns the scene object of projectiles to where they are flying.</summary>
public sealed class ProjectileRotateAlongMoveSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Projectile>().With<ProjectileRotateAlongMove>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var flight = ref entity.Get<ProjectileRotateAlongMove>();
        var position = flight.Transform.Position;
        // The picture's upper end is its tip. One that stands still keeps its direction.
        if (flight.PreviousPosition is { } previous && (position - previous).Direction() is var way && way != default)
            flight.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X) - MathF.PI / 2);
        flight.PreviousPosition = position;
    }
}
