using Corvane.Battle.Components;
using Corvane.Battle.Constructor.Delays;
using Corvane.Battle.Constructor.Effects;
using Corvane.Battle.Constructor.Flow;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Actions;

/// <summary>Puts a tree into the entity's list of delayed trees, each time it is performed.</summary>
public abstract class AddDelayConfig : NodeConfig
{
    /// <summary>Works out the times for each entity anew.</summary>
    public DelayEffectInitializer? DelayEffectInitializer { get; init; }

    protected sealed override Node BuildSelf(IBuildContext context) => new AddDelayEffectANode(BuildEffect(context), DelayEffectInitializer);

    protected abstract DelayEffect BuildEffect(IBuildContext context);
}

/// <summary>Its own children run later.</summary>
public sealed class AddDelayANodeConfig : AddDelayConfig
{
    public IDelayEffectData? DelayEffectData { get; init; }

    private protected override bool BuildsChildren => false;

    protected override DelayEffect BuildEffect(IBuildContext context) =>
        new() { Data = DelayEffectData, Node = new ManyNodeConfig { Children = Children }.Build(context) };
}

public sealed class AddDelayEffectANodeConfig : AddDelayConfig
{
    public required DelayEffectConfig DelayEffect { get; init; }

    protected override DelayEffect BuildEffect(IBuildContext context) => (DelayEffect)DelayEffect.Build(context);
}

public sealed class AddDelayPartEffectANodeConfig : AddDelayConfig
{
    public required PartEffectConfig PartEffect { get; init; }
    public IDelayEffectData? DelayEffectData { get; init; }

    protected override DelayEffect BuildEffect(IBuildContext context) =>
        new() { Data = DelayEffectData, Node = PartEffect.NodeConfig.Build(context) };
}

public sealed class AddDelayEffectANode(DelayEffect template, DelayEffectInitializer? initializer) : ActionNode
{
    protected override void Act(Entity entity)
    {
        var effect = template;
        initializer?.InitializeDelayEffect(entity, ref effect);
        if (effect.PostRemainingDelayMultiplier is { } multiplier) effect.RemainingDelay *= multiplier.GetValue(entity);
        if (!entity.Has<DelayEffects>()) entity.Set<DelayEffects>();
        (entity.Get<DelayEffects>().Effects ??= new()).Add(effect);
    }
}

/// <summary>Stands inside a delayed tree and lets it run more often.</summary>
public sealed class AddRepeatDelayEffectANodeConfig : NodeConfig<AddRepeatDelayEffectANode>
{
    public required int AddCount { get; init; }
    public DelayEffectInitializer? ReInitializer { get; init; }
}

public sealed class AddRepeatDelayEffectANode : ActionNode<AddRepeatDelayEffectANodeConfig>
{
    protected override Entity? Next(Entity entity)
    {
        if (entity.Get<DelayEffects>().Effects is not { } effects) return null;
        foreach (ref var effect in effects.AsSpan())
        {
            if (!effect.Node.Contains(this)) continue;
            Config.ReInitializer?.InitializeDelayEffect(entity, ref effect);
            effect.RepeatCount += Config.AddCount;
            return entity;
        }
        return null;
    }
}

/// <summary>Removes the delayed trees of these kinds.</summary>
public sealed class ClearDelayByTypeEffectsANodeConfig : NodeConfig<ClearDelayByTypeEffectsANode>
{
    /// <summary>Only their classes count.</summary>
    public required IDelayEffectData[] TypeToClear { get; init; }
}

public sealed class ClearDelayByTypeEffectsANode : ActionNode<ClearDelayByTypeEffectsANodeConfig>
{
    protected override void Act(Entity entity)
    {
        if (!entity.Has<DelayEffects>() || entity.Get<DelayEffects>().Effects is not { } effects) return;
        for (var i = effects.Length - 1; i >= 0; i--)
            if (IsToClear(effects[i].Data?.GetType())) effects.RemoveAt(i);
    }

    private bool IsToClear(Type? kind)
    {
        foreach (var data in Config.TypeToClear)
            if (data.GetType() == kind) return true;
        return false;
    }
}

public sealed class SetNewDelayEffectsANodeConfig : NodeConfig<SetNewDelayEffectsANode>;

public sealed class SetNewDelayEffectsANode : ActionNode
{
    protected override void Act(Entity entity) => entity.Set(new DelayEffects { Effects = new() });
}

/// <summary>Holds an event back for a while.</summary>
public sealed class SetDelayANodeConfig : NodeConfig<SetDelayANode>
{
    public required IFloatValueProvider DelayProvider { get; init; }
}

public sealed class SetDelayANode : ActionNode<SetDelayANodeConfig>
{
    protected override void Act(Entity entity) => entity.Set(new Delay { DelayTime = Config.DelayProvider.GetValue(entity) });
}
