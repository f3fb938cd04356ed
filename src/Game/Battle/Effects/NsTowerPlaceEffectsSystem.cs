using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

/// <summary>Performs the effects that lie on places of the board every frame, and keeps for each of them which tower stood there.</summary>
public sealed class NsTowerPlaceEffectsSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<TowerPlace>().With<TowerPlaceEffects>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!entity.Has<TowerPlaceEffectsCache>()) entity.Set<TowerPlaceEffectsCache>();
        foreach (var effect in entity.Get<TowerPlaceEffects>().Effects)
        {
            entity.Get<TowerPlaceEffectsCache>().PerformingEffect = effect;
            effect.Node.Perform(entity);
            effect.LastPerformedTower = entity.Has<TowerEntityLink>() ? entity.Get<TowerEntityLink>().TowerEntity : null;
            entity.Get<TowerPlaceEffectsCache>().PerformingEffect = null;
        }
    }
}
