using Corvane.Battle.Constructor;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A place of a team's board: its column, counted from the left, and its row.</summary>
public readonly record struct BoardCell(int X, int Y)
{
    private static readonly BoardCell[] Steps = [new(0, -1), new(1, 0), new(0, 1), new(-1, 0)];

    /// <summary>The steps from a cell to its four neighbours.</summary>
    public static ReadOnlySpan<BoardCell> Sides => Steps;

    public static BoardCell operator +(BoardCell cell, BoardCell step) => new(cell.X + step.X, cell.Y + step.Y);

    public bool IsBeside(BoardCell other) => Math.Abs(X - other.X) + Math.Abs(Y - other.Y) == 1;

    /// <summary>Returns one of the steps to the four neighbouring cells.</summary>
    public static BoardCell GetRandomDirection(Random random) => random.Next(4) switch { 0 => new(-1, 0), 1 => new(1, 0), 2 => new(0, 1), _ => new(0, -1) };
}

/// <summary>Marks a place of a board, on which one tower can stand.</summary>
[Ops(Has | Filters)]
public struct TowerPlace : IComponent { public BoardCell IndexPosition; }

/// <summary>Marks a place on which a tower stands.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct BusyPlace : IComponent;

/// <summary>The effects that lie on a place of the board.</summary>
[Ops(Filters)]
public struct TowerPlaceEffects : IComponent { public FastList<ITowerPlaceEffect> Effects; }

/// <summary>On a place with effects: the effect whose tree is running right now. Null if none is.</summary>
public struct TowerPlaceEffectsCache : IComponent { public ITowerPlaceEffect? PerformingEffect; }

/// <summary>An effect on a place of the board. Its tree runs on the place every frame, with or without a tower there.</summary>
public interface ITowerPlaceEffect
{
    Node Node { get; set; }

    /// <summary>The tower that stood there at the last run, so that the tree notices which tower has come or left. Null if there was none.</summary>
    Entity? LastPerformedTower { get; set; }

    /// <summary>Creates a copy of the effect for another place. The tree is shared.</summary>
    ITowerPlaceEffect Instantiate();
}
