using Corvane.Battle.Constructor;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>
/// A hook: a component with a tree that runs when something happens in the battle. Unless a hook says otherwise, its tree runs
/// on the entity that has the hook.
/// </summary>
public interface IEffect : IComponent
{
    /// <summary>The root of the tree.</summary>
    Node Node { get; set; }
}

/// <summary>A hook for events of both sides that can be limited to those of its own side.</summary>
public interface ITeamEffect : IEffect
{
    /// <summary>Whether events of the other side are ignored.</summary>
    bool ListeningOnlySameTeamEvent { get; set; }
}
