using Corvane.Battle.View;
using Corvane.Config.Waves;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

#pragma warning disable CA1040 // A mark: what one kind of tower brings along, filled from its table.
public interface ITowerAbility : IComponent;
#pragma warning restore CA1040

/// <summary>Blue charges in phase 1, red ones in the others; the two cancel each other.</summary>
[Ops(Copy | Has | Filters)]
public struct NcAi : ITowerAbility
{
    public float BlueBuffValue, RedBuffValue, BlueCritChanceBuffValue;
    public int CreatedBuff, AIMaxCharges;
}

/// <summary>Stronger with each hit on the same unit.</summary>
[Ops(Filters)]
public struct AnnihilatorAbility : IComponent
{
    public float DamageIncreaseOnOneTarget, CapDamageIncreaseOnOneTarget;
    public Entity? LastEntity;
    public int HitsStack;
}

[Ops(Has)]
public struct NcBeeKeeper : ITowerAbility
{
    public float ElementalBuff;
    public int LastBeeCount, MaxBeeCount;
}

[Ops(Filters)]
public struct NcBlizzard : ITowerAbility
{
    public float Damage, AddSlowDown;
    public int AddStack;
}

public struct NcChemist : ITowerAbility { public float ArmorBuffValue; }

public struct Clown : IComponent { public float NormalizeChanceCreateBigBomb, BombLifeTime, BigBombLifeTime; }

public struct NcCoach : ITowerAbility { public float AddSpeedValue, Duration; }

public struct NcConjurer : ITowerAbility { public float PortalChance; }

/// <summary>What a tower loses, and for how long, after it took another's form.</summary>
[Ops(Set | Has | Filters)]
public struct NcCosplayer : IComponent { public float DamageDebuffValue, DebuffDuration; }

[Ops(Copy | Filters)]
public struct NcFarmerTrap : ITowerAbility { public float TrapLifeTime; }

public struct NcGeneral : ITowerAbility { public float StunDuration; }

[Ops(Set)]
public struct NcGreenSnake : ITowerAbility { public float DotDamage; }

public struct NcHuntsman : ITowerAbility { public float AddDamage; }

public struct NcIceman : ITowerAbility { public float Slowdown; }

public struct Infected : IComponent { public float Chance; }

public struct NcLab : IComponent { public int MiningPerTick; }

public struct NcLady : ITowerAbility { public float AddDamageValue; }

/// <summary>Stronger with every interval, up to the maximum.</summary>
[Ops(Has)]
public struct MoreDamageByTime : IComponent
{
    public float DeltaPercent, MaxPercent, CurrentPercent, Interval;

    /// <summary>One step more.</summary>
    public float Grow() => CurrentPercent = Math.Clamp(CurrentPercent + DeltaPercent, 0, MaxPercent);
}

[Ops(Has)]
public struct NcMechanic : ITowerAbility
{
    public int SpawnCount;
    public UnitConfig UnitConfig;
    public float UnitHealthMultiplier, UnitMutagenRewardMultiplier;
}

[Ops(Has | Filters)]
public struct NcMouthpiece : ITowerAbility { public float BuffValue; }

/// <summary>On a unit: the curse and its stacks.</summary>
[Ops(Copy | Filters)]
public struct NcMutactus : IComponent
{
    public int MaxStack;
    public float MutactusDotDamage, MutactusExplosionDamage, ExplosionRadius;
    public int CurrentStack;
}

[Ops(Copy)]
public struct OperatorAbility : ITowerAbility { public float DamageValue, CritChance; }

public struct NcPhotographer : ITowerAbility { public float StunChance, StunChanceDecrease, StunDuration; }

/// <summary>The chance is that of a curse to heal instead of hurt.</summary>
public struct NcPredictor : ITowerAbility { public float Value, Chance; }

[Ops(Filters)]
public struct Priest : IComponent { public float VerticalBuff, HorizontalBuff, CrossBuff, SkillBuff; }

public struct NcPrisoner : ITowerAbility { public float StunDuration; }

/// <summary>Stronger by the number of its kind that touch each other.</summary>
[Ops(Filters)]
public struct NcPsyho : ITowerAbility
{
    public float BuffPercent;
    public List<Entity>? Group;
    public readonly int GroupCount => Group?.Count ?? 0;
    public readonly int GetPhase() => GroupCount switch { < 2 => 1, < 6 => 2, _ => 3 };
}

public struct Punk : IComponent { public float AddCritChanceBuff; }

[Ops(Copy)]
public struct NcRatcatcher : ITowerAbility { public float LifeTime; }

[Ops(Copy)]
public struct NcRumbo : IComponent
{
    public float ChanceTransit;
    public int MinUnitCount;
    public float DamageBuffCoefficient;
    public float DamageBossCoefficient;
    public float ThirdPhaseWeakDuration;
    public float SecondPhaseStrongDuration;
}

[Ops(Has | Filters)]
public struct NcScarecrow : ITowerAbility { public float BuffValue; }

[Ops(Has)]
public struct NcScientist : ITowerAbility { public int MutagenReward; }

public enum EShamanSpiritType
{
    FIRE = 0,
    WIND = 1,
    GROUND = 2,
    WATER = 3,
}

[Ops(Filters)]
public struct NcShaman : IComponent
{
    public float InspirationNormalizeTime, InspirationNormalizeTimer;
    public IProgressLine? ProgressLine;
    public EShamanSpiritType SelectedSpiritType;
    public float ShamanInspirationDuration, ShamanBuffDuration, ShamanFireBuffValue, ShamanWindMissChance;
}

public struct SheriffAbility : IComponent { public float DurationPhaseOne, DurationPhaseTwo, DurationPhaseThree; }

[Ops(Filters)]
public struct Singer : IComponent { public float CurrentAoeRadius; }

[Ops(Copy)]
public struct NcTechbarbarian : IComponent { public float DamageBuffCoefficient, DamageRareAndBossCoefficient; }

[Ops(Filters)]
public struct TeslaCoilAbility : IComponent
{
    public float RegularSpeedBuff, SpecialSpeedBuff, RegularCritBuff, SpecialCritBuff;
}

[Ops(Filters)]
public struct NcThief : ITowerAbility
{
    public int MutagenReward;
    public float BlockTimeout, RemainBlockTime;
}

public struct NcTomahawk : IComponent { public float BoostPhaseDuration; }
