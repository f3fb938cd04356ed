using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Selects all entities of a list that stands in a component of the current entity. If the list changes, so does the selection.</summary>
public abstract class SelectionReader<T>(Func<T, IReadOnlyList<Entity?>?> read) : IManySelector where T : struct, IComponent
{
    public Selection Select(Entity entity) => new(read(entity.Get<T>()));
}

public sealed class EntityCollectionManySelector() : SelectionReader<EntityCollection>(collection => collection.Data);

public sealed class NeighboursEntity() : SelectionReader<NcNeighbours>(neighbours => neighbours.PlusNeighbours);

public sealed class PsyhoGroupManySelector() : SelectionReader<NcPsyho>(psyho => psyho.Group);

public sealed class TargetsEntitiesManySelector() : SelectionReader<NcTargetsEntity>(targets => targets.Targets);

/// <summary>Selects everything inside an area: an entity with a <see cref="ColliderEffect"/>.</summary>
public sealed class OverlapManySelector : IManySelector
{
    /// <summary>The area. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    public Selection Select(Entity entity) => new(EntityProvider.GetEntityOr(entity).Get<ColliderEffect>().Overlap);
}

/// <summary>Selects the living abilities of a tower.</summary>
public sealed class TowerAbilities : CollectingSelector
{
    /// <summary>The tower. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    protected override void Collect(Entity entity)
    {
        if (!EntityProvider.TryGetComponent<AbilityList>(entity, out var list)) return;
        foreach (var ability in list.AbilitiesEntities) Add(ability.IfValid());
    }
}
