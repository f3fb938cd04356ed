using System.Numerics;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>Request to an ability without a tree to attack now.</summary>
public struct AttackTrigger : IComponent;

/// <summary>Marks an ability that has begun an attack. The value is what its timer showed then: 0, or less if the attack comes late.</summary>
public struct AttackStartAnimTrigger : IComponent { public float Interval; }

/// <summary>Lets another ability of the tower attack whenever this one does.</summary>
public struct CopyAttackTriggerOnAnotherAbility : IComponent { public string AbilityTag; }

/// <summary>Gives the hits of this ability to another ability of the tower as well.</summary>
public struct CopyHitListOnAnotherAbility : IComponent { public string AbilityTag; }

/// <summary>How fast the shots of a weapon fly, in board units per second.</summary>
public struct ProjectileSpeed : IComponent { public float Speed; }

/// <summary>On a weapon that has to wait for the right moment of its animation: the targets of the next shot.</summary>
public struct ProjectileRequestWaiter : IComponent
{
    public FastList<Entity> Targets;
    public Vector3 TowerPosition;
}

/// <summary>Lets a weapon fire at its targets one after the other, some seconds apart.</summary>
public struct CreateMultiProjectileDelay : IComponent
{
    public float DelayBetweenCreateProjectiles;
    public double LastCreateTime;
}

/// <summary>On a weapon that is firing at several targets one after the other: who they are, and how far it has come.</summary>
public struct CreateProjectileProcess : IComponent
{
    public FastList<Entity> Targets;
    public int TargetIndex, CreatedProjectiles;
}

/// <summary>Request to the weapon of its source to fire at its target. With a <see cref="Delay"/>, the shot waits.</summary>
public struct ProjectileWeaponRequest : IComponent;

/// <summary>Components for the next shot that its source fires.</summary>
public struct ProjectileData : IComponent { public IComponent[] Components; }

/// <summary>Marks a shot that has got the components of a <see cref="ProjectileData"/>.</summary>
public struct Initialized : IComponent;

/// <summary>The seconds until a shot without a tree counts as a hit.</summary>
public struct ProjectileCurse : IComponent { public float LastTime; }

/// <summary>Spreads each hit of the ability along the road: it strikes the target and the units behind it, one for each factor.</summary>
public struct ChainDamageAbility : IComponent
{
    public FastList<Entity> HitsList;
    public float[] MultiplyChainDamage;
}

/// <summary>Spreads a hit of the ability along the road: it strikes the target and the units behind it, one for each tier of the tower.</summary>
public struct Thunderer : IComponent
{
    public int TargetCount;
    public float Damage;
}

/// <summary>Request to all weapons to stop aiming at this entity.</summary>
public struct ClearThisEntityAsTarget : IComponent;
