using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

public struct CarpetBombingSlowdownBuff : ISlowDownBuff { public float Value { get; set; } }

public struct RacketeerPuddleSlowEffect : ISlowDownBuff { public float Value { get; set; } }

public struct CopTalent_3_1_SpikeStripBuff : ISlowDownBuff { public float Value { get; set; } }

public struct RumboTalent_1_1_SleepingPlagueBuff : ISlowDownBuff { public float Value { get; set; } }

public struct NcIcemanSlowDebuff : ISlowDownBuff, IFrozenUnitAnimation { public float Value { get; set; } }

[Ops(Copy)]
public struct NcBikerTrapSlowdown : ISlowDownBuff, IAreaBuff
{
    public Entity Source { get; set; }
    readonly Entity? IAreaBuff.Area => Source;
    public float Value { get; set; }
}

public struct NcFrostBuff : ISlowDown, IFrozenUnitAnimation
{
    public float SlowDownPerStack { get; set; }
    public int StackCount { get; set; }
    public readonly float Value => SlowDownPerStack * StackCount;
    public readonly bool IsNegative => SlowDownPerStack > 0;
}

/// <summary>Makes the unit faster, so for its enemies it is no gain.</summary>
public struct BikerSpeedPuddleBuff : IAreaBuff
{
    public Entity SourceEntity { get; set; }
    readonly Entity? IAreaBuff.Area => SourceEntity;
    public float Value { get; set; }
    public readonly bool IsNegative => Value > 0;
}

/// <summary>Makes the unit faster, in percent.</summary>
public struct MegaphoneEffect : IBuff
{
    public float AccelerationPercent { get; set; }
    public readonly bool IsNegative => AccelerationPercent < 0;
}

public struct NcUnitArmorBuff : IArmorBuff { public float ArmorValue { get; set; } }

public struct HailRocketArmorBuff : IArmorBuff, IArmorUnitAnimation { public float ArmorValue { get; set; } }

public struct NcChemistArmorBuff : IArmorBuff, IArmorUnitAnimation { public float ArmorValue { get; set; } }

public struct NcArmorBuff : IArmorBuff, IArmorUnitAnimation, IAreaBuff
{
    public float ArmorValue { get; set; }
    public Entity? SourceEntity { get; set; }
    readonly Entity? IAreaBuff.Area => SourceEntity;
}

public struct DnaLessArmorBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AdditionalArmorLimitReduction += Value;
}

public struct NcBeeBuff : IDamageModificatorBuff, IPoisonUnitAnimation
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyElemental) modificator.ElementalArmor += Value;
    }
}

/// <summary>Each stack raises the physical damage that the unit takes.</summary>
public struct NcMetalmanCurse : IBuff
{
    public int StackValue { get; set; }
    public readonly bool IsNegative => true;
}
