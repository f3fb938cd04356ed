using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Weapons;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of the rules for giving a buff.</summary>
public abstract class BaseTransferBuff : ITransferBuff
{
    private Random _random = null!;

    /// <summary>The entity that gets the buff, found from the one that gives it.</summary>
    public required IEntityProvider ToEntityProvider { get; init; }

    public virtual void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public abstract bool TryTransfer(Entity source);

    /// <summary>
    /// Adds the buff to those of the entity, unless a tower refuses it by its protection or by chance. Towers refuse any buff in this way,
    /// their abilities only debuffs.
    /// </summary>
    protected void TryAddBuff(IBuff? buff, Entity? entity)
    {
        if (buff is null || !entity.IsValid()) return;
        var mayRefuse = entity.Has<Tower>() || buff.IsNegative && entity.Has<AbilityTag>();
        if (!mayRefuse || PropsModificator.TryApplyNegativeEffectOnTower(Protected(entity), _random)) entity.AddBuff(buff);
    }

    /// <summary>The entity whose protection counts: for an ability, it is its tower.</summary>
    private static Entity Protected(Entity entity) =>
        entity.Has<AbilityTag>() && entity.Has<TowerEntityLink>() && entity.Get<TowerEntityLink>().TowerEntity is var tower && tower.IsValid() ? tower : entity;
}

/// <summary>Base class of rules that give the buff of a <see cref="BuffProvider"/>.</summary>
/// <param name="goesOnWithout">Whether the children of the step run even if there is no buff, or no living entity to get it.</param>
public abstract class ProvidedTransferBuff(bool goesOnWithout = false) : BaseTransferBuff
{
    public required IBuffProvider BuffProvider { get; init; }

    public sealed override bool TryTransfer(Entity source) =>
        FindTarget(source) is { } target && target.IsValid() && BuffProvider.GetBuff(source) is { } buff
            ? TryTransfer(buff, source, target)
            : goesOnWithout;

    protected virtual Entity? FindTarget(Entity source) => ToEntityProvider.GetEntity(source);

    protected abstract bool TryTransfer(IBuff buff, Entity source, Entity target);
}
