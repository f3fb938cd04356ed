using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Base class of steps that hit entities. A tree runs once for each of them, on the current entity, whose <see cref="HitTargetTemp"/> is the
/// entity that is hit.
/// </summary>
public abstract class HitConfig : HoldingNodeConfig
{
    /// <summary>The tree that runs for each entity that is hit.</summary>
    public required NodeConfig EachNodeConfig { get; init; }

    protected override NodeConfig Held => EachNodeConfig;

    private protected static void Strike(Entity entity, Entity? struck, Node each)
    {
        entity.Set(new HitTargetTemp { Entity = struck! });
        each.Perform(entity);
    }
}

/// <summary>Hits the target of the current entity.</summary>
public sealed class MakeHitANodeConfig : HitConfig
{
    protected override Entity? SelfPerform(Entity? entity, Node held)
    {
        Strike(entity!, entity!.Get<TargetEntity>().Target, held);
        entity.Remove<HitTargetTemp>();
        return entity;
    }
}

/// <summary>Hits all entities that pass the filter and the condition, usually a distance. Each candidate is the condition's second entity.</summary>
public sealed class MakeHitsAoeANodeConfig : HitConfig
{
    private Filter _filter = null!;

    public required FilterNodeSettings FilterNodeSettings { get; init; }
    public required IPredictorEntity Predictor { get; init; }

    protected override void OnBuild(IBuildContext context) => _filter = FilterNodeSettings.GetFilter(context.World);

    protected override Entity? SelfPerform(Entity? entity, Node held)
    {
        var isStruck = false;
        foreach (var candidate in _filter)
        {
            if (!Predictor.Apply(entity!, candidate)) continue;
            Strike(entity!, candidate, held);
            isStruck = true;
        }
        if (isStruck) entity!.Remove<HitTargetTemp>();
        return entity;
    }
}

/// <summary>Sets the radius in world units within which the entity hits others.</summary>
public sealed class SetAoeRadiusANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider AoeRadiusProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new AOERadius { Radius = AoeRadiusProvider.GetValue(entity) });
}

/// <summary>
/// Stores on the target which ability and which kind of tower have hit it last. Rewards and talents ask for that when the target dies, so
/// hits on a dead one don't count.
/// </summary>
public sealed class RememberHitANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        var target = entity.Get<TargetEntity>().Target!;
        if (target.Get<HealthValue>().Value <= 0) return;
        if (entity.Has<AbilityLink>()) target.Set(entity.Get<AbilityLink>());
        else target.Remove<AbilityLink>();
        if (entity.Has<TowerTypeId>() && entity.Get<TowerTypeId>().Id is > 0 and var tower) target.Set(new LastHitTowerId { TowerId = tower });
        else target.Remove<LastHitTowerId>();
    }
}
