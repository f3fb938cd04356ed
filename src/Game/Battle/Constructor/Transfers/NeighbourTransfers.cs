using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Base class of rules for auras: all towers directly beside the giver get the buff, unless they have one of the same type that is as good.
/// </summary>
public abstract class NeighbourTransferBuff<T> : BaseTransferBuff where T : struct, IBuff
{
    public required IBuffProvider BuffProvider { get; init; }

    public sealed override bool TryTransfer(Entity source)
    {
        if (BuffProvider.GetBuff(source) is not T offered) return false;

        var result = false;
        foreach (var neighbour in new Selection(source.Get<NcNeighbours>().PlusNeighbours))
            if (neighbour.IsValid() && FindTarget(neighbour) is { } target && target.IsValid()) result |= Give(offered, target, neighbour);
        return result;
    }

    /// <summary>The entity that gets the buff for a neighbour, usually the neighbour's ability. Null if the neighbour gets none.</summary>
    protected virtual Entity? FindTarget(Entity neighbour) => ToEntityProvider.GetEntity(neighbour);

    protected abstract bool IsBetter(in T offered, in T present);

    /// <summary>Gives the buff to one neighbour.</summary>
    /// <returns>Whether the children of the step run. One neighbour for which it is true is enough.</returns>
    protected virtual bool Give(T offered, Entity target, Entity neighbour)
    {
        GiveBetter(offered, target);
        target.MarkBuffsChanged();
        return true;
    }

    /// <summary>Gives the buff, unless the target has one of the same type that is as good.</summary>
    /// <returns>Whether the target already had a buff of the type.</returns>
    protected bool GiveBetter(T offered, Entity target)
    {
        var found = false;
        foreach (ref var buff in target.GetOrCreateValidBuffsList().AsSpan())
        {
            if (buff is not T present) continue;
            found = true;
            if (IsBetter(offered, present)) buff = offered;
        }
        if (!found) TryAddBuff(offered, target);
        return found;
    }
}

public sealed class MouthPieceTransferBuff : NeighbourTransferBuff<NcMouthPieceBuff>
{
    protected override bool IsBetter(in NcMouthPieceBuff offered, in NcMouthPieceBuff present) => offered.Value > present.Value;
}

public sealed class ScarecrowTransferBuff : NeighbourTransferBuff<NcScarecrowBuff>
{
    protected override bool IsBetter(in NcScarecrowBuff offered, in NcScarecrowBuff present) => offered.Value > present.Value;
}

/// <summary>An aura that only neighbours who do damage get.</summary>
public sealed class PowerStoneTransferBuff : NeighbourTransferBuff<PowerStoneBuff>
{
    protected override Entity? FindTarget(Entity neighbour) =>
        base.FindTarget(neighbour) is { } target && target.IsValid() && target.Has<NcDamageValue>() ? target : null;

    protected override bool IsBetter(in PowerStoneBuff offered, in PowerStoneBuff present) => offered.SumValue > present.SumValue;
}

/// <summary>
/// The aura of the Tesla Coil. A buff from another phase always replaces the old one. The children of the step run only if a neighbour
/// already had such a buff.
/// </summary>
public sealed class TeslaTransferBuff : NeighbourTransferBuff<NcTeslaBuff>
{
    protected override Entity? FindTarget(Entity neighbour) => neighbour.Has<Tower>() ? ToEntityProvider.GetValidEntity(neighbour) : null;

    protected override bool IsBetter(in NcTeslaBuff offered, in NcTeslaBuff present) =>
        offered.PhaseNumber != present.PhaseNumber || offered.AddSpeedAttack > present.AddSpeedAttack;

    protected override bool Give(NcTeslaBuff offered, Entity target, Entity neighbour)
    {
        neighbour.MarkBuffsChanged();
        return GiveBetter(offered, target);
    }
}
