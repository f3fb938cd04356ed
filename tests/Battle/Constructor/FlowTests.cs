/*
 * Checks how control moves through loops, branches and nodes that swap the entity. See records
 * each entity that reaches a child, so the tests compare both which entity the children got and
 * how often they ran. The value that Perform returns is checked as well: it is the entity with
 * which the flow goes on, or null when the branch has ended. Tests that perform one tree several
 * times build it once and keep the node.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class FlowTests : IDisposable
{
    private readonly TreeWorld _world = new();
    private readonly List<Entity?> _seen = [];

    public void Dispose() => _world.Dispose();

    private Step See => new(_seen.Add);

    /// <summary>
    /// The finish is left out: 2 to 5 passes 2, 3 and 4, which makes three. A start at or past the
    /// finish gives no pass.
    /// </summary>
    [Theory]
    [InlineData(2, 5, 3)]
    [InlineData(5, 5, 0)]
    [InlineData(5, 2, 0)]
    public void For_counts_from_start_to_finish(int start, int finish, int times)
    {
        var tree = new ForANodeConfig { StartIndex = new Number(() => start), FinishIndex = new Number(() => finish), Children = [See] };
        _world.Perform(tree, _world.Entity());
        Assert.Equal(times, _seen.Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void For_each_links_the_two_entities(bool callAsOther)
    {
        var (tower, unit, dead) = (_world.Entity(), _world.Entity(), _world.Entity());
        dead.Dispose();
        var links = new List<Entity>();
        var tree = new ForEachANodeConfig
        {
            ManySelector = new Found(null, unit, dead),
            CallAsOtherEntity = callAsOther,
            UseTempEntity = true,
            Children = [See, new Step(entity => links.Add(entity!.Get<HitTargetTemp>().Entity))],
        };

        Assert.Same(tower, _world.Perform(tree, tower));
        // With CallAsOtherEntity the children run on the found entity, so the dead one is skipped.
        // Without it they run on the tower, once for the living and once for the dead find. The
        // null is skipped both ways.
        Assert.Equal(callAsOther ? [unit] : [tower, tower], _seen);
        // The temporary link holds the other side of the pair: the tower when the children run on
        // the unit, and the found entity when they run on the tower.
        Assert.Equal(callAsOther ? [tower] : [unit, dead], links);
    }

    [Fact]
    public void The_safe_for_each_keeps_its_selection_even_when_it_is_performed_again_inside_itself()
    {
        var targets = new EntitySet();
        for (var i = 0; i < 3; i++) targets.Add(_world.Entity());
        var tower = _world.Entity(new EntityCollection { Data = targets });
        // The step below captures this variable and needs the built node, so it is declared first
        // and assigned before the first perform.
        Node tree = null!;
        tree = new SafeIEnumerableForEachANodeConfig
        {
            ManySelector = new EntityCollectionManySelector(),
            Children =
            [
                See,
                new Step(_ =>
                {
                    // Ends the recursion. The first pass clears the set and performs the tree
                    // again, which finds nothing; the later passes return here.
                    if (targets.Count == 0) return;
                    targets.Clear();
                    tree.Perform(tower);
                }),
            ],
        }.Build(_world.Context);

        tree.Perform(tower);
        // The outer loop still makes its three passes over the selection it began with, although
        // the set was emptied in the first. The inner run adds none.
        Assert.Equal(3, _seen.Count);
    }

    [Fact]
    public void An_endless_loop_is_stopped_with_one_message()
    {
        var tree = new WhileANodeConfig { Predictor = new Ask(() => true), Tree = "Marine" }.Build(_world.Context);
        tree.Perform(_world.Entity());
        tree.Perform(_world.Entity());
        // Both performs run into the limit, yet the node logs its message once. The text begins
        // with the Tree name from the config.
        Assert.Equal(["Marine, WhileANodeConfig: stopped an endless loop after 10000 passes"], _world.Log.Errors);
    }

    [Fact]
    public void While_ends_with_its_entity()
    {
        // The condition never turns false, so the loop can end early only because its entity was
        // disposed in the first pass.
        _world.Perform(new WhileANodeConfig { Predictor = new Ask(() => true), Children = [See, new Step(entity => entity!.Dispose())] }, _world.Entity());
        Assert.Single(_seen);
    }

    /// <summary>
    /// The key is an index into Children. With two children, -1 and 2 fall outside, so nothing runs
    /// and the flow still goes on with the tower.
    /// </summary>
    [Theory]
    [InlineData(-1, "")]
    [InlineData(0, "a")]
    [InlineData(1, "b")]
    [InlineData(2, "")]
    public void Switch_performs_one_child(int key, string expected)
    {
        var steps = "";
        var tree = new SwitchByIntNodeConfig
        {
            KeyIntValueProvider = new Number(() => key),
            Children = [new Step(_ => { steps += "a"; }), new Step(_ => { steps += "b"; })],
        };
        var tower = _world.Entity();
        Assert.Same(tower, _world.Perform(tree, tower));
        Assert.Equal(expected, steps);
    }

    [Fact]
    public void If_performs_one_branch_and_never_ends_the_one_it_stands_in()
    {
        var holds = true;
        var steps = "";
        var tree = new IfPredictorSNodeConfig
        {
            PredictorEntity = new Ask(() => holds),
            Children = [new Step(_ => { steps += "then "; })],
            ElseChildren = [new Step(_ => { steps += "else "; })],
        }.Build(_world.Context);
        var tower = _world.Entity();

        Assert.Same(tower, tree.Perform(tower));
        // The condition is asked anew at each perform, so the same built node now takes the other
        // branch.
        holds = false;
        Assert.Same(tower, tree.Perform(tower));
        Assert.Equal("then else ", steps);
    }

    [Fact]
    public void A_selection_can_take_over_the_branch()
    {
        var (tower, unit, dead) = (_world.Entity(), _world.Entity(), _world.Entity());
        dead.Dispose();
        IfSelectorSNodeConfig Tree(Entity selected) =>
            new() { Selector = new Found(selected), ChangeContext = true, UseHitTempEntity = true, Children = [See], ElseChildren = [See] };

        Assert.Same(tower, _world.Perform(Tree(unit), tower));
        _world.Perform(Tree(dead), tower);
        // A living selection replaces the tower for the children. A dead one counts as not found,
        // so ElseChildren run on the tower itself.
        Assert.Equal([unit, tower], _seen);
        // The selected unit keeps a link back to the entity from which the branch came.
        Assert.Same(tower, unit.Get<HitTargetTemp>().Entity);
    }

    [Fact]
    public void A_dead_replacement_ends_the_branch()
    {
        var (tower, dead) = (_world.Entity(), _world.Entity());
        dead.Dispose();
        // All three replacing nodes return null for a dead entity and skip their children, so no
        // later step works on it.
        Assert.Null(_world.Perform(new ReplaceEntityANodeConfig { EntityProvider = new Found(dead), Children = [See] }, tower));
        Assert.Null(_world.Perform(new ReplaceTempEntityANodeConfig { EntityProvider = new Found(dead), Children = [See] }, tower));
        Assert.Null(_world.Perform(new ReplaceTempPairEntityANodeConfig { OtherEntityProvider = new Found(dead), Children = [See] }, tower));
        Assert.Empty(_seen);
    }

    [Fact]
    public void A_flow_can_begin_without_an_entity()
    {
        var tree = new CreateEntityANodeConfig { Modificator = [new AddWaitFrame(), new AddClearEntity()], Children = [See] };
        var created = _world.Perform(tree, null);
        // The flow goes on with the created entity, which must already carry what both modifiers
        // add.
        Assert.True(created!.Has<WaitFrame>() && created.Has<ClearEntity>());
        Assert.Equal([created], _seen);
    }
}
