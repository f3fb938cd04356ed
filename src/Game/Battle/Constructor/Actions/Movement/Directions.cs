using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class SetMoveDestinationANodeConfig : ActionNodeConfig
{
    public required IVector3Provider PointDestination { get; init; }

    protected override void Act(Entity entity) => entity.Set(new MoveDestination { Destination = PointDestination.GetValue(entity) });
}

/// <summary>
/// Stores the position of the entity's target, for the case that the target ends. Without a living target, it is the entity's own position.
/// </summary>
public sealed class RememberTargetPositionANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        if (!entity.TryGetTargetPosition(out var position)) entity.TryGetPosition(out position);
        entity.Set(new RememberLastPositionTargetEntity { Position = position });
    }
}

/// <summary>Sends the entity to the stored position of its target.</summary>
public sealed class SetMoveDestinationFromRememberLastPositionEffectANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) =>
        entity.Set(new MoveDestination { Destination = entity.Get<RememberLastPositionTargetEntity>().Position });
}

public sealed class SetMoveDirectionANodeConfig : ActionNodeConfig
{
    /// <summary>The direction if <see cref="AutoInitialize"/> is false.</summary>
    public IVector3Provider? DataProvider { get; init; }

    /// <summary>
    /// Whether the entity moves straight to its goal: its destination or target. If there is no goal, the direction stays as it is.
    /// </summary>
    public bool AutoInitialize { get; init; }

    protected override void Act(Entity entity)
    {
        if (!AutoInitialize || !entity.TryGetPosition(out var position))
            entity.Set(new NcMoveDirection { MoveDirection = DataProvider?.GetValue(entity) ?? default });
        else if (entity.TryGetGoal(out var goal))
            entity.Set(new NcMoveDirection { MoveDirection = (goal - position).Direction() });
    }
}

/// <summary>Turns the entity's flight towards its goal, each time by at most the degrees in its <see cref="AngularRotationSpeed"/>.</summary>
public sealed class ChangeMoveDirectionANodeConfig : ActionNodeConfig
{
    protected override Entity? Next(Entity entity)
    {
        if (!entity.TryGetPosition(out var position) || !entity.TryGetGoal(out var goal)) return null;
        ref var direction = ref entity.Get<NcMoveDirection>().MoveDirection;
        direction = direction.TurnTowards(goal - position, float.DegreesToRadians(entity.Get<AngularRotationSpeed>().Speed));
        return entity;
    }
}
