using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>What enters a team's road, and what has entered since the wave began.</summary>
public struct PVPUnitSpawn : IComponent
{
    /// <summary>Its length tells which special unit of the wave is next.</summary>
    public List<UnitConfig> SpecialSpawnedUnits;

    public int UnitSpawnedByCurve, BossSpawnedByCurve;
    public List<UnitConfig> NeedToSpawnUnits;

    /// <summary>Units that died on the other side and come over one by one.</summary>
    public List<UnitConfig> NeedToSpawnUnitsFromOpponent;

    public float DefaultOpponentSpawnTimeDelay, LastOpponentSpawnTimeDelay;

    public void Reset()
    {
        SpecialSpawnedUnits.Clear();
        NeedToSpawnUnits.Clear();
        NeedToSpawnUnitsFromOpponent.Clear();
        (UnitSpawnedByCurve, BossSpawnedByCurve) = (0, 0);
    }
}

/// <summary>Asks for a dead unit to come to life on the other side.</summary>
public struct PVPSpawnOpponentUnitOnUnitDie : IComponent;

public struct SpawnedMobEvent : IComponent { public Entity Mob; }

/// <summary>Just born: it has no health text yet.</summary>
public struct WaitSpawn : IComponent { public float Timer; }

/// <summary>Called by another unit.</summary>
public struct Minion : IComponent;

public struct SummonTag : IComponent;

public struct SummonerHealthValue : IComponent { public float Value; }

/// <summary>Carries mana that its death sets free.</summary>
public struct MutagenTransporter : IComponent { public int Value; }

// What the unit still lacks; the wave gives it.

public struct HealthNotInitialized : IComponent;

public struct ArmorNotInitializedFlag : IComponent;

public struct ManaRewardNotInitialized : IComponent;

public struct MutagenTransporterNotInitialized : IComponent;

/// <summary>Rewards float up over the units of this team.</summary>
public struct ShowManaRewardOnUnits : IComponent;

/// <summary>Shows a dead unit's last moments.</summary>
public struct DeathProcess : IComponent;
