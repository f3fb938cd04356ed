using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Whom the chain has hit. All its links share one set.</summary>
[Ops(Set | Copy | Has | Filters)]
public struct ChainVisited : IComponent
{
    public EntitySet? Visited;
    public readonly int Count => Visited?.Count ?? 0;
}

[Ops(Copy)]
public struct ChainLimitVisited : IComponent { public int MaxVisited; }

[Ops(Copy | Has)]
public struct NcChainVisitedIndex : IComponent { public int Index; }
