using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Constructor.Operations;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class ComponentOperationsTests
{
    private readonly TreeWorld _battle = new();

    public static TheoryData<NodeConfig, string> Refused => new()
    {
        { new SetComponentANodeConfig<Tower>(new Tower()), nameof(Tower) },
        { new SetComponentANodeConfig<InspirationEffect>(new Inspiration { NodeConfig = new Probe() }), nameof(InspirationEffect) },
        { new RemoveComponentANodeConfig<Armor>(), nameof(Armor) },
        { new CopyComponentANodeConfig<ClearEntity>(), nameof(ClearEntity) },
        { new SwapComponentANodeConfig<TargetEntity>(), nameof(TargetEntity) },
    };

    private sealed class Inspiration : EffectConfig<InspirationEffect>;

    [Theory]
    [MemberData(nameof(Refused))]
    public void A_tree_that_asks_for_more_is_not_built(NodeConfig config, string component)
    {
        config.Tree = "Boy";
        var error = Assert.Throws<TreeException>(() => config.Build(_battle.Context));

        Assert.Contains("Boy", error.Message);
        Assert.Contains(component, error.Message);
        Assert.Contains(config.GetType().Name.Split('`')[0], error.Message);
    }

    [Fact]
    public void A_component_goes_to_the_provided_entity_and_the_branch_stays()
    {
        var (performed, provided) = (_battle.Create(), _battle.Create(new StunEffect { Duration = 9 }));
        var probe = new Probe();
        var tree = new SetComponentANodeConfig<StunEffect>(new StunEffect { Duration = 2 }) { ToEntityProvider = new Pick(provided), Children = [probe] };

        _battle.Perform(tree, performed);
        Assert.Equal(2, provided.Get<StunEffect>().Duration);
        Assert.False(performed.Has<StunEffect>());

        provided.Dispose();
        _battle.Perform(tree, performed);
        Assert.Equal(2, performed.Get<StunEffect>().Duration);
        Assert.Equal([performed, performed], probe.Seen);
    }

    [Fact]
    public void Removing_is_also_a_test()
    {
        var entity = _battle.Create(new StunEffect());
        var probe = new Probe();
        var tree = new RemoveComponentANodeConfig<StunEffect> { Children = [probe] }.Build(_battle.Context);

        Assert.Same(entity, tree.Perform(entity));
        Assert.Null(tree.Perform(entity));
        Assert.Single(probe.Seen);
    }

    [Fact]
    public void A_copy_comes_from_the_source_or_is_empty()
    {
        var source = _battle.Create(new TowerTier { Tier = 4 });
        var entity = _battle.Create(new SourceEntity { Source = source });

        _battle.Perform(new CopyComponentANodeConfig<TowerTier>(), entity);
        Assert.Equal(4, entity.Get<TowerTier>().Tier);

        _battle.Perform(new CopyComponentANodeConfig<TowerTier> { EntityProvider = new Pick(_battle.Create()) }, entity);
        Assert.Equal(0, entity.Get<TowerTier>().Tier);
    }

    [Fact]
    public void Two_places_exchange_their_towers()
    {
        var (red, blue) = (_battle.Create(), _battle.Create());
        var first = _battle.Create(new TowerEntityLink { TowerEntity = red });
        var second = _battle.Create(new TowerEntityLink { TowerEntity = blue });
        var swap = new SwapComponentANodeConfig<TowerEntityLink> { SecondEntityProvider = new Pick(second) };

        Assert.Same(first, _battle.Perform(swap, first));
        Assert.Same(blue, first.Get<TowerEntityLink>().TowerEntity);
        Assert.Same(red, second.Get<TowerEntityLink>().TowerEntity);
        Assert.Null(_battle.Perform(swap, second));
    }

    [Fact]
    public void A_filter_wants_some_components_and_refuses_others()
    {
        var boss = _battle.Create(new Unit(), new Boss());
        _battle.Create(new Unit(), new Boss(), new ClearEntity());
        _battle.Create(new Unit());

        var filter = new FilterNodeSettings { With = [typeof(Boss)], Without = [typeof(ClearEntity)] }.GetFilter(_battle.World);
        Assert.Same(boss, filter.First);
        Assert.Equal(1, filter.Count);

        Assert.Throws<ArgumentException>(() => new FilterNodeSettings { With = [typeof(MaxSlowdownFlag)] }.GetFilter(_battle.World));
        Assert.Throws<ArgumentException>(() => new FilterNodeSettings { Without = [typeof(UsingSingerSkillFlagInitialized)] }.GetFilter(_battle.World));
    }
}
