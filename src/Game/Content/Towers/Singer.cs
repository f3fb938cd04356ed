using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Rock Star: a tower that hits all enemies near it. Each attack raises the elemental damage of towers around it. Away from the road it rests, but
/// its skill lets all Rock Stars hit the whole road for some seconds.
/// </summary>
public sealed class Singer : TowerContent
{
    private const int InConcert = 2;

    public override int TowerId => TowerIds.Singer;

    public override TowerTrees Build(TowerConfig tower)
    {
        var all = Targets.OwnTowersOf(TowerId);
        var range = Value(tower.Fixed.Float("aoeRadius"));
        var update = ForEach(all, Set(new UpdateStatsEvent()));
        var isInConcert = new TowerPhasePredictor { PhaseEquals = InConcert, RootIsOtherEntity = true };
        return new()
        {
            TowerComponents = Phases.Component,
            Abilities =
            [
                Attacks.Attack(new MaxPathDistance { ManySelector = Targets.All(new LessDistance { ValueProvider = range }) },
                    Looks.ShowAtMuzzle(VfxIds.SingerMainAttack),
                    Hits.HitWithin(range, DamageTree.Standard()),
                    Inspire(tower))
                    .With(new Battle.Components.Singer()),
            ],
            KindComponents = [new ComponentConfig(new SingerSkillTag())],
            InitializeSkillNodeConfig = new ManyNodeConfig().Then(
                Set(new UpdateStatsEventEffectConfig(ForEach(all, new UpdateSingerTowerStateANodeConfig { SingerAoeRangeProvider = range }))
                {
                    ListeningOnlySameTeamEvent = true,
                }),
                TowerSkills.Give(
                    tower,
                    new CountManyEntityProvider { ManySelector = all, PredictorEntity = !isInConcert } > 0,
                    [update, Every(Value(1), (int)tower.Skill!.Value.ActiveTime, new DefaultDelayEffectData(), ForEach(
                        all, On(new FirstAbilityListEntityProvider(), Perform(tower))))],
                    update)),
        };
    }

    /// <summary>Steps for an ability that raise the elemental damage of all towers near it, up to a limit.</summary>
    private static NodeConfig Inspire(TowerConfig tower)
    {
        var isNear = new LessDistance { ValueProvider = Value(tower.Fixed.Float("buffRadius")) } & !new EqualsTwoEntities().Of(Entities.Tower);
        var charge = new ApplyBuffANodeConfig
        {
            TransferBuff = new SingerMerge
            {
                ToEntityProvider = new SelfEntityProvider(),
                BuffProvider = new ConstantBuff { Buff = new SingerBuff { Count = 1 } },
                AddDamagePerChargeProvider = Value(tower.Fixed.Float("AddDamagePerCharge")),
            },
        };
        return ForEach(new PredictorManySelector { Selector = Targets.OwnTowers, PredictorEntity = isNear },
            On(new FirstAbilityListEntityProvider(), If(new HaveNotMaxSingerBuff(), charge)));
    }

    /// <summary>Steps for an ability during the skill. They hit all enemies on the road.</summary>
    private static NodeConfig[] Perform(TowerConfig tower) =>
    [
        Looks.ShowAtMuzzle(VfxIds.SingerUserSkillAttack),
        Hits.HitWithin(Value(tower.Fixed.Float("concertRadius")), DamageTree.Standard(tower.Fixed.Float("concertPower"))),
    ];
}
