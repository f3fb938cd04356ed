using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>Removes the mark of new events after their first frame. From then on, all systems react to them.</summary>
public sealed class ClearWaitFrameEventSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<WaitFrame>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime) => entity.Remove<WaitFrame>();
}
