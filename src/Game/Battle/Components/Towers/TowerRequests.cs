using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Request to place a new tower. Other components of the same entity say where, and which kind and tier.</summary>
[Ops(Set | Filters)]
public struct InstallTowerOnPlaceRequest : IComponent { public bool TowerIsBought; }

/// <summary>The kind of all towers that are bought, instead of a random one. Developers can set it.</summary>
public struct ExactTowerTypeToBuy : IComponent { public int Id; }

/// <summary>Marks the placement of a tower that was neither bought nor made by a merge.</summary>
[Ops(Set | Has | Filters)]
public struct AdditionalTowerInstallation : IComponent;

/// <summary>Marks the placement of a tower that a merge has made.</summary>
[Ops(Set | Has | Filters)]
public struct TowerInstallationByMerge : IComponent;

/// <summary>Marks the <see cref="InstalledTowerEvent"/> of a bought tower.</summary>
[Ops(Has | Filters)]
public struct BoughtTowerFlag : IComponent;

/// <summary>Raised when a tower was placed on the board.</summary>
[Ops(Has | Filters)]
public struct InstalledTowerEvent : IComponent { public bool Bought; }

/// <summary>Marks the tower that the player is dragging, and counts the seconds since it was picked up.</summary>
[Ops(Remove | Filters)]
public struct IsDragged : IComponent { public float DragDuration; }

/// <summary>Raised when a tower was dropped, by the player or a bot. The dropped tower decides what happens.</summary>
[Ops(Filters)]
public struct MergeTowerRequest : IComponent
{
    public Entity DragTower;
    /// <summary>The place of the nearest tower, which may be the dropped tower's own. Null if the tower was frozen in the player's hand.</summary>
    public Entity? PlaceNearest;
}

/// <summary>Raised when a tower was dropped on another and merged with it. It names both towers and their places.</summary>
[Ops(Has | Filters)]
public struct MergeEvent : IComponent { public Entity TowerDrag, TowerPlaceDrag, TowerTarget, TowerPlaceTarget; }

/// <summary>Raised when a tower on the board has gained or lost tiers.</summary>
[Ops(Has | Filters)]
public struct ChangedTowerTierEvent : IComponent { public int Delta; }

/// <summary>Request on a place to remove its tower, after some seconds.</summary>
[Ops(Set | Has)]
public struct RemoveTowerRequest : IComponent { public float PerformDelay; }

/// <summary>Takes a tower from the board. Hooks and rewards react to it as well.</summary>
[Ops(Has)]
public struct RemoveTowerEvent : IComponent;

/// <summary>Raised when a side has bought an upgrade, once for each of its towers.</summary>
public struct UpgradedTowerEvent : IComponent;

/// <summary>Marks a tower whose values have to be calculated again. Auras and phases on the board are renewed as well.</summary>
[Ops(Set | Filters)]
public struct UpdateStatsEvent : IComponent { public bool DidUpdate; }

/// <summary>Raised when the player or a bot has tapped a tower.</summary>
public struct TowerClickEvent : IComponent { public Entity TowerEntity; }
