using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>The roulette that draws a wave's bosses is turning.</summary>
public struct RandomizeBoss : IComponent
{
    public UnitConfig[]? SelectedBosses;
    public float LastTimeAnimation;
    public WaveConfig WaveConfig;
}

public struct RandomizeBossCompleted : IComponent;

/// <summary>The bosses of this wave, in the order in which they come.</summary>
public struct ComingBoss : IComponent { public UnitConfig[] PickedBosses; }

/// <summary>The wave's usual units are all out; now the bosses come.</summary>
public struct FightBossPhase : IComponent;

/// <summary>The units still on the board give their life to the coming boss.</summary>
public struct PreFightBossPhase : IComponent
{
    public float LastTime;
    public bool SacrificingInitialized;
}

/// <summary>The share of extra health that the sacrifice has earned a team's bosses.</summary>
public struct SacrificingBossExtraLife : IComponent
{
    public float ExtraLifeMultiplier;

    /// <summary>How many units gave their life.</summary>
    public int Souls;
}

/// <summary>The unit turns into a trail of light.</summary>
public struct CreateSoulTrailFlag : IComponent
{
    /// <summary>How long it flies.</summary>
    public float Seconds;

    /// <summary>It flies to the other side's portal instead of to the boss.</summary>
    public bool Crosses;
}

/// <summary>What is seen of a boss's health while it grows.</summary>
public struct BossHpCounterTextStarted : IComponent
{
    public float DefaultStartBossHp, ActuallyStartBossHp, CurrentTime;

    /// <summary>How many souls fly to him.</summary>
    public int Souls;

    /// <summary>How often he has swelled from them.</summary>
    public int Swells;
}

/// <summary>A team has beaten a boss or somebody who carried mana, and this is what he paid.</summary>
public struct BountyEvent : IComponent { public float Value; }
