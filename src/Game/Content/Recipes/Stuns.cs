using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Stuns for units, which stand still meanwhile.</summary>
public static class Stuns
{
    private const float BossShare = 0.5f;

    /// <summary>Steps for a hit that stun its target, bosses for half the time. If the target has a longer stun, that one goes on.</summary>
    public static NodeConfig StunTarget(IFloatValueProvider seconds)
    {
        // The bonus is that of the side that hits. In co-op the target may have come along the partner's road.
        var time = (seconds * new ModifiedStunDurationProvider()).Of(Entities.Other) * Values.ForBosses(BossShare);
        return OnLinked(Entities.Target,
            If(new RemainingStunTimeProvider() < time,
                new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [new StunDelayEffectData()] },
                Set(new NcStunFlag()),
                After(time, new StunDelayEffectData(), Remove<NcStunFlag>()),
                Looks.ShowFor(time, VfxIds.UnitStun)));
    }
}
