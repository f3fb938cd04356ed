using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Steps that hit enemies. They work on whatever strikes: a shot that has arrived, a trap on the road, or the ability itself.</summary>
public static class Hits
{
    /// <summary>Hits the target, if it still lives.</summary>
    /// <param name="own">Extra steps for the hit, special to the tower.</param>
    public static NodeConfig HitTarget(params NodeConfig[] own) => HitTargetWith(DamageTree.Standard(own));

    /// <inheritdoc cref="HitTarget"/>
    /// <param name="damage">The steps of the hit, usually from <see cref="DamageTree"/>.</param>
    public static NodeConfig HitTargetWith(NodeConfig[] damage) =>
        If(new HasTargetEntityAndValid(), new MakeHitANodeConfig { EachNodeConfig = Hit(damage) });

    /// <summary>Hits every enemy within the ability's radius.</summary>
    /// <param name="own">Extra steps for each hit, special to the tower.</param>
    public static NodeConfig HitAround(params NodeConfig[] own) =>
        HitWithin(new AOERadiusFloatProvider().Of(Entities.Attacker), DamageTree.Standard(own));

    /// <summary>Hits every enemy within a radius.</summary>
    /// <param name="damage">The steps of each hit, usually from <see cref="DamageTree"/>.</param>
    /// <param name="condition">Which of these enemies are hit. If null, all are.</param>
    public static NodeConfig HitWithin(IFloatValueProvider radius, NodeConfig[] damage, IPredictorEntity? condition = null)
    {
        var isInside = new LessDistance { ValueProvider = radius };
        return HitAll(condition is null ? isInside : isInside & condition, [On(Entities.Target, Looks.Show(VfxIds.AreaDamage)), .. damage]);
    }

    /// <summary>Hits every enemy on the road.</summary>
    /// <param name="damage">The steps of each hit, usually from <see cref="DamageTree"/>.</param>
    public static NodeConfig HitEverybodyWith(NodeConfig[] damage) => HitAll(new TruePredictor(), damage);

    private static MakeHitsAoeANodeConfig HitAll(IPredictorEntity condition, NodeConfig[] damage) => new()
    {
        FilterNodeSettings = Targets.Units,
        Predictor = new InSameTeamOrCommonUnit() & condition,
        EachNodeConfig = Hit(damage),
    };

    /// <summary>
    /// Creates a hit: an entity that runs the damage steps once and then ends. If it is created late in a frame, they run in the next one. If
    /// the target is gone by then, nothing is hit.
    /// </summary>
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
