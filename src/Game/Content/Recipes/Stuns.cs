using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Constructor.Actions;
using Corvane.Battle.Constructor.Delays;
using Corvane.Battle.Constructor.Predictors;
using Corvane.Battle.Constructor.Providers;
using Corvane.Config;
using Corvane.Content.Language;
using Corvane.Data;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>A stunned unit stands still.</summary>
public static class Stuns
{
    private const float BossShare = 0.5f;

    /// <summary>For a hit. Bosses come round sooner, and a stun that lasts longer goes on.</summary>
    public static NodeConfig StunTarget(IFloatValueProvider seconds)
    {
        var forBosses = new IfFloatProvider
        {
            Predictor = new UnitTypePredictor { Types = [EUnitType.BOSS] },
            TrueFloatValueProvider = Values.Value(BossShare),
            FalseFloatValueProvider = Values.Value(1),
        };
        var time = seconds.Of(Entities.Other) * new ModifiedStunDurationProvider() * forBosses;
        return OnLinked(Entities.Target,
            If(new RemainingStunTimeProvider() < time,
                new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [new StunDelayEffectData()] },
                Set(new NcStunFlag()),
                After(time, new StunDelayEffectData(), Remove<NcStunFlag>()),
                Looks.ShowFor(time, VfxIds.UnitStun)));
    }
}
