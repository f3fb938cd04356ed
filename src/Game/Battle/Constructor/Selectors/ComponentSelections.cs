using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Selectors;

/// <summary>Answers a list that the entity itself carries, as it is at every moment.</summary>
public abstract class SelectionReader<T>(Func<T, IReadOnlyList<Entity?>?> read) : IManySelector where T : struct, IComponent
{
    public Selection Select(Entity entity) => new(read(entity.Get<T>()));
}

public sealed class EntityCollectionManySelector() : SelectionReader<EntityCollection>(collection => collection.Data);

public sealed class NeighboursEntity() : SelectionReader<NcNeighbours>(neighbours => neighbours.PlusNeighbours);

public sealed class PsyhoGroupManySelector() : SelectionReader<NcPsyho>(psyho => psyho.Group);

public sealed class TargetsEntitiesManySelector() : SelectionReader<NcTargetsEntity>(targets => targets.Targets);

/// <summary>Whoever stands inside an area.</summary>
public sealed class OverlapManySelector : IManySelector
{
    public IEntityProvider? EntityProvider { get; init; }

    public Selection Select(Entity entity) => new(EntityProvider.GetEntityOr(entity).Get<ColliderEffect>().Overlap);
}

/// <summary>The living abilities of a tower.</summary>
public sealed class TowerAbilities : CollectingSelector
{
    public IEntityProvider? EntityProvider { get; init; }

    protected override void Collect(Entity entity)
    {
        if (!EntityProvider.TryGetComponent<AbilityList>(entity, out var list)) return;
        foreach (var ability in list.AbilitiesEntities) Add(ability.IfValid());
    }
}

/// <summary>The places of the side's highest towers, as many as asked for.</summary>
public sealed class HighestTowerPlaces : CollectingSelector
{
    public required IIntValueProvider CountProvider { get; init; }

    /// <summary>Which places don't count.</summary>
    public IPredictorEntity? Except { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var place in entity.GetTeam().Get<TeamTowerPlaces>().TowerPlaces)
            if (place.TowerOnPlace() is not null && Except?.Apply(place, null) != true) Found.Add(place);
        Found.AsSpan().Sort(static (a, b) => Tier(b).CompareTo(Tier(a)));
        for (var count = CountProvider.GetValue(entity); Found.Length > count;) Found.RemoveAt(Found.Length - 1);
    }

    private static int Tier(Entity place) => place.TowerOnPlace()!.Get<TowerTier>().Tier;
}
