/*
 * Compares each tower's stored list of neighbours with the board and reports the differences as
 * events. The first system does this only in frames with an UpdateStatsEvent, raising one event
 * per lost or new neighbour and one for all changed towers together. The second turns the events
 * for pairs into hooks on both towers. Towers being cleared are left out of the comparison, so the
 * last system reports their neighbours as lost and empties the list.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

// Some towers have a list of the towers next to them, and hooks for its changes.

/// <summary>Updates the lists of neighbours that some towers have, whenever towers have changed. Raises events for new and lost neighbours.</summary>
public sealed class NsUpdateNeighboursSystem : EntitySystem
{
    private readonly EntitySet _changed = new();
    private Filter _updates = null!;

    public override void Awake()
    {
        base.Awake();
        _updates = World.Filter.With<UpdateStatsEvent>().With<InTeam>().Build();
    }

    public override void Update(float deltaTime)
    {
        // The team of the event isn't compared, so one event is enough to update the matching
        // towers of both sides.
        if (_updates.IsEmpty) return;
        _changed.Clear();
        base.Update(deltaTime);
        if (_changed.Count == 0) return;

        // The event gets its own set, because the next pass clears the field and would empty the
        // event's data too.
        var changed = new EntitySet();
        foreach (var tower in _changed) changed.Add(tower);
        var told = World.RaiseEvent(new NcChangedNeighboursEvent());
        told.Set(new EntityCollection { Data = changed });
        told.Set<ConstructorFlag>();
    }

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<NcNeighbours>().With<Tower>().With<TowerPlaceEntityLink>().With<InTeam>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var neighbours = entity.Get<NcNeighbours>().PlusNeighbours ??= new();
        var cell = entity.GetCell();
        // Going backwards keeps the unvisited indices right after a removal: taking out index 1 of
        // three still leaves index 0 to check.
        for (var i = neighbours.Count - 1; i >= 0; i--)
        {
            var neighbour = neighbours[i];
            // Validity is tested first, so that no cell is read from a tower that is gone.
            if (neighbour.IsValid() && cell.IsBeside(neighbour.GetCell())) continue;
            neighbours.Remove(neighbour);
            _changed.Add(entity);
            World.RaiseNeighbourEvent<NcRemovedAuraTargetEntityEvent>(entity, neighbour);
        }

        var places = entity.GetTeam().Get<TeamTowerPlaces>().TowerPlaces;
        foreach (var side in BoardCell.Sides)
        {
            var (x, y) = cell + side;
            // The index check must come before the array access, as cells at the edge have sides
            // off the board. Adding fails for a known neighbour, so only new ones raise an event.
            if (!TeamTowerPlacesExtensions.IsValidIndex(x, y) || places[x, y].TowerOnPlace() is not { } neighbour || !neighbours.Add(neighbour)) continue;
            _changed.Add(entity);
            World.RaiseNeighbourEvent<NcAddedAuraTargetEntityEvent>(entity, neighbour);
        }
    }
}

/// <summary>Performs the hooks of two towers that have become neighbours, or aren't neighbours any more.</summary>
public sealed class NsNeighbourEffectSystem : EcsSystem
{
    private Filter _added = null!, _removed = null!;

    public override void Awake()
    {
        _added = World.Filter.On<NcAddedAuraTargetEntityEvent>().With<SourceEntity>().With<TargetEntity>().Build();
        _removed = World.Filter.On<NcRemovedAuraTargetEntityEvent>().With<SourceEntity>().With<TargetEntity>().Build();
    }

    public override void Update(float deltaTime)
    {
        foreach (var told in _added) Tell<AddedAsNeighbourEffect, AddedNeighbourEffect>(told);
        foreach (var told in _removed) Tell<RemovedAsNeighbourEffect, RemovedNeighbourEffect>(told);
    }

    private static void Tell<TNeighbourHook, TOwnHook>(Entity told) where TNeighbourHook : struct, IEffect where TOwnHook : struct, IEffect
    {
        Perform<TNeighbourHook>(told.Get<TargetEntity>().Target);
        Perform<TOwnHook>(told.Get<SourceEntity>().Source);
    }

    private static void Perform<T>(Entity? tower) where T : struct, IEffect
    {
        // A tower that is gone is skipped, while the other one of the pair still gets its hook.
        if (tower.IsValid() && tower.Has<T>()) tower.Get<T>().Node.Perform(tower);
    }
}

/// <summary>Raises an event for each neighbour of a tower that is being cleared, as they aren't neighbours any more.</summary>
public sealed class NsClearNeighboursSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Tower>().With<NcNeighbours>().With<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<NcNeighbours>().PlusNeighbours is not { } neighbours) return;
        foreach (var neighbour in neighbours) World.RaiseNeighbourEvent<NcRemovedAuraTargetEntityEvent>(entity, neighbour);
        if (entity.Has<PreClearNeighbourEffect>()) entity.Get<PreClearNeighbourEffect>().Node.Perform(entity);
        // Emptied only after the hook, which can therefore still read the list.
        neighbours.Clear();
    }
}

internal static class NeighbourExtensions
{
    /// <summary>
    /// The source is the owner of the list and the target its neighbour; the hooks are chosen by
    /// these roles.
    /// </summary>
    public static void RaiseNeighbourEvent<T>(this World world, Entity tower, Entity neighbour) where T : struct, IComponent
    {
        var told = world.RaiseEvent(new T());
        told.Set(new SourceEntity { Source = tower });
        told.Set(new TargetEntity { Target = neighbour });
        told.Set<ConstructorFlag>();
    }
}
