using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.VisualEffects;

/// <summary>Shows that a hit has killed at once.</summary>
public sealed class NsCreateReaperVfxSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<HealthChangeEvent>().With<InstantKillTag>().With<PositionComponent>().Without<WaitFrame>();

    protected override void Update(Entity entity, float deltaTime) =>
        World.CreateEntity().Set(new VfxRequest { Id = VfxIds.InstantKill, Position = entity.Get<PositionComponent>().Position });
}
