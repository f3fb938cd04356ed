/*
 * Measures running a tree of ability nodes and building it from its configuration. Build creates a
 * tower with a target, a context and the tree, and must come before both benchmarks. Perform runs
 * this one tree on the same tower again and again, while BuildTree makes new trees from the same
 * configuration and leaves the stored one alone.
 */
using BenchmarkDotNet.Attributes;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Ecs;

namespace Corvane.Bench.Battle;

/// <summary>Measures an ability: a tree of 20 nodes with conditions, a selection, and components that are set and removed.</summary>
[MemoryDiagnoser]
public class TreeBenchmark : IDisposable
{
    private readonly World _world = new();
    private Entity _tower = null!;
    private Node _tree = null!;
    private NodeConfig _config = null!;
    private IBuildContext _context = null!;

    [GlobalSetup]
    public void Build()
    {
        var target = _world.CreateEntity();
        _tower = _world.CreateEntity();
        _tower.Set(new TargetEntity { Target = target });
        // These nodes use nothing but the world.
        _context = new ReleaseBuildContext(new()
        {
            World = _world, GameConfig = null!, SceneDataTransfer = null!, Trees = null!, Tutorial = null!, Random = new(1), Log = null!, Templates = null!,
        });

        // Makes a condition with three actions, so 4 nodes plus those in then. The stun is set and
        // removed again on the target, so it does not pile up between runs.
        static NodeConfig Shot(params NodeConfig[] then) => new IfPredictorSNodeConfig
        {
            PredictorEntity = new HasTargetEntityAndValid(),
            Children =
            [
                new SetComponentANodeConfig<StunEffect>(new StunEffect { Duration = 1 }) { ToEntityProvider = new TargetEntityProvider() },
                new RemoveComponentANodeConfig<StunEffect> { ToEntityProvider = new TargetEntityProvider() },
                new SetComponentANodeConfig<NcDamageValue>(new NcDamageValue { PhysicalDamage = 10 }),
                .. then,
            ],
        };
        _config = Shot(
            Shot(Shot(), Shot()),
            new IfSelectorSNodeConfig { Selector = new FromNcTargetEntity(), ChangeContext = true, Children = [new ManyNodeConfig()] },
            new ManyNodeConfig(),
            new ManyNodeConfig());
        _tree = _config.Build(_context);
        // Guards the size that the results stand for: 4 for the outer shot, 12 for the three
        // nested ones, 2 for the selector and its child, and 2 for the last nodes.
        if (_tree.Count() != 20) throw new InvalidOperationException($"{_tree.Count()} nodes");
    }

    [GlobalCleanup]
    public void Dispose() => _world.Dispose();

    [Benchmark]
    public Entity? Perform()
    {
        var entity = _tree.Perform(_tower);
        // The commit is part of the measured work.
        _world.Commit();
        return entity;
    }

    [Benchmark]
    public Node BuildTree() => _config.Build(_context);
}
