using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Engine.Worlds;

namespace Corvane.Battle.VisualEffects;

/// <summary>Moves the scene object of an entity to another layer, over other things on the board or below them.</summary>
public sealed class RenderLayerRequestSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<RenderLayerRequest>().With<TransformComponent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<TransformComponent>().Transform.Object is { IsAlive: true } shown && shown.Get<SortingGroup>() is { } group)
        {
            var former = entity.Has<RenderLayer>() ? entity.Get<RenderLayer>().Former : group.Layer;
            group.Layer = entity.Get<RenderLayerRequest>().Layer;
            entity.Set(new RenderLayer { Layer = group.Layer, Former = former });
        }
        entity.Remove<RenderLayerRequest>();
    }
}
