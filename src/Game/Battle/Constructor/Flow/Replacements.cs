using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Runs its children on another entity. If there is none, or it has ended, they are skipped.</summary>
public sealed class ReplaceEntityANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override Entity? Next(Entity entity) => EntityProvider.GetEntity(entity).IfValid();
}

/// <summary>
/// Runs its children on another entity, whose <see cref="HitTargetTemp"/> becomes the current one. If there is none, or it has ended, they
/// are skipped.
/// </summary>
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

/// <summary>
/// Makes two entities each other's <see cref="HitTargetTemp"/> and runs the children on the first. If both are the same, the children are
/// skipped.
/// </summary>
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
