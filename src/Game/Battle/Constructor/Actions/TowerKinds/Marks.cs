using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>The unit knows its plague, so that a cure can end it.</summary>
public sealed class SetPlagueLinkANodeConfig : ActionNodeConfig
{
    public required IEntityProvider LinkEntityProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new NcPlagueLink { Link = LinkEntityProvider.GetEntity(entity) });
}

/// <summary>Fills the Predictor's buff, or else its curse, on the performed entity with the values of the ability.</summary>
public sealed class InitializePredictorBuffANodeConfig : ActionNodeConfig
{
    private Random _random = null!;

    public required IEntityProvider ToAbilityProvider { get; init; }

    protected override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    protected override void Act(Entity entity)
    {
        var ability = ToAbilityProvider.GetEntityOr(entity).Get<NcPredictor>();
        if (entity.Has<NcPredictorBuff>()) entity.Get<NcPredictorBuff>() = new() { Value = ability.Value, Chance = ability.Chance };
        else entity.Get<NcPredictorCurse>() = new() { Value = ability.Value, Chance = ability.Chance, Random = _random };
    }
}

/// <summary>Counts the Conjurer's portals that the unit has gone through.</summary>
public sealed class AddPortaledCountANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider AddCountProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var count = AddCountProvider.GetValue(entity);
        if (entity.Has<NcPortaled>()) entity.Get<NcPortaled>().PortaledCount += count;
        else entity.Set(new NcPortaled { PortaledCount = count });
    }
}

/// <summary>Counts the charges that an AI tower has given away.</summary>
public sealed class ChangeAiCreatedBuffANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider AddCountProvider { get; init; }

    /// <summary>Adds to the count; any other kind replaces it.</summary>
    public required EModifierType ModifierType { get; init; }

    protected override void Act(Entity entity)
    {
        var count = AddCountProvider.GetValue(entity);
        ref var ai = ref entity.Get<NcAi>();
        ai.CreatedBuff = ModifierType == EModifierType.Add ? ai.CreatedBuff + count : count;
    }
}
