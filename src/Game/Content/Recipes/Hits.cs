using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>How an attack hits, as steps for what has arrived, for what lies on the road, or for the ability itself.</summary>
public static class Hits
{
    /// <summary>Hits the target, if it still lives.</summary>
    /// <param name="own">What is special about the tower's hits.</param>
    public static NodeConfig HitTarget(params NodeConfig[] own) => HitTargetWith(DamageTree.Standard(own));

    /// <inheritdoc cref="HitTarget"/>
    /// <param name="damage">One of the damage trees.</param>
    public static NodeConfig HitTargetWith(NodeConfig[] damage) =>
        If(new HasTargetEntityAndValid(), new MakeHitANodeConfig { EachNodeConfig = Hit(damage) });

    /// <summary>Hits every enemy within the ability's radius.</summary>
    /// <param name="own">What is special about the tower's hits.</param>
    public static NodeConfig HitAround(params NodeConfig[] own) =>
        HitAroundWith(new AOERadiusFloatProvider().Of(Entities.Attacker), DamageTree.Standard(own));

    /// <summary>Hits every enemy within a radius.</summary>
    /// <param name="damage">One of the damage trees.</param>
    /// <param name="who">Who else is spared.</param>
    public static NodeConfig HitAroundWith(IFloatValueProvider radius, NodeConfig[] damage, IPredictorEntity? who = null)
    {
        var isInside = new LessDistance { ValueProvider = radius };
        return HitAll(who is null ? isInside : isInside & who, [On(Entities.Target, Looks.Show(VfxIds.AreaDamage)), .. damage]);
    }

    /// <summary>Hits every enemy on the road.</summary>
    /// <param name="damage">One of the damage trees.</param>
    public static NodeConfig HitEverybodyWith(NodeConfig[] damage) => HitAll(new TruePredictor(), damage);

    private static MakeHitsAoeANodeConfig HitAll(IPredictorEntity who, NodeConfig[] damage) => new()
    {
        FilterNodeSettings = Targets.Units,
        Predictor = new InSameTeamOrCommonUnit() & who,
        EachNodeConfig = Hit(damage),
    };

    /// <summary>It lives until it has landed: one that is made late in a frame lands in the next, if there is still somebody to hit.</summary>
    private static CreateEntityANodeConfig Hit(NodeConfig[] damage) =>
        new CreateEntityANodeConfig { Modificator = [new SetSourceEntity(), new SetHitTargetTemp()] }.Then(
            Copy<InTeam>(),
            Copy<NsSourceDamageLink>(),
            Copy<NcDamageValue>(),
            Copy<AbilityLink>(),
            Copy<TowerTypeId>(),
            Copy<HitVoice>(Entities.Source),
            Set(new NcHit()),
            Set(new ApplyDamageEffectConfig(new SetClearEntityANodeConfig(), If(new HasTargetEntityAndValid(), damage))));
}
