/*
 * Follows a curse from the tower's hits to the death of its victim and on to the next unit. Once
 * the curse has two stacks the tower is frozen, so that the damage measured afterwards comes from
 * the curse alone.
 */
using Corvane.Battle.Components;
using Corvane.Config;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests curses that units pass on to others.</summary>
public sealed class CurseTests : TowerTests
{
    [Fact]
    public void Mutactus_curses_for_good_and_the_dead_infect_their_neighbours()
    {
        var (victim, beside, far) = (Board.Unit(1, health: 1e6f), Board.Unit(0.6f, health: 1e6f), Board.Unit(0.2f, health: 1e6f));
        var sting = Stat(TowerIds.Mutactus, "MutactusDotDamage");
        var tower = Ability(Board.Tower(TowerIds.Mutactus));
        Attack(TowerIds.Mutactus, times: 2);
        Assert.Equal(2, victim.Get<NcMutactus>().CurrentStack);
        tower.Set<FrozenTowerState>();
        Board.Play(0.5f);
        var before = Lost(victim);
        Board.Play(0.8f);
        // Two stacks, each stinging twice in this time.
        Assert.Equal(2 * 2 * sting, Lost(victim) - before, 0.2);

        victim.Set<ClearEntity>();
        Board.Play(0.1f);
        Assert.Equal(2 * Stat(TowerIds.Mutactus, "MutactusExplosionDamage"), Lost(beside), 0.2);
        Board.Play(0.8f);
        // The neighbour at 0.6 starts with a single stack, while the unit at 0.2 is out of reach.
        Assert.Equal((1, 0f), (beside.Get<NcMutactus>().CurrentStack, Lost(far)));
        Assert.True(beside.Has<MutactusExplosionCurseEffect>());
    }
}
