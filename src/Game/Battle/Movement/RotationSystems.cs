/*
 * Turns scene objects around the z axis while their entities live in the battle.
 * NsMoveRotationSystem handles entities that fly to a destination or a target, and either reads
 * the angle from a curve or adds a steady turn; NsRotationZEffectSystem knows only the steady turn
 * and needs no goal. Both write straight to the transform, and leave out paused entities and scene
 * objects that are no longer alive.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Movement;

/// <summary>Turns flying scene objects, by a curve over their way or at a steady rate.</summary>
public sealed class NsMoveRotationSystem : EcsSystem
{
    private Filter _toDestinations = null!, _toTargets = null!;

    public override void Awake()
    {
        var movers = World.Filter.With<MoveSpeed>().With<TransformComponent>().With<NcMoveRotation>().With<NcMoveTimeComponent>().With<NcStartPosition>()
            .Without<Pause>();
        _toDestinations = movers.With<MoveDestination>().Build();
        _toTargets = movers.With<TargetEntity>().Build();
    }

    public override void Update(float deltaTime)
    {
        foreach (var entity in _toDestinations) Turn(entity, entity.Get<MoveDestination>().Destination, deltaTime);
        // Without a target position the object keeps its angle, even if it turns at a steady rate.
        foreach (var entity in _toTargets)
            if (entity.TryGetTargetPosition(out var goal)) Turn(entity, goal, deltaTime);
    }

    private static void Turn(Entity entity, Vector3 goal, float deltaTime)
    {
        var transform = entity.Get<TransformComponent>().Transform;
        if (!transform.Object.IsAlive) return;
        ref var rotation = ref entity.Get<NcMoveRotation>();
        // The curve sets the angle outright, so nothing adds up between frames. The steady turn
        // builds on the present angle: 90 degrees per second over 0.02 seconds add 1.8 degrees.
        if (rotation.AsNormalize) transform.Angle = rotation.Curve!.At(entity.GetFlightShare(goal));
        else transform.LocalRotation = (transform.LocalRotation.ToEulerAngles() + Vector3.UnitZ * rotation.AnglePerSeconds * deltaTime).ToRotation();
    }
}

public sealed class NsRotationZEffectSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<NcRotationZEffect>().With<TransformComponent>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var transform = entity.Get<TransformComponent>().Transform;
        if (!transform.Object.IsAlive) return;
        var turn = Vector3.UnitZ * entity.Get<NcRotationZEffect>().AnglePerSeconds * deltaTime;
        transform.Rotation = (transform.Rotation.ToEulerAngles() + turn).ToRotation();
    }
}
