using System.Numerics;
using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>One side of the battle, played by the player or a bot.</summary>
[Ops(Filters)]
public struct Team : IComponent
{
    public PlayerData PlayerData;

    /// <summary>0 for the player's side, 1 for the other.</summary>
    public int Id;
    public FastList<Entity> Towers;
    public int BoughtTowers;
    /// <summary>The factor on the damage of critical hits.</summary>
    public float GlobalCrit;
}

/// <summary>The team that the entity belongs to, and the other one. A unit belongs to the team whose road it walks.</summary>
[Ops(Remove | Copy | Has | Filters)]
public struct InTeam : IComponent
{
    public Entity TeamEntity, OppositeTeamEntity;
    public readonly ref Team Team => ref TeamEntity.Get<Team>();
}

/// <summary>Marks a unit on the shared part of a co-op road. Both teams can attack it.</summary>
[Ops(Remove)]
public struct CommonUnit : IComponent;

/// <summary>Fixed points of a team's board.</summary>
public struct TeamPivots : IComponent
{
    public Transform FieldCenter;

    /// <summary>Where the shots of the hero begin.</summary>
    public Transform[] HeroShots;
}

/// <summary>On a team: the places of its board, by column and row.</summary>
public struct TeamTowerPlaces : IComponent { public Entity[,] TowerPlaces; }

/// <summary>On a team: its deck. The lists have the same order, so one index stands for one card.</summary>
public struct TowersDeck : IComponent
{
    public int[] TowersIDs, TowersLevels;

    /// <summary>The order in which the cards are shown on the screen, as indices of the other lists.</summary>
    public int[] TowerPlaces;
    public HashSet<int> TowersIdsCache;
    public TowerConfig[] TowerConfigs;
}

/// <summary>On a team: the entities that stand for the kinds of tower in its deck, in the order of the deck.</summary>
public struct TowerTypesEntities : IComponent { public Entity[] Towers; }

/// <summary>The faction that this week favours, and the rule that it changes.</summary>
[Ops(Filters)]
public struct BattleFaction : IComponent
{
    public EFactionType FactionType;
    public EFactionModificatorType ModificatorType;
}

/// <summary>Bonus from the laboratory: how much further the team can lower the armour of units, as a share.</summary>
public struct DnaLessArmor : IComponent { public float Value; }

/// <summary>Bonus from the laboratory: how much less health bosses have, as a share.</summary>
public struct DnaLessBossHealth : IComponent { public float Value; }

/// <summary>Bonus from the laboratory: how much shorter the hero's reload is, as a share.</summary>
public struct DnaLessHeroCD : IComponent { public float Value; }

/// <summary>Bonus from the laboratory: how much longer stuns last, as a share.</summary>
public struct DnaMoreStun : IComponent { public float Value; }

/// <summary>Bonus from the laboratory: the chance that a tower refuses a harmful effect, from 0 to 1.</summary>
public struct DnaRemoveNegativeEffectChance : IComponent
{
    public float Value;
    public TreeLog Log;
}

/// <summary>Raised when the upgrade level of a kind of tower has changed.</summary>
public struct UpdateDeckUpgradesRequest : IComponent;

/// <summary>The mana that a team can spend.</summary>
public struct Mana : IComponent
{
    public float Value;
    /// <summary>How much towers of the other side have stolen so far.</summary>
    public int Stolen;
}

/// <summary>
/// On a team: a factor on its damage that makes a bot weaker or stronger than its deck. It counts when units have come far along the road.
/// </summary>
public struct CheatMultiplyDamage : IComponent
{
    /// <summary>The full factor, its present value, its limit, and the seconds until the full factor can grow.</summary>
    public float BaseMultiply, CurrentMultiply, MaxMultiply, TimeTillNextIncrease;
    /// <summary>The shares of the road between which the factor goes from 1 to its full value.</summary>
    public Vector2 CheatRoadSpan;
}

/// <summary>Bonus from the laboratory: how much more mana towers earn, as a share.</summary>
public struct DnaMoreMutagenFromTower : IComponent { public float Value; }
