using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Battle.Weapons;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class HasBuff<T> : IPredictorEntity where T : struct, IBuff
{
    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>Counts only debuffs, or only those that are none.</summary>
    public bool? IsNegative { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var buff in EntityProvider.GetEntityOr(entity).GetBuffs())
            if (buff is T && (IsNegative is null || IsNegative == buff.IsNegative)) return true;
        return false;
    }
}

/// <summary>On the event that a buff has run out.</summary>
public sealed class HasBuffWithTimerEnded<T> : IPredictorEntity where T : struct, IBuffWithTimer
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.Get<BuffWithTimerEndedEvent>().Buff is T;
}

/// <summary>Whether the entity has any debuff, or anything that is none.</summary>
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

/// <summary>The unit's armour can't be lowered, or raised, any further.</summary>
public sealed class IsCapArmor : IPredictorEntity
{
    public bool IsNegativeCap { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => entity.IsArmorCap(IsNegativeCap);
}

public sealed class HaveNotMaxSingerBuff : IPredictorEntity
{
    private const int MaxCharges = 10;

    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>Starts from the entity under test instead of the performed one.</summary>
    public bool RootAsOther { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var buff in EntityProvider.GetValidEntity(RootAsOther ? otherEntity : entity).GetBuffs())
            if (buff is SingerBuff { Count: >= MaxCharges }) return false;
        return true;
    }
}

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

/// <summary>Asking counts as an attempt: a protected tower refuses it and loses its protection.</summary>
public sealed class CanAddNegativeEffectOnTowerPredictor : IPredictorEntity
{
    private Random _random = null!;

    public IEntityProvider? EntityProvider { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public bool Apply(Entity entity, Entity? otherEntity) =>
        PropsModificator.TryApplyNegativeEffectOnTower(EntityProvider.GetEntityOr(entity), _random);
}
