using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Slows a unit after an explosion of the Pilot or the Doctor.</summary>
public struct CarpetBombingSlowdownBuff : ISlowDownBuff { public float Value { get; set; } }

public struct RacketeerPuddleSlowEffect : ISlowDownBuff { public float Value { get; set; } }

public struct CopTalent_3_1_SpikeStripBuff : ISlowDownBuff { public float Value { get; set; } }

public struct RumboTalent_1_1_SleepingPlagueBuff : ISlowDownBuff { public float Value { get; set; } }

public struct NcIcemanSlowDebuff : ISlowDownBuff, IFrozenUnitAnimation { public float Value { get; set; } }

/// <summary>Slows the units in an oil slick of the Biker. The slick has this component as well, as the pattern for their buffs.</summary>
[Ops(Copy)]
public struct NcBikerTrapSlowdown : ISlowDownBuff, IAreaBuff
{
    public Entity Source { get; set; }
    readonly Entity? IAreaBuff.Area => Source;
    public float Value { get; set; }
}

/// <summary>Frost of the Blizzard. Each stack slows the unit and makes the next gusts hurt more.</summary>
public struct NcFrostBuff : ISlowDown, IFrozenUnitAnimation
{
    public float SlowDownPerStack { get; set; }
    public int StackCount { get; set; }
    public readonly float Value => SlowDownPerStack * StackCount;
    public readonly bool IsNegative => SlowDownPerStack > 0;
}

/// <summary>
/// Changes the speed of units in an oil slick by a share, which is negative for the Biker's talent <see cref="BikerTalent_1_2_SpeedPuddle"/>.
/// </summary>
public struct BikerSpeedPuddleBuff : IAreaBuff
{
    public Entity SourceEntity { get; set; }
    readonly Entity? IAreaBuff.Area => SourceEntity;
    public float Value { get; set; }
    public readonly bool IsNegative => Value > 0;
}

/// <summary>Makes a unit faster, in percent, while a unit with <see cref="MegaphoneAbility"/> is on its road.</summary>
public struct MegaphoneEffect : IBuff
{
    public float AccelerationPercent { get; set; }
    public readonly bool IsNegative => AccelerationPercent < 0;
}

/// <summary>The armour that a unit has by its kind or its wave.</summary>
public struct NcUnitArmorBuff : IArmorBuff { public float ArmorValue { get; set; } }

/// <summary>Less armour after a hit by a rocket of Hail.</summary>
public struct HailRocketArmorBuff : IArmorBuff, IArmorUnitAnimation { public float ArmorValue { get; set; } }

/// <summary>Less armour with each hit by a Chemist.</summary>
public struct NcChemistArmorBuff : IArmorBuff, IArmorUnitAnimation { public float ArmorValue { get; set; } }

/// <summary>Less armour, in an oil slick of the Biker or with a mark of the Sheriff.</summary>
public struct NcArmorBuff : IArmorBuff, IArmorUnitAnimation, IAreaBuff
{
    public float ArmorValue { get; set; }
    public Entity? SourceEntity { get; set; }
    readonly Entity? IAreaBuff.Area => SourceEntity;
}

/// <summary>From the laboratory: the ability can lower the armour of units further than usual.</summary>
public struct DnaLessArmorBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AdditionalArmorLimitReduction += Value;
}

/// <summary>Less armour against elemental damage with each sting by a bee.</summary>
public struct NcBeeBuff : IDamageModificatorBuff, IPoisonUnitAnimation
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyElemental) modificator.ElementalArmor += Value;
    }
}

/// <summary>A curse of the Metalman. Each stack raises the physical damage that the unit takes.</summary>
public struct NcMetalmanCurse : IBuff
{
    public int StackValue { get; set; }
    public readonly bool IsNegative => true;
}
