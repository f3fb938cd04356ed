using Corvane.Battle.Constructor;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Has | Filters)]
public struct AbilityList : IComponent { public FastList<Entity> AbilitiesEntities; }

/// <summary>Its name within the tower; "AutoAttack" is the basic attack.</summary>
[Ops(Has | Filters)]
public struct AbilityTag : IComponent { public string Tag; }

/// <summary>The tower is protected against the next negative effect, for a time or without end.</summary>
public struct AbilityProtection : IComponent;

public struct AbilityProtectionTimer : IComponent { public float Duration; }

public struct AbilityProtectionExpiredTag : IComponent;

/// <summary>Goes when the protection is used up.</summary>
[Ops(Remove | Has)]
public struct AbilityProtectionAvailableTag : IComponent;

[Ops(Filters)]
public struct SkillCountDown : IComponent { public float FullTime, RemainingTime; }

[Ops(Remove | Filters)]
public struct NcActiveSkillTimer : IComponent { public float Time; }

[Ops(Filters)]
public struct TowerSkillTag : IComponent;

[Ops(Remove)]
public struct TowerSkillRequest : IComponent;

/// <summary>What the towers on the board have to be like for the skill, asked of the entity that stands for their kind.</summary>
public struct TowerSkillCondition : IComponent { public IPredictorEntity CanUse; }
