using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Ecs;

namespace Corvane.Content.Language;

/// <summary>The steps that most trees need. Steps inside a step run after it, on the entity with which it goes on.</summary>
public static class Steps
{
    public static IfPredictorSNodeConfig If(IPredictorEntity condition, params NodeConfig[] steps) =>
        new IfPredictorSNodeConfig { PredictorEntity = condition }.Then(steps);

    /// <summary>If the selector finds an entity, runs the steps on that entity.</summary>
    public static IfSelectorSNodeConfig OnFound(ISelector selector, params NodeConfig[] steps) =>
        new IfSelectorSNodeConfig { Selector = selector, ChangeContext = true }.Then(steps);

    /// <summary>If the selector finds an entity, runs the steps on the current one.</summary>
    public static IfSelectorSNodeConfig IfThereIs(ISelector selector, params NodeConfig[] steps) =>
        new IfSelectorSNodeConfig { Selector = selector }.Then(steps);

    public static T Else<T>(this T branch, params NodeConfig[] steps) where T : IfNodeConfig
    {
        branch.ElseChildren.AddRange(steps);
        return branch;
    }

    /// <summary>Adds steps that run after this one, on the entity with which it goes on. If it goes on with none, they are skipped.</summary>
    public static T Then<T>(this T step, params NodeConfig[] steps) where T : NodeConfig
    {
        step.Children.AddRange(steps);
        return step;
    }

    /// <summary>Runs the steps on another entity. If there is none, or it has ended, they are skipped.</summary>
    public static NodeConfig On(IEntityProvider entity, params NodeConfig[] steps) =>
        new ReplaceEntityANodeConfig { EntityProvider = entity }.Then(steps);

    /// <summary>Runs the steps on another entity, for which <see cref="Entities.Other"/> is the current one.</summary>
    public static NodeConfig OnLinked(IEntityProvider entity, params NodeConfig[] steps) =>
        new ReplaceTempEntityANodeConfig { EntityProvider = entity }.Then(steps);

    /// <summary>Runs the steps on each selected entity, for which <see cref="Entities.Other"/> is the current one.</summary>
    public static NodeConfig ForEach(IManySelector selector, params NodeConfig[] steps) =>
        new ForEachANodeConfig { ManySelector = selector, CallAsOtherEntity = true, UseTempEntity = true }.Then(steps);

    public static NodeConfig Repeat(IIntValueProvider times, params NodeConfig[] steps) =>
        new ForANodeConfig { StartIndex = Values.Count(0), FinishIndex = times }.Then(steps);

    public static NodeConfig Set<T>(T component, IEntityProvider? on = null) where T : struct, IComponent =>
        new SetComponentANodeConfig<T>(component) { ToEntityProvider = on };

    /// <summary>Gives the entity a hook: a tree that runs when something happens to it. An old hook of the same type is replaced.</summary>
    public static NodeConfig Set<T>(EffectConfig<T> effect, IEntityProvider? on = null) where T : struct, IEffect =>
        new SetComponentANodeConfig<T>(effect) { ToEntityProvider = on };

    /// <summary>Copies a component to the entity. If <paramref name="from"/> is null, it is copied from <see cref="Entities.Source"/>.</summary>
    public static NodeConfig Copy<T>(IEntityProvider? from = null) where T : struct, IComponent => new CopyComponentANodeConfig<T> { EntityProvider = from };

    /// <summary>Removes the component. If the entity had it, the steps run.</summary>
    public static NodeConfig Remove<T>(params NodeConfig[] steps) where T : struct, IComponent => new RemoveComponentANodeConfig<T>().Then(steps);

    /// <summary>Gives the entity a buff, which replaces all its buffs of the same type.</summary>
    public static NodeConfig Renew(IBuffProvider buff) => new ApplyBuffANodeConfig
    {
        TransferBuff = new SubstitutionTransferBuff { ToEntityProvider = new SelfEntityProvider(), BuffProvider = buff },
    };

    /// <summary>Creates an event: an entity that every system sees in the next frame, and that ends after it. The steps fill it.</summary>
    public static NodeConfig Raise(params NodeConfig[] steps) =>
        new CreateEntityANodeConfig { Modificator = [new AddWaitFrame(), new AddClearEntity(), new SetSourceEntity()] }.Then(steps);

    /// <param name="kind">Marks the delay, so that other trees can find or cancel it.</param>
    public static NodeConfig After(IFloatValueProvider seconds, IDelayEffectData kind, params NodeConfig[] steps) => new AddDelayANodeConfig
    {
        DelayEffectData = kind,
        DelayEffectInitializer = new() { RemainingDelayProvider = seconds },
    }.Then(steps);

    /// <summary>Runs the steps first after one interval, then again and again as long as the entity lives.</summary>
    public static NodeConfig Every(IFloatValueProvider seconds, IDelayEffectData kind, params NodeConfig[] steps) => new AddDelayANodeConfig
    {
        DelayEffectData = kind,
        DelayEffectInitializer = new() { StartDelayProvider = seconds, RemainingDelayProvider = seconds, IsRepeatInfinite = true },
    }.Then(steps);

    /// <summary>As <see cref="Every(IFloatValueProvider, IDelayEffectData, NodeConfig[])"/>, but <paramref name="times"/> times in all.</summary>
    public static NodeConfig Every(IFloatValueProvider seconds, int times, IDelayEffectData kind, params NodeConfig[] steps) => new AddDelayANodeConfig
    {
        DelayEffectData = kind,
        DelayEffectInitializer = new() { StartDelayProvider = seconds, RemainingDelayProvider = seconds, CountRepeatProvider = Values.Count(times - 1) },
    }.Then(steps);
}
