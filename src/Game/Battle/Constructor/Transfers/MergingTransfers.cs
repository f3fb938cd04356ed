using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of rules that merge the buff with the one of its type that the target already has.</summary>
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

    /// <summary>The buff that the target gets if it has none of the type yet.</summary>
    protected virtual T Start(T offered, Entity source) => offered;

    /// <summary>Called if the buff is of another type. Unless overridden, it isn't given.</summary>
    /// <returns>Whether the children of the step run.</returns>
    protected virtual bool TryTransferOther(IBuff buff, Entity target) => false;

    /// <summary>Called after the buff was given or merged.</summary>
    protected virtual void OnTransferred(Entity target) => target.MarkBuffsChanged();
}

/// <summary>Base class of rules for debuffs that lower a unit's armour further each time, down to a limit.</summary>
public abstract class MeltingTransferBuff<T>(bool goesOnWithout = false) : MergingTransferBuff<T>(goesOnWithout) where T : struct, IBuff
{
    /// <summary>The lowest value that the merged debuff can have. A laboratory bonus of the side allows even less.</summary>
    public float Floor { get; init; } = float.NegativeInfinity;

    /// <summary>Adds up two values of the debuff, down to the limit.</summary>
    protected float Melt(float present, float offered, Entity target) => Math.Max(present + offered, Floor - target.GetFurtherArmorLoss());

    /// <summary>Adds a buff of another type to those that the target already has.</summary>
    protected sealed override bool TryTransferOther(IBuff buff, Entity target)
    {
        TryAddBuff(buff, target);
        return true;
    }
}

/// <summary>Gives the Chemist's debuff, which lowers a unit's armour further each time. Any other buff is just added.</summary>
public sealed class AdditiveTransferBuff() : MeltingTransferBuff<NcChemistArmorBuff>(goesOnWithout: true)
{
    protected override NcChemistArmorBuff Merge(NcChemistArmorBuff present, NcChemistArmorBuff offered, Entity target) =>
        present with { ArmorValue = Melt(present.ArmorValue, offered.ArmorValue, target) };
}

/// <summary>Gives the debuff of the bees, which lowers a unit's armour further each time. If there is no target, the giver itself gets it.</summary>
public sealed class BeeTransferBuff : MeltingTransferBuff<NcBeeBuff>
{
    protected override Entity? FindTarget(Entity source) => ToEntityProvider.GetEntityOr(source);

    protected override NcBeeBuff Merge(NcBeeBuff present, NcBeeBuff offered, Entity target) =>
        present with { Value = Melt(present.Value, offered.Value, target) };
}

/// <summary>Adds up the stacks of frost on a unit. All of them slow it down as much as the stronger ones.</summary>
public sealed class BlizzardTransferBuff : MergingTransferBuff<NcFrostBuff>
{
    protected override NcFrostBuff Merge(NcFrostBuff present, NcFrostBuff offered, Entity target) => new()
    {
        SlowDownPerStack = Math.Max(present.SlowDownPerStack, offered.SlowDownPerStack),
        StackCount = present.StackCount + offered.StackCount,
    };
}

/// <summary>Adds up the Iceman's slowdowns of a unit and shows it frozen.</summary>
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

/// <summary>Gives the Metalman's curse: one stack at the first hit and two at each further one, up to <see cref="MaxStackValue"/>.</summary>
public sealed class MetalmanTransferBuff : MergingTransferBuff<NcMetalmanCurse>
{
    public required int MaxStackValue { get; init; }

    protected override NcMetalmanCurse Merge(NcMetalmanCurse present, NcMetalmanCurse offered, Entity target) => Limited(present.StackValue + 2);

    protected override NcMetalmanCurse Start(NcMetalmanCurse offered, Entity source) => Limited(offered.StackValue + 1);

    // The buffs needn't be marked as changed: only hits read the stacks, and each of them asks anew.
    protected override void OnTransferred(Entity target)
    {
    }

    private NcMetalmanCurse Limited(int stacks) => new() { StackValue = Math.Clamp(stacks, 0, MaxStackValue) };
}

/// <summary>Adds up the charges that Singers give.</summary>
public sealed class SingerMerge : MergingTransferBuff<SingerBuff>
{
    public required IFloatValueProvider AddDamagePerChargeProvider { get; init; }

    protected override SingerBuff Merge(SingerBuff present, SingerBuff offered, Entity target) => present with { Count = present.Count + offered.Count };

    protected override SingerBuff Start(SingerBuff offered, Entity source) =>
        offered with { AddDamagePerCharge = AddDamagePerChargeProvider.GetValue(source) };
}
