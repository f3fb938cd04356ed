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
/// Beekeeper: a tower that sends several bees at the first enemy at once. Each sting lowers the enemy's armour against elemental damage. Beekeepers
/// beside each other have more bees.
/// </summary>
public sealed class Beekeeper : TowerContent
{
    /// <summary>The speed of the bees, and the radius of the circle around the tower from which they start.</summary>
    private const float BeeSpeed = 7, Circle = 0.4f;

    /// <summary>How many bees an ability sends at once: one more in the tower's second phase, two more in the third.</summary>
    private static IIntValueProvider Bees => new MaxBeeCountProvider() + new IntTowerPhaseProvider().Of(Entities.Tower) + Count(-1);

    private static Shot Bee => new("bee", BeeSpeed)
    {
        Flash = null,
        Start = new BeeIndexPositionProvider { BeeCount = Bees.Of(Source), BeeAbilityEntityProvider = Source, BeeOffset = Circle },
    };

    public override int TowerId => TowerIds.Beekeeper;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["30_1_1"] = Mark<BeekeeperTalent_1_1_HiveCult>() };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        TowerComponents = Phases.Component,
        InitializeTowerNodeConfig = Looks.Show(VfxIds.Bees),
        Abilities =
        [
            Attacks.Attack(Targets.First,
                Repeat(Bees, [new AddBeeCountANodeConfig { AddCount = Count(1) }, .. Bee.Shoot(Hits.HitTarget(Sting(tower)), Bee.FlyHome())]),
                new ResetBeeCountANodeConfig())
                .With(new NcBeeKeeper()),
        ],
        InitializeSkillNodeConfig = new ManyNodeConfig().Then(
            Set(new UpdateStatsEventEffectConfig(ForEach(Targets.OwnAbilities(TowerId), JoinNeighbours)) { ListeningOnlySameTeamEvent = true }),
            If(Has<BeekeeperTalent_1_1_HiveCult>(),
                Kills.Reward(TowerId, FeedHive(tower)),
                Set(new NextWaveEventEffectConfig(ForEach(Targets.OwnAbilities(TowerId), new RemoveBuffANodeConfig<NcAddDamageBuff>()))))),
    };

    /// <summary>
    /// Steps for an ability that set the phase of its tower: the second with one or two Beekeepers beside
    /// it, the third with more, otherwise the first.
    /// </summary>
    private ChangePhaseANodeConfig JoinNeighbours => new()
    {
        EntityProvider = Entities.Tower,
        PhaseProvider = (new CountManyEntityProvider { ManySelector = Targets.OwnAbilities(TowerId), PredictorEntity = new IsPlusNeighbours() } + Count(1)) / 2
            + Count(1),
    };

    /// <summary>Steps for a hit that lower the target's armour against elemental damage, down to a limit.</summary>
    private static ApplyBuffANodeConfig Sting(TowerConfig tower) => new()
    {
        TransferBuff = new BeeTransferBuff
        {
            ToEntityProvider = Target,
            BuffProvider = new CompositeBuffProvider { EntityProvider = Attacker, BuffProvider = new BeeBuffFactoryProvider() },
            Floor = tower.Fixed.Signed("floor"),
        },
    };

    /// <summary>Steps for an ability that has killed an enemy. They raise its damage until the next wave, up to a limit.</summary>
    private static NodeConfig FeedHive(TowerConfig tower) =>
        Kills.Strengthen(tower.Talent("30_1_1"), tower.Fixed.Float("mostHiveCult"), Value(float.PositiveInfinity));
}
