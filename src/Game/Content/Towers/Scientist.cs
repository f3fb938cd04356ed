using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Professor: a tower that pays mana when it is used up by a merge. If a boss destroys it,
/// <see cref="Battle.Rewards.BossRemoveTowerEventManaRewardSystem"/> pays the same.
/// </summary>
public sealed class Scientist : TowerContent
{
    public override int TowerId => TowerIds.Scientist;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["11_1_1"] = Mark<ScientistTalent_1_1_SuccessExperiment>(),
        ["11_2_1"] = Mark<ScientistTalent_2_1_YoungSpecialist>(),
        ["11_2_2"] = Mark<ScientistTalent_2_2_NewEffect>(),
        ["11_3_1"] = [new ComponentConfig(new ScientistTalent_3_1_NewMethod { UpgradeTowerDiscount = 1 })],
    };

    /// <summary>The mana that one Scientist pays, asked of the tower.</summary>
    private static IIntValueProvider Reward => new ScientistMutagenRewardProvider().Of(new FirstAbilityListEntityProvider());

    public override TowerTrees Build(TowerConfig tower)
    {
        var attack = Attacks.Shooting(Targets.First, Shot.Of(tower)).With(new NcScientist());
        return new()
        {
            Abilities =
            [
                attack with
                {
                    InstallPacks =
                    [
                        .. attack.InstallPacks,
                        new NextWaveEventEffectConfig(If(
                            HasTalent<ScientistTalent_2_2_NewEffect>(), ManaGains.Earn(Count((int)tower.CalculateAttributesForKey("Talent_11_2_2_V1", 1))))),
                    ],
                },
            ],
            TowerInstallPacks = [new MergedDragTowerEffectConfig(ManaGains.Earn(Reward)), new MergedReceiveTowerEffectConfig(ManaGains.Earn(Reward))],
            // With the talent, what both towers have paid may be paid once more.
            Drop = new Merging().Then(
                If(HasTalent<ScientistTalent_1_1_SuccessExperiment>(TowerId).Of(Entities.Team) & Chance(tower.Talent("11_1_1")),
                    On(new DraggedMergeTowerProvider(), Repeat(Count(2), ManaGains.Earn(Reward))))),
            // The first tier shows that the tower was bought: no merge gives it.
            InitializeTowerNodeConfig = If(HasTalent<ScientistTalent_2_1_YoungSpecialist>() & new TowerTierProvider().Is(1) & Chance(tower.Talent("11_2_1")),
                new AddTowerTierANodeConfig { IntValueProvider = Count(1) }),
            InitializeSkillNodeConfig = If(Has<ScientistTalent_3_1_NewMethod>(),
                Set(new UpdateStatsEventEffectConfig(Teach(tower.Talent("11_3_1"))) { ListeningOnlySameTeamEvent = true })),
        };
    }

    /// <summary>
    /// Steps for the entity that stands for all Scientists. As long as one of them is on the board, upgrades
    /// cost less and skills of towers recharge faster.
    /// </summary>
    private SetScientistTalentTowerDiscountANodeConfig Teach(IFloatValueProvider share)
    {
        var present = new IfFloatProvider
        {
            Predictor = new CountManyEntityProvider { ManySelector = Targets.OwnAbilities(TowerId), PredictorEntity = new TruePredictor() } > 0,
            TrueFloatValueProvider = share,
        };
        return new() { DiscountProvider = Value(1) - present, TimeBuffProvider = present };
    }
}
