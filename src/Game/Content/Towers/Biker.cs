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

/// <summary>
/// Road Captain: a tower that shoots, and every few seconds pours oil onto the road under the first enemy. Enemies in the slick are slower, lose
/// armour and take damage.
/// </summary>
public sealed class Biker : TowerContent
{
    /// <summary>The speed of the oil in the air, and how long each further stun of an enemy is, as a share of the one before.</summary>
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
            // Does nothing by itself. It holds the values of the slicks.
            new AbilityTrees().With(new AbilityTag { Tag = "BikerTrap" }, new Armor(), new TrapLifeTime(), new AttackInterval(), new NcBikerTrapSlowdown()),
        ],
    };

    /// <summary>Steps for oil that has landed. They leave a slick on the road.</summary>
    private NodeConfig Slick(TowerConfig tower)
    {
        // The talents are asked of the side, since the slick may outlive its tower.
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
            Every(new AttackIntervalProvider().Of(values), new DefaultDelayEffectData(),
                Hits.HitWithin(radius, DamageTree.Standard(tower.Fixed.Float("tickShare")))));
    }

    /// <summary>Steps for a slick that stun its target, an enemy that has just entered the slick.</summary>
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
