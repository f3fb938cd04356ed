using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Movement;

/// <summary>Turns the upper end of scene objects to where the entity goes, to its target, or along its flight.</summary>
public sealed class NsToLookAtSystem : EcsSystem
{
    private const float Nearest = 1e-3f;

    private Filter _lookers = null!, _flights = null!;

    public override void Awake()
    {
        _lookers = World.Filter.With<LookAtQuaternionTargetEffect>().With<TransformComponent>().Without<ClearEntity>().Build();
        _flights = World.Filter.With<MoveDirectionEffect>().With<NcMoveDirection>().With<TransformComponent>().Without<ClearEntity>().Build();
    }

    public override void Update(float deltaTime)
    {
        foreach (var entity in _lookers)
            if (entity.TryGetGoal(out var goal)) Turn(entity.Get<TransformComponent>().Transform, goal - entity.Get<TransformComponent>().Position);
        foreach (var entity in _flights)
            Turn(entity.Get<TransformComponent>().Transform, entity.Get<NcMoveDirection>().MoveDirection,
                entity.Has<AngularRotationSpeed>() ? entity.Get<AngularRotationSpeed>().Speed : 180);
    }

    /// <summary>Turns the upper end of a scene object towards a direction.</summary>
    /// <param name="most">How many degrees it may turn in this frame.</param>
    private static void Turn(Transform transform, Vector3 direction, float most = 180)
    {
        if (direction.Length() < Nearest || !transform.Object.IsAlive) return;
        var aim = float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X)) - 90;
        var missing = MathF.IEEERemainder(aim - transform.Rotation.ToEulerAngles().Z, 360);
        var turned = transform.Rotation.ToEulerAngles().Z + Math.Clamp(missing, -most, most);
        transform.Rotation = new Vector3(0, 0, turned).ToRotation();
    }
}
