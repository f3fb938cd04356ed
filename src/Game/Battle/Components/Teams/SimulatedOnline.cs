using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>On a bot's team that is away now and then: until it goes, or comes back.</summary>
public struct Afk : IComponent { public float Time; }

/// <summary>Nobody plays on the bot's board for the moment.</summary>
public struct AfkFlag : IComponent { public bool IsDisconnected; }

/// <summary>On a bot's team that has had enough: until it goes, and then until the battle is over.</summary>
public struct Leave : IComponent { public float Time; }
