using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>The team that the player plays.</summary>
public struct Player : IComponent;

/// <summary>The team that a bot plays. The special hard one counts as difficulty 11.</summary>
public struct Bot : IComponent
{
    public int BotDifficulty;

    /// <summary>In percent, as accounts show it.</summary>
    public float GlobalCrit;

    public int RatingPoints;
}

/// <summary>On a bot's team that has given up: the player knows that his partner has left.</summary>
public struct CoopTeammateLeaveShowed : IComponent;

/// <summary>Nobody plays on the team's board any more: it lies in the dark.</summary>
public struct FieldBlackFog : IComponent;

/// <summary>Hearts, and the health of the last unit that took some.</summary>
public struct PlayerHealthValue : IComponent
{
    public int Value;
    public float LastUnitHealth;

    /// <summary>Hearts that enemies have taken. Whoever gives up loses the others without them.</summary>
    public int Taken;
}

/// <summary>The team lost hearts in this frame.</summary>
public struct OnChangedTeamHP : IComponent;

/// <summary>What each kind of tower has taken from enemies.</summary>
public struct TowerDamageStatistics : IComponent { public Dictionary<int, double> DamagesByTowerId; }

/// <summary>The enemies on the team's road, in the order in which they came. Some may have died since.</summary>
public struct TeamUnits : IComponent { public FastList<Entity> Units; }

/// <summary>How far the first enemy has come, as a share of the road.</summary>
public struct MaxUnitPassedDistance : IComponent { public float Percent; }

public struct PlayerInstalledTowers : IComponent
{
    public int Count;
    public int[] CountByWaves;
}

public struct PlayerMergedTowers : IComponent { public int[] CountByWaves; }

/// <summary>The player's talents for a kind of tower.</summary>
public struct TalentConfigsLinks : IComponent { public IReadOnlyList<Config.Cards.TalentConfig> Configs; }

// Bonuses of the laboratory. Those that trees ask for stand with the teams.

public struct DnaAddDamage : IComponent { public float Value; }

public struct DnaAddAttackSpeed : IComponent { public float Value; }

public struct DnaAddCritDamage : IComponent { public float Value; }

public struct DnaMoreMutagenForZombie : IComponent { public float Value; }

public struct DnaMoreSlow : IComponent { public float Value; }

public struct DnaMoreDamageAfterKill : IComponent { public float Value; }
