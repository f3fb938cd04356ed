using Corvane.Battle.Constructor;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A hook of a team that runs when towers have changed. It sets the phase of the team's Annihilators by their number.</summary>
[Ops(SetByConfig)]
public struct AnnihilatorChangePhaseEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook of a team that runs when towers have changed. It sets the phase of the team's Hockey Players by their number.</summary>
[Ops(SetByConfig)]
public struct HockeyChangePhaseEffect : IEffect { public Node Node { get; set; } }

/// <summary>
/// A hook of a team that runs when towers have changed. It sets the phase of the team's Priests by the rows and columns that they fill.
/// </summary>
[Ops(SetByConfig)]
public struct PriestChangePhaseEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook of the Boy's flag that runs when the first unit has reached the flag, and when no unit is past it any more.</summary>
[Ops(SetByConfig)]
public struct BoyTalentChangedFlagEffect : IEffect { public Node Node { get; set; } }

/// <summary>
/// A hook that runs when towers of its side were placed, merged or removed, or have changed their tier. The tree runs on the event.
/// </summary>
[Ops(SetByConfig)]
public struct CopTalentRegisterEffect : IEffect { public Node Node { get; set; } }

/// <summary>On a team: the kind of tower that its Cosplayers imitate, and a hook that runs on <see cref="NcCosplayerImitationRequest"/>.</summary>
[Ops(Filters)]
public struct CosplayerImitationEffect : IEffect
{
    /// <summary>The id of the imitated kind, or of the Cosplayer if nobody is imitated.</summary>
    public int CurrentTowerId;
    public Node Node { get; set; }
}

/// <summary>On a team whose Cosplayers imitate a kind that isn't in its deck: the entity that stands for all towers of that kind.</summary>
public struct CosplayerFormKind : IComponent { public Entity Kind; }

/// <summary>
/// A hook that runs when it is time for the Shaman's inspiration, every frame until the tree sets <see cref="NcAppliedInspiration"/>.
/// </summary>
public struct InspirationEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when towers of its side were merged or removed, or have changed their tier. The tree runs on the event.</summary>
public struct PowerStoneTalentRegisterEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs on each <see cref="PsyhoTalent_1_1_OverloadRequest"/>.</summary>
[Ops(SetByConfig)]
public struct PsyhoTalentOverloadRequestEffect : IEffect { public Node Node { get; set; } }

/// <summary>
/// A hook that finds the groups of Psyhos again. It runs when towers have changed, once for each tower whose values were calculated again.
/// </summary>
[Ops(SetByConfig)]
public struct PsyhoUpdateStatsEventEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}

/// <summary>A hook that runs when the content of a Thief's safe has changed.</summary>
[Ops(SetByConfig)]
public struct ThiefSafeEventEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}

/// <summary>
/// A hook that opens a Thief's safe. It runs on <see cref="ThiefTalent_1_1_SafeRequest"/>, every frame until the tree removes the request.
/// </summary>
[Ops(SetByConfig)]
public struct ThiefTalentSafeEffect : ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; set; }
    public Node Node { get; set; }
}
