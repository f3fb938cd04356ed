using Corvane.Battle.Constructor;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>On the request to place a tower of the holder's team.</summary>
[Ops(SetByConfig)]
public struct PreInstallTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>When any tower was placed.</summary>
[Ops(Set | SetByConfig)]
public struct PostInstalledTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>On a tower placed by a request that carries this hook, or when a node asks for it.</summary>
[Ops(SetByConfig)]
public struct PartEffect : IEffect { public Node Node { get; set; } }

/// <summary>
/// When the ability may attack, every frame until the tree sets <see cref="PerformedAbilityFlag"/>. On a hero every
/// frame.
/// </summary>
[Ops(SetByConfig | Has | Filters)]
public struct PerformAbilityEffect : IEffect { public Node Node { get; set; } }

/// <summary>When buffs or values have changed that the speed of attack depends on.</summary>
public struct ModificationAttackTimeEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame until the tree removes <see cref="TowerSkillRequest"/>.</summary>
[Ops(SetByConfig)]
public struct StartTowerSkillEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame after the skill's time, until the tree removes <see cref="NcActiveSkillTimer"/>.</summary>
[Ops(SetByConfig)]
public struct StopTowerSkillEffect : IEffect { public Node Node { get; set; } }

[Ops(Set | Remove)]
public struct TowerClickEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame in which the tower can turn.</summary>
[Ops(Filters)]
public struct TowerLookAtEffect : IEffect { public Node Node { get; set; } }

/// <summary>When the tower is picked up.</summary>
[Ops(SetByConfig)]
public struct MarkTowersForMergeTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>When the tower is dropped on another: performed on the request.</summary>
[Ops(SetByConfig)]
public struct ThrowDraggingTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>When another tower is dropped on this place: performed on the request, after the dropped tower's own hook.</summary>
public struct ReceiveNonDraggingTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>When the tower was merged into another.</summary>
public struct MergedDragTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>When another tower was merged into this one.</summary>
public struct MergedReceiveTowerEffect : IEffect { public Node Node { get; set; } }

/// <summary>When the tower leaves the board.</summary>
public struct RemoveTowerEventEffect : IEffect { public Node Node { get; set; } }

/// <summary>When a tower was upgraded.</summary>
[Ops(SetByConfig)]
public struct UpgradedTowerEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}

/// <summary>When towers of the holder's type were upgraded.</summary>
[Ops(SetByConfig)]
public struct UpgradedTowerTypeEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}

/// <summary>When towers have changed and their values are worked out anew.</summary>
[Ops(SetByConfig)]
public struct UpdateStatsEventEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}
