using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class SetFloatDataANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider DataProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new FloatData { Data = DataProvider.GetValue(entity) });
}

public sealed class SetGameStateANodeConfig : ActionNodeConfig
{
    private EBattleMode _battleMode;

    protected override void OnBuild(IBuildContext context) => _battleMode = context.Storage.BattleMode;

    protected override void Act(Entity entity) => entity.Set(new GameState { Mode = _battleMode });
}

public sealed class SetAbilityLinkANodeConfig : ActionNodeConfig
{
    public IEntityProvider? ToApplyProvider { get; init; }
    public required IEntityProvider LinkEntityProvider { get; init; }

    protected override void Act(Entity entity) =>
        ToApplyProvider.GetEntityOr(entity).Set(new AbilityLink { AbilityEntity = LinkEntityProvider.GetEntity(entity)! });
}

/// <summary>The value is worked out for the entity that counts, which the children go on with.</summary>
public sealed class SetCounterValueANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider ValueProvider { get; init; }
    public IEntityProvider? EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var counter = EntityProvider.GetEntityOr(entity);
        counter.Get<NcCounter>().Value = ValueProvider.GetValue(counter);
        return counter;
    }
}

/// <summary>The children go on with the entity that counts.</summary>
public sealed class IncrementCounterValueANodeConfig : ActionNodeConfig
{
    public IEntityProvider? CounterEntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var counter = CounterEntityProvider.GetEntityOr(entity);
        counter.Get<NcCounter>().Value++;
        return counter;
    }
}
