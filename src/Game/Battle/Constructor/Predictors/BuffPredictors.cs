using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Battle.Weapons;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class HasBuff<T> : IPredictorEntity where T : struct, IBuff
{
    /// <summary>The entity that is asked. If null, it is the current one.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>Whether only debuffs count, or only other buffs. If null, all count.</summary>
    public bool? IsNegative { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var buff in EntityProvider.GetEntityOr(entity).GetBuffs())
            if (buff is T && (IsNegative is null || IsNegative == buff.IsNegative)) return true;
        return false;
    }
}

/// <summary>Whether the buff that has just run out is of the type. The entity must be the event that tells of it.</summary>
public sealed class HasBuffWithTimerEnded<T> : IPredictorEntity where T : struct, IBuffWithTimer
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.Get<BuffWithTimerEndedEvent>().Buff is T;
}

/// <summary>Whether the entity has any debuff or, without <see cref="FindNegative"/>, any other buff.</summary>
public sealed class HasPositiveNegativeBuff : IPredictorEntity
{
    public bool FindNegative { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var buff in entity.GetBuffs())
            if (buff.IsNegative == FindNegative) return true;
        return false;
    }
}

public sealed class IsBuffNegative : IPredictorEntity
{
    public required IBuffProvider BuffProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => BuffProvider.GetBuff(entity) is { IsNegative: true };
}

/// <summary>Whether the unit's armour has reached its limit.</summary>
public sealed class IsCapArmor : IPredictorEntity
{
    /// <summary>Whether the lower limit counts, for steps that lower armour. If false, it is the upper one.</summary>
    public bool IsNegativeCap { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => entity.IsArmorCap(IsNegativeCap);
}

/// <summary>Whether the entity can take more of the charges that Singers give.</summary>
public sealed class HaveNotMaxSingerBuff : IPredictorEntity
{
    private const int MaxCharges = 10;

    /// <summary>The entity that is asked. If null, it is the one from which the condition starts.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>Whether to start from the condition's second entity, such as a selector's candidate, instead of the current one.</summary>
    public bool RootAsOther { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var buff in EntityProvider.GetValidEntity(RootAsOther ? otherEntity : entity).GetBuffs())
            if (buff is SingerBuff { Count: >= MaxCharges }) return false;
        return true;
    }
}

/// <summary>Whether the Iceman has slowed the unit down as much as he can.</summary>
public sealed class IsMaxIcemanSlowDownPredictor : IPredictorEntity
{
    public required IFloatValueProvider MaxIcemanSlowDownProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var max = MaxIcemanSlowDownProvider.GetValue(entity);
        foreach (var buff in entity.GetBuffs())
            if (buff is NcIcemanSlowDebuff slow && slow.Value >= max) return true;
        return false;
    }
}

/// <summary>Whether a debuff may touch the tower. Asking counts as an attempt: a protected tower refuses it and loses its protection.</summary>
public sealed class CanAddNegativeEffectOnTowerPredictor : IPredictorEntity
{
    private Random _random = null!;

    /// <summary>The tower. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public bool Apply(Entity entity, Entity? otherEntity) =>
        PropsModificator.TryApplyNegativeEffectOnTower(EntityProvider.GetEntityOr(entity), _random);
}
