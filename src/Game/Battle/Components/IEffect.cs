using Corvane.Battle.Constructor;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>
/// A hook: ties a tree to an occasion in the battle. Where a hook doesn't say otherwise, its tree is performed on the
/// entity that carries it.
/// </summary>
public interface IEffect : IComponent
{
    Node Node { get; set; }
}

/// <summary>A hook that hears of its occasion from both teams, or from its own only.</summary>
public interface ITeamEffect : IEffect
{
    bool ListeningOnlySameTeamEvent { get; set; }
}
