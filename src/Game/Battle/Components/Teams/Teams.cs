using System.Numerics;
using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>One side of the battle.</summary>
[Ops(Filters)]
public struct Team : IComponent
{
    public PlayerData PlayerData;

    /// <summary>0 is the player.</summary>
    public int Id;
    public FastList<Entity> Towers;
    public int BoughtTowers;
    public float GlobalCrit;
}

[Ops(Remove | Copy | Has | Filters)]
public struct InTeam : IComponent
{
    public Entity TeamEntity, OppositeTeamEntity;
    public readonly ref Team Team => ref TeamEntity.Get<Team>();
}

/// <summary>A co-op unit that both teams may shoot at.</summary>
[Ops(Remove)]
public struct CommonUnit : IComponent;

public struct TeamPivots : IComponent
{
    public Transform FieldCenter;

    /// <summary>Where the hero throws things from.</summary>
    public Transform[] HeroShots;
}

/// <summary>The places by column and row.</summary>
public struct TeamTowerPlaces : IComponent { public Entity[,] TowerPlaces; }

/// <summary>The deck: entries of one slot have the same index in every list.</summary>
public struct TowersDeck : IComponent
{
    public int[] TowersIDs, TowersLevels;

    /// <summary>In which order the slots stand on the screen.</summary>
    public int[] TowerPlaces;
    public HashSet<int> TowersIdsCache;
    public TowerConfig[] TowerConfigs;
}

/// <summary>One entity for each slot of the deck.</summary>
public struct TowerTypesEntities : IComponent { public Entity[] Towers; }

[Ops(Filters)]
public struct BattleFaction : IComponent
{
    public EFactionType FactionType;
    public EFactionModificatorType ModificatorType;
}

public struct DnaLessArmor : IComponent { public float Value; }

public struct DnaLessBossHealth : IComponent { public float Value; }

public struct DnaLessHeroCD : IComponent { public float Value; }

public struct DnaMoreStun : IComponent { public float Value; }

public struct DnaRemoveNegativeEffectChance : IComponent
{
    public float Value;
    public TreeLog Log;
}

public struct UpdateDeckUpgradesRequest : IComponent;

/// <summary>What the team can spend.</summary>
public struct Mana : IComponent { public float Value; }

/// <summary>The handicap of a bot, which grows while units get far along its road.</summary>
public struct CheatMultiplyDamage : IComponent
{
    public float BaseMultiply, CurrentMultiply, MaxMultiply, TimeTillNextIncrease;
    public Vector2 CheatRoadSpan;
}

public struct DnaMoreMutagenFromTower : IComponent { public float Value; }
