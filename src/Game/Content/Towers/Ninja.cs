using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Data;
using Corvane.Ecs;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Ninja: a tower that saves shurikens and then throws them at several enemies at once. It can trade places with towers that have auras. Its skill
/// lets all Ninjas of the side attack faster for a while.
/// </summary>
public sealed class Ninja : TowerContent
{
    private const int Calm = 1, Charged = 2, Frenzied = 3;

    public override int TowerId => TowerIds.Ninja;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["59_1_1"] = Mark<NinjaTalent_1_1_Berserk>() };

    public override TowerTrees Build(TowerConfig tower)
    {
        var charges = tower.Fixed.Int("charges");
        var charge = new NinjaChargeValueProvider();
        var isFan = (charge > charges - 1) | (Phases.Is(Frenzied) & (charge > 0));
        var shot = new Shot("shuriken");
        NodeConfig ChangeCharge(EModifierType how, int value) => new ChangeNinjaChargeValueANodeConfig { ModifierType = how, IntValueProvider = Count(value) };
        var all = Targets.OwnTowersOf(TowerId);
        NodeConfig EnterAll(int phase) => ForEach(all, new ChangePhaseANodeConfig { PhaseProvider = Count(phase) });
        return new()
        {
            TowerComponents = Phases.Component,
            // A Ninja that comes while the skill is active joins in.
            InitializeTowerNodeConfig =
                If(new ActiveSkillTimeProvider { TowerId = TowerId } > 0, new ChangePhaseANodeConfig { PhaseProvider = Count(Frenzied) }),
            Abilities =
            [
                Attacks.Attack(Targets.First,
                    If(isFan,
                        ChangeCharge(EModifierType.Override, 0),
                        HeroSkills.AimAtEach(
                            new FirstOnPath { ManySelector = Targets.All(), CountProvider = Count(tower.Fixed.Int("fan")) }, shot.Shoot(Hits.HitTarget())))
                    .Else([ChangeCharge(EModifierType.Add, 1), .. shot.Shoot(Hits.HitTarget())]),
                    If(!Phases.Is(Frenzied), If(charge > charges - 1, Phases.Enter(Count(Charged))).Else(Phases.Enter(Count(Calm)))))
                    .At(If(Phases.Is(Frenzied), new AdditiveAttackTimeModificatorANodeConfig { FloatValueProvider = Value(tower.Fixed.Float("frenzySpeed")) }))
                    .With(new NcNinjaChargeValue()),
            ],
            Drop = new NinjaSwapping(),
            InitializeSkillNodeConfig = new ManyNodeConfig().Then(
                TowerSkills.Give(
                    tower,
                    new CountManyEntityProvider { ManySelector = all, PredictorEntity = new TruePredictor() } > 0,
                    [EnterAll(Frenzied)],
                    EnterAll(Calm)),
                If(Has<NinjaTalent_1_1_Berserk>(), Kills.Reward(TowerId, If(Phases.Is(Frenzied), TasteBlood(tower))))),
        };
    }

    /// <summary>Steps for an ability that has killed an enemy. They raise its damage until the end of the skill.</summary>
    private NodeConfig TasteBlood(TowerConfig tower) =>
        Kills.Strengthen(tower.Talent("59_1_1"), tower.Fixed.Float("mostBerserk"), new ActiveSkillTimeProvider { TowerId = TowerId });

    /// <summary>
    /// What happens when a Ninja is dropped. It trades places with towers that have auras. With other Ninjas
    /// it merges, except while their skill is active.
    /// </summary>
    private sealed class NinjaSwapping : Swapping
    {
        public override bool CanDrop(Entity tower, Entity target) =>
            base.CanDrop(tower, target) && !(IsSameKind(tower, target) && (IsFrenzied(tower) || IsFrenzied(target)));

        protected override bool CanSwap(Entity target) => target.Get<TowerConfigLink>().Link.IsHasAnyClassesType(ETowerClassType.Auragenerator);

        private static bool IsFrenzied(Entity ninja) => ninja.Get<TowerPhase>().Phase == Frenzied;
    }
}
