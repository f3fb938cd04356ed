using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Movement;

/// <summary>Moves entities in a direction that their tree can change in every frame. An entity that misses its goal flies on.</summary>
public sealed class NsMoveDirectionEffectSystem : EcsSystem
{
    private Filter _toTargets = null!, _toDestinations = null!;

    public override void Awake()
    {
        var movers = World.Filter.With<MoveSpeed>().With<PositionComponent>().With<MoveDirectionEffect>().With<NcMoveDirection>()
            .With<ConstructorFlag>().Without<ReachedPositionFlag>().Without<MoveReachedFlag>().Without<Pause>();
        _toTargets = movers.With<TargetEntity>().Build();
        _toDestinations = movers.With<MoveDestination>().Build();
    }

    public override void Update(float deltaTime)
    {
        foreach (var entity in _toTargets)
        {
            entity.Get<MoveDirectionEffect>().Node.Perform(entity);
            Move(entity, entity.TryGetTargetPosition(out var goal) ? goal : null, deltaTime);
        }
        foreach (var entity in _toDestinations)
        {
            entity.Get<MoveDirectionEffect>().Node.Perform(entity);
            Move(entity, entity.Get<MoveDestination>().Destination, deltaTime);
        }
    }

    private static void Move(Entity entity, Vector3? goal, float deltaTime)
    {
        ref var position = ref entity.Get<PositionComponent>().Position;
        var direction = entity.Get<NcMoveDirection>().MoveDirection.Direction();
        var step = entity.Get<MoveSpeed>().Speed * deltaTime;
        if (goal is not { } end || Vector3.Distance(position, end) > step || !PointsTo(direction, end - position))
        {
            position += direction * step;
            return;
        }
        position = end;
        entity.Set<ReachedPositionFlag>();
        entity.Set<MoveReachedFlag>();
    }

    /// <summary>Whether the direction leads to the end of the way. Always true if nothing is left of the way.</summary>
    private static bool PointsTo(Vector3 direction, Vector3 way) => way.Direction() is var aim && (aim == default || Vector3.Dot(direction, aim).IsNear(1));
}
