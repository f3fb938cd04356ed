using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Ties a tree to an event of the battle. Each build gives a component with a fresh tree.</summary>
/// <param name="steps">What happens then, one after the other.</param>
public abstract class BaseEffectConfig(params NodeConfig[] steps) : IComponentConfig, IReplaceableNodeConfig
{
    public NodeConfig NodeConfig { get; private set; } = steps is [var only] ? only : new ManyNodeConfig { Children = [.. steps] };

    public abstract IComponent Build(IBuildContext context);

    public bool ReplaceNodeConfig(NodeConfig oldNodeConfig, NodeConfig newNodeConfig) =>
        TryReplaceRoot(NodeConfig == oldNodeConfig, newNodeConfig) || NodeConfig.ReplaceNodeConfig(oldNodeConfig, newNodeConfig);

    public bool ReplaceNodeConfig(Type oldType, NodeConfig newNodeConfig) =>
        TryReplaceRoot(NodeConfig.GetType() == oldType, newNodeConfig) || NodeConfig.ReplaceNodeConfig(oldType, newNodeConfig);

    private bool TryReplaceRoot(bool isOld, NodeConfig newNodeConfig)
    {
        if (isOld) NodeConfig = newNodeConfig;
        return isOld;
    }
}

public abstract class EffectConfig<TEffect>(params NodeConfig[] steps) : BaseEffectConfig(steps) where TEffect : struct, IEffect
{
    public override IComponent Build(IBuildContext context)
    {
        Sources.Prepare(this, context);
        var effect = new TEffect { Node = NodeConfig.Build(context) };
        Fill(ref effect);
        return effect;
    }

    /// <summary>For effects that hold more than their tree.</summary>
    protected virtual void Fill(ref TEffect effect)
    {
    }
}
