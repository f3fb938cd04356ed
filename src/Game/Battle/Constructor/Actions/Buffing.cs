using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Gives a buff by a rule, which says who gets it and what becomes of buffs of the same type. The rule also decides whether the children run.
/// </summary>
public sealed class ApplyBuffANodeConfig : ActionNodeConfig
{
    public required ITransferBuff TransferBuff { get; init; }

    protected override Entity? Next(Entity entity) => TransferBuff.TryTransfer(entity) ? entity : null;
}

/// <summary>Removes all buffs of one type from an entity.</summary>
public sealed class RemoveBuffANodeConfig<T> : ActionNodeConfig where T : struct, IBuff
{
    /// <summary>The entity that loses the buffs. If null, it is the current one.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    /// <summary>Whether only the newest of the buffs is removed.</summary>
    public bool OnlyNewest { get; init; }

    protected override void Act(Entity entity) => EntityProvider.GetValidEntity(entity).RemoveBuffs(buff => buff is T, OnlyNewest);
}

/// <summary>Changes the value of an entity's first buff of a type. The children run on that entity.</summary>
public sealed class ChangeBuffValueANodeConfig<T> : ActionNodeConfig where T : struct, IValueBuff
{
    /// <summary>The entity with the buff. If null, it is the current one.</summary>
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

/// <summary>Removes all debuffs from an entity. If it has never had any buff, the children are skipped.</summary>
public sealed class ClearNegativeBuffEffectsANodeConfig : ActionNodeConfig
{
    /// <summary>The entity that loses the debuffs. If null, it is the current one.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var owner = EntityProvider.GetEntityOr(entity);
        if (!owner.Has<Buffs>()) return null;
        owner.RemoveBuffs(static buff => buff.IsNegative);
        return entity;
    }
}

/// <summary>Sets a frost buff as a component of the entity itself, not in its list of buffs. Other buffs are ignored.</summary>
public sealed class SetBuffANodeConfig : ActionNodeConfig
{
    public required IBuffProvider BuffProvider { get; init; }

    protected override void Act(Entity entity)
    {
        if (BuffProvider.GetBuff(entity) is NcFrostBuff frost) entity.Set(frost);
    }
}

/// <summary>
/// Changes the values of the <see cref="PowerStoneBuff"/> that the entity has as a component. Where a provider is null, the value stays.
/// </summary>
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

/// <summary>Protects a tower against the next debuff. If it is already protected, the longer time counts.</summary>
public sealed class SetAbilityProtectionANodeConfig : ActionNodeConfig
{
    /// <summary>The tower. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>How many seconds the protection lasts if no debuff comes. If null, it lasts until one comes.</summary>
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
