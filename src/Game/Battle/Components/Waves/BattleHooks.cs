using Corvane.Battle.Constructor;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A hook that runs when the entity ends, by itself or with its parent.</summary>
[Ops(SetByConfig)]
public struct ClearEntityEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs every frame in the last seconds of the entity. <see cref="NcBeforeClearEntityTime"/> says how many.</summary>
[Ops(Set | SetByConfig | Remove | Without)]
public struct BeforeClearEntityTimerEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when a unit has died. The tree runs on the <see cref="FragEvent"/>.</summary>
[Ops(SetByConfig)]
public struct FragEventEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}

/// <summary>A hook that runs when a wave begins.</summary>
[Ops(SetByConfig)]
public struct NextWaveEventEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the boss phase of a wave is over.</summary>
[Ops(SetByConfig)]
public struct EndBossPhaseEventEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs every frame.</summary>
public struct AlwaysEffect : IEffect { public Node Node { get; set; } }
