/*
 * Builds the same data twice, as components in a world and as plain arrays indexed by entity
 * number, and times one frame of each. Build makes both sides from the same pairs of parts, so
 * each system has an ArrayWalk that does the same sums for the same ids. World and PlainArrays
 * then add marks and short-lived entries, update, and take them away again, so that every call
 * starts with the same entities and empty lists.
 */
using BenchmarkDotNet.Attributes;
using Corvane.Ecs;

namespace Corvane.Bench.Ecs;

/// <summary>
/// Measures a frame of a world as large as a battle's: 1,500 entities, 470 systems and 1,000 filters, with 100 components that are set and
/// removed, and 50 short-lived entities. The baseline does the same work with plain arrays and lists.
/// </summary>
[MemoryDiagnoser]
public class WorldBenchmark : IDisposable
{
    private const int Entities = 1500, Systems = 470, Filters = 1000, Moved = 100, Events = 50;
    private const float Step = 1 / 60f;

    private static readonly Type[] Digits = [typeof(Zero), typeof(One), typeof(Two), typeof(Three), typeof(Four), typeof(Five), typeof(Six), typeof(Seven)];

    private readonly World _world = new();
    private readonly Entity[] _entities = new Entity[Entities];
    private readonly ArrayWalk[] _walks = new ArrayWalk[Systems];
    private readonly List<int> _marked = [], _events = [];

    [GlobalSetup]
    public void Build()
    {
        // Part k belongs to every (k + 1)th entity: a few are common, most are rare.
        Type[] parts = [.. from high in Digits from low in Digits select typeof(Part<,>).MakeGenericType(high, low)];
        for (var id = 0; id < Entities; id++)
        {
            _entities[id] = _world.CreateEntity();
            // Entity 0 gets all 64 parts, while entity 6 gets parts 0, 1, 2 and 5. Part 63 is on
            // just 24 entities.
            for (var k = 0; k < parts.Length; k++)
                if (id % (k + 1) == 0) _entities[id].Set((IComponent)Activator.CreateInstance(parts[k])!);
        }

        // Walks that use the same part share its array, as systems share components. Each array
        // has room for all entities, so that an id is also the index.
        var columns = parts.Select(part => Array.CreateInstance(part, Entities)).ToArray();
        // Read is smaller than write, so no pair names one part twice. That makes 64 * 63 / 2 =
        // 2,016 pairs.
        var pairs = (from write in Enumerable.Range(0, parts.Length) from read in Enumerable.Range(0, write) select (write, read)).ToArray();
        for (var i = 0; i < Filters; i++)
        {
            // 37 has no factor in common with 2,016, so all 1,000 filters get different pairs. For
            // i = 1 this is pair 37, or (9, 1): every 10th and every 2nd entity, so 150 entities
            // have both.
            var (write, read) = pairs[i * 37 % pairs.Length];
            if (i >= Systems)
            {
                // These 530 filters belong to no system. About a third of them exclude Marked, so
                // setting and removing it changes what they match.
                _world.Filter.With(parts[write]).With(parts[read]).Without(i % 3 == 0 ? typeof(Marked) : parts[(write + 1) % parts.Length]).Build();
                continue;
            }
            _world.Systems.Add((ISystem)Activator.CreateInstance(typeof(Walk<,>).MakeGenericType(parts[write], parts[read]))!);
            var ids = Enumerable.Range(0, Entities).Where(id => id % (write + 1) == 0 && id % (read + 1) == 0).ToArray();
            _walks[i] = (ArrayWalk)Activator.CreateInstance(
                typeof(ArrayWalk<,>).MakeGenericType(parts[write], parts[read]), columns[write], columns[read], ids)!;
        }
        // Keeps the first update, and whatever it sets up, out of the measurement.
        _world.Update(Step);
    }

    [Benchmark(Baseline = true)]
    public void PlainArrays()
    {
        for (var id = 0; id < Moved; id++) _marked.Add(id);
        for (var id = 0; id < Events; id++) _events.Add(id);
        foreach (var walk in _walks) walk.Update(Step);
        for (var id = 0; id < Moved; id++) _marked.Remove(id);
        _events.Clear();
    }

    [Benchmark]
    public void World()
    {
        Span<Entity> events = new Entity[Events];
        for (var id = 0; id < Moved; id++) _entities[id].Set<Marked>();
        foreach (ref var entity in events)
        {
            entity = _world.CreateEntity();
            entity.Set<Marked>();
        }
        _world.Update(Step);
        for (var id = 0; id < Moved; id++) _entities[id].Remove<Marked>();
        foreach (var entity in events) entity.Dispose();
        _world.Cleanup();
    }

    [GlobalCleanup]
    public void Dispose() => _world.Dispose();

    /// <summary>
    /// Has no type parameters, so that walks over different parts fit into one array.
    /// </summary>
    private abstract class ArrayWalk
    {
        public abstract void Update(float deltaTime);
    }

    private sealed class ArrayWalk<TWrite, TRead>(TWrite[] write, TRead[] read, int[] ids) : ArrayWalk where TWrite : struct, IPart where TRead : struct, IPart
    {
        public override void Update(float deltaTime)
        {
            foreach (var id in ids) write[id].Value += (read[id].Value + 1) * deltaTime;
        }
    }

    private sealed class Walk<TWrite, TRead> : EntitySystem where TWrite : struct, IPart where TRead : struct, IPart
    {
        protected override FilterBuilder Match(FilterBuilder filter) => filter.With<TWrite>().With<TRead>();

        /// <summary>
        /// Get returns a reference, so the sum lands in the component itself. The + 1 makes values
        /// move although they start at zero: the first sum is 0 + (0 + 1) / 60.
        /// </summary>
        protected override void Update(Entity entity, float deltaTime) => entity.Get<TWrite>().Value += (entity.Get<TRead>().Value + 1) * deltaTime;
    }

    private interface IPart : IComponent
    {
        float Value { get; set; }
    }

    /// <summary>A component. With eight types for each type parameter, there are 64 different ones.</summary>
    private struct Part<THigh, TLow> : IPart
    {
        public float Value { get; set; }
    }

    private struct Marked : IComponent;

    private struct Zero;
    private struct One;
    private struct Two;
    private struct Three;
    private struct Four;
    private struct Five;
    private struct Six;
    private struct Seven;
}
