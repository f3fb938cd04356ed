using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Ecs;

namespace Corvane.Content.Language;

/// <summary>The steps that nearly every tree needs, written as they are read. A step's own steps follow it.</summary>
public static class Steps
{
    public static IfPredictorSNodeConfig If(IPredictorEntity condition, params NodeConfig[] steps) =>
        new IfPredictorSNodeConfig { PredictorEntity = condition }.Then(steps);

    /// <summary>Goes on with the selected entity when there is one.</summary>
    public static IfSelectorSNodeConfig IfFound(ISelector selector, params NodeConfig[] steps) =>
        new IfSelectorSNodeConfig { Selector = selector, ChangeContext = true }.Then(steps);

    /// <summary>Goes on with the same entity when the selector finds one.</summary>
    public static IfSelectorSNodeConfig IfThereIs(ISelector selector, params NodeConfig[] steps) =>
        new IfSelectorSNodeConfig { Selector = selector }.Then(steps);

    public static T Else<T>(this T branch, params NodeConfig[] steps) where T : IfNodeConfig
    {
        branch.ElseChildren.AddRange(steps);
        return branch;
    }

    /// <summary>Steps that follow any other step, on the entity that it answers.</summary>
    public static T Then<T>(this T step, params NodeConfig[] steps) where T : NodeConfig
    {
        step.Children.AddRange(steps);
        return step;
    }

    /// <summary>Goes on with another entity.</summary>
    public static NodeConfig On(IEntityProvider entity, params NodeConfig[] steps) =>
        new ReplaceEntityANodeConfig { EntityProvider = entity }.Then(steps);

    /// <summary>Goes on with another entity, which finds the present one as <see cref="Entities.Other"/>.</summary>
    public static NodeConfig OnLinked(IEntityProvider entity, params NodeConfig[] steps) =>
        new ReplaceTempEntityANodeConfig { EntityProvider = entity }.Then(steps);

    /// <summary>Goes on with each selected entity, which has a link to the one that selects.</summary>
    public static NodeConfig ForEach(IManySelector selector, params NodeConfig[] steps) =>
        new ForEachANodeConfig { ManySelector = selector, CallAsOtherEntity = true, UseTempEntity = true }.Then(steps);

    public static NodeConfig Repeat(IIntValueProvider times, params NodeConfig[] steps) =>
        new ForANodeConfig { StartIndex = Values.Count(0), FinishIndex = times }.Then(steps);

    public static NodeConfig Set<T>(T component, IEntityProvider? on = null) where T : struct, IComponent =>
        new SetComponentANodeConfig<T>(component) { ToEntityProvider = on };

    /// <summary>Gives the entity a hook of its own.</summary>
    public static NodeConfig Set<T>(EffectConfig<T> effect, IEntityProvider? on = null) where T : struct, IEffect =>
        new SetComponentANodeConfig<T>(effect) { ToEntityProvider = on };

    /// <summary>Takes a component over, from whoever made the entity if nobody else is named.</summary>
    public static NodeConfig Copy<T>(IEntityProvider? from = null) where T : struct, IComponent => new CopyComponentANodeConfig<T> { EntityProvider = from };

    /// <summary>The steps run only when the component was there.</summary>
    public static NodeConfig Remove<T>(params NodeConfig[] steps) where T : struct, IComponent => new RemoveComponentANodeConfig<T>().Then(steps);

    /// <summary>Gives the entity a buff, in place of the one of its kind that it may have.</summary>
    public static NodeConfig Renew(IBuffProvider buff) => new ApplyBuffANodeConfig
    {
        TransferBuff = new SubstitutionTransferBuff { ToEntityProvider = new SelfEntityProvider(), BuffProvider = buff },
    };

    /// <summary>Makes an event, which everybody sees in the next frame and which is gone after it.</summary>
    public static NodeConfig Raise(params NodeConfig[] steps) =>
        new CreateEntityANodeConfig { Modificator = [new AddWaitFrame(), new AddClearEntity(), new SetSourceEntity()] }.Then(steps);

    /// <param name="kind">Lets other trees find and clear what waits.</param>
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

    /// <summary>As <see cref="Every(IFloatValueProvider, IDelayEffectData, NodeConfig[])"/>, but so many times in all.</summary>
    public static NodeConfig Every(IFloatValueProvider seconds, int times, IDelayEffectData kind, params NodeConfig[] steps) => new AddDelayANodeConfig
    {
        DelayEffectData = kind,
        DelayEffectInitializer = new() { StartDelayProvider = seconds, RemainingDelayProvider = seconds, CountRepeatProvider = Values.Count(times - 1) },
    }.Then(steps);
}
