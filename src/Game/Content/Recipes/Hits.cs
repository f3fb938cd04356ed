using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Constructor.Actions;
using Corvane.Battle.Constructor.Effects;
using Corvane.Battle.Constructor.Flow;
using Corvane.Battle.Constructor.Predictors;
using Corvane.Battle.Constructor.Providers;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>How an attack hits, as steps for what has arrived or for the ability itself. Each takes what is special about the tower's hits.</summary>
public static class Hits
{
    /// <summary>Hits the target, if it still lives.</summary>
    public static NodeConfig HitTarget(params NodeConfig[] own) =>
        If(new HasTargetEntityAndValid(), new MakeHitANodeConfig { EachNodeConfig = Hit(own) });

    /// <summary>Hits every enemy within the ability's radius.</summary>
    public static NodeConfig HitAround(params NodeConfig[] own) => new MakeHitsAoeANodeConfig
    {
        FilterNodeSettings = Targets.Units,
        Predictor = new InSameTeamOrCommonUnit()
            & new LessDistance { ValueProvider = new AOERadiusFloatProvider().Of(Entities.Attacker) },
        EachNodeConfig = Hit(own),
    };

    private static CreateEntityANodeConfig Hit(NodeConfig[] own) =>
        new CreateEntityANodeConfig { Modificator = [new AddClearEntity(), new SetSourceEntity(), new SetHitTargetTemp()] }.Then(
            Copy<InTeam>(),
            Copy<NsSourceDamageLink>(),
            Copy<AbilityLink>(),
            Copy<TowerTypeId>(),
            Set(new NcHit()),
            Set(new ApplyDamageEffectConfig(DamageTree.Standard(own))));
}
