using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>What towers get for their kills.</summary>
public static class Kills
{
    /// <summary>For the entity that stands for a kind of tower: whenever one of these towers kills a unit, the steps run.</summary>
    /// <param name="steps">Steps for the ability that has killed.</param>
    public static NodeConfig Reward(int towerId, params NodeConfig[] steps) => Set(new FragEventEffectConfig(
        If(new HasAbilityLinkEntityAndValid() & new ActsAsTower { Id = towerId }.Between(new SelfEntityProvider(), new AbilityLinkEntityProvider()),
            On(new AbilityLinkEntityProvider(), steps)))
    {
        ListeningOnlySameTeamEvent = true,
    });

    /// <summary>Steps for an ability that raise its damage with each kill, up to a limit.</summary>
    /// <param name="seconds">How long the whole bonus lasts after the latest kill.</param>
    public static NodeConfig Strengthen(IFloatValueProvider share, float most, IFloatValueProvider seconds) => Renew(new AddDamageBuffProvider
    {
        ValueProvider = new ClampFloatProvider
        {
            InputProvider = new BuffValueProvider<NcAddDamageBuff>(static buff => buff.Value) + share,
            MinValueProvider = Values.Value(0),
            MaxValueProvider = Values.Value(most),
        },
        TimerProvider = seconds,
    });
}
