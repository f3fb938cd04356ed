/*
 * Checks what becomes of a projectile in flight when the tower that fired it or the unit it flies
 * at goes away. Each test sets up units and a tower on the inherited board, lets WaitForShotAt
 * play until a shot is in the air, and only then removes something. The outcome is read from the
 * damage the unit has taken or, through WatchEnd, from the place where the shot vanished.
 */
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Tests.Battle.Towers;
using Xunit;

namespace Corvane.Tests.Battle.Projectiles;

/// <summary>Tests shots whose tower or target disappears while they fly.</summary>
public sealed class ShotTests : TowerTests
{
    /// <summary>
    /// Looks before each step, so a shot that already flies is returned without any time passing.
    /// It gives up after 100 steps of 0.05, which is five seconds.
    /// </summary>
    private Entity WaitForShotAt(Entity target)
    {
        for (var frame = 0; frame < 100; frame++)
        {
            foreach (var shot in Board.World.Filter.With<Projectile>().With<TargetEntity>().Build())
                if (shot.Get<TargetEntity>().Target == target) return shot;
            Board.Play(0.05f);
        }
        throw new TimeoutException("Nobody shoots at it.");
    }

    [Fact]
    public void A_shot_still_hits_when_its_tower_is_gone()
    {
        var unit = Board.Unit(9);
        var tower = Board.Tower(TowerIds.Boy);
        WaitForShotAt(unit);
        // The abilities are entities of their own, so they are marked for removal along with the
        // tower.
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities) ability.Set<ClearEntity>();
        tower.Set<ClearEntity>();
        Board.Play(2);
        Assert.Equal(Stat(TowerIds.Boy, "PhysicalDamageValue"), Lost(unit), 0.1);
    }

    [Fact]
    public void Lightning_that_jumps_to_the_dead_ends_where_they_fell()
    {
        Board.Unit(9);
        var next = Board.Unit(7.5f);
        Board.Tower(TowerIds.Electrician);
        var jump = WaitForShotAt(next);
        next.Dispose();
        Assert.InRange(WatchEnd(jump), 7.4f, 9);
    }

    [Fact]
    public void A_shot_ends_where_its_target_went_into_a_portal()
    {
        var unit = Board.Unit(9);
        Board.Tower(TowerIds.Boy);
        var shot = WaitForShotAt(unit);
        unit.Set<NcPortalProcess>();
        Board.Play(0.05f);
        // The unit is moved far back to 1, so a shot that still followed it would end well below
        // the expected 9.
        unit.Get<PositionComponent>().Position = new(0, 1, 0);
        Assert.InRange(WatchEnd(shot), 8.9f, 9.1f);
        Assert.Equal(0, Lost(unit));
    }

    /// <summary>Waits until a shot has ended. Returns how far along the road it was then.</summary>
    private float WatchEnd(Entity shot)
    {
        var last = 0f;
        // The position is stored before each step, because a shot that has ended can no longer be
        // asked for it.
        for (; shot.IsValid(); Board.Play(0.05f)) last = shot.Get<PositionComponent>().Position.Y;
        return last;
    }
}
