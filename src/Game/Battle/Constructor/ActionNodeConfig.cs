using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Base class of most steps of trees: one class holds the settings of a step and what it does. One object serves all entities, so it must not
/// remember anything about one of them. Most steps override <see cref="Act"/>; steps that skip their children, or run them on another entity,
/// override <see cref="Next"/>.
/// </summary>
public abstract class ActionNodeConfig : NodeConfig
{
    protected sealed override Node BuildSelf(IBuildContext context)
    {
        OnBuild(context);
        return new Performer(this);
    }

    /// <summary>
    /// Called each time a tree with this step is built, after the sources in its properties. Fetches what the step needs from the battle,
    /// such as filters.
    /// </summary>
    protected virtual void OnBuild(IBuildContext context)
    {
    }

    /// <summary>
    /// Does the step, even if the tree runs without an entity. Other steps override <see cref="Next"/> or <see cref="Act"/> instead.
    /// </summary>
    /// <returns>The entity on which the children run, or null to skip them.</returns>
    protected virtual Entity? SelfPerform(Entity? entity) => entity is null ? null : Next(entity);

    /// <summary>Does the step.</summary>
    /// <returns>The entity on which the children run, or null to skip them.</returns>
    protected virtual Entity? Next(Entity entity)
    {
        Act(entity);
        return entity;
    }

    /// <summary>Does the step. The children then run on the same entity.</summary>
    protected virtual void Act(Entity entity)
    {
    }

    /// <summary>Runs the children. Steps override it to choose which of them run, and how often.</summary>
    protected virtual void ChildrenPerform(Entity entity, NodeList children) => children.Perform(entity);

    private sealed class Performer(ActionNodeConfig config) : Node
    {
        protected override Entity? SelfPerform(Entity? entity) => config.SelfPerform(entity);
        protected override void ChildrenPerform(Entity entity) => config.ChildrenPerform(entity, Children);
    }
}
