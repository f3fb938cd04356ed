using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Movement;

/// <summary>Remembers where the target of an entity was last, for when it is gone.</summary>
public sealed class NsRememberLastPositionTargetEntitySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<RememberLastPositionTargetEntity>().With<TargetEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.TryGetTargetPosition(out var position)) entity.Get<RememberLastPositionTargetEntity>().Position = position;
    }
}
