using System.Numerics;
using Corvane.Battle.Abilities;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

// What the player's finger does on the board. Positions are in board units.

/// <summary>Raised when the player touches the board.</summary>
public struct DragStartEvent : IComponent { public Vector2 Position; }

/// <summary>Where the player's finger is. It exists only while the finger touches the board.</summary>
public struct Drag : IComponent { public Vector2 Position; }

/// <summary>Raised when the player lifts the finger.</summary>
public struct DragEndEvent : IComponent;

/// <summary>Request to end the player's drag, as if the finger had been lifted.</summary>
public struct BreakDragRequest : IComponent;

/// <summary>Raised when the player drops a tower on one that it can't merge with yet, because that one is frozen.</summary>
public struct FrozenMergeEvent : IComponent;

/// <summary>What happens when the tower is dropped. The board also asks it which other towers the tower can be dropped on.</summary>
public struct TowerDrop : IComponent { public Merging Drop; }
