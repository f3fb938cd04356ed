/*
 * Tests how walkers notice other walkers and towers along the path, and how a waiting trap notices
 * a unit nearby. The first two compare normalized path distances of the previous and the current
 * frame, while the trap uses positions in space. Walk makes an entity with both distances and the
 * shared team, each test adds the components that give it a role, and an update of the world runs
 * the systems.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Movement;

public sealed class EncounterTests : IDisposable
{
    private readonly World _world = new();
    private readonly Entity _team;

    public EncounterTests()
    {
        _world.Systems.Add(new TowerDistanceCollisionSystem()).Add(new UnitDistanceCollisionSystem()).Add(new RadiusActivationByUnitSystem());
        _team = _world.CreateEntity();
        _team.Set(new TeamUnits { Units = new() });
    }

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// Two walkers meet when their order on the path changes or they are level. From 0.2 to 0.5
    /// against a fixed 0.3, the gap goes from -0.1 to 0.2, a meeting; if the other moves from 0.3
    /// to 0.6, it stays at -0.1, and there is none.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 0.5f, 0.3f, 0.3f, true)]
    [InlineData(0.5f, 0.2f, 0.3f, 0.3f, true)]
    [InlineData(0.2f, 0.5f, 0.3f, 0.6f, false)]
    [InlineData(0.2f, 0.5f, 0.4f, 0.1f, true)]
    [InlineData(0.2f, 0.2f, 0.2f, 0.2f, true)]
    [InlineData(0.2f, 0.3f, 0.4f, 0.5f, false)]
    public void Walkers_meet_whom_they_pass_within_a_frame(float before, float now, float otherBefore, float otherNow, bool expected)
    {
        var (walker, other) = (Walk(before, now), Walk(otherBefore, otherNow));
        walker.Set<DistanceCollision>();
        other.Set<Unit>();
        _world.Update(0.1f);
        Assert.Equal(expected, walker.Get<DistanceCollision>().Contacts!.Contains(other));

        // The clearing system is added last, so it runs after the others. The distances haven't
        // changed, so a pair that met is found again in this update before the list is emptied.
        _world.Systems.Add(new ClearDistanceCollisionContactsSystem());
        _world.Update(0.1f);
        Assert.Empty(walker.Get<DistanceCollision>().Contacts!);
    }

    [Theory]
    [InlineData(0.2f, 0.5f, true)]
    [InlineData(0.5f, 0.2f, true)]
    [InlineData(0.5f, 0.6f, false)]
    public void Walkers_meet_the_towers_that_they_pass(float before, float now, bool expected)
    {
        // A place doesn't move, so both of its distances are 0.3.
        var (walker, place) = (Walk(before, now), Walk(0.3f, 0.3f));
        walker.Set<DistanceCollision>();
        place.Set<TowerPlace>();
        _world.Update(0.1f);
        Assert.Equal(expected, walker.Get<DistanceCollision>().Contacts!.Contains(place));
    }

    [Fact]
    public void What_lies_in_wait_wakes_when_an_enemy_is_near()
    {
        var trap = Walk(0, 0);
        trap.Set<PositionComponent>();
        trap.Set(new RadiusActivationByUnit { Radius = 1 });
        var unit = Walk(0, 0);
        unit.Set(new PositionComponent { Position = Vector3.UnitX });
        _team.Get<TeamUnits>().Units.Add(unit);
        _world.Update(0.1f);
        // The unit is at a distance of exactly 1, equal to the radius, which isn't near enough. At
        // 0.9 the trap wakes.
        Assert.False(trap.Has<RadiusActivated>());
        unit.Get<PositionComponent>().Position *= 0.9f;
        _world.Update(0.1f);
        Assert.True(trap.Has<RadiusActivated>());
    }

    private Entity Walk(float before, float now)
    {
        var entity = _world.CreateEntity();
        entity.Set(new InTeam { TeamEntity = _team });
        entity.Set<PathMovement>();
        entity.Set(new NormalizedPassedDistance { NormalizedValue = now, NormalizedValuePrevious = before });
        return entity;
    }
}
