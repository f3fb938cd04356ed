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

/// <summary>
/// Spirit Caller: a tower that attacks rarely and is inspired for some seconds before each attack. If the player taps it then, one of its
/// <see cref="Spirits"/> helps, in place of the attack.
/// </summary>
public sealed class Shaman : TowerContent
{
    private const int Calm = 1, Inspired = 2;

    public override int TowerId => TowerIds.Shaman;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["60_1_1"] = Mark<ShamanTalent_1_1_StrongInspiration>(),
        ["60_2_1"] = Mark<ShamanTalent_2_1_FriendOfSpirit>(),
        ["60_2_2"] = Mark<ShamanTalent_2_2_EarthEnergy>(),
        ["60_3_1"] = Mark<ShamanTalent_3_1_GiftOfFire>(),
        ["60_3_2"] = Mark<ShamanTalent_3_2_PranksOfWind>(),
        ["60_4_1"] = Mark<ShamanTalent_4_1_WisdomOfSpirits>(),
    };

    /// <summary>
    /// Steps for an ability that end its inspiration and allow the next one. The latter has to wait a moment: until the attack timer
    /// is updated, it would inspire the tower again.
    /// </summary>
    private static NodeConfig[] BeginAnew =>
    [
        Remove<NcActiveInspirationFlag>(Phases.Enter(Count(Calm))),
        After(Value(0.1f), new DefaultDelayEffectData(), Remove<NcAppliedInspiration>()),
    ];

    public override TowerTrees Build(TowerConfig tower)
    {
        var spirits = new Spirits(tower);
        var attack = Attacks.Attack(Targets.First,
        [
            .. new Shot("flame", 6).Shoot(Hits.HitTarget(If(HasTalent<ShamanTalent_2_1_FriendOfSpirit>().Of(Attacker), On(Attacker, spirits.Burn(Count(1)))))),
            .. BeginAnew,
        ]);
        return new()
        {
            TowerComponents = Phases.Component,
            KindComponents = [new ComponentConfig(new NcCounter())],
            PostInitializedTeamEffect = Set(new ShamanTalent_1_1_StrongInspirationCount()),
            // Towers that are placed later get the bonus for earlier spirits as well.
            InitializeSkillNodeConfig = If(Has<ShamanTalent_4_1_WisdomOfSpirits>(),
                Set(new UpdateStatsEventEffectConfig(spirits.Teach) { ListeningOnlySameTeamEvent = true })),
            TowerInstallPacks = [new TowerClickEffectConfig(On(new FirstAbilityListEntityProvider(), If(Has<NcActiveInspirationFlag>(),
            [
                new SetInspirationTimeANodeConfig { FloatValueProvider = Value(tower.Fixed.Float("InspirationNormalizeTime")) },
                .. spirits.Call,
                new SetAttackTimeANodeConfig { TimeProvider = new AttackIntervalProvider() },
                .. BeginAnew,
            ])))],
            Abilities =
            [
                attack.With(tower.Fixed.Fill(new NcShaman())) with
                {
                    InstallPacks =
                    [
                        .. attack.InstallPacks,
                        new InspirationEffectConfig(
                            Set(new NcAppliedInspiration()),
                            Set(new NcActiveInspirationFlag()),
                            Phases.Enter(Count(Inspired)),
                            After(new ShamanInspirationDurationProvider(), new DefaultDelayEffectData(),
                                Remove<NcActiveInspirationFlag>(Phases.Enter(Count(Calm))))),
                    ],
                    InitializeNodeConfig = new ManyNodeConfig().Then(
                        new SetAttackTimeANodeConfig { TimeProvider = new AttackIntervalProvider() },
                        new SetLinkProgressLineANodeConfig { EntityProvider = new SelfEntityProvider() }),
                },
            ],
        };
    }
}
