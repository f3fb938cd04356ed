using Corvane.Ecs;

namespace Corvane.Battle.Components;

// What some units do just by being there, or by dying.

/// <summary>All on its road hurry.</summary>
public struct MegaphoneAbility : IComponent { public float AccelerationPercent; }

/// <summary>Critical hits become rarer on the towers that it walks past.</summary>
public struct TelepathAbility : IComponent { public float CritMultiplier; }

public struct CriticalModificationWithTelepath : IComponent { public Entity Source; }

public struct SummonOnDeathAbility : IComponent
{
    public string UnitToSpawn;
    public int Amount;
    public float Spacing;
}

/// <summary>Its health is a share of that of the unit that called it.</summary>
public struct HealthFromSummoner : IComponent { public float HealthMultiplier; }

/// <summary>Loses mana with every hit, but not faster than it can drip.</summary>
public struct ManaDrip : IComponent { public float LastHealth, LastTime; }
