using Corvane.Battle.Constructor;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The abilities of a tower. The first one is its main ability.</summary>
[Ops(Has | Filters)]
public struct AbilityList : IComponent { public FastList<Entity> AbilitiesEntities; }

/// <summary>The name of an ability within its tower. The usual attack is <c>AutoAttack</c>.</summary>
[Ops(Has | Filters)]
public struct AbilityTag : IComponent { public string Tag; }

/// <summary>Marks a tower that is protected against the next harmful effect, for some time or without a limit.</summary>
public struct AbilityProtection : IComponent;

/// <summary>The seconds until the protection of the tower ends.</summary>
public struct AbilityProtectionTimer : IComponent { public float Duration; }

/// <summary>Marks a tower whose protection has run out of time.</summary>
public struct AbilityProtectionExpiredTag : IComponent;

/// <summary>Marks a tower whose protection has not been used up.</summary>
[Ops(Remove | Has)]
public struct AbilityProtectionAvailableTag : IComponent;

/// <summary>The recharge of a tower skill, in seconds.</summary>
[Ops(Filters)]
public struct SkillCountDown : IComponent { public float FullTime, RemainingTime; }

/// <summary>The seconds for which a skill that was used stays active.</summary>
[Ops(Remove | Filters)]
public struct NcActiveSkillTimer : IComponent { public float Time; }

/// <summary>Marks the entity that stands for a kind of tower with a skill.</summary>
[Ops(Filters)]
public struct TowerSkillTag : IComponent;

/// <summary>Request on the entity that stands for a kind of tower: use the skill now.</summary>
[Ops(Remove)]
public struct TowerSkillRequest : IComponent;

/// <summary>
/// The condition under which a tower skill can be used, even if it is charged. It is asked about the entity that stands for the kind.
/// </summary>
public struct TowerSkillCondition : IComponent { public IPredictorEntity CanUse; }
