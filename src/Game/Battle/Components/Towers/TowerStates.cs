using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The Boy's flag on the path.</summary>
[Ops(Set | Has | Filters)]
public struct BoyPathPoint : IComponent;

[Ops(Set | Filters)]
public struct NcCosplayerImitationRequest : IComponent;

[Ops(Set | Filters)]
public struct NcNinjaChargeValue : IComponent { public int Value; }

[Ops(Set | Filters)]
public struct Object51SkillTag : IComponent { public int Count; }

[Ops(Filters)]
public struct PriestSkillTag : IComponent;

/// <summary>The Ratcatcher's plague that this unit has. It ends with it.</summary>
[Ops(Set | Has | Filters)]
public struct NcPlagueLink : IComponent { public Entity? Link; }

[Ops(Set | Remove | Has)]
public struct NcActiveInspirationFlag : IComponent;

[Ops(Set | Remove)]
public struct NcAppliedInspiration : IComponent;

[Ops(Filters)]
public struct SingerSkillTag : IComponent;

[Ops(Filters)]
public struct UsingSingerSkillInTeamFlag : IComponent;

[Ops(With)]
public struct UsingSingerSkillFlagInitialized : IComponent;

/// <summary>Stands on a place, beside the tower there. What is in it is a number of the team's Thieves.</summary>
[Ops(Set | Filters)]
public struct ThiefSafe : IComponent { public float Room; }
