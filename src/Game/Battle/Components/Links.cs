using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Who made this entity, or dealt the hit.</summary>
[Ops(Copy | Has | Filters)]
public struct SourceEntity : IComponent { public Entity Source; }

[Ops(Set | Remove | Copy | Has | Filters)]
public struct TargetEntity : IComponent { public Entity? Target; }

/// <summary>The ability whose values count for the damage.</summary>
[Ops(Set | Copy | Has | Filters)]
public struct NsSourceDamageLink : IComponent { public Entity Source; }

/// <summary>Whom the entity has to do with right now: who is hit, who was selected or came near.</summary>
[Ops(Remove | Has)]
public struct HitTargetTemp : IComponent { public Entity Entity; }

[Ops(Remove | Copy)]
public struct NcLookAtTargetEntity : IComponent { public Entity Target; }

[Ops(Copy | Filters)]
public struct AbilityLink : IComponent { public Entity AbilityEntity; }

/// <summary>On a place: the tower on it. On an ability: the tower it belongs to.</summary>
[Ops(Remove | Swap | Has | Filters)]
public struct TowerEntityLink : IComponent { public Entity TowerEntity; }

/// <summary>On a tower and its abilities: the place the tower stands on.</summary>
[Ops(Swap | Has | Filters)]
public struct TowerPlaceEntityLink : IComponent { public Entity TowerPlaceEntity; }

/// <summary>The team's entity for this type of tower, which holds what all towers of the type share.</summary>
[Ops(Copy | Filters)]
public struct TowerTypeEntity : IComponent { public Entity Entity; }

/// <summary>From the team to its hero's skill.</summary>
public struct HeroSkillLink : IComponent { public Entity HeroSkillEntity; }

[Ops(Set | Copy)]
public struct EntityCollection : IComponent { public EntitySet? Data; }

[Ops(Set | Remove | Copy | Has | Filters)]
public struct NcTargetsEntity : IComponent { public FastList<Entity>? Targets; }
