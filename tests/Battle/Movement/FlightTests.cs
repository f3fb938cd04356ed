/*
 * Flies entities through the movement systems in steps of a quarter of a second and checks where
 * they are after each one. A test puts its goal, a target entity or a fixed destination, on an
 * entity made by Shot, and then calls Fly, which updates the world until the entity carries
 * MoveReachedFlag. Effects such as the arc and the turning of a bee are built from their configs
 * and set on the entity before it flies. The world is shared by the helpers and lasts for one
 * test, since xUnit makes a new instance of the class for each.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Movement;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Tests.Battle.Constructor;
using Xunit;

namespace Corvane.Tests.Battle.Movement;

public sealed class FlightTests : IDisposable
{
    private readonly TreeWorld _world = new();

    public FlightTests() => _world.World.Systems.Add(new NsMoveTimeSystem()).Add(new NsInitializeMoveParabolicEffectSystem())
        .Add(new NsMoveToMoveDestinationSystem()).Add(new NsMoveDirectionEffectSystem()).Add(new NsMoveToTargetEntitySystem());

    public void Dispose() => _world.Dispose();

    private Entity Shot(params IComponent[] components)
    {
        var shot = _world.Entity([new ConstructorFlag(), new PositionComponent(), .. components]);
        // At speed 4 a frame of 0.25 seconds is worth one unit of way. The expected places in the
        // tests rest on this.
        _world.Perform(new SetMoveSpeedANodeConfigs { SpeedProvider = new Number(() => 4) }, shot);
        return shot;
    }

    /// <summary>Lets an entity fly until it has arrived. Returns where it was after each frame of a quarter of a second.</summary>
    private List<Vector3> Fly(Entity entity, int mostFrames = 20)
    {
        var places = new List<Vector3>();
        // The flag is looked up before each frame, so the frame of arrival is still recorded. The
        // limit ends the loop for an entity that never arrives.
        while (places.Count < mostFrames && !entity.Has<MoveReachedFlag>())
        {
            _world.World.Update(0.25f);
            places.Add(entity.Get<PositionComponent>().Position);
        }
        return places;
    }

    [Fact]
    public void A_shot_reaches_its_target_and_stays_there()
    {
        var target = _world.Entity(new PositionComponent { Position = new(2.5f, 0, 0) });
        var shot = Shot(new TargetEntity { Target = target });
        // After 1 and 2 only half a unit is left, so the third step is cut short at 2.5 instead of
        // going on to 3.
        Assert.Equal([1, 2, 2.5f], Fly(shot).Select(place => place.X));
        target.Get<PositionComponent>().Position = new(9, 0, 0);
        _world.World.Update(0.25f);
        Assert.Equal(2.5f, shot.Get<PositionComponent>().Position.X);
    }

    [Fact]
    public void A_shot_stops_in_the_air_when_its_target_is_gone()
    {
        var target = _world.Entity(new PositionComponent { Position = new(9, 0, 0) });
        var shot = Shot(new TargetEntity { Target = target });
        _world.World.Update(0.25f);
        target.Dispose();
        // The one frame before the target went brought the shot to X = 1. Without an arrival Fly
        // uses up its three frames, and the last place must still be the same.
        Assert.Equal(new Vector3(1, 0, 0), Fly(shot, 3)[^1]);
        Assert.False(shot.Has<MoveReachedFlag>());
    }

    [Fact]
    public void An_arc_is_as_high_as_its_way_is_long()
    {
        var shot = Shot(new MoveDestination { Destination = new(10, 0, 0) });
        // The step yields null once the entity has NcMoveParabolic, so the child is meant for an
        // entity whose arc is not set up yet.
        var arc = new MoveParabolicEffectConfig(new Step(entity => entity!.Has<NcMoveParabolic>() ? null : entity)
        {
            Children = [new InitializeMoveParabolicANodeConfig { SettingsHeightCoefficientProvider = new Number(() => 1) }],
        }) { Curve = new(new(0, 0), new(0.5f, 0.2f), new(1, 0)) };
        shot.Set((MoveParabolicEffect)arc.Build(_world.Context));

        var places = Fly(shot);
        // The curve peaks at 0.2 in the middle. With a coefficient of 1 and a way of 10 that is a
        // height of 2 at X = 5, which the fifth frame hits exactly.
        Assert.Equal(2, places.Max(place => place.Y), 0.001);
        Assert.Equal(5, places.MaxBy(place => place.Y).X, 0.001);
        Assert.Equal(new Vector3(10, 0, 0), places[^1]);
    }

    [Fact]
    public void What_begins_at_its_goal_arrives_at_once()
    {
        // Start and destination are both the origin, so the way has no length. A share of the way
        // or a direction worked out from it must not spoil the position, and one frame has to be
        // enough.
        var shot = Shot(new MoveDestination(), new NcMoveParabolic { Curve = new Curve() }, new NcMoveTimeComponent(), new NcStartPosition());
        Assert.Equal([Vector3.Zero], Fly(shot));

        var bee = Shot(new MoveDestination(), new NcMoveDirection { MoveDirection = Vector3.UnitY });
        bee.Set((MoveDirectionEffect)new MoveDirectionEffectConfig(new Step(static _ => { })).Build(_world.Context));
        Assert.Equal([Vector3.Zero], Fly(bee));
    }

    [Fact]
    public void A_bee_turns_sharper_until_it_meets_its_target()
    {
        var target = _world.Entity(new PositionComponent { Position = new(0, -3, 0) });
        var bee = Shot(new TargetEntity { Target = target }, new NcMoveDirection { MoveDirection = Vector3.UnitY }, new AngularRotationSpeed());
        // The bee sets off away from its target. Its turning speed grows by 10 each time the step
        // runs, which keeps it from circling around the target for ever.
        bee.Set((MoveDirectionEffect)new MoveDirectionEffectConfig(
            new Step(entity => { entity!.Get<AngularRotationSpeed>().Speed += 10; }), new ChangeMoveDirectionANodeConfig()).Build(_world.Context));

        var places = Fly(bee, 40);
        Assert.True(places[1].Y > places[0].Y);
        Assert.Equal(new Vector3(0, -3, 0), places[^1]);
        Assert.True(bee.Has<ReachedPositionFlag>());
    }
}
