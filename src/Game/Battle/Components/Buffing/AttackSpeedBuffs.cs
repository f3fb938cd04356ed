using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

public struct NcMouthPieceBuff : IAttackSpeedBuff { public float Value { get; set; } }

public struct NcCoachSpeedBuff : IAttackSpeedBuff, IBuffWithTimer
{
    public float Timer { get; set; }
    public float Value { get; set; }
}

public struct NcSpeedAttackBuff : IAttackSpeedBuff, IBuffWithTimer
{
    public float Value { get; set; }
    public float Timer { get; set; }
}

public struct SupportBoxAttackBuff : IAttackSpeedBuff, IBuffWithTimer
{
    public float Value { get; set; }
    public float Timer { get; set; }
}

public struct GeniusSpeedAttackBuff : IAttackSpeedBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 1;
}

public struct SpeedAttackBuff : IAttackSpeedBuff, INeighbourBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 1;
}

public struct DnaAddAttackSpeedBuff : IAttackTimeModificator, IBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;
    public readonly void Apply(ref AttackTimeModificator modificator) => modificator.Multiplicative += Value;
}

public struct CosplayerTalent_1_1_SpeedAttackBuff : IAttackTimeModificator, IBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value >= 1;
    public readonly void Apply(ref AttackTimeModificator modificator) => modificator.Multiplicative += Value;
}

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

/// <summary>No buff: it lies on a place and speeds up the tower there.</summary>
[Ops(Set | Has)]
public struct ThiefTalent_3_1_SecretTechnologyPlace : IAttackTimeModificator
{
    public float Value { get; set; }
    public readonly void Apply(ref AttackTimeModificator modificator) => modificator.Additive += Value;
}

public struct SlimeSpeedAttackBuff : IAttackTimeModificator, IBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 1;
    public readonly void Apply(ref AttackTimeModificator modificator) => modificator.Multiplicative *= Value;
}
