using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Puts a tree into the entity's list of delayed trees, each time it is performed.</summary>
public abstract class AddDelayConfig : NodeConfig
{
    /// <summary>Works out the times for each entity anew.</summary>
    public DelayEffectInitializer? DelayEffectInitializer { get; init; }

    protected sealed override Node BuildSelf(IBuildContext context) => new Adder(BuildEffect(context), DelayEffectInitializer);

    protected abstract DelayEffect BuildEffect(IBuildContext context);

    private sealed class Adder(DelayEffect template, DelayEffectInitializer? initializer) : Node
    {
        protected override Entity? SelfPerform(Entity? entity)
        {
            if (entity is null) return null;
            var effect = template;
            initializer?.InitializeDelayEffect(entity, ref effect);
            if (effect.PostRemainingDelayMultiplier is { } multiplier) effect.RemainingDelay *= multiplier.GetValue(entity);
            entity.AddDelayEffect(effect);
            return entity;
        }
    }
}

/// <summary>Its own children run later.</summary>
public sealed class AddDelayANodeConfig : AddDelayConfig
{
    public IDelayEffectData? DelayEffectData { get; init; }

    protected override bool BuildsChildren => false;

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

/// <summary>Stands inside a delayed tree and lets it run more often.</summary>
public sealed class AddRepeatDelayEffectANodeConfig : NodeConfig
{
    public required int AddCount { get; init; }
    public DelayEffectInitializer? ReInitializer { get; init; }

    protected override Node BuildSelf(IBuildContext context) => new Repeater(AddCount, ReInitializer);

    private sealed class Repeater(int addCount, DelayEffectInitializer? initializer) : Node
    {
        protected override Entity? SelfPerform(Entity? entity)
        {
            if (entity is null || entity.Get<DelayEffects>().Effects is not { } effects) return null;
            foreach (ref var effect in effects.AsSpan())
            {
                // Others may have put the same kind of tree on the entity.
                if (!effect.Node.Contains(this)) continue;
                initializer?.InitializeDelayEffect(entity, ref effect);
                effect.RepeatCount += addCount;
                return entity;
            }
            return null;
        }
    }
}

/// <summary>Removes the delayed trees of these kinds.</summary>
public sealed class ClearDelayByTypeEffectsANodeConfig : ActionNodeConfig
{
    /// <summary>Only their classes count.</summary>
    public required IDelayEffectData[] TypeToClear { get; init; }

    protected override void Act(Entity entity)
    {
        if (!entity.Has<DelayEffects>() || entity.Get<DelayEffects>().Effects is not { } effects) return;
        for (var i = effects.Length - 1; i >= 0; i--)
            if (IsToClear(effects[i].Data?.GetType())) effects.RemoveAt(i);
    }

    private bool IsToClear(Type? kind)
    {
        foreach (var data in TypeToClear)
            if (data.GetType() == kind) return true;
        return false;
    }
}

public sealed class SetNewDelayEffectsANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Set(new DelayEffects { Effects = new() });
}

/// <summary>Holds an event back for a while.</summary>
public sealed class SetDelayANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider DelayProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new Delay { DelayTime = DelayProvider.GetValue(entity) });
}
