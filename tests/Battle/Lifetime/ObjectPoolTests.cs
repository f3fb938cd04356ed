/*
 * Checks how scene objects are lent by the pool, come back to it and are destroyed, both by direct
 * calls and through the systems that end entities. The constructor registers these systems and
 * runs one frame, after which the tests can fetch the ObjectPool from the world. Create ties a
 * pooled spark to an entity, and Step plays one whole frame, in which timers run down and cleared
 * entities give back what they hold.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle.Lifetime;

public sealed class ObjectPoolTests : IDisposable
{
    private readonly World _world = new();
    private readonly SceneObject _generated = new("generated");
    private readonly Template _spark = new("spark", static () => new("spark"));

    public ObjectPoolTests()
    {
        _world.Systems.Add(new PoolInitializer(new(_generated))).Add(new ClearWaitFrameEventSystem()).Add(new ReturnToPoolAfterTimeSystem())
            .Add(new ClearEntityTimerSystem()).Add(new ClearEntitySystem()).Add(new ClearEntityWithParentSystem()).Add(new DelaySystem());
        Step();
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void What_came_back_last_goes_out_first_and_only_once()
    {
        var pool = _world.Single<ObjectPool>();
        var (first, second) = (pool.GetObject(_spark), pool.GetObject(_spark));
        // The second spark is pushed twice on purpose. The pool must keep a single entry for it,
        // or two borrowers would later share one object.
        foreach (var spark in new[] { first, second, second }) pool.PushObject(spark, _spark);
        Assert.False(second.Active);

        var tower = new SceneObject("tower") { Transform = { Position = new(5, 0, 0) } };
        second.Transform.Position = Vector3.UnitY;
        Assert.Same(second, pool.GetObject(_spark, tower));
        Assert.True(second.Active);
        Assert.Same(tower, second.Parent);
        // The tower stands at x = 5, yet the spark still reports (0, 1, 0): being lent to a parent
        // leaves its Position as it was.
        Assert.Equal(Vector3.UnitY, second.Transform.Position);

        Assert.Same(first, pool.GetObject(_spark, setActive: false));
        Assert.False(first.Active);
        // Both sparks are out again, so a leftover entry from the double push would show up here
        // as the second spark.
        Assert.NotSame(second, pool.GetObject(_spark));
    }

    [Fact]
    public void A_spare_object_outlives_the_parent_it_was_lent_to()
    {
        var pool = _world.Single<ObjectPool>();
        var tower = new SceneObject("tower");
        var spark = pool.GetObject(_spark, tower);
        pool.PushObject(spark, _spark);
        // The spark was given back before this, so it must no longer hang under the tower, or it
        // would be destroyed along with it.
        tower.Destroy();
        Assert.Same(spark, pool.GetObject(_spark));
        Assert.True(spark.IsAlive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_object_returns_by_time_and_is_never_taken_from_its_next_owner(bool clearEntity)
    {
        var entity = Create();
        // No time is set, so it stays 0 and the spark goes back in the next frame.
        entity.Set(new ReturnToPoolAfterTime { ClearEntity = clearEntity });
        Step();
        Assert.Equal(!clearEntity, entity.IsValid());

        var next = Create();
        // The old entity is still valid in this case, and its spark has just been lent to the next
        // one. Clearing the old entity must not return that spark a second time.
        if (!clearEntity) entity.Set<ClearEntity>();
        Step();
        Assert.True(next.Get<PoolData>().SceneObject.Active);
    }

    [Fact]
    public void Clearing_destroys_scene_objects_that_are_not_pooled()
    {
        var tower = new SceneObject("tower");
        // Two entities share one transform, so the second to be cleared meets an object that is
        // already destroyed and has to cope with it.
        for (var holder = 0; holder < 2; holder++)
        {
            var entity = _world.CreateEntity();
            entity.Set(new TransformComponent { Transform = tower.Transform });
            entity.Set<ClearEntity>();
        }
        Step();
        Assert.False(tower.IsAlive);
    }

    [Fact]
    public void Nothing_is_left_of_100_000_frames()
    {
        const int mostAtOnce = 60;
        // The fixed seed repeats the same sequence in each run, so a failure can be reproduced.
        var random = new Random(1);
        var (all, living) = (_world.Filter.Build(), _world.Filter.With<PoolData>().Build());
        for (var frame = 0; frame < 100_000; frame++)
        {
            // The limit is checked before up to two sparks are made: 59 living ones can become 61,
            // which is why the range below ends at mostAtOnce + 1.
            if (living.Count < mostAtOnce)
            {
                var entity = Create();
                entity.Set(new ClearEntityTimer { LastTimeAlive = random.NextSingle(), IsNeedWaitFrame = random.Next(2) == 0 });
                if (random.Next(3) == 0) Create().Set(new EntityChild { Parent = entity });
                if (random.Next(3) == 0) _world.RaiseEvent(new Delay { DelayTime = random.NextSingle() / 10 });
            }
            Step();
        }
        // These 200 frames last 4 seconds. Timers stay below 1 second and delays below 0.1, so
        // whatever was made last has time to end, children included.
        for (var frame = 0; frame < 200; frame++) Step();

        // The one entity left is the one that holds the pool.
        Assert.Equal(1, _world.EntityCount);
        Assert.Same(_world.First<ObjectPool>(), all.First);
        Assert.Equal((1, 0), (all.Count, living.Count));
        Assert.InRange(_generated.Children.Count, 1, mostAtOnce + 1);
        Assert.All(_generated.Children, static spark => Assert.False(spark.Active));
    }

    private Entity Create()
    {
        // PoolData keeps the template beside the object, because PushObject needs both.
        var entity = _world.CreateEntity();
        entity.Set(new PoolData { SceneObject = _world.Single<ObjectPool>().GetObject(_spark), Template = _spark });
        return entity;
    }

    private void Step()
    {
        _world.Update(0.02f);
        _world.LateUpdate();
        _world.Cleanup();
    }
}
