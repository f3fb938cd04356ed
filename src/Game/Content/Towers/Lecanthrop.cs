using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>Grey Wolf: a tower that does more damage the more Grey Wolves its side has, and the higher their tiers are.</summary>
public sealed class Lecanthrop : TowerContent
{
    private const float SoonAfterInstallation = 0.1f;

    public override int TowerId => TowerIds.Lecanthrop;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["41_1_1"] = Mark<LecanTalent_1_1_Wolfdemic>(),
        ["41_2_1"] = Mark<LecanTalent_2_1_WolfImmunity>(),
        ["41_2_2"] = Mark<LecanTalent_2_2_Wellfed>(),
    };

    /// <summary>The sum of the tiers of all Lecanthrops on the side.</summary>
    private SumTowerTierProvider Pack => new() { SourceEntities = Targets.OwnTowersOf(TowerId) };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        TowerComponents = Phases.Component,
        InitializeTowerNodeConfig = new ManyNodeConfig().Then(
            If(HasTalent<LecanTalent_2_1_WolfImmunity>(), new SetAbilityProtectionANodeConfig()),
            If(HasTalent<LecanTalent_1_1_Wolfdemic>(),
                After(Value(SoonAfterInstallation), new DefaultDelayEffectData(), ForEach(Targets.OwnAbilities(TowerId), Howl(tower))))),
        Abilities =
        [
            Attacks.Shooting(Targets.First, Shot.Of(tower),
                Strengthen(Pack.AsFloat() * tower.Fixed.Float("BuffDamagePerTier")),
                Strengthen((Pack / tower.Fixed.Int("OverBuffPerCount")).AsFloat() * tower.Fixed.Float("OverBuffDamagePerTier"))),
        ],
        InitializeSkillNodeConfig = new ManyNodeConfig().Then(
            Set(new UpdateStatsEventEffectConfig(ForEach(Targets.OwnTowersOf(TowerId),
                new ChangePhaseANodeConfig { PhaseProvider = new LecanthropTowerPhaseProvider { ChargeCountProvider = Pack } }))
            {
                ListeningOnlySameTeamEvent = true,
            }),
            If(Has<LecanTalent_2_1_WolfImmunity>(),
                Set(new NextWaveEventEffectConfig(ForEach(Targets.OwnTowersOf(TowerId), new SetAbilityProtectionANodeConfig())))),
            If(Has<LecanTalent_2_2_Wellfed>(), Kills.Reward(TowerId, Feed(tower)))),
    };

    /// <summary>Steps for a hit that raise its damage by a share, which is asked of the ability.</summary>
    private static AdditiveDamageModificatorANodeConfig Strengthen(IFloatValueProvider share) => new() { FloatValueProvider = share.Of(Attacker) };

    /// <summary>Steps for an ability that let it attack faster for a while.</summary>
    private static NodeConfig Howl(TowerConfig tower) =>
        Renew(new SpeedAttackBuffProvider { ValueProvider = tower.Talent("41_1_1"), TimerProvider = Value(tower.Fixed.Float("howlSeconds")) });

    /// <summary>Steps for an ability that has killed an enemy. Each kill raises its damage, up to a limit.</summary>
    private static ApplyBuffANodeConfig Feed(TowerConfig tower) => new()
    {
        TransferBuff = new LecanTalent_2_2_WellFedTransferBuff
        {
            ToEntityProvider = new SelfEntityProvider(),
            AddPerEachProvider = tower.Talent("41_2_2"),
            AddCountChargeValueProvider = Count(1),
            CapCountChargeValueProvider = Count(tower.Fixed.Int("mostMeals")),
            AddCritChanceProvider = Value(tower.Fixed.Float("fullCritChance")),
        },
    };
}
