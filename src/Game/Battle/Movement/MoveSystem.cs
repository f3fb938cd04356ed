/*
 * Moves walking entities and derives from their position what other code needs. MoveSystem
 * computes the final speed, steps PositionComponent towards the destination and adds the step to
 * PassedDistance. The other systems read these results: one turns the distance into a share of the
 * road, one copies the position to the scene object, and one marks arrivals for clearing. They see
 * the step of the same frame only if they run after MoveSystem.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Movement;

/// <summary>Moves units, and all else that walks, a step towards their destination. Buffs change their speed.</summary>
public sealed class MoveSystem : EntitySystem
{
    /// <summary>
    /// The limit for the sum of slowdowns, as a share of the speed, before DNA changes it.
    /// </summary>
    private const float MostSlowdown = 0.5f;

    public override void Update(float deltaTime)
    {
        // Once an EndedGameState exists, nothing is moved here any more.
        if (World.First<EndedGameState>() is null) base.Update(deltaTime);
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<MoveSpeed>().With<MoveDestination>().With<PositionComponent>()
        .Without<Projectile>().Without<StunEffect>().Without<NcStunFlag>().Without<StopMove>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var speed = ref entity.Get<MoveSpeed>();
        // Speed stays untouched and FinalSpeed is computed anew, so buffs don't compound from
        // frame to frame. Slowdown and acceleration multiply: speed 2 with a slowdown of 0.3 and
        // an acceleration of 0.5 gives 2 * 0.7 * 1.5 = 2.1.
        speed.FinalSpeed = speed.Speed * GetSlowdownFactor(entity) * (1 + GetAcceleration(entity));
        if (entity.Has<MoveSpeedMultiplier>()) speed.FinalSpeed *= entity.Get<MoveSpeedMultiplier>().MultiplySpeed;

        ref var position = ref entity.Get<PositionComponent>().Position;
        var way = entity.Get<MoveDestination>().Destination - position;
        var (length, reach) = (way.Length(), speed.FinalSpeed * deltaTime);
        // The step ends at the destination instead of passing it: a reach of 0.5 covers a
        // remaining 0.3 completely, but only a quarter of a remaining 2.
        var step = length <= 1e-5f ? Vector3.Zero : reach >= length ? way : way * (reach / length);
        position += step;

        if (!entity.Has<PassedDistance>()) return;
        // Both old values are read before either is written, so DistancePrevious gets the distance
        // before this step. Adding the real step, not the reach, keeps the distance right on
        // arrival.
        ref var passed = ref entity.Get<PassedDistance>();
        (passed.Distance, passed.DistancePrevious) = (passed.Distance + step.Length(), passed.Distance);
    }

    /// <summary>
    /// The factor on the speed of an entity that its slowing buffs leave. They add up, but only to a limit, which DNA of the side can raise.
    /// </summary>
    private static float GetSlowdownFactor(Entity entity)
    {
        if (!entity.Has<Buffs>() || entity.Get<Buffs>().Buffers is not { } buffs) return 1;
        var slowdown = 0f;
        foreach (var buff in buffs)
            if (buff is ISlowDown slow) slowdown += slow.Value;

        // The bonus comes from the slowed entity's own team. Buffs of 0.3 and 0.4 leave a factor
        // of 0.5, or 0.4 if DnaMoreSlow adds 0.1 to the cap.
        var cap = MostSlowdown;
        if (entity.Has<InTeam>() && entity.GetTeam() is var team && team.Has<DnaMoreSlow>()) cap += team.Get<DnaMoreSlow>().Value;
        return 1 - Math.Min(slowdown, cap);
    }

    private static float GetAcceleration(Entity entity)
    {
        if (!entity.Has<Buffs>() || entity.Get<Buffs>().Buffers is not { } buffs) return 0;
        var acceleration = 0f;
        // Percentages are divided by 100, while the puddle's value is added as it is. Unlike
        // slowdown, the sum has no cap.
        foreach (var buff in buffs)
            acceleration += buff switch
            {
                MegaphoneEffect megaphone => megaphone.AccelerationPercent / 100,
                SportsZombiesEffect shoes => shoes.AccelerationPercent / 100,
                BikerSpeedPuddleBuff puddle => puddle.Value,
                _ => 0,
            };
        return acceleration;
    }
}

/// <summary>
/// Calculates how far along the road units are, as a share of its length. For units that walk backwards, it is counted from the
/// road's beginning, too.
/// </summary>
public sealed class CalculateNormalizedPassedDistanceSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PassedDistance>().With<NormalizedPassedDistance>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var share = ref entity.Get<NormalizedPassedDistance>();
        ref var passed = ref entity.Get<PassedDistance>();
        var reversed = entity.IsPathReversed();
        share.NormalizedValue = Share(passed.Distance, share.FullDistanceLength, reversed);
        share.NormalizedValuePrevious = Share(passed.DistancePrevious, share.FullDistanceLength, reversed);
    }

    private static float Share(float distance, float full, bool reversed)
    {
        // A distance of 3 on a road of 12 gives 0.25, or 0.75 when reversed. Clamping keeps the
        // share within the road if the distance exceeds its length.
        var share = Math.Clamp(distance / full, 0, 1);
        return reversed ? 1 - share : share;
    }
}

public sealed class UpdateTransformPositionSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PositionComponent>().With<TransformComponent>();

    protected override void Update(Entity entity, float deltaTime) =>
        entity.Get<TransformComponent>().Transform.Position = entity.Get<PositionComponent>().Position;
}

/// <summary>Marks entities with <see cref="ClearReachPoint"/> for clearing when they have reached their destination.</summary>
public sealed class MarkClearReachPointSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ClearReachPoint>().With<MoveDestination>().With<PositionComponent>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The tolerance absorbs rounding, as adding the remaining way to the position may not give
        // exactly the destination.
        if (Vector3.Distance(entity.Get<PositionComponent>().Position, entity.Get<MoveDestination>().Destination) <= 1e-5f) entity.Set<ClearEntity>();
    }
}
