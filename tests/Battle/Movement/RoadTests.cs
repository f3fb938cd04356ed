/*
 * Runs whole battles without a view and checks after each step that units are where their passed
 * distance puts them on the path. The long test repeats this for three frame lengths, because a
 * long frame can carry a unit past a waypoint or a portal in one go. Check remembers the last
 * waypoint of each unit in a dictionary that the test hands to it, while CheckOwners compares the
 * pooled scene objects in use with the spare ones. A shorter test covers a unit that arrives while
 * it is in a portal.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle.Movement;

public sealed class RoadTests
{
    /// <summary>The towers of this battle stop units, slow them down, and send or push them back.</summary>
    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(1 / 30f)]
    [InlineData(0.1f)]
    public void Units_keep_to_their_road_however_long_a_frame_is(float frame)
    {
        using var battle = new HeadlessBattle(
            deck: [TowerIds.Conjurer, TowerIds.Shaman, TowerIds.General, 2, 6], rank: 15, hero: 8, heroLevel: 15, bots: static _ => { }) { Frame = frame };
        battle.User.Get<Mana>().Value = 3000;
        var points = new Dictionary<Entity, int>();
        for (var time = 0f; time < 60; time += frame)
        {
            // This holds for about one frame in each two seconds, whatever the frame length, so
            // towers are requested at the same pace in all three cases.
            if (time % 2 < frame) battle.RequestTower();
            battle.Step(frame);
            // Refilled in each frame so that neither side runs out of hearts before the 60 seconds
            // are over.
            foreach (var team in new[] { battle.User, battle.Opponent }) team.Get<PlayerHealthValue>().Value = 3;
            foreach (var unit in battle.All<WaypointTarget>()) Check(unit, points);
            CheckOwners(battle);
        }
    }

    [Fact]
    public void Who_arrives_inside_a_portal_takes_his_hearts_once()
    {
        using var battle = new HeadlessBattle();
        var unit = battle.Send("rhino");
        // Puts the unit 0.1 before the end of the path. PathMovementNotInitialized then has its
        // movement set up again from this distance.
        unit.Set(new UnitMovementAtDistance { Distance = battle.User.Get<UnitPath>().MoveTargetDistance - 0.1f });
        unit.Set<PathMovementNotInitialized>();
        battle.Step(0.05f);
        unit.Set<NcPortalProcess>();
        // Two seconds leave time for many frames after the arrival, so hearts taken in more than
        // one of them would show.
        battle.Step(2);
        Assert.Equal(2, battle.User.Get<PlayerHealthValue>().Value);
    }

    private static void Check(Entity unit, Dictionary<Entity, int> points)
    {
        var next = unit.Get<WaypointTarget>().Index;
        // A unit seen for the first time is compared with its own index and passes. Afterwards the
        // index may rise by one at most, say from 4 to 5 but not to 6, while falling back is
        // allowed for units that are sent back.
        Assert.True(next <= points.GetValueOrDefault(unit, next) + 1, "It has skipped a point.");
        points[unit] = next;

        var path = unit.GetTeam().Get<UnitPath>();
        var passed = unit.Get<PassedDistance>().Distance;
        // A reversed unit counts its distance from the far end. On a path of 10 with 3 passed, it
        // stands at 7 from the start.
        if (unit.Get<PathMovement>().IsReversed) passed = path.MoveTargetDistance - passed;
        Assert.Equal(0, Vector3.Distance(path.GetPointByDistance(passed, out _), unit.Get<PositionComponent>().Position), 0.06);
    }

    /// <summary>Checks that no scene object from the pool has two owners, and that the pool holds none that has an owner.</summary>
    private static void CheckOwners(HeadlessBattle battle)
    {
        var pool = battle.World.Single<ObjectPool>().Pool;
        var owned = new HashSet<SceneObject>();
        foreach (var owner in battle.All<PoolData>())
        {
            var data = owner.Get<PoolData>();
            Assert.True(owned.Add(data.SceneObject), $"{data.SceneObject.Name} has two owners.");
            Assert.False(
                pool.TryGetValue(data.Template, out var spares) && spares.Contains(data.SceneObject), $"{data.SceneObject.Name} could get a second owner.");
        }
    }
}
