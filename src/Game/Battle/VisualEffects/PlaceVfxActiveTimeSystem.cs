/*
 * Rotates the effects of a place with a timer and an index, both kept in its TowerPlaceVfxs
 * component.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.VisualEffects;

/// <summary>Effects that lie on one place take turns.</summary>
public sealed class PlaceVfxActiveTimeSystem : EntitySystem
{
    private const float TurnSeconds = 3;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<TowerPlaceVfxs>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var effects = ref entity.Get<TowerPlaceVfxs>();
        if (effects.FromActivateTime > TurnSeconds)
        {
            effects.FromActivateTime = 0;
            // A single effect stays shown, and an empty list never reaches the modulo below.
            if (effects.Vfxs.Length > 1)
            {
                effects.Vfxs[effects.ActiveIndex].Hide();
                // With three effects, the index runs 0, 1, 2 and then 0 again.
                effects.ActiveIndex = (effects.ActiveIndex + 1) % effects.Vfxs.Length;
                effects.Vfxs[effects.ActiveIndex].Show();
            }
        }
        effects.FromActivateTime += deltaTime;
    }
}
