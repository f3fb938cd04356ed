using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>On the entity of the battle, while the roulette that draws the bosses of a wave is turning.</summary>
public struct RandomizeBoss : IComponent
{
    /// <summary>The drawn bosses. Null until they are drawn.</summary>
    public UnitConfig[]? SelectedBosses;
    /// <summary>The seconds until the roulette stops.</summary>
    public float LastTimeAnimation;
    public WaveConfig WaveConfig;
}

/// <summary>On the entity of the battle: the roulette for the bosses has stopped.</summary>
public struct RandomizeBossCompleted : IComponent;

/// <summary>On the entity of the battle: the bosses of the present wave, in the order in which they come.</summary>
public struct ComingBoss : IComponent { public UnitConfig[] PickedBosses; }

/// <summary>On the entity of the battle during the boss phase of a wave, which follows its usual units.</summary>
public struct FightBossPhase : IComponent;

/// <summary>
/// On the entity of the battle for some seconds before the bosses come. Meanwhile, all units on the road are
/// sacrificed to make the bosses stronger.
/// </summary>
public struct PreFightBossPhase : IComponent
{
    /// <summary>The seconds until the bosses come.</summary>
    public float LastTime;
    public bool SacrificingInitialized;
}

/// <summary>On a team: how much more health the bosses on its road have because of sacrificed units, as a share.</summary>
public struct SacrificingBossExtraLife : IComponent
{
    public float ExtraLifeMultiplier;

    /// <summary>The number of sacrificed units.</summary>
    public int Souls;
}

/// <summary>Request to let a soul fly off from this entity, which has just died.</summary>
public struct CreateSoulTrailFlag : IComponent
{
    /// <summary>How many seconds the soul flies.</summary>
    public float Seconds;

    /// <summary>Whether the soul flies to the start of the other side's road instead of to the coming boss.</summary>
    public bool Crosses;
}

/// <summary>The number that shows how the health of a coming boss grows with the sacrificed units.</summary>
public struct BossHpCounterTextStarted : IComponent
{
    /// <summary>
    /// The usual health of a boss at this moment of the wave, the health that this boss will have, and the seconds since the number appeared.
    /// </summary>
    public float DefaultStartBossHp, ActuallyStartBossHp, CurrentTime;

    /// <summary>The number of souls that fly to the boss.</summary>
    public int Souls;

    /// <summary>How often the boss has swelled so far.</summary>
    public int Swells;
}

/// <summary>Raised when a side gets the mana of a killed boss, or of a unit that carried mana.</summary>
public struct BountyEvent : IComponent
{
    public float Value;

    /// <summary>The boss or the carrier.</summary>
    public UnitConfig Unit;
}
