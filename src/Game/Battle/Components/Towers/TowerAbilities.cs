using Corvane.Battle.View;
using Corvane.Config.Waves;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

#pragma warning disable CA1040 // A mark: what one kind of tower brings along, filled from its table.
/// <summary>Marks a component with the values of one kind of tower. They are calculated from the attributes in the row of the kind.</summary>
public interface ITowerAbility : IComponent;
#pragma warning restore CA1040

/// <summary>
/// Values of the Artificial Intelligence. In phase 1 it gives towers of its own side blue charges, in phase 2 it gives the rival's towers red
/// ones. Red and blue charges cancel each other.
/// </summary>
[Ops(Copy | Has | Filters)]
public struct NcAi : ITowerAbility
{
    public float BlueBuffValue, RedBuffValue, BlueCritChanceBuffValue;
    public int CreatedBuff, AIMaxCharges;
}

/// <summary>Values of the Annihilator, whose damage grows with each hit on the same unit, up to a limit.</summary>
[Ops(Filters)]
public struct AnnihilatorAbility : IComponent
{
    public float DamageIncreaseOnOneTarget, CapDamageIncreaseOnOneTarget;
    public Entity? LastEntity;
    public int HitsStack;
}

/// <summary>Values of the Beekeeper. <c>LastBeeCount</c> is the number of bees that have left in the present attack.</summary>
[Ops(Has)]
public struct NcBeeKeeper : ITowerAbility
{
    public float ElementalBuff;
    public int LastBeeCount, MaxBeeCount;
}

/// <summary>Values of the Blizzard: damage and slow for each stack of frost on a unit, and how many stacks a gust adds.</summary>
[Ops(Filters)]
public struct NcBlizzard : ITowerAbility
{
    public float Damage, AddSlowDown;
    public int AddStack;
}

/// <summary>How much each hit of the Chemist changes the armour of a unit, as a negative share.</summary>
public struct NcChemist : ITowerAbility { public float ArmorBuffValue; }

/// <summary>Values of the Clown's bombs: the chance for a big one, from 0 to 1, and how many seconds they lie on the road.</summary>
public struct Clown : IComponent { public float NormalizeChanceCreateBigBomb, BombLifeTime, BigBombLifeTime; }

/// <summary>How much faster a coached tower attacks, as a share, and for how many seconds.</summary>
public struct NcCoach : ITowerAbility { public float AddSpeedValue, Duration; }

/// <summary>The chance, from 0 to 1, that a hit of the Conjurer sends the unit back.</summary>
public struct NcConjurer : ITowerAbility { public float PortalChance; }

/// <summary>
/// On a team: how much its Cosplayers' skill changes the damage of the towers that they imitate, as a negative share, and for how many seconds.
/// </summary>
[Ops(Set | Has | Filters)]
public struct NcCosplayer : IComponent { public float DamageDebuffValue, DebuffDuration; }

/// <summary>How many seconds a rake of the Farmer lies on the road. The rakes have this component as well.</summary>
[Ops(Copy | Filters)]
public struct NcFarmerTrap : ITowerAbility { public float TrapLifeTime; }

/// <summary>How many seconds the General rests after he has changed places with a tower.</summary>
public struct NcGeneral : ITowerAbility { public float StunDuration; }

/// <summary>The damage of each tick of the Green Snake's poison. The poison itself has this component as well.</summary>
[Ops(Set)]
public struct NcGreenSnake : ITowerAbility { public float DotDamage; }

/// <summary>How much more damage the Huntsman's first hit on a unit does, as a share.</summary>
public struct NcHuntsman : ITowerAbility { public float AddDamage; }

/// <summary>How much slower each hit of the Iceman makes a unit, as a share.</summary>
public struct NcIceman : ITowerAbility { public float Slowdown; }

/// <summary>The chance, from 0 to 1, that a tower hit by the Infected loses two tiers instead of one.</summary>
public struct Infected : IComponent { public float Chance; }

/// <summary>How much mana the Lab earns in each attack interval.</summary>
public struct NcLab : IComponent { public int MiningPerTick; }

/// <summary>How much more damage a tower does after a merge with the Lady, as a share.</summary>
public struct NcLady : ITowerAbility { public float AddDamageValue; }

/// <summary>A damage bonus that grows by a step in each interval, up to a limit. The interval is in seconds, the other values are shares.</summary>
[Ops(Has)]
public struct MoreDamageByTime : IComponent
{
    public float DeltaPercent, MaxPercent, CurrentPercent, Interval;

    /// <summary>Raises the bonus by one step and returns it.</summary>
    public float Grow() => CurrentPercent = Math.Clamp(CurrentPercent + DeltaPercent, 0, MaxPercent);
}

/// <summary>Values of the Mechanic: factors on the health of his tanks, and on the mana that is paid for killing them.</summary>
[Ops(Has)]
public struct NcMechanic : ITowerAbility
{
    public int SpawnCount;
    public UnitConfig UnitConfig;
    public float UnitHealthMultiplier, UnitMutagenRewardMultiplier;
}

/// <summary>How much faster the neighbours of the Mouthpiece attack, as a share.</summary>
[Ops(Has | Filters)]
public struct NcMouthpiece : ITowerAbility { public float BuffValue; }

/// <summary>The curse of the Mutactus. On its ability these are only the values, on a unit also the stacks.</summary>
[Ops(Copy | Filters)]
public struct NcMutactus : IComponent
{
    public int MaxStack;
    public float MutactusDotDamage, MutactusExplosionDamage, ExplosionRadius;
    public int CurrentStack;
    /// <summary>The side that has given the curse. In co-op, the cursed unit may walk the partner's road.</summary>
    public InTeam Side;
}

/// <summary>Damage and critical chance of the Operator's rocket.</summary>
[Ops(Copy)]
public struct OperatorAbility : ITowerAbility { public float DamageValue, CritChance; }

/// <summary>Values of the Photographer's stuns. Each stun of a unit lowers the chance to stun it again.</summary>
public struct NcPhotographer : ITowerAbility { public float StunChance, StunChanceDecrease, StunDuration; }

/// <summary>Values of the Predictor's curse: the chance that a hit of the cursed tower heals, and how much, as a share of the damage.</summary>
public struct NcPredictor : ITowerAbility { public float Value, Chance; }

/// <summary>Bonuses of the Priest for a full column, a full row and both, and while the skill is active, as shares.</summary>
[Ops(Filters)]
public struct Priest : IComponent { public float VerticalBuff, HorizontalBuff, CrossBuff, SkillBuff; }

/// <summary>How many seconds the Prisoner's first stun of a unit lasts. Later ones are shorter.</summary>
public struct NcPrisoner : ITowerAbility { public float StunDuration; }

/// <summary>Values of the Psyho: his group, which are all Psyhos that touch each other, and a damage bonus for each other member.</summary>
[Ops(Filters)]
public struct NcPsyho : ITowerAbility
{
    public float BuffPercent;
    public List<Entity>? Group;
    public readonly int GroupCount => Group?.Count ?? 0;
    /// <summary>Returns 1 for a Psyho who stands alone, 2 for one in a small group, and 3 for one in a group of six or more.</summary>
    public readonly int GetPhase() => GroupCount switch { < 2 => 1, < 6 => 2, _ => 3 };
}

/// <summary>How much critical chance a Punk gets from each neighbouring Punk who is surrounded by others.</summary>
public struct Punk : IComponent { public float AddCritChanceBuff; }

/// <summary>How many seconds a rat of the Ratcatcher stays on the road.</summary>
[Ops(Copy)]
public struct NcRatcatcher : ITowerAbility { public float LifeTime; }

/// <summary>Values of Rumbo. He may start to rage when there are enough units on the road, and is tired afterwards.</summary>
[Ops(Copy)]
public struct NcRumbo : IComponent
{
    /// <summary>The chance of each attack to start the rage, from 0 to 1.</summary>
    public float ChanceTransit;
    public int MinUnitCount;
    public float DamageBuffCoefficient;
    public float DamageBossCoefficient;
    public float ThirdPhaseWeakDuration;
    public float SecondPhaseStrongDuration;
}

/// <summary>The chance to kill at once that the Scarecrow gives its neighbours, from 0 to 1.</summary>
[Ops(Has | Filters)]
public struct NcScarecrow : ITowerAbility { public float BuffValue; }

/// <summary>How much mana a Scientist pays when he is merged, or destroyed by a boss.</summary>
[Ops(Has)]
public struct NcScientist : ITowerAbility { public int MutagenReward; }

public enum EShamanSpiritType
{
    FIRE = 0,
    WIND = 1,
    GROUND = 2,
    WATER = 3,
}

/// <summary>Values of the Shaman. Between two attacks he is inspired once, and a tap then calls the selected spirit.</summary>
[Ops(Filters)]
public struct NcShaman : IComponent
{
    /// <summary>The share of the attack interval after which he is inspired, and the share that has passed.</summary>
    public float InspirationNormalizeTime, InspirationNormalizeTimer;
    /// <summary>The bar over the tower that shows how much of the interval has passed. Null if it has none.</summary>
    public IProgressLine? ProgressLine;
    public EShamanSpiritType SelectedSpiritType;
    public float ShamanInspirationDuration, ShamanBuffDuration, ShamanFireBuffValue, ShamanWindMissChance;
}

/// <summary>How many seconds the Sheriff's phases last: patrol, high noon and rest.</summary>
public struct SheriffAbility : IComponent { public float DurationPhaseOne, DurationPhaseTwo, DurationPhaseThree; }

/// <summary>The radius in which the Singer hits units, in board units.</summary>
[Ops(Filters)]
public struct Singer : IComponent { public float CurrentAoeRadius; }

/// <summary>Damage bonuses of the Tech Barbarian, as shares: one during boss fights, one against special units and bosses.</summary>
[Ops(Copy)]
public struct NcTechbarbarian : IComponent { public float DamageBuffCoefficient, DamageRareAndBossCoefficient; }

/// <summary>What a Tesla Coil gives its neighbours. The special values count while its side has exactly two coils.</summary>
[Ops(Filters)]
public struct TeslaCoilAbility : IComponent
{
    public float RegularSpeedBuff, SpecialSpeedBuff, RegularCritBuff, SpecialCritBuff;
}

/// <summary>Values of the Thief: how much mana he steals, how many seconds pass between two thefts, and how many are left.</summary>
[Ops(Filters)]
public struct NcThief : ITowerAbility
{
    public int MutagenReward;
    public float BlockTimeout, RemainBlockTime;
}

/// <summary>How many seconds the Tomahawk throws faster once she has warmed up.</summary>
public struct NcTomahawk : IComponent { public float BoostPhaseDuration; }
