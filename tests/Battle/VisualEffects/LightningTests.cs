/*
 * Checks which shocks and flying lightnings appear when a chain ability or a Thunderer hits units.
 * The constructor builds a world with the systems for these effects and one chain ability with an
 * empty list of hits. Strike fills that list for a single frame, TakeShocks counts and removes the
 * requests for shocks on units, and a filter counts the lightnings. The units are bare positions
 * on the X axis, so that a place is one number.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Movement;
using Corvane.Battle.VisualEffects;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.VisualEffects;

public sealed class LightningTests : IDisposable
{
    private const float Frame = 0.05f;

    private readonly World _world = new();
    private readonly Entity _team, _chain;
    private readonly Filter _shocks, _lightnings;

    public LightningTests()
    {
        _world.Systems.Add(new PoolInitializer(new(new("generated")))).Add(new VfxTimeoutTimerSystem()).Add(new MoveSystem())
            .Add(new HitVfxLightningRequestCreatorSystem(Content.Config)).Add(new HitVfxThundererRequestCreatorSystem(Content.Config))
            .Add(new HitVfxChainLightningSystem(Content.Config, new())).Add(new ChainLightningVfxMoveTargetSystem());
        _shocks = _world.Filter.With<VfxRequest>().With<UpdateChildPositionWithParent>().Build();
        _lightnings = _world.Filter.With<ChainLightning>().Build();
        _team = _world.CreateEntity();
        _chain = _world.CreateEntity();
        _chain.Set(new InTeam { TeamEntity = _team });
        _chain.Set(new ChainDamageAbility { HitsList = new() });
        // An update of no length lets the pool be set up before the first strike.
        _world.Update(0);
    }

    public void Dispose() => _world.Dispose();

    private Entity Unit(float place)
    {
        var unit = _world.CreateEntity();
        unit.Set(new PositionComponent { Position = new(place, 0, 0) });
        return unit;
    }

    private void Strike(params Entity[] units)
    {
        var hits = _chain.Get<ChainDamageAbility>().HitsList;
        hits.AddRange(units);
        _world.Update(Frame);
        // The list belongs to the ability and stays with it, so units left in it would be struck
        // again in the next frame.
        hits.Clear();
    }

    private int TakeShocks()
    {
        var count = 0;
        foreach (var shock in _shocks)
        {
            // Shocks are removed as they are counted, so the next call counts only those made
            // since.
            shock.Dispose();
            count++;
        }
        return count;
    }

    [Fact]
    public void Lightning_flies_from_unit_to_unit_and_passes_over_the_dead()
    {
        var units = new[] { Unit(1), Unit(2), Unit(3), Unit(4) };
        Strike(units);
        Assert.Equal(4, TakeShocks());
        Assert.Equal(1, _lightnings.Count);
        var lightning = _lightnings.First!;
        Assert.Equal(1, lightning.Get<PositionComponent>().Position.X);
        // The third unit goes while the lightning is still at the first one, so it must be passed
        // over in flight.
        units[2].Dispose();
        var stops = new HashSet<Vector3>();
        for (var time = 0f; time < 1; time += Frame)
        {
            _world.Update(Frame);
            // A destination stays the same for several frames, and the set keeps it once. What is
            // left is 2 and 4, without the 3 of the disposed unit.
            stops.Add(lightning.Get<MoveDestination>().Destination);
        }
        Assert.Equal([2, 4], stops.Select(static stop => stop.X));
        Assert.Equal(4, lightning.Get<PositionComponent>().Position.X);
    }

    [Fact]
    public void A_unit_that_was_struck_a_moment_ago_is_not_shown_again()
    {
        var (first, second) = (Unit(1), Unit(2));
        Strike(first);
        // A single unit gets its shock, but there is nobody for a lightning to fly to.
        Assert.Equal((1, 0), (TakeShocks(), _lightnings.Count));
        Strike(first, second);
        // Only 0.05 s later the first unit gets no new shock, while the second one does. With two
        // units there is now a lightning as well.
        Assert.Equal((1, 1), (TakeShocks(), _lightnings.Count));
        Strike(first, second);
        // Both were struck a moment ago, so there is no shock, and the number of lightnings stays
        // at 1.
        Assert.Equal((0, 1), (TakeShocks(), _lightnings.Count));
    }

    [Fact]
    public void Thunder_strikes_whom_its_hits_name()
    {
        var hits = new FastList<Entity>();
        foreach (var unit in new[] { Unit(1), Unit(2) })
        {
            var hit = _world.CreateEntity();
            hit.Set(new TargetEntity { Target = unit });
            // For a Thunderer the list holds hits and not units; each hit names its unit through
            // TargetEntity. One shock for each of the two units shows that this link is followed.
            hits.Add(hit);
        }
        var thunder = _world.CreateEntity();
        thunder.Set(new InTeam { TeamEntity = _team });
        thunder.Set(new Thunderer());
        thunder.Set(new HitList { HitsList = hits });
        _world.Update(Frame);
        Assert.Equal((2, 1), (TakeShocks(), _lightnings.Count));
    }
}
