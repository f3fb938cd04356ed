using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>A stunned unit stands still.</summary>
public static class Stuns
{
    private const float BossShare = 0.5f;

    /// <summary>For a hit. Bosses come round sooner, and a stun that lasts longer goes on.</summary>
    public static NodeConfig StunTarget(IFloatValueProvider seconds)
    {
        // The bonus is that of who strikes: an enemy of two partners may have come along the other one's road.
        var time = (seconds * new ModifiedStunDurationProvider()).Of(Entities.Other) * Values.ForBosses(BossShare);
        return OnLinked(Entities.Target,
            If(new RemainingStunTimeProvider() < time,
                new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [new StunDelayEffectData()] },
                Set(new NcStunFlag()),
                After(time, new StunDelayEffectData(), Remove<NcStunFlag>()),
                Looks.ShowFor(time, VfxIds.UnitStun)));
    }
}
