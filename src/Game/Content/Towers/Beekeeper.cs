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

/// <summary>All her bees fly out at once, and each sting lets elemental hits hurt more. Beekeepers side by side have more bees.</summary>
public sealed class Beekeeper : TowerContent
{
    private const float BeeSpeed = 7, Circle = 0.4f;

    /// <summary>For an ability: one more in the second phase, two more in the third.</summary>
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

    /// <summary>The second phase with one or two neighbours of her kind, the third with more.</summary>
    private ChangePhaseANodeConfig JoinNeighbours => new()
    {
        EntityProvider = Entities.Tower,
        PhaseProvider = (new CountManyEntityProvider { ManySelector = Targets.OwnAbilities(TowerId), PredictorEntity = new IsPlusNeighbours() } + Count(1)) / 2
            + Count(1),
    };

    private static ApplyBuffANodeConfig Sting(TowerConfig tower) => new()
    {
        TransferBuff = new BeeTransferBuff
        {
            ToEntityProvider = Target,
            BuffProvider = new CompositeBuffProvider { EntityProvider = Attacker, BuffProvider = new BeeBuffFactoryProvider() },
            Floor = tower.Fixed.Signed("floor"),
        },
    };

    /// <summary>Lasts until the next wave.</summary>
    private static NodeConfig FeedHive(TowerConfig tower) =>
        Kills.Strengthen(tower.Talent("30_1_1"), tower.Fixed.Float("mostHiveCult"), Value(float.PositiveInfinity));
}
