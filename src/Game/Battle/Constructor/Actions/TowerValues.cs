using Corvane.Battle.Components;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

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

public sealed class SetChangedTowerTierEventANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider AddDeltaProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new ChangedTowerTierEvent { Delta = AddDeltaProvider.GetValue(entity) });
}

/// <summary>Tells that two towers were merged. Without a place provider it is the place of the tower.</summary>
public sealed class SetMergeEventANodeConfig : ActionNodeConfig
{
    public required IEntityProvider TowerDragProvider { get; init; }
    public IEntityProvider? PlaceDragProvider { get; init; }
    public required IEntityProvider TowerReceiveProvider { get; init; }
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

public sealed class ChangeSimilarToHimselfANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider ValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Get<SimilarToHimSelfCounter>().BuffCounter = ValueProvider.GetValue(entity);
}

/// <summary>Lets all other towers forget this one as their neighbour.</summary>
public sealed class RemoveSelfFromNeighbourANodeConfig : ActionNodeConfig
{
    private Filter _neighbours = null!;

    protected override void OnBuild(IBuildContext context) => _neighbours = context.Filter.With<NcNeighbours>().Without<ClearEntity>().Build();

    protected override void Act(Entity entity)
    {
        foreach (var neighbour in _neighbours) neighbour.Get<NcNeighbours>().PlusNeighbours?.Remove(entity);
    }
}

/// <summary>Red or blue by chance; in co-op always blue, since there is nobody to curse.</summary>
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
    public IEntityProvider? EntityProvider { get; init; }
    public required IIntValueProvider PhaseProvider { get; init; }

    /// <summary>Adds to the phase; any other kind replaces it.</summary>
    public EModifierType ModifierType { get; init; }

    protected override void Act(Entity entity)
    {
        var tower = EntityProvider.GetEntityOr(entity);
        var phase = PhaseProvider.GetValue(entity);
        tower.SetTowerPhase(ModifierType == EModifierType.Add ? tower.Get<TowerPhase>().Phase + phase : phase);
    }
}

/// <summary>Lets Rumbo rage: by chance, and only among enough enemies.</summary>
public sealed class PhaseRandomRumboANodeConfig : ChanceNodeConfig
{
    public required IManySelector ManySelector { get; init; }

    protected override Entity? Next(Entity entity)
    {
        ref var rumbo = ref entity.Get<NcRumbo>();
        return ComesTrue(rumbo.ChanceTransit) && ManySelector.Select(entity).Count() >= rumbo.MinUnitCount ? entity : null;
    }
}
