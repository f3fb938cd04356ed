using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Stores a number on the entity, for other trees and systems to read.</summary>
public sealed class SetFloatDataANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider DataProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new FloatData { Data = DataProvider.GetValue(entity) });
}

/// <summary>Makes the entity the one that stands for the whole battle.</summary>
public sealed class SetGameStateANodeConfig : ActionNodeConfig
{
    private EBattleMode _battleMode;

    protected override void OnBuild(IBuildContext context) => _battleMode = context.Storage.BattleMode;

    protected override void Act(Entity entity) => entity.Set(new GameState { Mode = _battleMode });
}

/// <summary>Stores on an entity to which ability it belongs.</summary>
public sealed class SetAbilityLinkANodeConfig : ActionNodeConfig
{
    /// <summary>The entity that gets the link. If null, it is the current one.</summary>
    public IEntityProvider? ToApplyProvider { get; init; }
    /// <summary>The ability.</summary>
    public required IEntityProvider LinkEntityProvider { get; init; }

    protected override void Act(Entity entity) =>
        ToApplyProvider.GetEntityOr(entity).Set(new AbilityLink { AbilityEntity = LinkEntityProvider.GetEntity(entity)! });
}

/// <summary>Sets the number in an entity's <see cref="NcCounter"/>. The value is worked out for that entity, and the children run on it.</summary>
public sealed class SetCounterValueANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider ValueProvider { get; init; }
    /// <summary>The entity with the <see cref="NcCounter"/>. If null, it is the current one.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var counter = EntityProvider.GetEntityOr(entity);
        counter.Get<NcCounter>().Value = ValueProvider.GetValue(counter);
        return counter;
    }
}

/// <summary>Adds 1 to the number in an entity's <see cref="NcCounter"/>. The children run on that entity.</summary>
public sealed class IncrementCounterValueANodeConfig : ActionNodeConfig
{
    /// <summary>The entity with the <see cref="NcCounter"/>. If null, it is the current one.</summary>
    public IEntityProvider? CounterEntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var counter = CounterEntityProvider.GetEntityOr(entity);
        counter.Get<NcCounter>().Value++;
        return counter;
    }
}
