using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Set | Has)]
public struct CoachTalent_1_1_ProteinBarFlag : IBuff;

[Ops(Set)]
public struct CoachTalent_1_2_EnergyBarFlag : IBuff;

public struct NcCosplayerImitationBuffFlag : IBuff;

public struct MutantTalent_1_1_PerfectBuff : IBuffWithTimer { public float Timer { get; set; } }

public struct NcShamanWindBuff : IBuffWithTimer
{
    public float MissChance { get; set; }
    public float Timer { get; set; }
    public readonly bool IsNegative => MissChance >= 0;
}

/// <summary>With some luck, the cursed tower heals what it hits.</summary>
[Ops(Set)]
public struct NcPredictorCurse : IDamageModificatorBuff
{
    public float Value { get; set; }
    public float Chance { get; set; }

    /// <summary>Comes with the chance.</summary>
    public Random Random { get; set; }
    public readonly bool IsNegative => Value >= 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (Chance > 0 && Random.NextSingle() < Chance) modificator.AddHealing(Value, applyPhysical, applyElemental);
    }
}
