using System.Numerics;
using Corvane.Battle.Abilities;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

// What the player's finger does on the board, in the board's own units.

public struct DragStartEvent : IComponent { public Vector2 Position; }

public struct Drag : IComponent { public Vector2 Position; }

public struct DragEndEvent : IComponent;

/// <summary>Something takes the tower out of the player's hand.</summary>
public struct BreakDragRequest : IComponent;

/// <summary>What the tower does when it is dropped, for whoever has to know whom it fits.</summary>
public struct TowerDrop : IComponent { public Merging Drop; }
