/*
 * Marks shots and traps and carries their lifetimes; an empty struct here holds no data, so its
 * presence on an entity is all that it tells.
 */
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Set | Filters)]
public struct Projectile : IComponent;

[Ops(Set)]
public struct ParabolicProjectile : IComponent;

/// <summary>
/// The list can be null, so code that reads it has to check first.
/// </summary>
[Ops(Set | Remove)]
public struct CreateProjectileRequest : IComponent { public FastList<Entity>? Targets; }

[Ops(Set | Filters)]
public struct ProjectileReached : IComponent;

[Ops(Set | Filters)]
public struct NcTrap : IComponent;

[Ops(Copy)]
public struct TrapLifeTime : IComponent { public float Value; }

[Ops(Copy)]
public struct LifeTime : IComponent { public float Value; }

[Ops(Set | Copy | Has)]
public struct BigBombTag : IComponent;
