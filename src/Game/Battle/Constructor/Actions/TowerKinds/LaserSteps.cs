using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Creates the laser beam of an ability, switched off. If the ability has no scene object, the children are skipped.</summary>
public sealed class InitializeLaserANodeConfig : ActionNodeConfig
{
    public required ITemplateProvider TemplateProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!entity.Has<TransformComponent>()) return null;
        var parent = entity.Get<TransformComponent>().Transform;
        var beam = entity.World!.Single<ObjectPool>().Create(TemplateProvider.GetTemplate(entity));
        beam.Active = false;
        beam.MoveTo(parent.Object, keepPlace: false);
        entity.Set(new NcLaser { Laser = beam.Get<Laser>()! });
        return entity;
    }
}

public sealed class SetLaserActiveANodeConfig : ActionNodeConfig
{
    public required bool Active { get; init; }

    protected override void Act(Entity entity) => entity.Get<NcLaser>().Laser.Object.Active = Active;
}

/// <summary>Sets the two ends of the laser beam.</summary>
public sealed class UpdateLaserANodeConfig : ActionNodeConfig
{
    public required IVector3Provider FromVector3Provider { get; init; }
    public required IVector3Provider ToVector3Provider { get; init; }

    protected override void Act(Entity entity) =>
        entity.Get<NcLaser>().Laser.SetPoints(FromVector3Provider.GetValue(entity), ToVector3Provider.GetValue(entity));
}

/// <summary>Switches the laser of an ability: with a target it warms up, then burns. Without one, or while the tower is frozen, it is off.</summary>
public sealed class UpdateLaserStateANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        ref var laser = ref entity.Get<NcLaser>();
        var target = entity.Has<TargetEntity>() ? entity.Get<TargetEntity>().Target : null;
        var hasTarget = target.IsValid() && !target.Has<NcPortalProcess>() && !entity.Has<FrozenTowerState>();
        if (!hasTarget)
        {
            entity.Remove<NcWarmupLaser>();
            entity.Remove<NcActiveLaserFlag>();
            entity.Remove<TargetEntity>();
            laser.Laser.Object.Active = false;
        }
        else if (!entity.Has<NcWarmupLaser>())
        {
            if (!entity.Has<NcActiveLaserFlag>()) entity.Set(new NcWarmupLaser { RemainingTime = laser.DelayActivateTime });
        }
        else if (entity.Get<NcWarmupLaser>().RemainingTime <= 0)
        {
            entity.Remove<NcWarmupLaser>();
            entity.Set<NcActiveLaserFlag>();
            laser.Laser.Object.Active = true;
        }
    }
}
