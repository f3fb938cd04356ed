using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The units that a chain of shots has hit. All shots of the chain share the set.</summary>
[Ops(Set | Copy | Has | Filters)]
public struct ChainVisited : IComponent
{
    public EntitySet? Visited;
    public readonly int Count => Visited?.Count ?? 0;
}

/// <summary>How many units a chain of shots can hit.</summary>
[Ops(Copy)]
public struct ChainLimitVisited : IComponent { public int MaxVisited; }

/// <summary>Which hit of a chain of shots this is, counted from 0.</summary>
[Ops(Copy | Has)]
public struct NcChainVisitedIndex : IComponent { public int Index; }
