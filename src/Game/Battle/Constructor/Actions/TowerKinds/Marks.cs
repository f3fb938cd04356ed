using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Stores on a unit which plague it has, so that a cure can end the plague.</summary>
public sealed class SetPlagueLinkANodeConfig : ActionNodeConfig
{
    public required IEntityProvider LinkEntityProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new NcPlagueLink { Link = LinkEntityProvider.GetEntity(entity) });
}

/// <summary>
/// Copies the values of a Predictor's ability to the buff that the entity has as a component: <see cref="NcPredictorBuff"/> or
/// <see cref="NcPredictorCurse"/>.
/// </summary>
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

/// <summary>Counts how many of the Conjurer's portals a unit has gone through.</summary>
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

/// <summary>Changes the count of charges that an AI tower has given.</summary>
public sealed class ChangeAiCreatedBuffANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider AddCountProvider { get; init; }

    /// <summary>With <see cref="EModifierType.Add"/>, the value is added to the count. With any other type, it replaces the count.</summary>
    public required EModifierType ModifierType { get; init; }

    protected override void Act(Entity entity)
    {
        var count = AddCountProvider.GetValue(entity);
        ref var ai = ref entity.Get<NcAi>();
        ai.CreatedBuff = ModifierType == EModifierType.Add ? ai.CreatedBuff + count : count;
    }
}
