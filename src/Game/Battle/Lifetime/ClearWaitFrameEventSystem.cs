using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>Opens the events of the last frame to everybody.</summary>
public sealed class ClearWaitFrameEventSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<WaitFrame>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime) => entity.Remove<WaitFrame>();
}
