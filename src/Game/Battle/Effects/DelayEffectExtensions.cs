using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

public static class DelayEffectExtensions
{
    public static void AddDelayEffect(this Entity entity, in DelayEffect effect)
    {
        if (!entity.Has<DelayEffects>()) entity.Set<DelayEffects>();
        (entity.Get<DelayEffects>().Effects ??= new()).Add(effect);
    }

    /// <summary>Finds the first delayed effect on the entity whose data are of this type.</summary>
    public static bool TryGetDelayEffect<T>(this Entity entity, out DelayEffect found) where T : class, IDelayEffectData
    {
        if (entity.Has<DelayEffects>() && entity.Get<DelayEffects>().Effects is { } effects)
            foreach (ref var effect in effects.AsSpan())
            {
                if (effect.Data?.GetType() != typeof(T)) continue;
                found = effect;
                return true;
            }
        found = default;
        return false;
    }

    /// <summary>The data of the first delayed effect that has data of this type; null if there is none.</summary>
    public static T? GetDelayEffectData<T>(this Entity entity) where T : class, IDelayEffectData =>
        entity.TryGetDelayEffect<T>(out var effect) ? (T)effect.Data! : null;
}
