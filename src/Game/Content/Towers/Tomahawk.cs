/*
 * Sets up one attack on the first target, which also drives a cycle of phases. Each attack checks
 * for a pending TowerPhaseDelay; if there is none, it starts the warm-up, which leads to Whirl
 * and, after a second delay, back to Calm. Both delays carry the same marker, so attacks in
 * between can't start a second cycle. The attack time depends on the phase alone.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Hatchet: a tower that has to warm up. Some seconds after its first attack, it attacks twice as fast for a while. Then it has to warm up again.
/// </summary>
public sealed class Tomahawk : TowerContent
{
    /// <summary>
    /// Only Whirl is tested, for the attack time; entering Calm is what ends the boost.
    /// </summary>
    private const int Calm = 1, Whirl = 2;

    public override int TowerId => TowerIds.Tomahawk;

    /// <summary>
    /// The talent only marks the tower; its effect is in Build, which tests for it with HasTalent.
    /// </summary>
    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["42_1_1"] = Mark<TomahawkTalent1AnotherProjectileHitCount>() };

    public override TowerTrees Build(TowerConfig tower)
    {
        var axe = new Shot("axe");
        var isFollowed =
            HasTalent<TomahawkTalent1AnotherProjectileHitCount>() & Conditions.IsEveryNthAttack((int)tower.CalculateAttributesForKey("Talent_42_1_1_V1", 1));
        // The copy keeps Speed 5 off the first axe. This shot follows the first one's hit, if
        // source and target are still valid then.
        var secondAxe = (axe with { Speed = 5 }).ShootOn(Hits.HitTargetWith(DamageTree.Standard(tower.Fixed.Float("secondAxe"))));
        return new()
        {
            TowerComponents = Phases.Component,
            Abilities =
            [
                Attacks.Attack(Targets.First,
                [
                    If(new HasDelayEffectDataPredictor<TowerPhaseDelay>()).Else(After(Value(tower.Fixed.Float("warmUp")), new TowerPhaseDelay(),
                        Phases.Enter(Count(Whirl)),
                        After(new TomahawkBoostPhaseDurationProvider(), new TowerPhaseDelay(), Phases.Enter(Count(Calm))))),
                    If(isFollowed, axe.Shoot(Hits.HitTarget(), If(new HasNcSourceDamageLinkEntityAndValid() & new HasTargetEntityAndValid(), secondAxe)))
                    .Else(axe.Shoot(Hits.HitTarget())),
                ])
                .At(If(Phases.Is(Whirl), new AdditiveAttackTimeModificatorANodeConfig { FloatValueProvider = Value(tower.Fixed.Float("whirlSpeed")) }))
                .With(new NcTomahawk(), new AutoAttackCounter()),
            ],
        };
    }
}
