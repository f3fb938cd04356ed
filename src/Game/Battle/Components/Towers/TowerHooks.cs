using Corvane.Battle.Constructor;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A hook that runs before a tower is placed, on either side. The tree runs on the request.</summary>
[Ops(SetByConfig)]
public struct PreInstallTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs after a tower was placed, on either side.</summary>
[Ops(Set | SetByConfig)]
public struct PostInstalledTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs only when a step asks for it. If a request to place a tower has this hook, the tree runs on the new tower.</summary>
[Ops(SetByConfig)]
public struct PartEffect : IEffect { public Node Node { get; set; } }

/// <summary>
/// A hook that runs when the ability can attack, every frame until the tree sets <see cref="PerformedAbilityFlag"/>. On a
/// hero's skill it runs every frame.
/// </summary>
[Ops(SetByConfig | Has | Filters)]
public struct PerformAbilityEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that calculates the ability's attack speed, every frame.</summary>
public struct ModificationAttackTimeEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when a tower skill is to be used, every frame until the tree removes <see cref="TowerSkillRequest"/>.</summary>
[Ops(SetByConfig)]
public struct StartTowerSkillEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the time of a tower skill is over, every frame until the tree removes <see cref="NcActiveSkillTimer"/>.</summary>
[Ops(SetByConfig)]
public struct StopTowerSkillEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the tower is tapped.</summary>
[Ops(Set | Remove)]
public struct TowerClickEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that turns the tower. It runs every frame, unless the tower is frozen or paused.</summary>
[Ops(Filters)]
public struct TowerLookAtEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the player picks the tower up.</summary>
[Ops(SetByConfig)]
public struct MarkTowersForMergeTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the tower is dropped, wherever that is. The tree runs on the <see cref="MergeTowerRequest"/>.</summary>
[Ops(SetByConfig)]
public struct ThrowDraggingTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>
/// A hook of a place that runs when a tower is dropped near it, after the tower's own hook. The tree runs on the
/// <see cref="MergeTowerRequest"/>.
/// </summary>
public struct ReceiveNonDraggingTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the tower was dropped on another and merged with it. Both towers can still be read.</summary>
public struct MergedDragTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when another tower was dropped on this one and merged with it. Both towers can still be read.</summary>
public struct MergedReceiveTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the tower leaves the board. The tower can still be read.</summary>
public struct RemoveTowerEventEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when a side has bought an upgrade, once for each tower of that side.</summary>
[Ops(SetByConfig)]
public struct UpgradedTowerEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}

/// <summary>A hook that runs when the upgrade level of the holder's kind of tower has changed.</summary>
[Ops(SetByConfig)]
public struct UpgradedTowerTypeEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}

/// <summary>A hook that runs when towers have changed, once for each tower whose values were calculated again.</summary>
[Ops(SetByConfig)]
public struct UpdateStatsEventEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}
