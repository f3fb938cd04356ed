using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// A chain jumps from unit to unit and remembers whom it has struck. All its links may share one memory.

public sealed class InitializeChainVisitedANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<ChainVisited>().Visited = new();
}

public sealed class ClearChainVisitedANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<ChainVisited>().Visited?.Clear();
}

public sealed class AddTargetEntityToChainVisitedANodeConfig : ActionNodeConfig
{
    public IEntityProvider? ChainVisitedEntityProvider { get; init; }

    protected override void Act(Entity entity)
    {
        ref var chain = ref ChainVisitedEntityProvider.GetValidEntity(entity).Get<ChainVisited>();
        if (entity.Get<TargetEntity>().Target is { } target) (chain.Visited ??= new()).Add(target);
    }
}

/// <summary>Writes down the number of this strike, counted from 0. Without a chain the branch ends.</summary>
public sealed class AddChainVisitedIndexANodeConfig : ActionNodeConfig
{
    public IEntityProvider? ChainVisitedEntityProvider { get; init; }
    public IEntityProvider? SetChainIndexEntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!ChainVisitedEntityProvider.TryGetComponent<ChainVisited>(entity, out var chain)) return null;
        SetChainIndexEntityProvider.GetValidEntity(entity).Set(new NcChainVisitedIndex { Index = chain.Count - 1 });
        return entity;
    }
}

public sealed class SetChainLimitVisitedANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider MaxVisitedProvider { get; init; }

    protected override void Act(Entity entity) => entity.Get<ChainLimitVisited>().MaxVisited = MaxVisitedProvider.GetValue(entity);
}
