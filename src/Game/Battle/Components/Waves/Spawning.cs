using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>On a team: the units that are about to enter its road, and those that have entered it since the wave began.</summary>
public struct PVPUnitSpawn : IComponent
{
    /// <summary>The special units that have entered. Their number tells which special unit of the wave is next.</summary>
    public List<UnitConfig> SpecialSpawnedUnits;

    /// <summary>How many usual units and bosses have entered, and how many bosses were due.</summary>
    public int UnitSpawnedByCurve, BossSpawnedByCurve;
    /// <summary>The units that are due to enter now.</summary>
    public List<UnitConfig> NeedToSpawnUnits;

    /// <summary>Units that have died on the other side and wait to enter this road one by one.</summary>
    public List<UnitConfig> NeedToSpawnUnitsFromOpponent;

    /// <summary>The seconds that pass between any unit and one from the other side, and those that are left.</summary>
    public float DefaultOpponentSpawnTimeDelay, LastOpponentSpawnTimeDelay;

    public void Reset()
    {
        SpecialSpawnedUnits.Clear();
        NeedToSpawnUnits.Clear();
        NeedToSpawnUnitsFromOpponent.Clear();
        (UnitSpawnedByCurve, BossSpawnedByCurve) = (0, 0);
    }
}

/// <summary>Request to let a unit that has died enter the road of the other side.</summary>
public struct PVPSpawnOpponentUnitOnUnitDie : IComponent;

/// <summary>Raised when a unit was created.</summary>
public struct SpawnedMobEvent : IComponent { public Entity Mob; }

/// <summary>Marks a unit that has just been created. Its health isn't shown yet.</summary>
public struct WaitSpawn : IComponent { public float Timer; }

/// <summary>Marks a unit that came out of a killed one.</summary>
public struct Minion : IComponent;

/// <summary>Marks a unit that a boss has called.</summary>
public struct SummonTag : IComponent;

/// <summary>On a <see cref="Minion"/>: the starting health of the unit that it came out of.</summary>
public struct SummonerHealthValue : IComponent { public float Value; }

/// <summary>The mana that a unit carries. It is paid when the unit is killed.</summary>
public struct MutagenTransporter : IComponent { public int Value; }

// Marks for what a new unit hasn't got yet. Its wave provides it.

public struct HealthNotInitialized : IComponent;

public struct ArmorNotInitializedFlag : IComponent;

public struct ManaRewardNotInitialized : IComponent;

public struct MutagenTransporterNotInitialized : IComponent;

/// <summary>On a team: all units on its road show the mana that they pay when they are killed.</summary>
public struct ShowManaRewardOnUnits : IComponent;

/// <summary>Marks an entity that shows how a unit dies. The unit itself has already ended.</summary>
public struct DeathProcess : IComponent;
