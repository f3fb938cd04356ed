using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Performs a tree of its own for each struck entity: on the performed entity, which has a link to the struck one.
/// </summary>
public abstract class HitConfig : HoldingNodeConfig
{
    public required NodeConfig EachNodeConfig { get; init; }

    protected override NodeConfig Held => EachNodeConfig;

    private protected static void Strike(Entity entity, Entity? struck, Node each)
    {
        entity.Set(new HitTargetTemp { Entity = struck! });
        each.Perform(entity);
    }
}

/// <summary>Strikes the entity's own target.</summary>
public sealed class MakeHitANodeConfig : HitConfig
{
    protected override Entity? SelfPerform(Entity? entity, Node held)
    {
        Strike(entity!, entity!.Get<TargetEntity>().Target, held);
        entity.Remove<HitTargetTemp>();
        return entity;
    }
}

/// <summary>Strikes everybody of a kind who passes the condition, usually a distance.</summary>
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

public sealed class SetAoeRadiusANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider AoeRadiusProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new AOERadius { Radius = AoeRadiusProvider.GetValue(entity) });
}

/// <summary>Lets a unit know whose hit was the last: rewards and talents ask for it when it dies. Hits on a dead one don't count.</summary>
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
