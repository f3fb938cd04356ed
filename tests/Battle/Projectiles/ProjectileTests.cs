/*
 * Tests what happens to projectiles at the end of their flight: hits, lost targets, misses and the
 * effects they leave. The world holds just the systems for movement, arrival, effects and
 * clearing. Tests build their projectiles with Entity, advance with Step and read the requested
 * effects with Effects. The constructor builds the filter for these requests and runs one frame,
 * so that the pool exists before a test begins.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Movement;
using Corvane.Battle.Projectiles;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle.Projectiles;

public sealed class ProjectileTests : IDisposable
{
    private readonly World _world = new();
    private readonly Filter _effects;

    public ProjectileTests()
    {
        _world.Systems.Add(new PoolInitializer(new(new("generated")))).Add(new NsMoveToTargetEntitySystem()).Add(new ProjectileReachedTargetSystem())
            .Add(new ProjectileVfxMissSystem()).Add(new ProjectileRetargetSystem()).Add(new VfxReachProjectileTemplateSystem())
            .Add(new VfxOnEmptyTargetProjectileSystem()).Add(new MarkClearEmptyTargetProjectilesSystem())
            .Add(new ClearVfxTemplateEntityTimerSystem()).Add(new ClearEntityTimerSystem()).Add(new ClearEntitySystem());
        _effects = _world.Filter.With<VfxRequest>().Build();
        Step();
    }

    public void Dispose() => _world.Dispose();

    private void Step(int frames = 1)
    {
        // A frame lasts half a second and consists of an update and a cleanup. Commit follows
        // once, after the last frame and before the test looks at the world.
        for (var i = 0; i < frames; i++)
        {
            _world.Update(0.5f);
            _world.Cleanup();
        }
        _world.Commit();
    }

    private Entity Entity(params IComponent[] components)
    {
        var entity = _world.CreateEntity();
        foreach (var component in components) entity.Set(component);
        return entity;
    }

    private List<string> Effects()
    {
        var ids = new List<string>();
        foreach (var effect in _effects) ids.Add(effect.Get<VfxRequest>().Id);
        return ids;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_projectile_that_lost_its_target_ends_or_flies_on_to_where_it_was(bool remembers)
    {
        // At speed 2 a frame covers one unit. The shot is at 1 when its target goes, so five more
        // frames are plenty for the remaining two units.
        var target = Entity(new PositionComponent { Position = new(3, 0, 0) });
        var shot = Entity(new ConstructorFlag(), new Projectile(), new PositionComponent(), new MoveSpeed { Speed = 2 },
            new TargetEntity { Target = target }, new HitVfx { VfxId = "hit", VfxIdWhenNoTarget = "dust" });
        if (remembers) shot.Set<ProjectileRetargetPosition>();
        Step();
        target.Dispose();
        Step(5);
        // With ProjectileRetargetPosition the shot survives and flies on to X = 3. Without it the
        // shot is cleared and leaves the effect meant for a missing target, not the one for a hit.
        Assert.Equal(remembers, shot.IsValid());
        if (remembers) Assert.Equal(new Vector3(3, 0, 0), shot.Get<PositionComponent>().Position);
        else Assert.Equal(["dust"], Effects());
    }

    [Fact]
    public void What_a_projectile_leaves_behind_lasts_as_long_as_it_and_returns_once()
    {
        var template = new Template("bomb", static () => new("bomb"));
        // The shot has no speed and starts 0.04 from its destination, which must count as arrival.
        // The bomb then appears at the destination, not where the shot is.
        var shot = Entity(new Projectile(), new PositionComponent(), new MoveDestination { Destination = new(0.04f, 0, 0) },
            new VfxReachProjectileTemplate { VfxTemplate = template }, new ClearEntityTimer { LastTimeAlive = 1 });
        Step();
        var bomb = shot.Get<VfxReachProjectileTemplate>().Vfx!;
        Assert.Equal((true, 0.04f), (bomb.Active, bomb.Transform.Position.X));

        // The pause and the end of its lifetime meet in the same frame, and the bomb must still go
        // back to the pool.
        shot.Set<Pause>();
        shot.Get<ClearEntityTimer>().LastTimeAlive = 0;
        Step();
        // Getting the same object shows that it had been returned, and takes it out again for a
        // new user.
        Assert.Same(bomb, _world.Single<ObjectPool>().GetObject(template));
        Step();
        // A second return by the old shot would switch the bomb off under its new user.
        Assert.True(bomb.Active);
    }

    [Fact]
    public void A_miss_is_told_once()
    {
        Entity(new Projectile(), new NcMiss(), new PositionComponent(), new MoveDestination(), new VfxReachProjectileTemplate());
        Step(3);
        // Three frames must yield each effect once, although the shot stands at its destination
        // from the start.
        Assert.Equal(["miss", "projectile_die"], Effects());
    }
}
