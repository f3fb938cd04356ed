using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Movement;

public sealed class NsInitializeMoveParabolicEffectSystem : HookSystem<MoveParabolicEffect>;

public sealed class NsInitializeMoveRotationEffectSystem : HookSystem<MoveRotationEffect>;

public sealed class NsMoveTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<NcMoveTimeComponent>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<NcMoveTimeComponent>().Value += deltaTime;
}

/// <summary>
/// Moves entities that were sent off by a tree to their goal, straight or in an arc, and marks them when they arrive. They stay there until
/// a tree removes the marks.
/// </summary>
/// <typeparam name="TGoal">The component that names the goal.</typeparam>
/// <typeparam name="TReached">The mark of entities that have arrived on a straight way.</typeparam>
public abstract class FlightSystem<TGoal, TReached> : EcsSystem where TGoal : struct, IComponent where TReached : struct, IComponent
{
    private Filter _straight = null!, _arcs = null!;

    public override void Awake()
    {
        var movers = World.Filter.With<MoveSpeed>().With<PositionComponent>().With<TGoal>().With<ConstructorFlag>()
            .Without<Pause>().Without<MoveReachedFlag>().Without<MoveDirectionEffect>();
        _straight = movers.Without<NcMoveParabolic>().Without<TReached>().Build();
        _arcs = movers.With<NcMoveParabolic>().With<NcMoveTimeComponent>().With<NcStartPosition>().Without<ReachedTargetFlag>().Build();
    }

    public override void Update(float deltaTime)
    {
        foreach (var entity in _straight)
            if (TryGetGoal(entity, out var goal)) MoveStraight(entity, goal, entity.Get<MoveSpeed>().Speed * deltaTime);
        foreach (var entity in _arcs)
            if (TryGetGoal(entity, out var goal)) MoveInArc(entity, goal);
    }

    protected abstract bool TryGetGoal(Entity entity, out Vector3 goal);

    private static void MoveStraight(Entity entity, Vector3 goal, float step)
    {
        ref var position = ref entity.Get<PositionComponent>().Position;
        if (Vector3.Distance(position, goal) >= step)
        {
            position += (goal - position).Direction() * step;
            return;
        }
        position = goal;
        entity.Set<TReached>();
        entity.Set<MoveReachedFlag>();
    }

    private static void MoveInArc(Entity entity, Vector3 goal)
    {
        ref var arc = ref entity.Get<NcMoveParabolic>();
        var share = entity.GetFlightShare(goal);
        arc.Height = arc.Curve.At(share) * arc.CurrentHeightCoefficient;
        entity.Get<PositionComponent>().Position = Vector3.Lerp(entity.Get<NcStartPosition>().Position, goal, share) + Vector3.UnitY * arc.Height;
        if (share < 1) return;
        entity.Set<ReachedTargetFlag>();
        entity.Set<MoveReachedFlag>();
    }
}

public sealed class NsMoveToMoveDestinationSystem : FlightSystem<MoveDestination, ReachedPositionFlag>
{
    protected override bool TryGetGoal(Entity entity, out Vector3 goal)
    {
        goal = entity.Get<MoveDestination>().Destination;
        return true;
    }
}

/// <summary>Moves entities to their target, wherever it goes. If the target is gone, they stop in the air.</summary>
public sealed class NsMoveToTargetEntitySystem : FlightSystem<TargetEntity, ReachedTargetFlag>
{
    protected override bool TryGetGoal(Entity entity, out Vector3 goal) => entity.TryGetTargetPosition(out goal);
}

internal static class FlightExtensions
{
    /// <summary>Which share of its way the entity has flown, from 0 to 1, by its speed and the time since it started.</summary>
    public static float GetFlightShare(this Entity entity, Vector3 goal)
    {
        var way = Vector3.Distance(entity.Get<NcStartPosition>().Position, goal);
        var flown = entity.Get<NcMoveTimeComponent>().Value * entity.Get<MoveSpeed>().Speed;
        return flown < way ? flown / way : 1;
    }
}
