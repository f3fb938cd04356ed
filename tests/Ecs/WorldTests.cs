using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Ecs;

public sealed class WorldTests : IDisposable
{
    private readonly World _world = new();

    public WorldTests() => _world.Systems.ThrowOnError = true;

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Filters_follow_at_the_commit_and_keep_the_order_of_joining()
    {
        var living = _world.Filter.With<Health>().Without<Asleep>().Build();
        var entities = Enumerable.Range(0, 4).Select(i => Create(i)).ToArray();
        Assert.Empty(ValuesOf(living));

        _world.Commit();
        Assert.Equal([0, 1, 2, 3], ValuesOf(living));

        entities[1].Set<Asleep>();
        entities[0].Dispose();
        _world.Commit();
        Assert.Equal([2, 3], ValuesOf(living));

        entities[1].Remove<Asleep>();
        Create(4);
        _world.Commit();
        Assert.Equal([2, 3, 1, 4], ValuesOf(living));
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

    private struct Asleep : IComponent;
}
