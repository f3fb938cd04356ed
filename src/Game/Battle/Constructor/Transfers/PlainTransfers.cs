using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Adds the buff to those that the target already has.</summary>
public sealed class DefaultTransferBuff : ProvidedTransferBuff
{
    protected override bool TryTransfer(IBuff buff, Entity source, Entity target)
    {
        TryAddBuff(buff, target);
        return true;
    }
}

/// <summary>Adds the buff if a condition holds for the giver. Protected towers can't refuse it.</summary>
public sealed class IfPredictorTransferBuff : ProvidedTransferBuff
{
    public required IPredictorEntity Predictor { get; init; }
    /// <summary>The condition's second entity, found from the giver.</summary>
    public IEntityProvider? OtherEntityInPredictor { get; init; }

    protected override bool TryTransfer(IBuff buff, Entity source, Entity target)
    {
        if (!Predictor.Apply(source, OtherEntityInPredictor?.GetEntity(source))) return false;
        target.AddBuff(buff);
        return true;
    }
}

/// <summary>Replaces all buffs of the same type, or adds the buff if there are none. If there is no target, the giver itself gets it.</summary>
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

/// <summary>Replaces weaker buffs of the same type, while a stronger one stays. Types that can't be compared are just added.</summary>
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

/// <summary>Gives a buff that changes armour. Other buffs aren't given. Protected towers can't refuse it.</summary>
public sealed class ArmorTransferBuff : ProvidedTransferBuff
{
    /// <summary>Whether the value is added to a buff of the same type that is already there.</summary>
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

/// <summary>Gives the damage buff for a sacrificed Punk. Its values are set here, so there is no buff provider.</summary>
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
