using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>On a coached tower, once for each time that it was coached with the talent Protein Bar.</summary>
[Ops(Set | Has)]
public struct CoachTalent_1_1_ProteinBarFlag : IBuff;

/// <summary>On a coached tower, once for each time that it was coached with the talent Energy Bar.</summary>
[Ops(Set)]
public struct CoachTalent_1_2_EnergyBarFlag : IBuff;

/// <summary>Marks a Cosplayer in the form of another kind, so that a sign on the tower shows it.</summary>
public struct NcCosplayerImitationBuffFlag : IBuff;

/// <summary>Makes a Mutant perfect for some seconds after a kill.</summary>
public struct MutantTalent_1_1_PerfectBuff : IBuffWithTimer { public float Timer { get; set; } }

/// <summary>On a tower that the Shaman's spirit of the wind has touched: some of its hits miss.</summary>
public struct NcShamanWindBuff : IBuffWithTimer
{
    public float MissChance { get; set; }
    public float Timer { get; set; }
    public readonly bool IsNegative => MissChance >= 0;
}

/// <summary>A curse from the rival's Predictor: by chance, a hit of the tower heals the unit.</summary>
[Ops(Set)]
public struct NcPredictorCurse : IDamageModificatorBuff
{
    public float Value { get; set; }
    public float Chance { get; set; }

    /// <summary>The battle's random numbers, which decide on the chance.</summary>
    public Random Random { get; set; }
    public readonly bool IsNegative => Value >= 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (Chance > 0 && Random.NextSingle() < Chance) modificator.AddHealing(Value, applyPhysical, applyElemental);
    }
}
