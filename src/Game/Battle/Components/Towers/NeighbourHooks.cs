using Corvane.Battle.Constructor;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A hook that runs when the tower has gained a neighbour.</summary>
[Ops(SetByConfig)]
public struct AddedNeighbourEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the tower has lost a neighbour.</summary>
[Ops(SetByConfig)]
public struct RemovedNeighbourEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when another tower, which keeps a list of its neighbours, has added this one to it.</summary>
public struct AddedAsNeighbourEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when another tower, which keeps a list of its neighbours, has removed this one from it.</summary>
public struct RemovedAsNeighbourEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when towers have gained or lost neighbours.</summary>
[Ops(SetByConfig)]
public struct ChangedNeighboursEffect : IEffect
{
    /// <summary>Whether the hook runs only if the neighbours of its own tower have changed.</summary>
    public bool OnlySelfChangedNeighbours;
    public Node Node { get; set; }
}

/// <summary>A hook that runs when the tower leaves the board, while it still knows its neighbours.</summary>
public struct PreClearNeighbourEffect : IEffect { public Node Node { get; set; } }
