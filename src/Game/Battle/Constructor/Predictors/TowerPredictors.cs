using Corvane.Battle.Components;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class IsTowerTypeId : IPredictorEntity
{
    public required int Id { get; init; }
    public bool OtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => (OtherEntity ? otherEntity! : entity).Get<TowerTypeId>().Id == Id;
}

/// <summary>Whether the entity under test is a tower of the kind, or a Cosplayer in its form, or an ability of one.</summary>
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

public sealed class SameOrBiggerTowerTier : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) =>
        otherEntity.IsValid() && entity.Get<TowerTier>().Tier >= otherEntity.Get<TowerTier>().Tier;
}

public sealed class TowerTierEquals : IPredictorEntity
{
    public required IIntValueProvider IntValueProvider { get; init; }
    public bool OtherEntityAsRoot { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var root = OtherEntityAsRoot ? otherEntity! : entity;
        return IntValueProvider.GetValue(root) == root.Get<TowerTier>().Tier;
    }
}

/// <summary>Compares a value of one tower with the tier of another.</summary>
public sealed class TowerTierEntityProviderEquals : IPredictorEntity
{
    public required IIntValueProvider IntValueProvider { get; init; }
    public IEntityProvider? EntityProvider { get; init; }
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
    public IEntityProvider? EntityProvider { get; init; }
    public bool RootIsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        EntityProvider.GetEntityOr(RootIsOtherEntity ? otherEntity! : entity).Get<TowerPhase>().Phase == PhaseEquals;
}

/// <summary>The team's Cosplayers look like another tower.</summary>
public sealed class IsOtherFormCosplayer : IPredictorEntity
{
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        (AsOtherEntity ? otherEntity! : entity).Get<CosplayerImitationEffect>().CurrentTowerId != TowerIds.Cosplayer;
}

public sealed class IsReadySteal : IPredictorEntity
{
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => (AsOtherEntity ? otherEntity! : entity).Get<NcThief>().RemainBlockTime <= 0;
}

/// <summary>For the entity that stands for a kind of tower with a skill.</summary>
public sealed class IsTowerSkillReady : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.IsSkillReady();
}
