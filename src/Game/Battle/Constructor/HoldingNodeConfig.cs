using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A step that holds a second tree beside its children and performs it in its own way.</summary>
public abstract class HoldingNodeConfig : NodeConfig
{
    protected abstract override NodeConfig Held { get; }

    protected sealed override Node BuildSelf(IBuildContext context)
    {
        OnBuild(context);
        return new Holder(this, Held.Build(context));
    }

    /// <summary>Called at every build, after the sources in the properties: the place to fetch filters and services.</summary>
    protected virtual void OnBuild(IBuildContext context)
    {
    }

    /// <returns>The entity on which the children go on, or null to end the branch.</returns>
    protected abstract Entity? SelfPerform(Entity? entity, Node held);

    private sealed class Holder(HoldingNodeConfig config, Node held) : Node
    {
        protected override Node Held => held;
        protected override Entity? SelfPerform(Entity? entity) => config.SelfPerform(entity, held);
    }
}
