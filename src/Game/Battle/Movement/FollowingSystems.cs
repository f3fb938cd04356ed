/*
 * Two independent systems: one derives an entity's position from its leader, the other raises a
 * turning speed. The first writes only PositionComponent, which UpdateTransformPositionSystem
 * copies to the scene object.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Movement;

/// <summary>Keeps entities at a fixed distance from the one that they are attached to.</summary>
public sealed class AttachPositionUpdateSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AttachPosition>().With<PositionComponent>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var place = ref entity.Get<AttachPosition>();
        // Without a valid leader that has a position, the entity stays where it was last put.
        if (place.LeadingEntity is { } leader && leader.IsValid() && leader.Has<PositionComponent>())
            entity.Get<PositionComponent>().Position = leader.Get<PositionComponent>().Position + place.Offset;
    }
}

/// <summary>Makes flying entities turn faster and faster.</summary>
public sealed class IncreaseAngularSpeedSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AngularRotationSpeed>().Without<ProjectileWeapon>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var turn = ref entity.Get<AngularRotationSpeed>();
        // The increase is per second: 90 with an increase of 30 becomes 105 after half a second.
        turn.Speed += turn.IncreaseSpeedWithTime * deltaTime;
    }
}
