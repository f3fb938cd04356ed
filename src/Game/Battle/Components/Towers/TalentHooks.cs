using Corvane.Battle.Constructor;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>On a team, when towers have changed.</summary>
[Ops(SetByConfig)]
public struct AnnihilatorChangePhaseEffect : IEffect { public Node Node { get; set; } }

/// <summary>On a team, when towers have changed.</summary>
[Ops(SetByConfig)]
public struct HockeyChangePhaseEffect : IEffect { public Node Node { get; set; } }

/// <summary>On a team, when towers have changed.</summary>
[Ops(SetByConfig)]
public struct PriestChangePhaseEffect : IEffect { public Node Node { get; set; } }

/// <summary>When the flag has entered another phase.</summary>
[Ops(SetByConfig)]
public struct BoyTalentChangedFlagEffect : IEffect { public Node Node { get; set; } }

/// <summary>When towers of the team were placed, merged, removed or changed their tier: performed on the event.</summary>
[Ops(SetByConfig)]
public struct CopTalentRegisterEffect : IEffect { public Node Node { get; set; } }

/// <summary>When the Cosplayer's forms are to be taken anew.</summary>
[Ops(Filters)]
public struct CosplayerImitationEffect : IEffect
{
    public int CurrentTowerId;
    public Node Node { get; set; }
}

/// <summary>On a team whose Cosplayers imitate a kind that its deck lacks: stands for that kind.</summary>
public struct CosplayerFormKind : IComponent { public Entity Kind; }

/// <summary>Every frame after the Shaman's bar is full, until the tree sets <see cref="NcAppliedInspiration"/>.</summary>
public struct InspirationEffect : IEffect { public Node Node { get; set; } }

/// <summary>When towers of the team were merged, removed or changed their tier: performed on the event.</summary>
public struct PowerStoneTalentRegisterEffect : IEffect { public Node Node { get; set; } }

[Ops(SetByConfig)]
public struct PsyhoTalentOverloadRequestEffect : IEffect { public Node Node { get; set; } }

/// <summary>When towers have changed.</summary>
[Ops(SetByConfig)]
public struct PsyhoUpdateStatsEventEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}

/// <summary>When a safe has changed.</summary>
[Ops(SetByConfig)]
public struct ThiefSafeEventEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}

/// <summary>When a new wave asks the safes.</summary>
[Ops(SetByConfig)]
public struct ThiefTalentSafeEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}
