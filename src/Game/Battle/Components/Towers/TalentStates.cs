using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

public struct SimilarToHimSelfCounter : IComponent { public int BuffCounter; }

/// <summary>The flag has entered another phase.</summary>
[Ops(Set)]
public struct BoyTalentUpdatePhaseRequest : IComponent;

/// <summary>The change of towers in this frame has been seen to.</summary>
public struct NcPsyhoUpdatedThisFrameFlag : IComponent;

[Ops(Set)]
public struct PsyhoTalent_1_1_OverloadRequest : IComponent;

[Ops(Set | Remove | Has | Filters)]
public struct PsyhoTalent_1_1_OverloadTag : IComponent;

[Ops(Set)]
public struct ShamanTalent_1_1_StrongInspirationCount : IComponent { public int Count; }

/// <summary>Asked once for each safe at every new wave.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct ThiefTalent_1_1_SafeRequest : IComponent;

[Ops(Set)]
public struct ThiefTalentChangedSafeEvent : IComponent;
