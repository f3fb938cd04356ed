/*
 * Checks entities, components and filters against one real world for each test. Most tests create
 * entities through Create, which gives each a Health with a number to recognise it by, and read
 * filters back through ValuesOf. Changes to an entity count for the entity at once, but a filter
 * takes in newcomers only at Commit, so the tests commit before they compare. The last test
 * repeats this with random changes and compares the filters with a plain search.
 */
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Ecs;

public sealed class WorldTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Filters_follow_at_the_commit_in_the_order_of_joining()
    {
        var awake = _world.Filter.With<Health>().Without<Asleep>().Build();
        var entities = Enumerable.Range(0, 4).Select(Create).ToArray();
        // The filter was built before the entities, so it stays empty until the commit.
        Assert.True(awake.IsEmpty);

        _world.Commit();
        Assert.Equal([0, 1, 2, 3], ValuesOf(awake));

        entities[1].Set<Asleep>();
        entities[0].Dispose();
        _world.Commit();
        Assert.Equal([2, 3], ValuesOf(awake));

        entities[1].Remove<Asleep>();
        Create(4);
        _world.Commit();
        // Entity 1 left when it fell asleep and now joins again at the end, behind 2 and 3. The
        // order is that of joining, not of creation.
        Assert.Equal([2, 3, 1, 4], ValuesOf(awake));
        Assert.Same(entities[2], awake.First);
    }

    [Fact]
    public void A_walk_survives_whatever_happens_on_the_way()
    {
        var all = _world.Filter.With<Health>().Build();
        var entities = Enumerable.Range(0, 5).Select(Create).ToArray();
        _world.Commit();

        // The walk meets 0, which disposes itself, then 1, which spoils 2, 3 and itself. Those two
        // are passed over although nothing has been committed yet, and the new entities are not
        // met either, which leaves 0, 1 and 4.
        var met = new List<int>();
        foreach (var entity in all)
        {
            met.Add(entity.Get<Health>().Value);
            if (entity == entities[0]) entity.Dispose();
            if (entity != entities[1]) continue;
            entities[2].Dispose();
            entities[3].Remove<Health>();
            entity.Remove<Health>();
            // More entities than the world has room for, so that its storage grows during the loop.
            for (var i = 0; i < 3000; i++) Create(i);
        }

        Assert.Equal([0, 1, 4], met);
        _world.Commit();
        // Of the first five only entity 4 still has its Health, and the 3000 new ones join it.
        Assert.Equal(3001, all.Count);
    }

    [Fact]
    public void A_reference_to_a_component_outlives_the_growth_of_the_world()
    {
        var first = Create(1);
        // The reference has to point into the living storage after 5000 more entities. If growing
        // moved the components into a new array, the 7 would be written into the old one and the
        // last line would read 1.
        ref var health = ref first.Get<Health>();
        for (var i = 0; i < 5000; i++) Create(i);
        health.Value = 7;
        Assert.Equal(7, first.Get<Health>().Value);
    }

    [Fact]
    public void Old_references_are_safe_to_test_and_say_what_is_wrong_when_used()
    {
        Entity? none = null;
        // Works on null because IsValid is an extension method. An instance method would throw
        // here.
        Assert.False(none.IsValid());

        var entity = Create(1);
        Assert.True(entity.IsValid());
        Assert.False(entity.Remove<Asleep>());
        var missing = Assert.Throws<InvalidOperationException>(() => entity.Get<Asleep>());
        Assert.Contains(nameof(Asleep), missing.Message, StringComparison.Ordinal);

        entity.Dispose();
        // Disposing twice is allowed and must not free the id twice.
        entity.Dispose();
        _world.Commit();
        var successor = Create(2);
        // The id is used again after the commit, so an id alone does not identify an entity. The
        // old reference has to stay invalid and unequal to its successor.
        Assert.Equal(entity.Id, successor.Id);
        Assert.False(entity.IsValid());
        Assert.False(entity.Has<Health>());
        Assert.NotEqual(entity, successor);
        Assert.Throws<ObjectDisposedException>(() => entity.Get<Health>());
        Assert.Throws<ObjectDisposedException>(() => entity.Set<Asleep>());
        Assert.Equal(1, _world.EntityCount);
    }

    [Fact]
    public void Components_can_be_handled_by_their_run_time_type()
    {
        var entity = _world.CreateEntity();
        IComponent[] pack = [new Health { Value = 3 }, new Asleep()];
        // The static type here is only IComponent, so Set must store each component under the type
        // it has at run time.
        foreach (var component in pack) entity.Set(component);

        Assert.Equal(3, entity.Get<Health>().Value);
        Assert.All(pack, component => Assert.True(entity.Has(component.GetType())));
        // Adds the same conditions in reverse order. The same instance has to come back, so
        // filters with equal conditions are shared whatever their order.
        var sameFilter = pack.Reverse().Aggregate(_world.Filter, (filter, component) => filter.With(component.GetType())).Build();
        Assert.Same(_world.Filter.With<Health>().With<Asleep>().Build(), sameFilter);
        Assert.Throws<ArgumentException>(() => entity.Has(typeof(int)));
    }

    [Fact]
    public void A_filter_built_late_starts_with_those_that_fit_oldest_first()
    {
        var early = Enumerable.Range(0, 3).Select(Create).ToArray();
        early[0].Dispose();
        _world.Commit();
        // Gets the id of the entity that was removed.
        Create(3);

        var late = _world.Filter.With<Health>().Build();
        // The entity with the value 3 has the lowest id but is the youngest, so it comes last. It
        // is listed without a commit, and the commit that follows must not add it a second time.
        Assert.Equal([1, 2, 3], ValuesOf(late));
        _world.Commit();
        Assert.Equal([1, 2, 3], ValuesOf(late));
    }

    [Fact]
    public void What_a_component_holds_is_disposed_when_its_entity_ends()
    {
        var ended = 0;
        // Three ways to end a component: removing it, disposing its entity, disposing the world.
        // The third ends the world, so it has to stay last, and the further Dispose below must not
        // raise the count to four.
        foreach (var end in new Action<Entity>[] { e => e.Remove<Resource>(), e => e.Dispose(), _ => _world.Dispose() })
        {
            var entity = _world.CreateEntity();
            entity.Set(new Resource { Ended = () => ended++ });
            end(entity);
        }
        _world.Dispose();
        Assert.Equal(3, ended);
    }

    /// <summary>Compares the filters with a plain search through all entities while a thousand random things happen.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Filters_agree_with_a_plain_search(int seed)
    {
        // A fixed seed repeats the same changes on each run, so a failure can be reproduced.
        var random = new Random(seed);
        var entities = new List<Entity>();
        (Filter Filter, Func<Entity, bool> Fits)[] filters =
        [
            (_world.Filter.Build(), _ => true),
            (_world.Filter.Without<Health>().Build(), e => !e.Has<Health>()),
            (_world.Filter.With<Health>().Build(), e => e.Has<Health>()),
            (_world.Filter.With<Asleep>().With<Health>().Build(), e => e.Has<Health>() && e.Has<Asleep>()),
            (_world.Filter.With<Asleep>().Without<Health>().Without<Marked>().Build(), e => e.Has<Asleep>() && !e.Has<Health>() && !e.Has<Marked>()),
        ];

        for (var step = 0; step < 1000; step++)
        {
            for (var change = random.Next(6); change > 0; change--)
            {
                // Adds at most one entity for each change. It also ensures that the list is never
                // empty when the next line picks from it.
                if (entities.Count < 20) entities.Add(_world.CreateEntity());
                var entity = entities[random.Next(entities.Count)];
                switch (random.Next(7))
                {
                    case 0: entity.Set<Health>(); break;
                    case 1: entity.Set<Asleep>(); break;
                    case 2: entity.Set<Marked>(); break;
                    case 3: entity.Remove<Health>(); break;
                    case 4: entity.Remove<Asleep>(); break;
                    case 5: entity.Remove<Marked>(); break;
                    // The entity leaves the list as well, because a later Set on it would throw.
                    default: entity.Dispose(); entities.Remove(entity); break;
                }
            }
            _world.Commit();
            foreach (var (filter, fits) in filters)
            {
                var listed = new List<Entity>();
                foreach (var entity in filter) listed.Add(entity);
                Assert.Equal(filter.Count, listed.Count);
                // Sorted by id, since a filter lists in the order of joining. An entity listed
                // twice would show up here too.
                Assert.Equal(entities.Where(fits).OrderBy(e => e.Id), listed.OrderBy(e => e.Id));
            }
        }
    }

    private Entity Create(int health)
    {
        var entity = _world.CreateEntity();
        entity.Set(new Health { Value = health });
        return entity;
    }

    private static List<int> ValuesOf(Filter filter)
    {
        var values = new List<int>();
        foreach (var entity in filter) values.Add(entity.Get<Health>().Value);
        return values;
    }

    private struct Health : IComponent
    {
        public int Value;
    }

    private struct Resource : IComponent, IDisposable
    {
        public Action Ended;

        /// <summary>
        /// Calls Ended without a check, so a Resource has to be created with it set.
        /// </summary>
        public readonly void Dispose() => Ended();
    }

    private struct Asleep : IComponent;

    private struct Marked : IComponent;
}
