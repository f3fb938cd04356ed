using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.VisualEffects;

/// <summary>Shows an effect on units that a hit has killed at once.</summary>
public sealed class NsCreateReaperVfxSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.On<HealthChangeEvent>().With<InstantKillTag>().With<PositionComponent>();

    protected override void Update(Entity entity, float deltaTime) =>
        World.CreateVfx(VfxIds.InstantKill, entity.Get<PositionComponent>().Position);
}
