using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

/// <summary>Counts delayed trees down and performs them when their time has come.</summary>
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
            if (effects[i].RemainingDelay > 0)
            {
                effects[i].RemainingDelay -= deltaTime;
                continue;
            }

            var node = effects[i].Node;
            node.Perform(entity);
            // It may also have ended its entity or thrown the whole list away.
            if (!entity.Has<DelayEffects>() || entity.Get<DelayEffects>().Effects != effects) return;
            if (i < effects.Length && effects[i].Node == node) Restart(effects, i, deltaTime);
        }
    }

    private static void Restart(FastList<DelayEffect> effects, int index, float deltaTime)
    {
        ref var effect = ref effects[index];
        if (!effect.IsRepeatInfinite && effect.RepeatCount < 1)
        {
            effects.RemoveAt(index);
            return;
        }
        if (!effect.IsRepeatInfinite) effect.RepeatCount--;
        effect.RemainingDelay = effect.StartDelay > 0 || effect.IsRepeatInfinite ? effect.StartDelay - deltaTime : effect.StartDelay;
    }
}
