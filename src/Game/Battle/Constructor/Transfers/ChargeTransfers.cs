using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Charges of the same sign add up to the maximum, those of the other sign are used up against each other.</summary>
public sealed class AiTransferBuff : ProvidedTransferBuff
{
    protected override bool TryTransfer(IBuff buff, Entity source, Entity target)
    {
        var buffs = target.GetOrCreateValidBuffsList();
        var merged = false;
        for (var i = buffs.Length - 1; i >= 0 && buff is NcAiBuff offered; i--)
        {
            if (buffs[i] is not NcAiBuff present) continue;
            // The tower shows its charges.
            target.MarkBuffsChanged();
            var change = present.IsNegative == offered.IsNegative ? offered.Count : -offered.Count;
            present.Count = Math.Min(Math.Max(present.Count + change, 0), offered.AIMaxCharges);
            if (present.Count <= 0)
            {
                buffs.RemoveAt(i);
                return true;
            }
            buffs[i] = present;
            merged = true;
        }
        if (!merged) TryAddBuff(buff, target);
        return true;
    }
}

/// <summary>Counts charges in the target's own buff. The step that reaches the maximum may pass it, none comes after.</summary>
public abstract class ChargeTransferBuff<T> : BaseTransferBuff where T : struct, ICountBuff
{
    public required IFloatValueProvider AddPerEachProvider { get; init; }
    public required IIntValueProvider AddCountChargeValueProvider { get; init; }
    public required IIntValueProvider CapCountChargeValueProvider { get; init; }

    public sealed override bool TryTransfer(Entity source)
    {
        var target = ToEntityProvider.GetEntity(source);
        if (!target.IsValid()) return false;

        var buffs = target.GetOrCreateValidBuffsList().AsSpan();
        var index = buffs.FindIndex<T>();
        if (index < 0)
        {
            TryAddBuff(Start(AddPerEachProvider.GetValue(source)), target);
        }
        else
        {
            var present = (T)buffs[index];
            var cap = CapCountChargeValueProvider.GetValue(source);
            if (present.Count >= cap) return true;
            buffs[index] = Charge(present, present.Count + AddCountChargeValueProvider.GetValue(source), cap, source);
        }
        target.MarkBuffsChanged();
        return true;
    }

    protected abstract T Start(float addPerEach);

    protected abstract T Charge(T present, int count, int cap, Entity source);
}

/// <summary>From the soft maximum on, the charges also give a chance of critical hits.</summary>
public sealed class BlizzardTalent_2_2_CoolingTransferBuff : ChargeTransferBuff<BlizzardTalent_2_2_CoolingBuff>
{
    public required IFloatValueProvider CritChanceProvider { get; init; }
    public required IIntValueProvider SoftCapChargeValueProvider { get; init; }

    protected override BlizzardTalent_2_2_CoolingBuff Start(float addPerEach) => new() { AddDamagePerEach = addPerEach, Count = 1 };

    protected override BlizzardTalent_2_2_CoolingBuff Charge(BlizzardTalent_2_2_CoolingBuff present, int count, int cap, Entity source)
    {
        if (present.AddCritChance == 0 && count >= SoftCapChargeValueProvider.GetValue(source))
            present.AddCritChance = CritChanceProvider.GetValue(source);
        return present with { Count = count };
    }
}

/// <summary>The full number of charges also gives a chance of critical hits.</summary>
public sealed class LecanTalent_2_2_WellFedTransferBuff : ChargeTransferBuff<LecanTalent_2_2_WellfedBuff>
{
    public required IFloatValueProvider AddCritChanceProvider { get; init; }

    protected override LecanTalent_2_2_WellfedBuff Start(float addPerEach) => new() { AddPerEach = addPerEach, Count = 1 };

    protected override LecanTalent_2_2_WellfedBuff Charge(LecanTalent_2_2_WellfedBuff present, int count, int cap, Entity source) =>
        present with { Count = count, AddCritChance = count < cap ? 0 : present.AddCritChance + AddCritChanceProvider.GetValue(source) };
}
