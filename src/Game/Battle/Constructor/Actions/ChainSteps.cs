using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Steps for chains: hits that jump from unit to unit. A chain remembers in ChainVisited which units it has hit. All its shots may share that set.

/// <summary>Gives the entity a new, empty set of units that its chain has hit. Entities that share the old set keep it.</summary>
public sealed class InitializeChainVisitedANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<ChainVisited>().Visited = new();
}

/// <summary>Empties the set of units that the chain has hit, for all entities that share it.</summary>
public sealed class ClearChainVisitedANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<ChainVisited>().Visited?.Clear();
}

/// <summary>Adds the entity's target to the units that the chain has hit.</summary>
public sealed class AddTargetEntityToChainVisitedANodeConfig : ActionNodeConfig
{
    /// <summary>The entity with the chain's <see cref="ChainVisited"/>. If null, it is the current one.</summary>
    public IEntityProvider? ChainVisitedEntityProvider { get; init; }

    protected override void Act(Entity entity)
    {
        ref var chain = ref ChainVisitedEntityProvider.GetValidEntity(entity).Get<ChainVisited>();
        if (entity.Get<TargetEntity>().Target is { } target) (chain.Visited ??= new()).Add(target);
    }
}

/// <summary>Stores on an entity which hit of the chain this is, counted from 0. If there is no chain, the children are skipped.</summary>
public sealed class AddChainVisitedIndexANodeConfig : ActionNodeConfig
{
    /// <summary>The entity with the chain's <see cref="ChainVisited"/>. If null, it is the current one.</summary>
    public IEntityProvider? ChainVisitedEntityProvider { get; init; }
    /// <summary>The entity that gets the number, such as the hit. If null, it is the current one.</summary>
    public IEntityProvider? SetChainIndexEntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!ChainVisitedEntityProvider.TryGetComponent<ChainVisited>(entity, out var chain)) return null;
        SetChainIndexEntityProvider.GetValidEntity(entity).Set(new NcChainVisitedIndex { Index = chain.Count - 1 });
        return entity;
    }
}

/// <summary>Sets how many units a chain can hit.</summary>
public sealed class SetChainLimitVisitedANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider MaxVisitedProvider { get; init; }

    protected override void Act(Entity entity) => entity.Get<ChainLimitVisited>().MaxVisited = MaxVisitedProvider.GetValue(entity);
}
