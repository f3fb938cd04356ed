using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>The aura of a tower: all its neighbours get the buff, but a better one of the kind stays.</summary>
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

    /// <summary>Who really gets the buff of a neighbour, as a rule its ability.</summary>
    protected virtual Entity? FindTarget(Entity neighbour) => ToEntityProvider.GetEntity(neighbour);

    protected abstract bool IsBetter(in T offered, in T present);

    /// <returns>Whether this neighbour makes the whole transfer count as done.</returns>
    protected virtual bool Give(T offered, Entity target, Entity neighbour)
    {
        GiveBetter(offered, target);
        target.MarkBuffsChanged();
        return true;
    }

    /// <returns>Whether the target had a buff of the kind.</returns>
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

/// <summary>Only for who does damage.</summary>
public sealed class PowerStoneTransferBuff : NeighbourTransferBuff<PowerStoneBuff>
{
    protected override Entity? FindTarget(Entity neighbour) =>
        base.FindTarget(neighbour) is { } target && target.IsValid() && target.Has<NcDamageValue>() ? target : null;

    protected override bool IsBetter(in PowerStoneBuff offered, in PowerStoneBuff present) => offered.SumValue > present.SumValue;
}

/// <summary>A coil in another phase counts as better. The transfer is done only when some neighbour was under tension before.</summary>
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
