using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class HasSourceEntity() : ComponentPredictor<SourceEntity>;

public sealed class HasSourceEntityAndValid() : ComponentPredictor<SourceEntity>(link => link.Source.IsValid());

public sealed class HasTargetEntity() : ComponentPredictor<TargetEntity>;

public sealed class HasTargetEntityAndValid() : ComponentPredictor<TargetEntity>(link => link.Target.IsValid());

/// <summary>For entities that must have a target; without the component it is an error.</summary>
public sealed class TargetEntityIsValid : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.Get<TargetEntity>().Target.IsValid();
}

public sealed class HasAbilityLinkEntityAndValid() : ComponentPredictor<AbilityLink>(link => link.AbilityEntity.IsValid());

public sealed class HasNcLookAtTargetAndValid() : ComponentPredictor<NcLookAtTargetEntity>(link => link.Target.IsValid());

/// <summary>Can be aimed at: alive and not inside a portal.</summary>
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

/// <summary>With a provider whose entity is dead, the asked entity itself counts.</summary>
public sealed class IsValidPredictor : IPredictorEntity
{
    public IEntityProvider? EntityProvider { get; init; }
    public bool OtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => EntityProvider.GetValidEntity(OtherEntity ? otherEntity : entity).IsValid();
}

/// <summary>With a provider whose entity is dead, the answer is no.</summary>
public sealed class IsValidEntityPredictor : IPredictorEntity
{
    public IEntityProvider? EntityProvider { get; init; }
    public bool OtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => EntityProvider.GetEntityOr((OtherEntity ? otherEntity : entity)!).IsValid();
}
