using Corvane.Battle.Constructor;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>When the tower gains a neighbour.</summary>
[Ops(SetByConfig)]
public struct AddedNeighbourEffect : IEffect { public Node Node { get; set; } }

/// <summary>When the tower loses a neighbour.</summary>
[Ops(SetByConfig)]
public struct RemovedNeighbourEffect : IEffect { public Node Node { get; set; } }

/// <summary>When another tower has gained this one as its neighbour.</summary>
public struct AddedAsNeighbourEffect : IEffect { public Node Node { get; set; } }

/// <summary>When another tower has lost this one as its neighbour.</summary>
public struct RemovedAsNeighbourEffect : IEffect { public Node Node { get; set; } }

/// <summary>When neighbours have changed, anywhere or only the holder's own.</summary>
[Ops(SetByConfig)]
public struct ChangedNeighboursEffect : IEffect
{
    public bool OnlySelfChangedNeighbours;
    public Node Node { get; set; }
}

/// <summary>When a tower with neighbours is being cleared, before it forgets them.</summary>
public struct PreClearNeighbourEffect : IEffect { public Node Node { get; set; } }
