using Corvane.Battle.Components;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Raises the tower's tier, or lowers it by a negative value. The tier stays between the lowest and the highest one.</summary>
public sealed class AddTowerTierANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider IntValueProvider { get; init; }

    protected override void Act(Entity entity)
    {
        ref var tier = ref entity.Get<TowerTier>();
        tier.Tier = Math.Clamp(tier.Tier + IntValueProvider.GetValue(entity), 1, GameConstants.MaxTierTower);
    }
}

public sealed class SetTowerTierANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider TowerTierProvider { get; init; }

    protected override void Act(Entity entity) =>
        entity.Set(new TowerTier { Tier = Math.Clamp(TowerTierProvider.GetValue(entity), 1, GameConstants.MaxTierTower) });
}

public sealed class SetTowerTypeIdANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider TowerTypeIdProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new TowerTypeId { Id = TowerTypeIdProvider.GetValue(entity) });
}

public sealed class SetTowerUpgradeLevelANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider TowerUpgradeLevelProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new TowerUpgradeLevel { Level = TowerUpgradeLevelProvider.GetValue(entity) });
}

/// <summary>Makes the entity the event that a tower's tier has changed.</summary>
public sealed class SetChangedTowerTierEventANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider AddDeltaProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new ChangedTowerTierEvent { Delta = AddDeltaProvider.GetValue(entity) });
}

/// <summary>Makes the entity the event that two towers were merged.</summary>
public sealed class SetMergeEventANodeConfig : ActionNodeConfig
{
    /// <summary>The tower that was dropped on the other.</summary>
    public required IEntityProvider TowerDragProvider { get; init; }
    /// <summary>The place from which the dropped tower came. If null, it is the one on which the tower stands.</summary>
    public IEntityProvider? PlaceDragProvider { get; init; }
    /// <summary>The tower on which the other was dropped.</summary>
    public required IEntityProvider TowerReceiveProvider { get; init; }
    /// <summary>The place on which the tower was dropped. If null, it is the one on which the receiving tower stands.</summary>
    public IEntityProvider? PlaceReceiveProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var (dragged, receiver) = (TowerDragProvider.GetEntity(entity)!, TowerReceiveProvider.GetEntity(entity)!);
        entity.Set(new MergeEvent
        {
            TowerDrag = dragged,
            TowerPlaceDrag = PlaceDragProvider?.GetEntity(entity) ?? dragged.Get<TowerPlaceEntityLink>().TowerPlaceEntity,
            TowerTarget = receiver,
            TowerPlaceTarget = PlaceReceiveProvider?.GetEntity(entity) ?? receiver.Get<TowerPlaceEntityLink>().TowerPlaceEntity,
        });
    }
}

/// <summary>Sets the counter of the AI tower's talent Similar to Himself.</summary>
public sealed class ChangeSimilarToHimselfANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider ValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Get<SimilarToHimSelfCounter>().BuffCounter = ValueProvider.GetValue(entity);
}

/// <summary>Removes the tower from the neighbours of all other towers.</summary>
public sealed class RemoveSelfFromNeighbourANodeConfig : ActionNodeConfig
{
    private Filter _neighbours = null!;

    protected override void OnBuild(IBuildContext context) => _neighbours = context.Filter.With<NcNeighbours>().Without<ClearEntity>().Build();

    protected override void Act(Entity entity)
    {
        foreach (var neighbour in _neighbours) neighbour.Get<NcNeighbours>().PlusNeighbours?.Remove(entity);
    }
}

/// <summary>
/// Gives an AI tower the blue or the red phase by chance. In co-op it is always the blue one, since red charges are meant for a rival's
/// towers.
/// </summary>
public sealed class InitializeAiPhaseANodeConfig : ChanceNodeConfig
{
    private const int Blue = 1, Red = 2;

    private bool _isCoop;

    protected override void OnBuild(IBuildContext context)
    {
        base.OnBuild(context);
        _isCoop = context.Storage.BattleMode == EBattleMode.Coop;
    }

    protected override void Act(Entity entity) => entity.SetTowerPhase(_isCoop || ComesTrue(0.5f) ? Blue : Red);
}

public sealed class ChangePhaseANodeConfig : ActionNodeConfig
{
    /// <summary>The tower. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    public required IIntValueProvider PhaseProvider { get; init; }

    /// <summary>With <see cref="EModifierType.Add"/>, the value is added to the phase. With any other type, it replaces the phase.</summary>
    public EModifierType ModifierType { get; init; }

    protected override void Act(Entity entity)
    {
        var tower = EntityProvider.GetEntityOr(entity);
        var phase = PhaseProvider.GetValue(entity);
        tower.SetTowerPhase(ModifierType == EModifierType.Add ? tower.Get<TowerPhase>().Phase + phase : phase);
    }
}

/// <summary>Runs its children by chance, and only if there are enough enemies for Rumbo's stronger phase.</summary>
public sealed class PhaseRandomRumboANodeConfig : ChanceNodeConfig
{
    public required IManySelector ManySelector { get; init; }

    protected override Entity? Next(Entity entity)
    {
        ref var rumbo = ref entity.Get<NcRumbo>();
        return ComesTrue(rumbo.ChanceTransit) && ManySelector.Select(entity).Count() >= rumbo.MinUnitCount ? entity : null;
    }
}
