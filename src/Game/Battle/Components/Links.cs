using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The entity that created this one, such as the ability behind a shot or the hit behind a loss of health.</summary>
[Ops(Copy | Has | Filters)]
public struct SourceEntity : IComponent { public Entity Source; }

/// <summary>The entity that this one aims at or is about, such as the unit for a shot, or the tower for an event.</summary>
[Ops(Set | Remove | Copy | Has | Filters)]
public struct TargetEntity : IComponent { public Entity? Target; }

/// <summary>The ability whose values determine the damage of this shot, trap or hit.</summary>
[Ops(Set | Copy | Has | Filters)]
public struct NsSourceDamageLink : IComponent { public Entity Source; }

/// <summary>A short-lived link between two entities while a tree runs, such as from an ability to the unit that it hits.</summary>
[Ops(Remove | Has)]
public struct HitTargetTemp : IComponent { public Entity Entity; }

[Ops(Remove | Copy)]
public struct NcLookAtTargetEntity : IComponent { public Entity Target; }

/// <summary>The ability behind a shot, a trap or a hit. On a unit: the ability that hit it last.</summary>
[Ops(Copy | Filters)]
public struct AbilityLink : IComponent { public Entity AbilityEntity; }

/// <summary>On a place: the tower on it. On an ability: the tower it belongs to.</summary>
[Ops(Remove | Swap | Has | Filters)]
public struct TowerEntityLink : IComponent { public Entity TowerEntity; }

/// <summary>On a tower and its abilities: the place the tower stands on.</summary>
[Ops(Swap | Has | Filters)]
public struct TowerPlaceEntityLink : IComponent { public Entity TowerPlaceEntity; }

/// <summary>The entity that stands for all towers of this kind in one deck. It has what they share, such as upgrades and talents.</summary>
[Ops(Copy | Filters)]
public struct TowerTypeEntity : IComponent { public Entity Entity; }

/// <summary>On a team: the entity of its hero's skill.</summary>
public struct HeroSkillLink : IComponent { public Entity HeroSkillEntity; }

/// <summary>A set of entities that is kept from one frame to the next, such as the units that an ability has hit.</summary>
[Ops(Set | Copy)]
public struct EntityCollection : IComponent { public EntitySet? Data; }

/// <summary>A list of targets that trees fill and read.</summary>
[Ops(Set | Remove | Copy | Has | Filters)]
public struct NcTargetsEntity : IComponent { public FastList<Entity>? Targets; }
