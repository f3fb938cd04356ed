using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of steps that give the entity a delayed tree. Each time the step runs, it adds one more.</summary>
public abstract class AddDelayConfig : NodeConfig
{
    /// <summary>Works out the times for the entity that gets the tree. If null, those of the configuration count.</summary>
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

/// <summary>Delays its own children: they become the delayed tree.</summary>
public sealed class AddDelayANodeConfig : AddDelayConfig
{
    /// <summary>Marks the delayed tree, so that others can find or cancel it.</summary>
    public IDelayEffectData? DelayEffectData { get; init; }

    protected override bool BuildsChildren => false;

    protected override DelayEffect BuildEffect(IBuildContext context) =>
        new() { Data = DelayEffectData, Node = new ManyNodeConfig { Children = Children }.Build(context) };
}

/// <summary>Gives the entity the delayed tree of a <see cref="DelayEffectConfig"/>.</summary>
public sealed class AddDelayEffectANodeConfig : AddDelayConfig
{
    public required DelayEffectConfig DelayEffect { get; init; }

    protected override DelayEffect BuildEffect(IBuildContext context) => (DelayEffect)DelayEffect.Build(context);
}

/// <summary>Gives the entity a shared tree as a delayed tree.</summary>
public sealed class AddDelayPartEffectANodeConfig : AddDelayConfig
{
    public required PartEffectConfig PartEffect { get; init; }
    /// <summary>Marks the delayed tree, so that others can find or cancel it.</summary>
    public IDelayEffectData? DelayEffectData { get; init; }

    protected override DelayEffect BuildEffect(IBuildContext context) =>
        new() { Data = DelayEffectData, Node = PartEffect.NodeConfig.Build(context) };
}

/// <summary>Lets the delayed tree in which this step stands run more often.</summary>
public sealed class AddRepeatDelayEffectANodeConfig : NodeConfig
{
    /// <summary>How many runs are added.</summary>
    public required int AddCount { get; init; }
    /// <summary>Works out new times for the tree. If null, they stay as they are.</summary>
    public DelayEffectInitializer? ReInitializer { get; init; }

    protected override Node BuildSelf(IBuildContext context) => new Repeater(AddCount, ReInitializer);

    private sealed class Repeater(int addCount, DelayEffectInitializer? initializer) : Node
    {
        protected override Entity? SelfPerform(Entity? entity)
        {
            if (entity is null || entity.Get<DelayEffects>().Effects is not { } effects) return null;
            foreach (ref var effect in effects.AsSpan())
            {
                // The entity may have several delayed trees of the same kind. Only the one with this very node counts.
                if (!effect.Node.Contains(this)) continue;
                initializer?.InitializeDelayEffect(entity, ref effect);
                effect.RepeatCount += addCount;
                return entity;
            }
            return null;
        }
    }
}

/// <summary>Removes the entity's delayed trees with certain marks, so that they never run.</summary>
public sealed class ClearDelayByTypeEffectsANodeConfig : ActionNodeConfig
{
    /// <summary>The marks. Only their classes count.</summary>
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

/// <summary>Gives the entity a new, empty list of delayed trees.</summary>
public sealed class SetNewDelayEffectsANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Set(new DelayEffects { Effects = new() });
}

/// <summary>Delays an event: no system sees it until the time is up.</summary>
public sealed class SetDelayANodeConfig : ActionNodeConfig
{
    /// <summary>The delay in seconds.</summary>
    public required IFloatValueProvider DelayProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new Delay { DelayTime = DelayProvider.GetValue(entity) });
}
