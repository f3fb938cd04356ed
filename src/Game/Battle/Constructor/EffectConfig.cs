using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Ties a tree to an event of the battle. Each build gives a component with a fresh tree.</summary>
public abstract class BaseEffectConfig : IComponentConfig, IReplaceableNodeConfig
{
    public required NodeConfig NodeConfig { get; set; }

    public abstract Type GetComponentType();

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

public abstract class EffectConfig<TEffect> : BaseEffectConfig where TEffect : struct, IEffect
{
    public override Type GetComponentType() => typeof(TEffect);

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

/// <summary>The effects of one ability.</summary>
public sealed class EffectsConfig
{
    public required List<BaseEffectConfig> Effects { get; init; }
}

/// <summary>
/// An effect where a plain component is expected. It goes by the class of the effect's configuration, which is the key
/// under which most effects can be set.
/// </summary>
public sealed class ComponentEffectConfig(BaseEffectConfig effectConfig) : IComponentConfig
{
    public Type GetComponentType() => effectConfig.GetType();

    public IComponent Build(IBuildContext context) => effectConfig.Build(context);
}
