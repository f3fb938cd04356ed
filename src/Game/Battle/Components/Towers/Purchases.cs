using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>Buy one tower of the deck now, on any free place.</summary>
public struct BuyTowerRequest : IComponent;

public struct TowerBoughtEvent : IComponent { public int Price; }

/// <summary>On the request for the outcome of a merge: who was merged.</summary>
public struct MergeTowers : IComponent { public Entity TowerDrag, TowerTarget; }

/// <summary>A bot lets a new tower stand for a moment before it touches it.</summary>
public struct DelayBeforeBotCanUseTower : IComponent { public float Delay; }

/// <summary>Upgrade this kind of tower once, for mana.</summary>
public struct TowerUpgradeLevelRequest : IComponent { public int TowerId; }

public struct TowerDowngradeLevelRequest : IComponent { public int TowerId; }

public struct SpendManaEvent : IComponent { public int Count; }
