using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

public struct NcMouthPieceBuff : IAttackSpeedBuff { public float Value { get; set; } }

public struct NcCoachSpeedBuff : IAttackSpeedBuff, IBuffWithTimer
{
    public float Timer { get; set; }
    public float Value { get; set; }
}

/// <summary>Faster attacks for some seconds, from talents such as <see cref="BoyTalent_2_2_Foot"/>.</summary>
public struct NcSpeedAttackBuff : IAttackSpeedBuff, IBuffWithTimer
{
    public float Value { get; set; }
    public float Timer { get; set; }
}

/// <summary>Faster attacks for some seconds, from an open box of the Pilot.</summary>
public struct SupportBoxAttackBuff : IAttackSpeedBuff, IBuffWithTimer
{
    public float Value { get; set; }
    public float Timer { get; set; }
}

/// <summary>Faster attacks while the skill of the Genius is active.</summary>
public struct GeniusSpeedAttackBuff : IAttackSpeedBuff { public float Value { get; set; } }

/// <summary>Faster attacks, lent by a neighbour with <see cref="NeighborsPlusAbility"/>.</summary>
public struct SpeedAttackBuff : IAttackSpeedBuff, INeighbourBuff { public float Value { get; set; } }

/// <summary>Faster attacks, from the laboratory.</summary>
public struct DnaAddAttackSpeedBuff : IAttackTimeModificator, IBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;
    public readonly void Apply(ref AttackTimeModificator modificator) => modificator.Multiplicative += Value;
}

/// <summary>Faster attacks of a Cosplayer for some seconds after a change of form.</summary>
public struct CosplayerTalent_1_1_SpeedAttackBuff : IAttackTimeModificator, IBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;
    public readonly void Apply(ref AttackTimeModificator modificator) => modificator.Multiplicative += Value;
}

/// <summary>Faster attacks and more critical hits, from a neighbouring Tesla Coil.</summary>
public struct NcTeslaBuff : IDamageModificatorBuff, IAttackTimeModificator
{
    public int PhaseNumber { get; set; }
    public float AddSpeedAttack { get; set; }
    public float AddCritChance { get; set; }
    public readonly bool IsNegative => AddSpeedAttack < 0;
    public readonly void Apply(ref AttackTimeModificator modificator) => modificator.Additive += AddSpeedAttack;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddCriticalChance(AddCritChance, applyPhysical, applyElemental);
}

/// <summary>Marks the place of the board that the Thief's talent has chosen. The tower on it attacks faster.</summary>
[Ops(Set | Has)]
public struct ThiefTalent_3_1_SecretTechnologyPlace : IAttackTimeModificator
{
    public float Value { get; set; }
    public readonly void Apply(ref AttackTimeModificator modificator) => modificator.Additive += Value;
}

/// <summary>Slower attacks of a tower that slime has hit. The value is a factor on the attack speed.</summary>
public struct SlimeSpeedAttackBuff : IAttackTimeModificator, IBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 1;
    public readonly void Apply(ref AttackTimeModificator modificator) => modificator.Multiplicative *= Value;
}
