using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// A step whose settings and action stand in one class. Like a source, the object serves every tree built from it, so it
/// must not remember anything about one of them. Most steps override <see cref="Act"/>; one that ends its branch or moves
/// on to another entity overrides <see cref="Next"/>.
/// </summary>
public abstract class ActionNodeConfig : NodeConfig
{
    protected sealed override Node BuildSelf(IBuildContext context)
    {
        OnBuild(context);
        return new Performer(this);
    }

    /// <summary>Called at every build, after the sources in the properties: the place to fetch filters and services.</summary>
    protected virtual void OnBuild(IBuildContext context)
    {
    }

    /// <summary>For steps that can begin a tree, on no entity at all.</summary>
    protected virtual Entity? SelfPerform(Entity? entity) => entity is null ? null : Next(entity);

    /// <returns>The entity on which the children go on, or null to end the branch.</returns>
    protected virtual Entity? Next(Entity entity)
    {
        Act(entity);
        return entity;
    }

    protected virtual void Act(Entity entity)
    {
    }

    /// <summary>For steps that decide which children run, and how often.</summary>
    protected virtual void ChildrenPerform(Entity entity, NodeList children) => children.Perform(entity);

    private sealed class Performer(ActionNodeConfig config) : Node
    {
        protected override Entity? SelfPerform(Entity? entity) => config.SelfPerform(entity);
        protected override void ChildrenPerform(Entity entity) => config.ChildrenPerform(entity, Children);
    }
}
