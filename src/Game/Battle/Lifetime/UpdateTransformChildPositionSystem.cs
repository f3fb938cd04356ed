/*
 * Overwrites the child's position with the parent's and only then adds the OffsetPosition, so the
 * offset doesn't build up over the frames.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>Moves the scene object of a child entity to that of its parent, in every frame.</summary>
public sealed class UpdateTransformChildPositionSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<EntityChild>().With<TransformComponent>().With<UpdateChildPositionWithParent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var (parent, transform) = (entity.Get<EntityChild>().Parent, entity.Get<TransformComponent>().Transform);
        // The parent may be gone before the child is disposed of, and may have taken the child's
        // scene object with it.
        if (!parent.IsValid() || !parent.Has<TransformComponent>() || !transform.Object.IsAlive) return;
        transform.Position = parent.Get<TransformComponent>().Position;
        if (entity.Has<OffsetPosition>()) transform.Position += entity.Get<OffsetPosition>().Offset;
    }
}
