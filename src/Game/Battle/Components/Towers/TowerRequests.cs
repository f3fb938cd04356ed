using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Set | Filters)]
public struct InstallTowerOnPlaceRequest : IComponent { public bool TowerIsBought; }

/// <summary>While it stands, whoever buys a tower gets this one.</summary>
public struct ExactTowerTypeToBuy : IComponent { public int Id; }

/// <summary>The tower was placed by an effect, not bought.</summary>
[Ops(Set | Has | Filters)]
public struct AdditionalTowerInstallation : IComponent;

[Ops(Set | Has | Filters)]
public struct TowerInstallationByMerge : IComponent;

[Ops(Has | Filters)]
public struct BoughtTowerFlag : IComponent;

[Ops(Has | Filters)]
public struct InstalledTowerEvent : IComponent { public bool Bought; }

[Ops(Remove | Filters)]
public struct IsDragged : IComponent { public float DragDuration; }

[Ops(Filters)]
public struct MergeTowerRequest : IComponent
{
    public Entity DragTower;
    public Entity? PlaceNearest;
}

/// <summary>The dropped tower and the one that receives it, with their places.</summary>
[Ops(Has | Filters)]
public struct MergeEvent : IComponent { public Entity TowerDrag, TowerPlaceDrag, TowerTarget, TowerPlaceTarget; }

[Ops(Has | Filters)]
public struct ChangedTowerTierEvent : IComponent { public int Delta; }

[Ops(Set | Has)]
public struct RemoveTowerRequest : IComponent { public float PerformDelay; }

[Ops(Has)]
public struct RemoveTowerEvent : IComponent;

public struct UpgradedTowerEvent : IComponent;

/// <summary>Towers have changed: auras, phases and values are worked out anew.</summary>
[Ops(Set | Filters)]
public struct UpdateStatsEvent : IComponent { public bool DidUpdate; }

public struct TowerClickEvent : IComponent { public Entity TowerEntity; }
