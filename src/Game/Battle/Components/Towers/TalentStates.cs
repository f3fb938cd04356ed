using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A number that trees count for the talent <see cref="AiTalent_1_1_SimilarToHimself"/>.</summary>
public struct SimilarToHimSelfCounter : IComponent { public int BuffCounter; }

/// <summary>Request to run the <see cref="BoyTalentChangedFlagEffect"/> of the Boy's flag.</summary>
[Ops(Set)]
public struct BoyTalentUpdatePhaseRequest : IComponent;

/// <summary>Marks a Psyho whose group was already found in this frame.</summary>
public struct NcPsyhoUpdatedThisFrameFlag : IComponent;

/// <summary>Request to run the <see cref="PsyhoTalentOverloadRequestEffect"/> hooks.</summary>
[Ops(Set)]
public struct PsyhoTalent_1_1_OverloadRequest : IComponent;

/// <summary>Marks a Psyho whose group is overloaded and does more damage.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct PsyhoTalent_1_1_OverloadTag : IComponent;

/// <summary>The number of spirits that the Shamans of a side have called. Every third is a strong one.</summary>
[Ops(Set)]
public struct ShamanTalent_1_1_StrongInspirationCount : IComponent { public int Count; }

/// <summary>Request to open a Thief's safe, made at the start of each wave.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct ThiefTalent_1_1_SafeRequest : IComponent;

/// <summary>Raised when the content of a Thief's safe has changed.</summary>
[Ops(Set)]
public struct ThiefTalentChangedSafeEvent : IComponent;
