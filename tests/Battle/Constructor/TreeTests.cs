/*
 * Builds small trees of node configurations and checks what happens when they are built,
 * performed, searched and edited. See makes a step that records its name and entity in _seen and
 * passes the entity on to its children; tests perform a tree and read that record, as pairs or as
 * the joined names in Steps. Unbuildable, Counted and Nested are sources that show how a build
 * reaches them and what it does when one fails.
 */
using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class TreeTests : IDisposable
{
    private readonly TreeWorld _world = new();
    private readonly List<(string Step, Entity? Entity)> _seen = [];

    public void Dispose() => _world.Dispose();

    private Step See(string name, params NodeConfig[] children) => new(entity => _seen.Add((name, entity))) { Children = [.. children] };

    private string Steps => string.Concat(_seen.Select(seen => seen.Step));

    [Fact]
    public void A_step_decides_for_its_children_but_not_for_its_siblings()
    {
        var (tower, unit) = (_world.Entity(), _world.Entity());
        // A null result skips only the children of that step, and unit replaces the entity only
        // for b and c; d gets tower again.
        var tree = See("a",
            new Step(_ => (Entity?)null) { Children = [See("never")] },
            new Step(_ => unit) { Children = [See("b"), See("c")] },
            See("d"));

        Assert.Same(tower, _world.Perform(tree, tower));
        Assert.Equal([("a", tower), ("b", unit), ("c", unit), ("d", tower)], _seen);
    }

    [Fact]
    public void Each_build_gives_a_tree_of_its_own()
    {
        var config = See("a", See("b"), new IfPredictorSNodeConfig { PredictorEntity = new Ask(() => true), ElseChildren = [See("c")] });
        var (first, second) = (config.Build(_world.Context), config.Build(_world.Context));
        // The four are a, b, the condition and c, so ElseChildren are counted too.
        Assert.Equal(4, first.Count());
        Assert.Empty(first.Intersect(second));
    }

    [Fact]
    public void A_tree_may_change_the_lists_that_it_runs_through()
    {
        Node root = null!;
        var late = See("late").Build(_world.Context);
        // The steps capture root, which is set only when Build returns, so the tree must not be
        // performed earlier. In the first run Clear takes away both gone and the added late before
        // their turn; the second run finds no children. That gives ab, then a.
        root = See("a", new Step(_ => root.Children.Add(late)), See("b"), new Step(_ => root.Children.Clear()), See("gone")).Build(_world.Context);

        root.Perform(_world.Entity());
        root.Perform(_world.Entity());
        Assert.Equal("aba", Steps);
    }

    [Fact]
    public void Marked_nodes_are_found_and_removed_by_their_exact_class()
    {
        var tree = new ManyNodeConfig
        {
            Children = [new CreatePlagueTNodeConfig(), See("a", new CreatePlagueTNodeConfig())],
        }.Build(_world.Context);

        Assert.True(tree.ContainsNode(typeof(CreatePlagueTNodeConfig)));
        Assert.False(tree.ContainsNode(typeof(MutantTalentFragEventEffectTNodeConfig)));
        Assert.True(tree.TryRemoveNodeByType(typeof(CreatePlagueTNodeConfig), onlyFirstCoincidence: true));
        // The node below a was removed, not the direct child of the same class, which still comes
        // first. The root, that child and a remain.
        Assert.Equal(typeof(CreatePlagueTNodeConfig), tree.Children[0].Kind);
        Assert.Equal(3, tree.Count());
    }

    [Fact]
    public void An_error_names_the_tree_and_the_node()
    {
        var tree = See("a", new ReplaceEntityANodeConfig { EntityProvider = new SourceEntityProvider() });
        tree.Tree = "Electrician";

        var error = Assert.Throws<TreeException>(() => _world.Perform(tree, _world.Entity()));
        Assert.Equal("Electrician, ReplaceEntityANodeConfig: The entity has no SourceEntity.", error.Message);

        tree.Children.Add(new ForEachANodeConfig { ManySelector = new Unbuildable() });
        error = Assert.Throws<TreeException>(() => tree.Build(_world.Context));
        Assert.Equal("Electrician, ForEachANodeConfig: No such thing.", error.Message);
        // The failed build has not left its name in the shared context, so later errors are not
        // blamed on Electrician.
        Assert.Equal("unnamed tree", _world.Context.Tree);
    }

    private sealed class Unbuildable : IManySelector
    {
        public void OnBuild(IBuildContext context) => throw new InvalidOperationException("No such thing.");
        public Selection Select(Entity entity) => default;
    }

    [Fact]
    public void Sources_are_built_however_deep_they_are_nested()
    {
        var built = new Counted();
        new IfPredictorSNodeConfig
        {
            PredictorEntity = new Ask(() => true),
            Children =
            [
                new ForANodeConfig
                {
                    StartIndex = built,
                    FinishIndex = new Nested { Sources = [built, built], Chain = new() { Provider = new SelfEntityProvider() }, Inner = built },
                },
            ],
        }.Build(_world.Context);
        // A shared instance is built once for each place where it stands: StartIndex, twice in
        // Sources, and Inner. Nested has no OnBuild of its own; its sources are reached through
        // its properties.
        Assert.Equal(4, built.Times);
    }

    private sealed class Counted : IIntValueProvider
    {
        public int Times { get; private set; }
        public void OnBuild(IBuildContext context) => Times++;
        public int GetValue(Entity entity) => 0;
    }

    private sealed class Nested : IIntValueProvider
    {
        public required List<Counted> Sources { get; init; }
        public required ChainEntityProvider Chain { get; init; }
        public IIntValueProvider? Inner { get; init; }
        public int GetValue(Entity entity) => 0;
    }

    [Fact]
    public void Configurations_can_be_exchanged_anywhere_below_the_root()
    {
        var (old, better) = (See("old"), See("new"));
        var tree = See("a", See("b", old), old);
        // Asking to exchange the root itself gives false.
        Assert.False(tree.ReplaceNodeConfig(tree, better));
        Assert.True(tree.ReplaceNodeConfig(old, better));
        _world.Perform(tree, _world.Entity());
        // Only the first old, below b, was exchanged; the one directly below the root stays.
        Assert.Equal("abnewold", Steps);
    }
}
