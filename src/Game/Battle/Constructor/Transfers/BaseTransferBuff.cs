using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Weapons;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public abstract class BaseTransferBuff : ITransferBuff
{
    private Random _random = null!;

    /// <summary>Who gets the buff, as seen from the giver.</summary>
    public required IEntityProvider ToEntityProvider { get; init; }

    public virtual void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public abstract bool TryTransfer(Entity source);

    /// <summary>
    /// Adds the buff beside the others, unless the target refuses it: towers may refuse anything, their abilities only
    /// what would harm them.
    /// </summary>
    protected void TryAddBuff(IBuff? buff, Entity? entity)
    {
        if (buff is null || !entity.IsValid()) return;
        var mayRefuse = entity.Has<Tower>() || buff.IsNegative && entity.Has<AbilityTag>();
        if (!mayRefuse || PropsModificator.TryApplyNegativeEffectOnTower(Protected(entity), _random)) entity.AddBuff(buff);
    }

    /// <summary>What protects a tower protects its abilities too.</summary>
    private static Entity Protected(Entity entity) =>
        entity.Has<AbilityTag>() && entity.Has<TowerEntityLink>() && entity.Get<TowerEntityLink>().TowerEntity is var tower && tower.IsValid() ? tower : entity;
}

/// <summary>A rule for the buff that a provider makes.</summary>
/// <param name="goesOnWithout">The branch goes on even when nobody is there to get the buff, or there is none to give.</param>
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
