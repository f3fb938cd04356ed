/*
 * Checks the life of visual effects, from a request over the shown effect to its return to the
 * pool. The constructor sets up the systems for this and plays a frame of no length, so that the
 * pool exists before a test asks for it. Tests create requests, play frames with Step and look at
 * the effects through a filter, often by counting the steps until none is left. Two tests look
 * beside this path, at the layer of pooled objects and at the timeouts that hold effects back.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View;
using Corvane.Battle.VisualEffects;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Xunit;

namespace Corvane.Tests.Battle.VisualEffects;

public sealed class VfxTests : IDisposable
{
    private const string Endless = "unit_stun";

    private readonly World _world = new();
    private readonly Filter _effects;

    public VfxTests()
    {
        _world.Systems.Add(new PoolInitializer(new(new("generated")))).Add(new ClearWaitFrameEventSystem()).Add(new VfxTimeoutTimerSystem())
            .Add(new DelaySystem()).Add(new VfxAfterTowerInstallSystem()).Add(new VfxProcessRequestSystem(Content.Config, new()))
            .Add(new ClearEntityTimerVfxSystem()).Add(new ClearEntityTimerSystem()).Add(new ClearEntityWithParentSystem()).Add(new ClearEntitySystem());
        _effects = _world.Filter.With<Vfx>().Build();
        Step(0);
        // The tests on how an effect ends need one that has no end of its own, so the table is
        // checked for that here.
        Assert.True(Content.Config.ResourcesConfig.VfxConfigs.GetVfxConfig(Endless)!.InfLifeTime);
    }

    public void Dispose() => _world.Dispose();

    private void Step(float seconds = 0.5f)
    {
        // A test frame is more than the update: cleanup and commit follow it, in this order,
        // before a test looks at the result.
        _world.Update(seconds);
        _world.Cleanup();
        _world.Commit();
    }

    private Entity Tower()
    {
        var tower = _world.CreateEntity();
        tower.Set(new TransformComponent { Transform = new SceneObject("tower") { Transform = { Position = Vector3.UnitX } }.Transform });
        return tower;
    }

    private int CountSteps(int most = 20)
    {
        var steps = 0;
        // A result equal to most means that the effect was still there when the counting stopped.
        for (; !_effects.IsEmpty && steps < most; steps++) Step();
        return steps;
    }

    [Fact]
    public void An_effect_fades_at_its_end_and_goes_back_to_the_pool()
    {
        _world.CreateEntity().Set(new VfxRequest { Id = Endless, LifeTime = 2, EmissionDisableLifeTime = 1 });
        Step();
        var shown = _effects.First!.Get<PoolData>();
        // The 2 s of life and 1 s of fading make 3 s, or six steps of half a second. Up to two
        // steps more are accepted.
        Assert.InRange(CountSteps(), 6, 8);
        // The pool hands out the very object that was shown, which proves that it was returned and
        // not thrown away.
        Assert.Same(shown.SceneObject, _world.Single<ObjectPool>().GetObject(shown.Template));
    }

    [Fact]
    public void An_endless_effect_ends_with_the_tower_that_it_follows()
    {
        var tower = Tower();
        _world.CreateVfx(Endless, tower, canFollowParent: true);
        Step();
        Assert.Equal(Vector3.UnitX, _effects.First!.Get<TransformComponent>().Position);
        // Twenty steps are 10 s without an end. Once the tower is disposed, one or two steps must
        // be enough.
        Assert.Equal(20, CountSteps());
        tower.Dispose();
        Assert.InRange(CountSteps(), 1, 2);

        var late = _world.CreateEntity();
        late.Set(new VfxRequest { Id = Endless });
        // The tower is already gone when this request begins to follow it, so no effect may
        // appear, or it would stay for ever.
        late.Follow(tower);
        Step();
        Assert.True(_effects.IsEmpty);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void Only_a_bought_tower_shows_its_effect_once_it_stands(bool bought, int expectedStep)
    {
        var tower = Tower();
        _world.RaiseEvent(new InstalledTowerEvent { Bought = bought }).Set(new TargetEntity { Target = tower });
        var request = _world.CreateEntity();
        request.Set(new VfxAfterTowerInstallRequest { VfxId = Endless });
        request.Set(new TargetEntity { Target = tower });
        var shownAt = 0;
        // Four steps of 0.2 s are played at most. The effect for a bought tower appears in the
        // third, which ends at 0.6 s; for any other tower shownAt stays 0.
        for (var step = 1; step < 5 && shownAt == 0; step++)
        {
            Step(0.2f);
            if (!_effects.IsEmpty) shownAt = step;
        }
        Assert.Equal(expectedStep, shownAt);
    }

    [Fact]
    public void What_is_lifted_over_the_board_is_back_on_its_layer_for_the_next_one()
    {
        _world.Systems.Add(new RenderLayerRequestSystem());
        var template = new Template("thing", () => new("thing") { new SortingGroup { Layer = 1 } });
        var thing = _world.Single<ObjectPool>().GetObject(template);
        var entity = _world.CreateEntity();
        entity.Set(new PoolData { SceneObject = thing, Template = template });
        entity.Set(new TransformComponent { Transform = thing.Transform });
        // Two lifts in a row test which layer is remembered. On its return the thing must have the
        // 1 of its template and not the 5 of the first lift.
        foreach (var layer in new[] { 5, 4 })
        {
            entity.Set(new RenderLayerRequest { Layer = layer });
            Step();
            Assert.Equal(layer, thing.Get<SortingGroup>()!.Layer);
        }
        entity.ReturnToPool();
        Assert.Equal(1, thing.Get<SortingGroup>()!.Layer);
    }

    [Fact]
    public void A_shown_effect_holds_itself_and_its_likes_back_for_a_time()
    {
        var unit = _world.CreateEntity();
        VfxConfig Vfx(string id, params string[] others) => new() { Id = id, Look = "", Timeout = 1, AffectTimeoutVfxId = others };
        // The flame names the spark among the effects that hold it back, so a spark blocks both.
        // The smoke names none and stays free.
        var (spark, flame, smoke) = (Vfx("spark"), Vfx("flame", "spark"), Vfx("smoke"));
        unit.SetVfxTimeout(spark);
        Step(0.9f);
        Assert.Equal((true, true, false), (unit.HasVfxTimeout(spark), unit.HasVfxTimeout(flame), unit.HasVfxTimeout(smoke)));
        // That makes 1.1 s in all, just past the timeout of 1 s, while the check before was made
        // at 0.9 s.
        Step(0.2f);
        Assert.False(unit.HasVfxTimeout(flame));
    }
}
