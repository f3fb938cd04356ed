using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Takes the form of a rival's tower, with all others of her kind. Her skill steals the show: the model hits weaker, but a partner's one
/// harder.
/// </summary>
public sealed class Cosplayer : TowerContent
{
    private const float SoonAfterDressing = 0.1f;

    public override int TowerId => TowerIds.Cosplayer;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["61_1_1"] = Mark<CosplayerTalent_1_1_Culmination>() };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities = [Attacks.Shooting(Targets.First, Shot.Of(tower))],
        Drop = new Imitating().Then(If(HasTalent<CosplayerTalent_1_1_Culmination>(TowerId), OpeningNight(tower))),
        InitializeSkillNodeConfig = TowerSkills.Give(tower, new IsOtherFormCosplayer().Of(Entities.Team), [StealShow(tower)]),
        PostInitializedTeamEffect = new BeThemselves(),
    };

    /// <summary>For the side.</summary>
    private NodeConfig[] OpeningNight(TowerConfig tower) =>
    [
        new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [new LastCurtain()] },
        After(Value(SoonAfterDressing), new DefaultDelayEffectData(),
            ForEach(Targets.OwnAbilities(TowerId), Renew(new CosplayerTalent_1_1_SpeedAttackBuffProvider { ValueProvider = tower.Talent("61_1_1") }))),
        After(Value(tower.Fixed.Float("openingSeconds")), new LastCurtain(),
            ForEach(Targets.OwnAbilities(TowerId), new RemoveBuffANodeConfig<CosplayerTalent_1_1_SpeedAttackBuff>())),
    ];

    /// <summary>The highest of them decides how much.</summary>
    private IfSelectorSNodeConfig StealShow(TowerConfig tower) =>
        IfFound(new MaxTowerTierSelector { ManySelector = Targets.OwnTowersOf(TowerId) },
            new SetTeamNcCosplayerANodeConfig
            {
                EntityProvider = Entities.Team,
                TowerConfig = tower,
                DurationAttribute = "CosplayerDebuffDuration",
                ValueAttribute = "CosplayerDebuffValue",
                LevelProvider = new CardLevel(),
                TierProvider = new Tier(),
                UpgradeProvider = Count(1),
            },
            // Towers that are protected refuse it by themselves.
            ForEach(Models, Renew(new CosplayerBuffFactoryProvider
            {
                ValueProvider = new CosplayerDebuffValueProvider().Of(Entities.OppositeTeam)
                    * new IfFloatProvider { Predictor = IsCoop, TrueFloatValueProvider = Value(-1), FalseFloatValueProvider = Value(1) },
                TimerProvider = new CosplayerDebuffDurationProvider().Of(Entities.OppositeTeam),
            })));

    /// <summary>The abilities of the towers whom they imitate.</summary>
    private static ByFilterEntity Models => new()
    {
        FilterSettings = new() { With = [typeof(AbilityTag), typeof(TowerTypeId), typeof(InTeam)], Without = [typeof(ClearEntity)] },
        PredictorEntity = !new InSameTeam() & new IsModel(),
    };

    /// <summary>The end of an opening night. The next role puts it off.</summary>
    private sealed class LastCurtain : IDelayEffectData;

    private sealed class BeThemselves : ActionNodeConfig
    {
        protected override void Act(Entity entity) => entity.Set(new CosplayerImitationEffect { CurrentTowerId = TowerIds.Cosplayer });
    }

    private sealed class IsModel : IPredictorEntity
    {
        public bool Apply(Entity entity, Entity? otherEntity) => otherEntity!.Get<TowerTypeId>().Id == entity.GetTeam().GetCosplayerForm();
    }

    private sealed class CardLevel : IIntValueProvider
    {
        public int GetValue(Entity entity) => entity.GetTeam().GetTowerLevelByID(TowerIds.Cosplayer);
    }

    private sealed class Tier() : IntReader<TowerTier>(tower => tower.Tier);
}
