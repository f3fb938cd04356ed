using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class HasSourceEntity() : ComponentPredictor<SourceEntity>;

public sealed class HasSourceEntityAndValid() : ComponentPredictor<SourceEntity>(link => link.Source.IsValid());

public sealed class HasTargetEntity() : ComponentPredictor<TargetEntity>;

public sealed class HasTargetEntityAndValid() : ComponentPredictor<TargetEntity>(link => link.Target.IsValid());

/// <summary>Whether the entity's target is alive. The entity must have a <see cref="TargetEntity"/>.</summary>
public sealed class TargetEntityIsValid : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.Get<TargetEntity>().Target.IsValid();
}

public sealed class HasAbilityLinkEntityAndValid() : ComponentPredictor<AbilityLink>(link => link.AbilityEntity.IsValid());

public sealed class HasNcLookAtTargetAndValid() : ComponentPredictor<NcLookAtTargetEntity>(link => link.Target.IsValid());

/// <summary>Whether the entity at which a tower looks can be hit: it is alive and not inside a portal.</summary>
public sealed class ValidLookAtPredictor : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) =>
        entity.Get<NcLookAtTargetEntity>().Target is var target && target.IsValid() && !target.Has<NcPortalProcess>();
}

public sealed class HasNcSourceDamageLinkEntityAndValid() : ComponentPredictor<NsSourceDamageLink>(link => link.Source.IsValid());

public sealed class HasTowerLinkAndValid() : ComponentPredictor<TowerEntityLink>(link => link.TowerEntity.IsValid());

public sealed class HasHitTargetTemp() : ComponentPredictor<HitTargetTemp>;

public sealed class HasNotClearEntity : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => !entity.Has<ClearEntity>();
}

/// <summary>Whether an entity is alive. If the one that the provider finds isn't, the starting entity is asked instead.</summary>
public sealed class IsValidPredictor : IPredictorEntity
{
    /// <summary>Finds the entity that is asked. If null, it is the starting entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    /// <summary>Whether to start from the condition's second entity, such as a selector's candidate, instead of the current one.</summary>
    public bool OtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => EntityProvider.GetValidEntity(OtherEntity ? otherEntity : entity).IsValid();
}

/// <summary>Whether the entity that the provider finds is alive. If it finds none, the starting entity is asked instead.</summary>
public sealed class IsValidEntityPredictor : IPredictorEntity
{
    /// <summary>Finds the entity that is asked. If null, it is the starting entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    /// <summary>Whether to start from the condition's second entity, such as a selector's candidate, instead of the current one.</summary>
    public bool OtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => EntityProvider.GetEntityOr((OtherEntity ? otherEntity : entity)!).IsValid();
}
