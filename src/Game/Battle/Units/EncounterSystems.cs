using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

// These systems find out what moving entities pass on the road. They compare the positions before and after each step, so that nothing is
// skipped in a long frame.

/// <summary>Collects what each moving entity with <see cref="DistanceCollision"/> has passed in this frame.</summary>
public abstract class DistanceCollisionSystem : EntitySystem
{
    protected sealed override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<DistanceCollision>().With<PathMovement>().With<NormalizedPassedDistance>().With<InTeam>().Without<ClearEntity>();

    protected sealed override void Update(Entity entity, float deltaTime) =>
        Meet(entity, entity.Get<NormalizedPassedDistance>(), entity.Get<DistanceCollision>().Contacts ??= new());

    /// <summary>Adds what the entity has passed with its last step to <paramref name="contacts"/>.</summary>
    protected abstract void Meet(Entity walker, in NormalizedPassedDistance way, EntitySet contacts);
}

/// <summary>Collects the places of towers that an entity has passed in this frame.</summary>
public sealed class TowerDistanceCollisionSystem : DistanceCollisionSystem
{
    private Filter _places = null!;

    public override void Awake()
    {
        base.Awake();
        _places = World.Filter.With<TowerPlace>().With<NormalizedPassedDistance>().With<InTeam>().Without<ClearEntity>().Build();
    }

    protected override void Meet(Entity walker, in NormalizedPassedDistance way, EntitySet contacts)
    {
        foreach (var place in _places)
            if (way.HasCrossed(place.Get<NormalizedPassedDistance>().NormalizedValue) && place.InSameTeam(walker)) contacts.Add(place);
    }
}

/// <summary>Collects the units that an entity has met or overtaken in this frame.</summary>
public sealed class UnitDistanceCollisionSystem : DistanceCollisionSystem
{
    private Filter _units = null!;

    public override void Awake()
    {
        base.Awake();
        _units = World.Filter.With<Unit>().With<NormalizedPassedDistance>().With<PathMovement>().With<InTeam>().Without<ClearEntity>().Build();
    }

    protected override void Meet(Entity walker, in NormalizedPassedDistance way, EntitySet contacts)
    {
        foreach (var unit in _units)
        {
            ref var other = ref unit.Get<NormalizedPassedDistance>();
            var (lead, leadBefore) = (way.NormalizedValue - other.NormalizedValue, way.NormalizedValuePrevious - other.NormalizedValuePrevious);
            if ((lead >= 0 && leadBefore <= 0 || lead <= 0 && leadBefore >= 0) && unit.InSameTeam(walker)) contacts.Add(unit);
        }
    }
}

public sealed class ClearDistanceCollisionContactsSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<DistanceCollision>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<DistanceCollision>().Contacts?.Clear();
}

/// <summary>Activates waiting entities when an enemy comes within their radius.</summary>
public sealed class RadiusActivationByUnitSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<RadiusActivationByUnit>().With<PositionComponent>().With<InTeam>().Without<RadiusActivated>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var (place, radius) = (entity.Get<PositionComponent>().Position, entity.Get<RadiusActivationByUnit>().Radius);
        foreach (var unit in entity.GetTeam().Get<TeamUnits>().Units)
        {
            if (!unit.IsValid() || !unit.Has<PositionComponent>() || Vector3.Distance(unit.Get<PositionComponent>().Position, place) >= radius) continue;
            entity.Set<RadiusActivated>();
            return;
        }
    }
}

/// <summary>Marks waiting entities on the road, such as mines, when an enemy has walked past them.</summary>
public sealed class ReachedByUnitSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ReachedByUnitListener>().With<NormalizedPassedDistance>().With<InTeam>().Without<ReachedByUnit>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var place = entity.Get<NormalizedPassedDistance>().NormalizedValue;
        foreach (var unit in entity.GetTeam().Get<TeamUnits>().Units)
        {
            if (!unit.IsValid() || !unit.Has<NormalizedPassedDistance>() || unit.Get<NormalizedPassedDistance>().NormalizedValue <= place) continue;
            entity.Set<ReachedByUnit>();
            return;
        }
    }
}
