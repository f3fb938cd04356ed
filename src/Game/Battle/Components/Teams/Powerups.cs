using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>A co-op powerup; what it does stands in a second component.</summary>
public struct Powerup : IComponent;

/// <summary>Enough units are on the field for the powerup to work.</summary>
public struct AllTogetherActiveFlag : IComponent;

public struct FatiguePowerup : IComponent;

public struct WeaknessPowerup : IComponent;
