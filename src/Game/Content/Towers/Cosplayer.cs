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
/// Copycat: a tower that can be dropped on a tower of the other side. All Copycats of its side then take the form of that tower. Their skill weakens
/// the imitated towers of a rival for a while, or strengthens those of a partner.
/// </summary>
public sealed class Cosplayer : TowerContent
{
    /// <summary>The seconds after which all Cosplayers have appeared in their new form.</summary>
    private const float SoonAfterDressing = 0.1f;

    public override int TowerId => TowerIds.Cosplayer;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["61_1_1"] = Mark<CosplayerTalent_1_1_Culmination>() };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities = [Attacks.Shooting(Targets.First, Shot.Of(tower))],
        Drop = new Imitating().Then(If(HasTalent<CosplayerTalent_1_1_Culmination>(TowerId), OpeningNight(tower))),
        InitializeSkillNodeConfig = TowerSkills.Give(
            tower,
            new IsOtherFormCosplayer().Of(Entities.Team)
                & new CountManyEntityProvider { ManySelector = Targets.OwnTowersOf(TowerId), PredictorEntity = new TruePredictor() } > 0,
            [StealShow(tower)]),
        PostInitializedTeamEffect = new BeThemselves(),
    };

    /// <summary>Steps for a side whose Cosplayers have just taken a new form: all of them attack faster for a while.</summary>
    private NodeConfig[] OpeningNight(TowerConfig tower) =>
    [
        new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [new LastCurtain()] },
        After(Value(SoonAfterDressing), new DefaultDelayEffectData(),
            ForEach(Targets.OwnAbilities(TowerId), Renew(new CosplayerTalent_1_1_SpeedAttackBuffProvider { ValueProvider = tower.Talent("61_1_1") }))),
        After(Value(tower.Fixed.Float("openingSeconds")), new LastCurtain(),
            ForEach(Targets.OwnAbilities(TowerId), new RemoveBuffANodeConfig<CosplayerTalent_1_1_SpeedAttackBuff>())),
    ];

    /// <summary>
    /// Steps for the skill that weaken the imitated towers of a rival, or strengthen those of a partner. The
    /// Cosplayer with the highest tier decides how much.
    /// </summary>
    private IfSelectorSNodeConfig StealShow(TowerConfig tower) =>
        OnFound(new MaxTowerTierSelector { ManySelector = Targets.OwnTowersOf(TowerId) },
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
            // Protected towers refuse the buff by themselves.
            ForEach(Models, Renew(new CosplayerBuffFactoryProvider
            {
                ValueProvider = new CosplayerDebuffValueProvider().Of(Entities.OppositeTeam)
                    * new IfFloatProvider { Predictor = IsCoop, TrueFloatValueProvider = Value(-1), FalseFloatValueProvider = Value(1) },
                TimerProvider = new CosplayerDebuffDurationProvider().Of(Entities.OppositeTeam),
            })));

    /// <summary>Selects the abilities of the other side's towers that the Cosplayers imitate.</summary>
    private static ByFilterEntity Models => new()
    {
        FilterSettings = new() { With = [typeof(AbilityTag), typeof(TowerTypeId), typeof(InTeam)], Without = [typeof(ClearEntity)] },
        PredictorEntity = !new InSameTeam() & new IsModel(),
    };

    /// <summary>
    /// Marks the delayed steps that end the Cosplayers' faster attacks. If the Cosplayers take another form before that, the time starts anew.
    /// </summary>
    private sealed class LastCurtain : IDelayEffectData;

    /// <summary>A step for a side that lets its Cosplayers begin without another form.</summary>
    private sealed class BeThemselves : ActionNodeConfig
    {
        protected override void Act(Entity entity) => entity.Set(new CosplayerImitationEffect { CurrentTowerId = TowerIds.Cosplayer });
    }

    /// <summary>Whether an ability belongs to the kind of tower that the side's Cosplayers imitate.</summary>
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
