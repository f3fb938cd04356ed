using Corvane.Battle.Constructor;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>When the entity is being cleared, or its parent is gone.</summary>
[Ops(SetByConfig)]
public struct ClearEntityEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame of the last moments before the timer clears the entity.</summary>
[Ops(Set | SetByConfig | Remove | Without)]
public struct BeforeClearEntityTimerEffect : IEffect { public Node Node { get; set; } }

/// <summary>When a unit's health has run out: performed on the event.</summary>
[Ops(SetByConfig)]
public struct FragEventEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}

[Ops(SetByConfig)]
public struct NextWaveEventEffect : IEffect { public Node Node { get; set; } }

[Ops(SetByConfig)]
public struct EndBossPhaseEventEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame.</summary>
public struct AlwaysEffect : IEffect { public Node Node { get; set; } }
