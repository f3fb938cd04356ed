using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>Request to buy a tower of the deck. Its kind and its place are drawn at random.</summary>
public struct BuyTowerRequest : IComponent;

/// <summary>Raised when a side has paid for a new tower, with the price in mana.</summary>
public struct TowerBoughtEvent : IComponent { public int Price; }

/// <summary>On the request to place the outcome of a merge: the two towers that were merged.</summary>
public struct MergeTowers : IComponent { public Entity TowerDrag, TowerTarget; }

/// <summary>The seconds until a bot can merge or move the tower, which is new or was frozen.</summary>
public struct DelayBeforeBotCanUseTower : IComponent { public float Delay; }

/// <summary>Request to buy the next upgrade for a kind of tower.</summary>
public struct TowerUpgradeLevelRequest : IComponent { public int TowerId; }

/// <summary>Request to take one upgrade away from a kind of tower.</summary>
public struct TowerDowngradeLevelRequest : IComponent { public int TowerId; }

public struct SpendManaEvent : IComponent { public int Count; }
