using Corvane.Battle.Constructor;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A place of a team's board: its column, counted from the left, and its row.</summary>
public readonly record struct BoardCell(int X, int Y)
{
    private static readonly BoardCell[] Steps = [new(0, -1), new(1, 0), new(0, 1), new(-1, 0)];

    /// <summary>One step to each side.</summary>
    public static ReadOnlySpan<BoardCell> Sides => Steps;

    public static BoardCell operator +(BoardCell cell, BoardCell step) => new(cell.X + step.X, cell.Y + step.Y);

    public bool IsBeside(BoardCell other) => Math.Abs(X - other.X) + Math.Abs(Y - other.Y) == 1;

    /// <summary>A step to one of the four sides.</summary>
    public static BoardCell GetRandomDirection(Random random) => random.Next(4) switch { 0 => new(-1, 0), 1 => new(1, 0), 2 => new(0, 1), _ => new(0, -1) };
}

[Ops(Has | Filters)]
public struct TowerPlace : IComponent { public BoardCell IndexPosition; }

[Ops(Set | Remove | Has | Filters)]
public struct BusyPlace : IComponent;

[Ops(Filters)]
public struct TowerPlaceEffects : IComponent { public FastList<ITowerPlaceEffect> Effects; }

/// <summary>The effect whose tree is being performed on the place right now.</summary>
public struct TowerPlaceEffectsCache : IComponent { public ITowerPlaceEffect? PerformingEffect; }

/// <summary>A tree that is performed on a place every frame, whichever tower stands there.</summary>
public interface ITowerPlaceEffect
{
    Node Node { get; set; }

    /// <summary>The tower of the last time, so that the tree can tell who came or left.</summary>
    Entity? LastPerformedTower { get; set; }

    /// <summary>A copy for another place, with the same tree.</summary>
    ITowerPlaceEffect Instantiate();
}
