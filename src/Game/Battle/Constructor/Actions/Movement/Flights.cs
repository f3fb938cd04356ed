using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Starts a flight in an arc with the curve of the entity's <see cref="MoveParabolicEffect"/>. Run it only once for each flight: a second run
/// would reset the height of the arc.
/// </summary>
public sealed class InitializeMoveParabolicANodeConfig : ActionNodeConfig
{
    /// <summary>
    /// The height of the arc as a share of the distance to the goal. If null, or without a goal, the curve gives the height in world units.
    /// </summary>
    public IFloatValueProvider? SettingsHeightCoefficientProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var flight = new NcMoveParabolic { Curve = entity.Get<MoveParabolicEffect>().Curve, CurrentHeightCoefficient = 1 };
        if (!entity.Has<NcMoveTimeComponent>()) entity.Set<NcMoveTimeComponent>();
        if (!entity.Has<NcStartPosition>())
        {
            if (!entity.TryGetPosition(out var start)) return null;
            entity.Set(new NcStartPosition { Position = start });
            if (SettingsHeightCoefficientProvider is not null && entity.TryGetGoal(out var goal))
                flight.CurrentHeightCoefficient = Vector3.Distance(start, goal) * SettingsHeightCoefficientProvider.GetValue(entity);
        }
        entity.Set(flight);
        return entity;
    }
}

/// <summary>Starts to turn the entity during its flight, by the settings of its <see cref="MoveRotationEffect"/>.</summary>
public sealed class InitializeMoveRotationANodeConfig : ActionNodeConfig
{
    protected override Entity? Next(Entity entity)
    {
        if (!entity.Has<NcStartPosition>())
        {
            if (!entity.TryGetPosition(out var start)) return null;
            entity.Set(new NcStartPosition { Position = start });
        }
        if (!entity.Has<NcMoveTimeComponent>()) entity.Set<NcMoveTimeComponent>();
        entity.Set(entity.Get<MoveRotationEffect>().Settings);
        return entity;
    }
}

/// <summary>Turns a bee to the side to which its keeper looks, left or right.</summary>
public sealed class InitializeRotateBeeANodeConfig : ActionNodeConfig
{
    /// <summary>The keeper.</summary>
    public required IEntityProvider ToTowerAnimatorProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!ToTowerAnimatorProvider.TryGetComponent<TowerAnimatorLink>(entity, out var keeper)) return null;
        var turn = keeper.Animator.CurrentNormalizeAngle >= 0.5f ? 180 : 0;
        entity.Get<TransformComponent>().Transform.Rotation = new Vector3(0, turn, 90).ToRotation();
        return entity;
    }
}

/// <summary>Sets the entity's speed in world units a second.</summary>
public sealed class SetMoveSpeedANodeConfigs : ActionNodeConfig
{
    public required IFloatValueProvider SpeedProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var speed = SpeedProvider.GetValue(entity);
        entity.Set(new MoveSpeed { Speed = speed, FinalSpeed = speed });
    }
}

/// <summary>Lets the entity turn faster and faster. At first it doesn't turn at all.</summary>
public sealed class SetAngularRotationSpeedANodeConfig : ActionNodeConfig
{
    /// <summary>By how many degrees the turning speed grows each second.</summary>
    public required IFloatValueProvider ValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new AngularRotationSpeed { IncreaseSpeedWithTime = ValueProvider.GetValue(entity) });
}

/// <summary>Lets the scene object of a shot point in the direction in which it flies.</summary>
public sealed class SetProjectileRotateAlongMoveANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        var transform = entity.Get<TransformComponent>().Transform;
        entity.Set(new ProjectileRotateAlongMove { Transform = transform, PreviousPosition = transform.Position });
    }
}
