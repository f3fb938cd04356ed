using Corvane.Battle.Components;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class IsTowerTypeId : IPredictorEntity
{
    public required int Id { get; init; }
    /// <summary>Whether the condition's second entity, such as a selector's candidate, is asked instead of the current one.</summary>
    public bool OtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => (OtherEntity ? otherEntity! : entity).Get<TowerTypeId>().Id == Id;
}

/// <summary>Whether the condition's second entity is a tower of the kind, a Cosplayer that imitates it, or an ability of either.</summary>
public sealed class ActsAsTower : IPredictorEntity
{
    public required int Id { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => otherEntity!.Get<TowerTypeId>().Id == Id
        || otherEntity.Has<TowerConfigLink>() && otherEntity.Get<TowerConfigLink>().Link.Id == Id;
}

public sealed class SameTowerTypeId : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) =>
        otherEntity.IsValid() && entity.Get<TowerTypeId>().Id == otherEntity.Get<TowerTypeId>().Id;
}

public sealed class SameTowerTier : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) =>
        otherEntity.IsValid() && entity.Get<TowerTier>().Tier == otherEntity.Get<TowerTier>().Tier;
}

/// <summary>Whether the current tower has at least the tier of the condition's second entity.</summary>
public sealed class SameOrBiggerTowerTier : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) =>
        otherEntity.IsValid() && entity.Get<TowerTier>().Tier >= otherEntity.Get<TowerTier>().Tier;
}

public sealed class TowerTierEquals : IPredictorEntity
{
    public required IIntValueProvider IntValueProvider { get; init; }
    /// <summary>Whether the condition's second entity, such as a selector's candidate, is asked instead of the current one.</summary>
    public bool OtherEntityAsRoot { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var root = OtherEntityAsRoot ? otherEntity! : entity;
        return IntValueProvider.GetValue(root) == root.Get<TowerTier>().Tier;
    }
}

/// <summary>Whether a value equals the tier of another tower.</summary>
public sealed class TowerTierEntityProviderEquals : IPredictorEntity
{
    public required IIntValueProvider IntValueProvider { get; init; }
    /// <summary>The tower whose tier counts. If null, it is the entity that is asked for the value.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    /// <summary>Whether to start from the condition's second entity, such as a selector's candidate, instead of the current one.</summary>
    public bool OtherEntityAsRoot { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var root = OtherEntityAsRoot ? otherEntity! : entity;
        return IntValueProvider.GetValue(root) == EntityProvider.GetEntityOr(root).Get<TowerTier>().Tier;
    }
}

public sealed class TowerPhasePredictor : IPredictorEntity
{
    public required int PhaseEquals { get; init; }
    /// <summary>The tower. If null, it is the entity from which the condition starts.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    /// <summary>Whether to start from the condition's second entity, such as a selector's candidate, instead of the current one.</summary>
    public bool RootIsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        EntityProvider.GetEntityOr(RootIsOtherEntity ? otherEntity! : entity).Get<TowerPhase>().Phase == PhaseEquals;
}

/// <summary>Whether the Cosplayers of a side imitate another kind of tower at the moment. The side is the entity that is asked.</summary>
public sealed class IsOtherFormCosplayer : IPredictorEntity
{
    /// <summary>Whether the condition's second entity, such as a selector's candidate, is asked instead of the current one.</summary>
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        (AsOtherEntity ? otherEntity! : entity).Get<CosplayerImitationEffect>().CurrentTowerId != TowerIds.Cosplayer;
}

/// <summary>Whether the Thief has waited long enough to steal again.</summary>
public sealed class IsReadySteal : IPredictorEntity
{
    /// <summary>Whether the condition's second entity, such as a selector's candidate, is asked instead of the current one.</summary>
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => (AsOtherEntity ? otherEntity! : entity).Get<NcThief>().RemainBlockTime <= 0;
}

/// <summary>Whether the skill of a kind of tower can be used now. The entity must be the one that stands for the kind.</summary>
public sealed class IsTowerSkillReady : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.IsSkillReady();
}
