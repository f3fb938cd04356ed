using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Gives charges of the AI tower. Charges of the same sign add up to the maximum, charges of opposite signs cancel each other.</summary>
public sealed class AiTransferBuff : ProvidedTransferBuff
{
    protected override bool TryTransfer(IBuff buff, Entity source, Entity target)
    {
        var buffs = target.GetOrCreateValidBuffsList();
        var merged = false;
        for (var i = buffs.Length - 1; i >= 0 && buff is NcAiBuff offered; i--)
        {
            if (buffs[i] is not NcAiBuff present) continue;
            // The number of charges is shown on the tower.
            target.MarkBuffsChanged();
            // A tower with a lower maximum can't add to a full set, but takes nothing away either.
            present.Count = present.IsNegative == offered.IsNegative
                ? Math.Max(present.Count, Math.Min(present.Count + offered.Count, offered.AIMaxCharges))
                : present.Count - offered.Count;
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

/// <summary>
/// Base class of rules that add charges to a buff of the target. From the maximum on, no more are added; the last step may go beyond it.
/// </summary>
public abstract class ChargeTransferBuff<T> : BaseTransferBuff where T : struct, ICountBuff
{
    /// <summary>What each charge adds. The first charge fixes it.</summary>
    public required IFloatValueProvider AddPerEachProvider { get; init; }
    /// <summary>How many charges are added to a buff that is already there. A new one begins with 1.</summary>
    public required IIntValueProvider AddCountChargeValueProvider { get; init; }
    /// <summary>The maximum number of charges.</summary>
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

    /// <summary>The buff with its first charge.</summary>
    protected abstract T Start(float addPerEach);

    /// <summary>The buff with another number of charges.</summary>
    protected abstract T Charge(T present, int count, int cap, Entity source);
}

/// <summary>
/// Adds charges that raise the damage. From <see cref="SoftCapChargeValueProvider"/> charges on, they also raise the chance of critical hits.
/// </summary>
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

/// <summary>Adds charges that raise the damage. At the maximum, they also raise the chance of critical hits.</summary>
public sealed class LecanTalent_2_2_WellFedTransferBuff : ChargeTransferBuff<LecanTalent_2_2_WellfedBuff>
{
    public required IFloatValueProvider AddCritChanceProvider { get; init; }

    protected override LecanTalent_2_2_WellfedBuff Start(float addPerEach) => new() { AddPerEach = addPerEach, Count = 1 };

    protected override LecanTalent_2_2_WellfedBuff Charge(LecanTalent_2_2_WellfedBuff present, int count, int cap, Entity source) =>
        present with { Count = count, AddCritChance = count < cap ? 0 : present.AddCritChance + AddCritChanceProvider.GetValue(source) };
}
