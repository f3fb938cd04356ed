using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

public struct SimilarToHimSelfCounter : IComponent { public int BuffCounter; }

[Ops(Set | Filters)]
public struct BlizzardTalent_1_1_IceShacklesCooldown : IComponent;

/// <summary>The flag has entered another phase.</summary>
[Ops(Set)]
public struct BoyTalentUpdatePhaseRequest : IComponent;

[Ops(Set)]
public struct CopTalent_3_1_SpikeStripTag : IComponent;

[Ops(Set | Has | Filters)]
public struct SwatTag : IComponent;

[Ops(Set | Has)]
public struct NcAppliedFrostbiteFlag : IComponent;

[Ops(Set | Remove | Has | Filters)]
public struct MutantTalent_1_1_PerfectTag : IComponent;

/// <summary>The change of towers in this frame has been seen to.</summary>
public struct NcPsyhoUpdatedThisFrameFlag : IComponent;

[Ops(Set)]
public struct PsyhoTalent_1_1_OverloadRequest : IComponent;

[Ops(Set | Remove | Has | Filters)]
public struct PsyhoTalent_1_1_OverloadTag : IComponent;

[Ops(Set | Remove | Filters)]
public struct RumboTalent_1_1_SleepingPlagueFlag : IComponent;

[Ops(Set)]
public struct ShamanTalent_1_1_StrongInspirationCount : IComponent { public int Count; }

[Ops(Set | Remove | Has)]
public struct ShamanTalent_3_2_PranksOfWindImmuneFlag : IComponent;

/// <summary>Asked once for each safe at every new wave.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct ThiefTalent_1_1_SafeRequest : IComponent;

[Ops(Set)]
public struct ThiefTalentChangedSafeEvent : IComponent;

[Ops(Has)]
public struct InitializedThiefTalent_3_1_VfxPlace : IComponent;
