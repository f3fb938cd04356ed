using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Adds the buff beside whatever is there.</summary>
public sealed class DefaultTransferBuff : ProvidedTransferBuff
{
    protected override bool TryTransfer(IBuff buff, Entity source, Entity target)
    {
        TryAddBuff(buff, target);
        return true;
    }
}

/// <summary>Adds the buff when the giver, and whom else the condition may look at, pass. Nothing can refuse it.</summary>
public sealed class IfPredictorTransferBuff : ProvidedTransferBuff
{
    public required IPredictorEntity Predictor { get; init; }
    public IEntityProvider? OtherEntityInPredictor { get; init; }

    protected override bool TryTransfer(IBuff buff, Entity source, Entity target)
    {
        if (!Predictor.Apply(source, OtherEntityInPredictor?.GetEntity(source))) return false;
        target.AddBuff(buff);
        return true;
    }
}

/// <summary>Takes the place of every buff of its kind. The giver gets it itself when there is nobody else.</summary>
public sealed class SubstitutionTransferBuff() : ProvidedTransferBuff(goesOnWithout: true)
{
    protected override Entity? FindTarget(Entity source) => ToEntityProvider.GetEntityOr(source);

    protected override bool TryTransfer(IBuff buff, Entity source, Entity target)
    {
        var replaced = false;
        foreach (ref var present in target.GetOrCreateValidBuffsList().AsSpan())
        {
            if (present.GetType() != buff.GetType()) continue;
            present = buff.OwnCopy();
            replaced = true;
        }
        if (!replaced) TryAddBuff(buff, target);
        target.MarkBuffsChanged();
        return true;
    }
}

/// <summary>Takes the place of weaker buffs of its kind; a stronger one stays. Kinds that can't be compared add up.</summary>
public sealed class BestSubstitutionTransferBuff() : ProvidedTransferBuff(goesOnWithout: true)
{
    protected override bool TryTransfer(IBuff buff, Entity source, Entity target)
    {
        var found = false;
        foreach (ref var present in target.GetOrCreateValidBuffsList().AsSpan())
        {
            if (IsWeaker(present, buff) is not { } isWeaker) continue;
            found = true;
            if (!isWeaker) continue;
            present = buff;
            target.MarkBuffsChanged();
        }
        if (!found) TryAddBuff(buff, target);
        return true;
    }

    private static bool? IsWeaker(IBuff present, IBuff offered) => (present, offered) switch
    {
        (NcTeslaBuff a, NcTeslaBuff b) => a.AddSpeedAttack < b.AddSpeedAttack,
        (NcScarecrowBuff a, NcScarecrowBuff b) => a.Value < b.Value,
        (PowerStoneBuff a, PowerStoneBuff b) => a.SumValue < b.SumValue,
        (CoachTalent_1_2_EnergyBarBuff a, CoachTalent_1_2_EnergyBarBuff b) => a.Value < b.Value,
        _ => null,
    };
}

/// <summary>Any kind of armour. Nothing can refuse it.</summary>
public sealed class ArmorTransferBuff : ProvidedTransferBuff
{
    /// <summary>Adds up with the armour of its kind that is there.</summary>
    public bool CanStack { get; init; }

    protected override bool TryTransfer(IBuff buff, Entity source, Entity target)
    {
        if (buff is not IArmor armor) return false;
        if (CanStack)
            foreach (var present in target.GetOrCreateValidBuffsList())
            {
                if (present.GetType() != buff.GetType()) continue;
                ((IArmor)present).ArmorValue += armor.ArmorValue;
                target.MarkBuffsChanged();
                return true;
            }
        target.AddBuff(buff);
        return true;
    }
}

/// <summary>For a sacrificed Punk: the buff's own values stand here.</summary>
public sealed class PunkSacrificeTransferBuff : BaseTransferBuff
{
    public required IFloatValueProvider BuffValueProvider { get; init; }
    public required IFloatValueProvider DurationActiveBuff { get; init; }

    public override bool TryTransfer(Entity source)
    {
        TryAddBuff(
            new PunkSacrificeDamageBuff { Timer = DurationActiveBuff.GetValue(source), AdditiveDamageValue = BuffValueProvider.GetValue(source) },
            ToEntityProvider.GetEntity(source));
        return true;
    }
}
