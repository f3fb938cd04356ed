using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Begins a flight in the arc of the entity's <see cref="MoveParabolicEffect"/>. Perform it once: a flight that is under way gets the plain
/// curve.
/// </summary>
public sealed class InitializeMoveParabolicANodeConfig : ActionNodeConfig
{
    /// <summary>The arc's height as a share of the way. Without it, or a goal, the curve is the height.</summary>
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

/// <summary>Begins to turn the entity in flight, by the settings of its <see cref="MoveRotationEffect"/>.</summary>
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

/// <summary>A bee leaves its keeper on the side to which he looks.</summary>
public sealed class InitializeRotateBeeANodeConfig : ActionNodeConfig
{
    public required IEntityProvider ToTowerAnimatorProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!ToTowerAnimatorProvider.TryGetComponent<TowerAnimatorLink>(entity, out var keeper)) return null;
        var turn = keeper.Animator.CurrentNormalizeAngle >= 0.5f ? 180 : 0;
        entity.Get<TransformComponent>().Transform.Rotation = new Vector3(0, turn, 90).ToRotation();
        return entity;
    }
}

public sealed class SetMoveSpeedANodeConfigs : ActionNodeConfig
{
    public required IFloatValueProvider SpeedProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var speed = SpeedProvider.GetValue(entity);
        entity.Set(new MoveSpeed { Speed = speed, FinalSpeed = speed });
    }
}

/// <summary>The entity turns faster and faster, beginning with not at all.</summary>
public sealed class SetAngularRotationSpeedANodeConfig : ActionNodeConfig
{
    /// <summary>Degrees that are added each second.</summary>
    public required IFloatValueProvider ValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new AngularRotationSpeed { IncreaseSpeedWithTime = ValueProvider.GetValue(entity) });
}

/// <summary>Lets what the entity shows point where it flies, from its first step on.</summary>
public sealed class SetProjectileRotateAlongMoveANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        var transform = entity.Get<TransformComponent>().Transform;
        entity.Set(new ProjectileRotateAlongMove { Transform = transform, PreviousPosition = transform.Position });
    }
}
