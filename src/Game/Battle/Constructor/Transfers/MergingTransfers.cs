using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Joins the buff with the one of its kind that the target has.</summary>
public abstract class MergingTransferBuff<T>(bool goesOnWithout = false) : ProvidedTransferBuff(goesOnWithout) where T : struct, IBuff
{
    protected sealed override bool TryTransfer(IBuff buff, Entity source, Entity target)
    {
        if (buff is not T offered) return TryTransferOther(buff, target);

        var buffs = target.GetOrCreateValidBuffsList().AsSpan();
        var index = buffs.FindIndex<T>();
        if (index < 0) TryAddBuff(Start(offered, source), target);
        else buffs[index] = Merge((T)buffs[index], offered, target);
        OnTransferred(target);
        return true;
    }

    protected abstract T Merge(T present, T offered, Entity target);

    /// <summary>The buff as the first of its kind.</summary>
    protected virtual T Start(T offered, Entity source) => offered;

    protected virtual bool TryTransferOther(IBuff buff, Entity target) => false;

    protected virtual void OnTransferred(Entity target) => target.MarkBuffsChanged();
}

/// <summary>Takes armour away, a little more each time.</summary>
public abstract class MeltingTransferBuff<T>(bool goesOnWithout = false) : MergingTransferBuff<T>(goesOnWithout) where T : struct, IBuff
{
    /// <summary>All of them together take no more armour than this, and what the side has researched.</summary>
    public float Floor { get; init; } = float.NegativeInfinity;

    protected float Melt(float present, float offered, Entity target) => Math.Max(present + offered, Floor - target.GetFurtherArmorLoss());

    /// <summary>Other buffs are added beside what is there.</summary>
    protected sealed override bool TryTransferOther(IBuff buff, Entity target)
    {
        TryAddBuff(buff, target);
        return true;
    }
}

public sealed class AdditiveTransferBuff() : MeltingTransferBuff<NcChemistArmorBuff>(goesOnWithout: true)
{
    protected override NcChemistArmorBuff Merge(NcChemistArmorBuff present, NcChemistArmorBuff offered, Entity target) =>
        present with { ArmorValue = Melt(present.ArmorValue, offered.ArmorValue, target) };
}

/// <summary>The giver gets it itself when there is nobody else.</summary>
public sealed class BeeTransferBuff : MeltingTransferBuff<NcBeeBuff>
{
    protected override Entity? FindTarget(Entity source) => ToEntityProvider.GetEntityOr(source);

    protected override NcBeeBuff Merge(NcBeeBuff present, NcBeeBuff offered, Entity target) =>
        present with { Value = Melt(present.Value, offered.Value, target) };
}

/// <summary>Adds the stacks; each counts as much as the stronger kind of them.</summary>
public sealed class BlizzardTransferBuff : MergingTransferBuff<NcFrostBuff>
{
    protected override NcFrostBuff Merge(NcFrostBuff present, NcFrostBuff offered, Entity target) => new()
    {
        SlowDownPerStack = Math.Max(present.SlowDownPerStack, offered.SlowDownPerStack),
        StackCount = present.StackCount + offered.StackCount,
    };
}

public sealed class IcemanTransferBuff : MergingTransferBuff<NcIcemanSlowDebuff>
{
    protected override NcIcemanSlowDebuff Merge(NcIcemanSlowDebuff present, NcIcemanSlowDebuff offered, Entity target) =>
        present with { Value = present.Value + offered.Value };

    protected override void OnTransferred(Entity target)
    {
        base.OnTransferred(target);
        target.Get<UnitAnimatorLink>().Animator.SetFrozen(true);
    }
}

/// <summary>The first hit gives one stack, each further one two, up to the maximum.</summary>
public sealed class MetalmanTransferBuff : MergingTransferBuff<NcMetalmanCurse>
{
    public required int MaxStackValue { get; init; }

    protected override NcMetalmanCurse Merge(NcMetalmanCurse present, NcMetalmanCurse offered, Entity target) => Limited(present.StackValue + 2);

    protected override NcMetalmanCurse Start(NcMetalmanCurse offered, Entity source) => Limited(offered.StackValue + 1);

    // Only damage reads the stacks, and it asks at every hit.
    protected override void OnTransferred(Entity target)
    {
    }

    private NcMetalmanCurse Limited(int stacks) => new() { StackValue = Math.Clamp(stacks, 0, MaxStackValue) };
}

public sealed class SingerMerge : MergingTransferBuff<SingerBuff>
{
    public required IFloatValueProvider AddDamagePerChargeProvider { get; init; }

    protected override SingerBuff Merge(SingerBuff present, SingerBuff offered, Entity target) => present with { Count = present.Count + offered.Count };

    protected override SingerBuff Start(SingerBuff offered, Entity source) =>
        offered with { AddDamagePerCharge = AddDamagePerChargeProvider.GetValue(source) };
}
