using Corvane.Ecs;

namespace Corvane.Battle.Components;

// Abilities that units have without a cast: while they are on the road, when they are hit, or when they die.

/// <summary>Makes all units on the same road faster, in percent.</summary>
public struct MegaphoneAbility : IComponent { public float AccelerationPercent; }

/// <summary>Weakens the critical hits of the towers on the unit's road. The value is a factor on their damage.</summary>
public struct TelepathAbility : IComponent { public float CritMultiplier; }

/// <summary>On an ability whose critical hits are weakened by <see cref="TelepathAbility"/>: the unit that does it.</summary>
public struct CriticalModificationWithTelepath : IComponent { public Entity Source; }

/// <summary>Lets other units come out of this one when it is killed.</summary>
public struct SummonOnDeathAbility : IComponent
{
    public string UnitToSpawn;
    public int Amount;
    /// <summary>How far from the place of the death they start, in board units.</summary>
    public float Spacing;
}

/// <summary>Gives a unit that came out of a killed one a share of that one's starting health.</summary>
public struct HealthFromSummoner : IComponent { public float HealthMultiplier; }

/// <summary>On a unit that pays a little mana when it is hit: its health at the last hit, and when it last paid.</summary>
public struct ManaDrip : IComponent { public float LastHealth, LastTime; }
