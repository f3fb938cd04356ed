using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>Shoots, and pours oil under the first enemy now and then. In the slick enemies crawl, lose their armour and take damage.</summary>
public sealed class Biker : TowerContent
{
    private const float PourSpeed = 6, StunLeft = 0.5f;

    public override int TowerId => TowerIds.Biker;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["27_1_1"] = Mark<BikerTalent_1_1_StunPuddle>(),
        ["27_1_2"] = Mark<BikerTalent_1_2_SpeedPuddle>(),
    };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Shooting(Targets.First, Shot.Of(tower)),
            Attacks.Attack(Targets.First, new Shot("slime", PourSpeed).Lob(Slick(tower))).With(new AbilityTag { Tag = "Pour" }) with
            {
                InitializeNodeConfig = new SetAttackIntervalANodeConfig { AttackIntervalProvider = Value(tower.Fixed.Float("trapEvery")) },
            },
            // What a slick is like.
            new AbilityTrees().With(new AbilityTag { Tag = "BikerTrap" }, new Armor(), new TrapLifeTime(), new AttackInterval(), new NcBikerTrapSlowdown()),
        ],
    };

    private NodeConfig Slick(TowerConfig tower)
    {
        // A slick may outlive its tower, but not its side.
        IPredictorEntity Knows<T>() where T : struct, IComponent => HasTalent<T>(TowerId).Of(Entities.Team);
        var values = Attacker.Then(Entities.Tower).Then(new AbilityListEntityProvider { IndexAbility = 2 });
        var radius = Value(tower.Fixed.Float("radius"));
        return Traps.Lay(VfxIds.BikerTrap, new TrapLifeTimeProvider().Of(values),
            Copy<Armor>(values),
            Copy<NcBikerTrapSlowdown>(values),
            Set(new ColliderEffectConfig(
                new IfEnterPositionANodeConfig
                {
                    FilterNodeSettings = Targets.Units,
                    PredictorEntity = new InSameTeamOrCommonUnit(),
                    UseHitTempEntity = true,
                    AfterForEachNode = On(Other, If(Knows<BikerTalent_1_1_StunPuddle>(),
                        [new SetTargetANodeConfig { EntityProvider = Other }, .. Slip(tower)])),
                },
                new IfExitPositionANodeConfig
                {
                    FilterNodeSettings = Targets.Units,
                    AfterForEachNode = new ManyNodeConfig().Then(
                        new ValidateBikerTrapSlowdownANodeConfig(),
                        new ValidateDesArmorANodeConfig(),
                        new ValidateBikerPuddleSpeedANodeConfig()),
                },
                new ApplyColliderBikerTrapSlowdownANodeConfig(),
                new ApplyCollideDesArmorANodeConfig { FloatValueProvider = new ArmorValueProvider() },
                If(Knows<BikerTalent_1_2_SpeedPuddle>(), new ApplyBikerPuddleSpeedANodeConfig { SpeedBuffValue = Value(0) - tower.Talent("27_1_2") }))
            {
                Radius = radius,
            }),
            Set(new DisposeColliderEntityEffectConfig(
                new UnApplyColliderBikerTrapSlowdownANodeConfig(),
                new UnApplyCollideDesArmorANodeConfig(),
                new UnApplyBikerPuddleSpeedANodeConfig())),
            Every(new AttackIntervalProvider().Of(values), new DefaultDelayEffectData(), Hits.HitAroundWith(radius, DamageTree.Standard(
                new MultiplicativeDamageModificatorANodeConfig { FloatValueProvider = Value(tower.Fixed.Float("tickShare")) }))));
    }

    /// <summary>For a slick whose target has just stepped into it.</summary>
    private static NodeConfig[] Slip(TowerConfig tower) =>
    [
        Stuns.StunTarget(new DiminishedFloatProvider
        {
            ValueProvider = tower.Talent("27_1_1"),
            Share = StunLeft,
            CountProvider = new BikerTalent1PuddleStunnedCountProvider().Of(Target),
        }),
        On(Target, new AddCountStunBikerPuddleANodeConfig { AddCountProvider = Count(1), ModifierType = EModifierType.Add }),
    ];
}
