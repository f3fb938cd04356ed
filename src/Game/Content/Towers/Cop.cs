/*
 * Builds the trees of steps for a tower that fires bullets at the first enemy, with each talent
 * guarding its own branch. The flash talent works inside the attack and chooses between two
 * versions of the same bullet. The others hang on separate hooks of the tree: merging, skill setup
 * and team setup. JoinForces supplies the steps for skill setup, which work out one damage bonus
 * for all Cops of the side.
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
/// Constable: a tower that shoots at the first enemy. It has the highest critical chance of all towers, which comes from its table row.
/// </summary>
public sealed class Cop : TowerContent
{
    public override int TowerId => TowerIds.Cop;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["24_1_1"] = Mark<CopTalent_1_1_Swat>(),
        ["24_2_1"] = Mark<CopTalent_2_1_FlashGrenade>(),
        ["24_2_2"] = Mark<CopTalent_2_2_TearGas>(),
        ["24_3_1"] = Mark<CopTalent_3_1_SpikeStrip>(),
    };

    public override TowerTrees Build(TowerConfig tower)
    {
        var bullet = new Shot("bullet");
        // The cast drops any fraction of the talent's value, so 5.8 would mean every fifth attack.
        var isFlash = HasTalent<CopTalent_2_1_FlashGrenade>() & Conditions.IsEveryNthAttack((int)tower.CalculateAttributesForKey("Talent_24_2_1_V1", 1));
        return new()
        {
            Abilities =
            [
                Attacks.Attack(Targets.First,
                    If(isFlash, bullet.Shoot(Hits.HitTarget(Stuns.StunTarget(Value(tower.Fixed.Float("flashSeconds"))))))
                    .Else(bullet.Shoot(Hits.HitTarget())))
                    .With(new AutoAttackCounter()),
            ],
            TowerInstallPacks = [new MergedReceiveTowerEffectConfig(If(HasTalent<CopTalent_2_2_TearGas>(), TearGas.Release(tower)))],
            InitializeSkillNodeConfig = If(Conditions.Has<CopTalent_1_1_Swat>(),
                Set(new UpdateStatsEventEffectConfig(JoinForces(tower)) { ListeningOnlySameTeamEvent = true })),
            PostInitializedTeamEffect = If(HasTalent<CopTalent_3_1_SpikeStrip>(TowerId), SpikeStrip.Lay(tower)),
        };
    }

    /// <summary>Steps that give all Cops of the side more damage for each pair of them, up to a limit. They run whenever towers change.</summary>
    private NodeConfig JoinForces(TowerConfig tower)
    {
        // Halving comes before AsFloat and so works on whole numbers: five Cops make two pairs,
        // and a lone Cop makes none and gets a share of 0.
        var pairs = new CountManyEntityProvider { ManySelector = Targets.OwnAbilities(TowerId), PredictorEntity = new TruePredictor() } / 2;
        // Caps the sum, not the share of one pair: at 0.1 per pair and a mostSwat of 0.25, six
        // Cops reach 0.3 and get 0.25.
        var share = new ClampFloatProvider
        {
            InputProvider = pairs.AsFloat() * tower.Talent("24_1_1"),
            MinValueProvider = Value(0),
            MaxValueProvider = Value(tower.Fixed.Float("mostSwat")),
        };
        return ForEach(Targets.OwnAbilities(TowerId), Renew(new CopTalent_1_1_SwatBuffProvider { ValueProvider = share }));
    }
}
