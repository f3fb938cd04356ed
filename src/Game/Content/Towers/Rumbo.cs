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
/// Bruiser: a tower that may start to rage if there are many enemies on the road. While it rages it does more damage. Then it is tired for a while
/// and does less.
/// </summary>
public sealed class Rumbo : TowerContent
{
    private const int Calm = 1, Raging = 2, Tired = 3, BossCountsAs = 5;

    public override int TowerId => TowerIds.Rumbo;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["36_1_1"] = Mark<RumboTalent_1_1_SleepingPlague>() };

    /// <summary>All enemies on the road, to see whether there are many. Each boss is selected several times.</summary>
    private static IManySelector Crowd => new ListManySelector
    {
        Selectors = [Targets.All(), .. Enumerable.Repeat(Targets.All(IsBoss.OfOther()), BossCountsAs - 1)],
        AllowRepeat = true,
    };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        TowerComponents = Phases.Component,
        Abilities =
        [
            Attacks.Attack(Targets.First,
            [
                .. new Shot("bullet").Shoot(Hits.HitTarget(
                    If(Phases.Is(Raging).Of(Attacker),
                        If(IsBoss.Of(Target), Strengthen(tower.Fixed.Float("DamageBossCoefficient")))
                            .Else(Strengthen(tower.Fixed.Float("DamageBuffCoefficient")))),
                    If(Phases.Is(Tired).Of(Attacker),
                        Strengthen(-tower.Fixed.Float("tiredness")),
                        If(HasTalent<RumboTalent_1_1_SleepingPlague>().Of(Attacker), Infect(tower))))),
                If(Phases.Is(Calm), new PhaseRandomRumboANodeConfig { ManySelector = Crowd }.Then(
                    Phases.Enter(Count(Raging)),
                    After(new RumboSecondPhaseDurationProvider(), new TowerPhaseDelay(),
                        Phases.Enter(Count(Tired)),
                        After(new RumboWeakTimeProvider(), new TowerPhaseDelay(), Phases.Enter(Count(Calm)))))),
            ]).With(new NcRumbo()),
        ],
    };

    private static AdditiveDamageModificatorANodeConfig Strengthen(float share) => new() { FloatValueProvider = Value(share) };

    /// <summary>Steps for a hit that slow its target down.</summary>
    private static ApplyBuffANodeConfig Infect(TowerConfig tower) => new()
    {
        TransferBuff = new SubstitutionTransferBuff
        {
            ToEntityProvider = Target,
            BuffProvider = new RumboTalent_1_1_SleepingPlagueBuffProvider { ValueProvider = tower.Talent("36_1_1") },
        },
    };
}
