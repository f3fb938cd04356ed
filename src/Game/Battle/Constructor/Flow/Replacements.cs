using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>The children go on with another entity; with none, or a dead one, the branch ends.</summary>
public sealed class ReplaceEntityANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override Entity? Next(Entity entity) => EntityProvider.GetEntity(entity).IfValid();
}

/// <summary>As the plain replacement; the new entity gets a link back.</summary>
public sealed class ReplaceTempEntityANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var next = EntityProvider.GetEntity(entity).IfValid();
        next?.Set(new HitTargetTemp { Entity = entity });
        return next;
    }
}

/// <summary>Links two entities with each other and goes on with the first.</summary>
public sealed class ReplaceTempPairEntityANodeConfig : ActionNodeConfig
{
    public IEntityProvider? ContextEntityProvider { get; init; }
    public required IEntityProvider OtherEntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var next = ContextEntityProvider.GetValidEntity(entity);
        var other = OtherEntityProvider.GetValidEntity(entity);
        if (next == other) return null;

        next.LinkWith(other);
        return next;
    }
}
