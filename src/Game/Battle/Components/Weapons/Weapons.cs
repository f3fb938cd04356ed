using System.Numerics;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>Attack now.</summary>
public struct AttackTrigger : IComponent;

/// <summary>How long ago the last attack was due when it began: 0 or less.</summary>
public struct AttackStartAnimTrigger : IComponent { public float Interval; }

public struct ResetAttackInterval : IComponent;

/// <summary>The tower's other ability with this tag attacks whenever this one does.</summary>
public struct CopyAttackTriggerOnAnotherAbility : IComponent { public string AbilityTag; }

/// <summary>The tower's other ability with this tag has hit whom this one has hit.</summary>
public struct CopyHitListOnAnotherAbility : IComponent { public string AbilityTag; }

/// <summary>In world units a second.</summary>
public struct ProjectileSpeed : IComponent { public float Speed; }

/// <summary>A shot that waits for the moment of its animation.</summary>
public struct ProjectileRequestWaiter : IComponent
{
    public FastList<Entity> Targets;
    public Vector3 TowerPosition;
}

/// <summary>The weapon shoots at several targets one after the other.</summary>
public struct CreateMultiProjectileDelay : IComponent
{
    public float DelayBetweenCreateProjectiles;
    public double LastCreateTime;
}

/// <summary>Such a volley on its way.</summary>
public struct CreateProjectileProcess : IComponent
{
    public FastList<Entity> Targets;
    public int TargetIndex, CreatedProjectiles;
}

/// <summary>Asks the source's weapon for a shot at the target. It may be delayed.</summary>
public struct ProjectileWeaponRequest : IComponent;

/// <summary>What the next projectile of the source will carry.</summary>
public struct ProjectileData : IComponent { public IComponent[] Components; }

/// <summary>The projectile carries it.</summary>
public struct Initialized : IComponent;

/// <summary>The time until a hit counts.</summary>
public struct ProjectileCurse : IComponent { public float LastTime; }

/// <summary>Strikes as many units behind the one that was hit as there are factors.</summary>
public struct ChainDamageAbility : IComponent
{
    public FastList<Entity> HitsList;
    public float[] MultiplyChainDamage;
}

/// <summary>Strikes as many units as the tower has tiers.</summary>
public struct Thunderer : IComponent
{
    public int TargetCount;
    public float Damage;
}

/// <summary>No weapon may go on aiming at the entity.</summary>
public struct ClearThisEntityAsTarget : IComponent;
