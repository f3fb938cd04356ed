using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Gives a buff by a rule that says to whom, and how it meets others of its kind.</summary>
public sealed class ApplyBuffANodeConfig : ActionNodeConfig
{
    public required ITransferBuff TransferBuff { get; init; }

    protected override Entity? Next(Entity entity) => TransferBuff.TryTransfer(entity) ? entity : null;
}

/// <summary>Takes buffs of one kind away, or only the last that came.</summary>
public sealed class RemoveBuffANodeConfig<T> : ActionNodeConfig where T : struct, IBuff
{
    public IEntityProvider? EntityProvider { get; init; }
    public bool OnlyFirstEntry { get; init; }

    protected override void Act(Entity entity) => EntityProvider.GetValidEntity(entity).RemoveBuffs(buff => buff is T, OnlyFirstEntry);
}

/// <summary>Changes a buff where it stands. The children go on with its owner.</summary>
public sealed class ChangeBuffValueANodeConfig<T> : ActionNodeConfig where T : struct, IValueBuff
{
    public IEntityProvider? EntityProvider { get; init; }
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var owner = EntityProvider.GetEntityOr(entity);
        foreach (var buff in owner.GetBuffs())
        {
            if (buff is not T) continue;
            ((IValueBuff)buff).Value = FloatValueProvider.GetValue(owner);
            break;
        }
        return owner;
    }
}

/// <summary>The branch ends for an entity that never had a buff.</summary>
public sealed class ClearNegativeBuffEffectsANodeConfig : ActionNodeConfig
{
    public IEntityProvider? EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var owner = EntityProvider.GetEntityOr(entity);
        if (!owner.Has<Buffs>()) return null;
        owner.RemoveBuffs(static buff => buff.IsNegative);
        return entity;
    }
}

/// <summary>Gives the entity frost as a component of its own, beside its buffs.</summary>
public sealed class SetBuffANodeConfig : ActionNodeConfig
{
    public required IBuffProvider BuffProvider { get; init; }

    protected override void Act(Entity entity)
    {
        if (BuffProvider.GetBuff(entity) is NcFrostBuff frost) entity.Set(frost);
    }
}

public sealed class SetPowerStoneBuffANodeConfig : ActionNodeConfig
{
    public IFloatValueProvider? BuffValue { get; init; }
    public IIntValueProvider? ChargeCount { get; init; }
    public IFloatValueProvider? BuffPerCharge { get; init; }

    protected override void Act(Entity entity)
    {
        ref var buff = ref entity.Get<PowerStoneBuff>();
        if (BuffValue is not null) buff.Value = BuffValue.GetValue(entity);
        if (ChargeCount is not null) buff.TalentChargeCount = ChargeCount.GetValue(entity);
        if (BuffPerCharge is not null) buff.TalentBuffPerCharge = BuffPerCharge.GetValue(entity);
    }
}

/// <summary>Protects a tower against the next negative effect. Of two protections the one that lasts longer counts.</summary>
public sealed class SetAbilityProtectionANodeConfig : ActionNodeConfig
{
    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>Without it the protection waits as long as it has to.</summary>
    public IFloatValueProvider? TimerProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var tower = EntityProvider.GetEntityOr(entity);
        var present = tower.Has<AbilityProtectionTimer>() ? tower.Get<AbilityProtectionTimer>().Duration : 0;
        tower.Set<AbilityProtection>();
        tower.Set<AbilityProtectionAvailableTag>();
        tower.Set(new AbilityProtectionTimer { Duration = Math.Max(present, TimerProvider?.GetValue(entity) ?? float.PositiveInfinity) });
    }
}
