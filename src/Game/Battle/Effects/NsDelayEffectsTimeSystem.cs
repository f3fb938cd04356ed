using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

/// <summary>Counts down the delayed effects of entities, and performs their trees when the time has come, once or repeatedly.</summary>
public sealed class NsDelayEffectsTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<DelayEffects>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<DelayEffects>().Effects is not { } effects) return;

        for (var i = effects.Length - 1; i >= 0; i--)
        {
            // A tree may have removed several effects at once.
            if (i >= effects.Length) continue;
            if (effects[i].Data is IStopsInIce && entity.Has<FrozenTowerState>()) continue;
            if (effects[i].RemainingDelay > 0)
            {
                effects[i].RemainingDelay -= deltaTime;
                continue;
            }

            effects[i].IsRunning = true;
            try
            {
                effects[i].Node.Perform(entity);
            }
            finally
            {
                i = Restart(effects, i, deltaTime);
            }
            // The tree may also have ended its entity or thrown the whole list away.
            if (!entity.Has<DelayEffects>() || entity.Get<DelayEffects>().Effects != effects) return;
        }
    }

    /// <summary>Sets the delay of an effect anew after its tree was performed, or removes the effect if that was the last time.</summary>
    /// <returns>The effect's current index. The tree may have removed any effects of the list, even its own.</returns>
    private static int Restart(FastList<DelayEffect> effects, int index, float deltaTime)
    {
        var now = Math.Min(index, effects.Length - 1);
        while (now >= 0 && !effects[now].IsRunning) now--;
        if (now < 0) return index;

        ref var effect = ref effects[now];
        effect.IsRunning = false;
        if (!effect.IsRepeatInfinite && effect.RepeatCount < 1)
        {
            effects.RemoveAt(now);
            return now;
        }
        if (!effect.IsRepeatInfinite) effect.RepeatCount--;
        effect.RemainingDelay = effect.StartDelay > 0 || effect.IsRepeatInfinite ? effect.StartDelay - deltaTime : effect.StartDelay;
        return now;
    }
}
