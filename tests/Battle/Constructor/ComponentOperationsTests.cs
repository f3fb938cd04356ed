/*
 * Checks the nodes that set, remove, copy and swap components, and the filters that select
 * entities by component. Configs are built into nodes and performed on entities of a small world
 * that is new for each case. Which operation a tree may use on a component is settled when the
 * node or the filter is built, so a forbidden one fails before anything is performed. The tests
 * also check what a node returns, since null tells that it did nothing.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class ComponentOperationsTests : IDisposable
{
    private readonly TreeWorld _battle = new();

    public void Dispose() => _battle.Dispose();

    /// <summary>
    /// Each row pairs an operation with a component that does not permit it. The name is what the
    /// error must mention.
    /// </summary>
    public static TheoryData<NodeConfig, string> Refused => new()
    {
        { new SetComponentANodeConfig<Tower>(new Tower()), nameof(Tower) },
        { new SetComponentANodeConfig<InspirationEffect>(new InspirationEffectConfig(new Step(_ => { }))), nameof(InspirationEffect) },
        { new RemoveComponentANodeConfig<Armor>(), nameof(Armor) },
        { new CopyComponentANodeConfig<ClearEntity>(), nameof(ClearEntity) },
        { new SwapComponentANodeConfig<TargetEntity>(), nameof(TargetEntity) },
    };

    [Theory]
    [MemberData(nameof(Refused))]
    public void A_tree_that_asks_for_more_is_not_built(NodeConfig config, string component)
    {
        // The name of the tree has to be set before Build, as the error quotes it.
        config.Tree = "Boy";
        var error = Assert.Throws<TreeException>(() => config.Build(_battle.Context));

        Assert.Contains("Boy", error.Message);
        Assert.Contains(component, error.Message);
        // The name of a generic type ends in a backtick and a number, such as
        // SetComponentANodeConfig`1. Only the part before the backtick is expected in the message.
        Assert.Contains(config.GetType().Name.Split('`')[0], error.Message);
    }

    [Fact]
    public void A_component_goes_to_the_provided_entity_and_the_branch_stays()
    {
        var (performed, provided) = (_battle.Entity(), _battle.Entity(new StunEffect { Duration = 9 }));
        var passed = new List<Entity?>();
        var tree = new SetComponentANodeConfig<StunEffect>(new StunEffect { Duration = 2 })
        {
            ToEntityProvider = new Found(provided),
            Children = [new Step(passed.Add)],
        };

        _battle.Perform(tree, performed);
        // The 9 is overwritten by 2, and the entity on which the tree is performed gets nothing.
        Assert.Equal(2, provided.Get<StunEffect>().Duration);
        Assert.False(performed.Has<StunEffect>());

        // When the provided entity is gone, the component goes to the performed entity instead.
        // The children receive the performed entity in both cases, never the provided one.
        provided.Dispose();
        _battle.Perform(tree, performed);
        Assert.Equal(2, performed.Get<StunEffect>().Duration);
        Assert.Equal([performed, performed], passed);
    }

    [Fact]
    public void Removing_is_also_a_test()
    {
        var entity = _battle.Entity(new StunEffect());
        var passed = 0;
        var tree = new RemoveComponentANodeConfig<StunEffect> { Children = [new Step(_ => passed++)] }.Build(_battle.Context);

        // The first call removes the component, returns the entity and runs the children. The
        // second has nothing to remove, so it returns null and the children stay out.
        Assert.Same(entity, tree.Perform(entity));
        Assert.Null(tree.Perform(entity));
        Assert.Equal(1, passed);
    }

    [Fact]
    public void A_copy_comes_from_the_source_or_is_empty()
    {
        var source = _battle.Entity(new TowerTier { Tier = 4 });
        var entity = _battle.Entity(new SourceEntity { Source = source });

        _battle.Perform(new CopyComponentANodeConfig<TowerTier>(), entity);
        Assert.Equal(4, entity.Get<TowerTier>().Tier);

        // Without a provider the copy comes from SourceEntity. Here the provided entity has no
        // TowerTier, so an empty one with tier 0 replaces the 4.
        _battle.Perform(new CopyComponentANodeConfig<TowerTier> { EntityProvider = new Found(_battle.Entity()) }, entity);
        Assert.Equal(0, entity.Get<TowerTier>().Tier);
    }

    [Fact]
    public void Two_places_exchange_their_towers()
    {
        var (red, blue) = (_battle.Entity(), _battle.Entity());
        var first = _battle.Entity(new TowerEntityLink { TowerEntity = red });
        var second = _battle.Entity(new TowerEntityLink { TowerEntity = blue });
        var swap = new SwapComponentANodeConfig<TowerEntityLink> { SecondEntityProvider = new Found(second) };

        Assert.Same(first, _battle.Perform(swap, first));
        Assert.Same(blue, first.Get<TowerEntityLink>().TowerEntity);
        Assert.Same(red, second.Get<TowerEntityLink>().TowerEntity);
        // Performed on the second place, the swap finds the same entity on both sides, and null
        // tells that nothing was exchanged.
        Assert.Null(_battle.Perform(swap, second));
    }

    [Fact]
    public void A_filter_wants_some_components_and_refuses_others()
    {
        var boss = _battle.Entity(new Unit(), new Boss());
        _battle.Entity(new Unit(), new Boss(), new ClearEntity());
        _battle.Entity(new Unit());

        // The filter counts committed entities. Of the three, one is refused for its ClearEntity
        // and one lacks Boss.
        _battle.World.Commit();
        var filter = new FilterNodeSettings { With = [typeof(Boss)], Without = [typeof(ClearEntity)] }.GetFilter(_battle.World);
        Assert.Same(boss, filter.First);
        Assert.Equal(1, filter.Count);

        // A component closed to trees is refused on either side of the filter, even if it is only
        // to be excluded.
        Assert.Throws<ArgumentException>(() => new FilterNodeSettings { With = [typeof(Closed)] }.GetFilter(_battle.World));
        Assert.Throws<ArgumentException>(() => new FilterNodeSettings { Without = [typeof(Closed)] }.GetFilter(_battle.World));
    }

    /// <summary>A component that trees must not use, since it has no <see cref="OpsAttribute"/>.</summary>
    private struct Closed : IComponent;
}
