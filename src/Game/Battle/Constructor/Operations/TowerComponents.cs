using Corvane.Battle.Components;
using Corvane.Battle.Constructor.Providers;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Operations;

/// <summary>The Ratcatcher's plague: remembers who gave it.</summary>
public sealed class SetPlagueLinkANodeConfig : NodeConfig<SetPlagueLinkANode>
{
    public required IEntityProvider LinkEntityProvider { get; init; }
}

public sealed class SetPlagueLinkANode : ActionNode<SetPlagueLinkANodeConfig>
{
    protected override void Act(Entity entity) => entity.Set(new NcPlagueLink { Link = Config.LinkEntityProvider.GetEntity(entity) });
}

/// <summary>Fills the Predictor's buff, or else its curse, on the performed entity with the values of the ability.</summary>
public sealed class InitializePredictorBuffANodeConfig : NodeConfig<InitializePredictorBuffANode>
{
    public required IEntityProvider ToAbilityProvider { get; init; }
}

public sealed class InitializePredictorBuffANode : ActionNode<InitializePredictorBuffANodeConfig>
{
    private Random _random = null!;

    public override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    protected override void Act(Entity entity)
    {
        var ability = Config.ToAbilityProvider.GetEntityOr(entity).Get<NcPredictor>();
        if (entity.Has<NcPredictorBuff>()) entity.Get<NcPredictorBuff>() = new() { Value = ability.Value, Chance = ability.Chance };
        else entity.Get<NcPredictorCurse>() = new() { Value = ability.Value, Chance = ability.Chance, Random = _random };
    }
}

/// <summary>Counts the Conjurer's portals that the unit has gone through.</summary>
public sealed class AddPortaledCountANodeConfig : NodeConfig<AddPortaledCountANode>
{
    public required IIntValueProvider AddCountProvider { get; init; }
}

public sealed class AddPortaledCountANode : ActionNode<AddPortaledCountANodeConfig>
{
    protected override void Act(Entity entity)
    {
        var count = Config.AddCountProvider.GetValue(entity);
        if (entity.Has<NcPortaled>()) entity.Get<NcPortaled>().PortaledCount += count;
        else entity.Set(new NcPortaled { PortaledCount = count });
    }
}

/// <summary>Counts the charges that an AI tower has given away.</summary>
public sealed class ChangeAiCreatedBuffANodeConfig : NodeConfig<ChangeAiCreatedBuffANode>
{
    public required IIntValueProvider AddCountProvider { get; init; }

    /// <summary>Adds to the count; any other kind replaces it.</summary>
    public required EModifierType ModifierType { get; init; }
}

public sealed class ChangeAiCreatedBuffANode : ActionNode<ChangeAiCreatedBuffANodeConfig>
{
    protected override void Act(Entity entity)
    {
        var count = Config.AddCountProvider.GetValue(entity);
        ref var ai = ref entity.Get<NcAi>();
        ai.CreatedBuff = Config.ModifierType == EModifierType.Add ? ai.CreatedBuff + count : count;
    }
}
