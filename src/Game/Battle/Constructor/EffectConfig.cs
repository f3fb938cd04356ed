using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// A hook as it is written in content: a tree that runs when something happens in the battle. Each build makes a component with a fresh tree.
/// </summary>
/// <param name="steps">The steps of the tree, in the order in which they run.</param>
public abstract class BaseEffectConfig(params NodeConfig[] steps) : IComponentConfig, IReplaceableNodeConfig
{
    /// <summary>The root of the tree: the only step, or a <see cref="ManyNodeConfig"/> with all of them.</summary>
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

/// <summary>The configuration of the hook <typeparamref name="TEffect"/>, whose own summary says when the tree runs, and on which entity.</summary>
public abstract class EffectConfig<TEffect>(params NodeConfig[] steps) : BaseEffectConfig(steps) where TEffect : struct, IEffect
{
    public override IComponent Build(IBuildContext context)
    {
        Sources.Prepare(this, context);
        var effect = new TEffect { Node = NodeConfig.Build(context) };
        Fill(ref effect);
        return effect;
    }

    /// <summary>Copies settings into the component. Hooks that hold more than their tree override it.</summary>
    protected virtual void Fill(ref TEffect effect)
    {
    }
}
