/*
 * Performs single steps on an entity and checks the components that they leave on it. The
 * constructor makes a team with a mutagen bonus of 0.25 and puts the entity in it; each test adds
 * what else its steps need. Sources and steps may capture local variables, so a tree that is built
 * once sees their later values.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class ValueNodeTests : IDisposable
{
    private readonly TreeWorld _world = new();
    private readonly Entity _entity, _team;

    public ValueNodeTests()
    {
        _team = _world.Entity(new DnaMoreMutagenFromTower { Value = 0.25f });
        _entity = _world.Entity(new InTeam { TeamEntity = _team });
    }

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// AddValue comes before the bonus: (10 + 4) * 1.25 = 17.5 gives 18. Halves go to the even
    /// number, so 10 * 1.25 = 12.5 gives 12. A value of 0 sets no ManaReward despite the 5 to add,
    /// and the step returns null, which skips its children.
    /// </summary>
    [Theory]
    [InlineData(0, 5, null)]
    [InlineData(10, 0, 12f)]
    [InlineData(14, 0, 18f)]
    [InlineData(10, 4, 18f)]
    public void A_reward_is_rounded_and_0_pays_nothing(int value, int added, float? expected)
    {
        var tree = new SetManaRewardANodeConfig { IntValueProvider = new Number(() => value), AddValue = added, MultiplyByDna = true };
        Assert.Equal(expected is not null, _world.Perform(tree, _entity) is not null);
        Assert.Equal(expected, _entity.Has<ManaReward>() ? _entity.Get<ManaReward>().Value : null);
    }

    [Fact]
    public void Tiers_stay_between_1_and_7()
    {
        var add = 3;
        var tree = new AddTowerTierANodeConfig { IntValueProvider = new Number(() => add) }.Build(_world.Context);
        _entity.Set(new TowerTier { Tier = 6 });
        tree.Perform(_entity);
        Assert.Equal(7, _entity.Get<TowerTier>().Tier);
        // 6 + 3 was cut to 7; now 7 - 9 = -2 is raised to 1.
        add = -9;
        tree.Perform(_entity);
        Assert.Equal(1, _entity.Get<TowerTier>().Tier);
    }

    [Fact]
    public void Targets_are_dropped_even_side_by_side()
    {
        var targets = Enumerable.Range(0, 4).Select(_ => _world.Entity()).ToArray();
        _world.Perform(new SetTargetsEntitiesANodeConfig { TargetsSelector = new Found(targets) }, _entity);
        // Targets for which the predictor holds are dropped. Removing them while stepping forward
        // by index would pass over the second of two neighbours.
        _world.Perform(
            new ValidateTargetsEntityANodeConfig { PredictorEntity = new Ask((_, target) => target == targets[1] || target == targets[2]) }, _entity);
        Assert.Equal([targets[0], targets[3]], _entity.Get<NcTargetsEntity>().Targets!);

        // The new targets come from the list that is replaced. It is emptied first, so there are none.
        _world.Perform(new SetTargetsEntitiesANodeConfig { TargetsSelector = new TargetsEntitiesManySelector() }, _entity);
        Assert.Empty(_entity.Get<NcTargetsEntity>().Targets!);
    }

    [Fact]
    public void A_chain_counts_whom_it_has_struck()
    {
        _entity.Set<ChainVisited>();
        var tree = new ManyNodeConfig { Children = [new AddTargetEntityToChainVisitedANodeConfig(), new AddChainVisitedIndexANodeConfig()] }
            .Build(_world.Context);
        var (first, second) = (_world.Entity(), _world.Entity());
        // A repeated target does not raise the index, which stays one less than the number of
        // different targets struck.
        foreach (var (target, index) in new[] { (first, 0), (first, 0), (second, 1) })
        {
            _entity.Set(new TargetEntity { Target = target });
            tree.Perform(_entity);
            Assert.Equal(index, _entity.Get<NcChainVisitedIndex>().Index);
        }
    }

    [Fact]
    public void A_tree_can_be_added_to_a_hook_or_take_the_place_of_its_like()
    {
        var runs = "";
        NodeConfig Add(string name, bool replace) => new AddToEffectANodeConfig<UnitKilledEffect>
        {
            AddNodeConfig = new CreatePlagueTNodeConfig { Children = [new Step(_ => { runs += name; })] },
            Replace = replace,
        };
        // The first finds nothing to replace and is simply added, b joins it, and c takes the
        // place of a alone, so c runs before b.
        foreach (var add in new[] { Add("a", true), Add("b", false), Add("c", true) }) _world.Perform(add, _entity);

        _entity.Get<UnitKilledEffect>().Node.Perform(_entity);
        Assert.Equal("cb", runs);
    }
}
