using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>Marks the team of the player.</summary>
public struct Player : IComponent;

/// <summary>Marks a team that a bot plays.</summary>
public struct Bot : IComponent
{
    /// <summary>From 0 to 9. The special hard bot has 11.</summary>
    public int BotDifficulty;

    /// <summary>The damage of critical hits in percent, as accounts show it.</summary>
    public float GlobalCrit;

    public int RatingPoints;
}

/// <summary>Marks the team of a partner who has left, once the player is being told.</summary>
public struct CoopTeammateLeaveShowed : IComponent;

/// <summary>Marks the team of a partner who has left. Its board is shown dark.</summary>
public struct FieldBlackFog : IComponent;

/// <summary>On a team: its hearts, and the health of the last unit that took some.</summary>
public struct PlayerHealthValue : IComponent
{
    public int Value;
    public float LastUnitHealth;

    /// <summary>The hearts that units have taken. Hearts that are lost by giving up don't count.</summary>
    public int Taken;
}

/// <summary>Marks a team that has lost hearts in this frame.</summary>
public struct OnChangedTeamHP : IComponent;

/// <summary>On a team: the damage that each kind of tower has done to units.</summary>
public struct TowerDamageStatistics : IComponent { public Dictionary<int, double> DamagesByTowerId; }

/// <summary>On a team: the units on its road, in the order in which they came. Some may have ended since.</summary>
public struct TeamUnits : IComponent { public FastList<Entity> Units; }

/// <summary>On a team: how far the first unit has come on its road, as a share.</summary>
public struct MaxUnitPassedDistance : IComponent { public float Percent; }

/// <summary>On the player's team: how many towers were bought, in all and in each wave.</summary>
public struct PlayerInstalledTowers : IComponent
{
    public int Count;
    public int[] CountByWaves;
}

/// <summary>On the player's team: how many merges there were in each wave.</summary>
public struct PlayerMergedTowers : IComponent { public int[] CountByWaves; }

/// <summary>On the entity that stands for a kind of tower: the talents that the player has for it.</summary>
public struct TalentConfigsLinks : IComponent { public IReadOnlyList<Config.Cards.TalentConfig> Configs; }

// Bonuses of a team from the laboratory. Teams.cs has the others, for which trees ask.

/// <summary>Bonus from the laboratory: how much more damage towers do, as a share.</summary>
public struct DnaAddDamage : IComponent { public float Value; }

/// <summary>Bonus from the laboratory: how much faster towers attack, as a share.</summary>
public struct DnaAddAttackSpeed : IComponent { public float Value; }

/// <summary>Bonus from the laboratory: how much higher the critical chance of towers is, as a share.</summary>
public struct DnaAddCritDamage : IComponent { public float Value; }

/// <summary>Bonus from the laboratory: how much more mana each killed unit pays.</summary>
public struct DnaMoreMutagenForZombie : IComponent { public float Value; }

/// <summary>Bonus from the laboratory: how much further than usual units can be slowed, as a share.</summary>
public struct DnaMoreSlow : IComponent { public float Value; }

/// <summary>Bonus from the laboratory: how much more damage the next hit after a kill does, as a share.</summary>
public struct DnaMoreDamageAfterKill : IComponent { public float Value; }
