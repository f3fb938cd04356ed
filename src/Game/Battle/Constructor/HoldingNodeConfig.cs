using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of steps that hold a second tree beside their children, for example one that runs on each entity inside an area.</summary>
public abstract class HoldingNodeConfig : NodeConfig
{
    protected abstract override NodeConfig Held { get; }

    protected sealed override Node BuildSelf(IBuildContext context)
    {
        OnBuild(context);
        return new Holder(this, Held.Build(context));
    }

    /// <summary>
    /// Called each time a tree with this step is built, after the sources in its properties. Fetches what the step needs from the battle,
    /// such as filters.
    /// </summary>
    protected virtual void OnBuild(IBuildContext context)
    {
    }

    /// <summary>Does the step, and runs the second tree on whichever entities it is meant for.</summary>
    /// <param name="held">The second tree.</param>
    /// <returns>The entity on which the children run, or null to skip them.</returns>
    protected abstract Entity? SelfPerform(Entity? entity, Node held);

    private sealed class Holder(HoldingNodeConfig config, Node held) : Node
    {
        protected override Node Held => held;
        protected override Entity? SelfPerform(Entity? entity) => config.SelfPerform(entity, held);
    }
}
