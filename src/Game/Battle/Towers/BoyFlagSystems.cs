using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

// The Boy's flag stands on the road. As long as no enemy has reached it, it has a time component that counts the seconds.

/// <summary>Counts how long the Boy's flag has been waiting for an enemy to reach it.</summary>
public sealed class NsBoyTalentUpdateTimeComponentSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<TimeComponent>().With<BoyPathPoint>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<TimeComponent>().Value += deltaTime;
}

/// <summary>Sets the bonus that the Boy's flag gives. It grows as the first enemy comes nearer to the flag.</summary>
public sealed class NsBoyTalentUpdateFlagValueSystem : EntitySystem
{
    private Filter _units = null!;

    public override void Awake()
    {
        base.Awake();
        _units = World.Filter.With<Unit>().With<InTeam>().With<NormalizedPassedDistance>().Without<PathMovementNotInitialized>().Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<FloatData>().With<BoyPathPoint>().With<InTeam>().With<NormalizedPassedDistance>().With<Vector3Data>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var (place, values) = (entity.Get<NormalizedPassedDistance>().NormalizedValue, entity.Get<Vector3Data>().Value);
        var isReached = false;
        if (!_units.IsEmpty)
        {
            var lead = 0f;
            foreach (var unit in _units)
                if (unit.InSameTeam(entity)) lead = Math.Max(lead, unit.Get<NormalizedPassedDistance>().NormalizedValue);
            isReached = lead >= place;
            entity.Get<FloatData>().Data = isReached ? values.Y : float.Lerp(values.X, values.Y, lead / place);
        }
        if (isReached == !entity.Has<TimeComponent>()) return;

        if (isReached) entity.Remove<TimeComponent>();
        else entity.Set<TimeComponent>();
        entity.Set<BoyTalentUpdatePhaseRequest>();
    }
}
