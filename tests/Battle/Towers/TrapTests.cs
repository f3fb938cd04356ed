/*
 * Checks what rats, rakes, slicks, bombs and gas do to units on the road. For thrown traps, Throw
 * brings one trap to rest before anything has touched it; the tests then move units onto it with
 * Put, play a short time and compare the lost health with the tower table. The slick and the gas
 * are tested without Throw, by playing the board on with the tower in place. The test class is
 * created anew for each test, so the board and the first unit are not shared.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests towers that throw traps on the road, which wait there for enemies.</summary>
public sealed class TrapTests : TowerTests
{
    private readonly Entity _first;

    /// <summary>
    /// With 100,000 health the unit outlives the hits, so that all damage can be read from what it
    /// has lost.
    /// </summary>
    public TrapTests() => _first = Board.Unit(3, health: 1e5f);

    /// <summary>Places a tower and lets it throw one trap. Returns the trap, which now lies on the road.</summary>
    /// <param name="prepare">Changes the tower's ability before the throw.</param>
    private Entity Throw(int tower, Action<Entity>? prepare = null)
    {
        var ability = Ability(Board.Tower(tower));
        // Must come before the first Play, because the throw happens within the next 0.1 s.
        prepare?.Invoke(ability);
        Board.Play(0.1f);
        // The timer goes right after the first throw. Otherwise the ability could throw again
        // during the 2 s in which the trap comes to rest, and Assert.Single would fail.
        ability.Remove<AttackTimer>();
        Board.Play(2);
        var trap = Assert.Single(All<ColliderEffect>());
        Assert.InRange(trap.Get<PositionComponent>().Position.Y, 3.35f, 5.45f);
        // The tests compare total losses, so they rely on the unit being unhurt up to here.
        Assert.Equal(0, Lost(_first));
        return trap;
    }

    private List<Entity> All<T>() where T : struct, IComponent
    {
        var found = new List<Entity>();
        // Entities marked with ClearEntity are on their way out and do not count, so a used trap
        // is not found any more.
        foreach (var entity in Board.World.Filter.With<T>().Without<ClearEntity>().Build()) found.Add(entity);
        return found;
    }

    private static void Put(Entity unit, Entity trap, float beside = 0) =>
        unit.Get<PositionComponent>().Position = trap.Get<PositionComponent>().Position + new System.Numerics.Vector3(0, beside, 0);

    [Fact]
    public void A_rat_bites_once_and_its_plague_is_handed_on_by_the_dead()
    {
        var (next, far) = (Board.Unit(2, health: 1e5f), Board.Unit(1, health: 1e5f));
        var rat = Throw(TowerIds.Ratcatcher);
        Put(_first, rat);
        // One unit beside the rat is too far for the bite but near enough to catch the plague
        // later, as its total loss below shows.
        Put(next, rat, beside: 1);
        var damage = Stat(TowerIds.Ratcatcher, "ElementalDamageValue");
        Board.Play(0.2f);
        Assert.Equal(damage, Lost(_first), 0.1);
        Assert.Empty(All<ColliderEffect>());
        Board.Play(1);
        // The plague adds a quarter of the damage at a time. With a damage of 100, the bite takes
        // 100 and two bouts of plague bring the loss to 150.
        Assert.Equal(damage * 1.5f, Lost(_first), 0.1);

        _first.Dispose();
        Board.Play(5);
        // Six bouts of a quarter each make 1.5 times the damage, with no bite among them. The far
        // unit, which was not moved, gets nothing.
        Assert.Equal(damage * 0.25f * 6, Lost(next), 0.1);
        Assert.Equal(0, Lost(far));
    }

    [Fact]
    public void A_rake_hits_two_noses()
    {
        var rake = Throw(TowerIds.Farmer);
        var units = new[] { _first, Board.Unit(2), Board.Unit(1) };
        foreach (var unit in units)
        {
            // The rake is gone after its second hit and then has no position to put the third unit
            // on, which is why that unit is expected to lose nothing.
            if (rake.IsValid()) Put(unit, rake);
            Board.Play(0.2f);
        }
        var damage = Stat(TowerIds.Farmer, "PhysicalDamageValue");
        Assert.Equal([damage, damage, 0], units.Select(Lost), (expected, actual) => Math.Abs(expected - actual) < 0.1f);
    }

    [Fact]
    public void A_slick_slows_softens_and_hurts_as_long_as_one_is_in_it()
    {
        var beside = Board.Unit(2);
        var biker = Board.Tower(TowerIds.Biker, "27_1_1", "27_1_2").Get<AbilityList>().AbilitiesEntities;
        // Removed before any time has passed, so that this ability's attacks add nothing to the
        // ticks counted below.
        biker[0].Remove<AttackTimer>();
        Board.Play(0.9f);
        Assert.Equal(Stat(TowerIds.Biker, "BikerTrapSlowdown"), _first.GetBuff<NcBikerTrapSlowdown>()!.Value.Value);
        Assert.Equal(Stat(TowerIds.Biker, "BikerArmorBuff"), _first.GetBuff<NcArmorBuff>()!.Value.ArmorValue);
        Assert.Equal(-Stat(TowerIds.Biker, "Talent_27_1_2_V1"), _first.GetBuff<BikerSpeedPuddleBuff>()!.Value.Value);
        Assert.True(_first.Has<NcStunFlag>());
        Board.Play(2);
        // One tick is a share of the physical damage, changed by the armour buff. A negative buff
        // makes it larger: with -0.2 the factor is 1 - (-0.2) = 1.2.
        var tick = Fixed(TowerIds.Biker, "tickShare") * (1 - Stat(TowerIds.Biker, "BikerArmorBuff")) * Stat(TowerIds.Biker, "PhysicalDamageValue");
        Assert.Equal(4 * tick, Lost(_first), 0.1);

        _first.Get<PositionComponent>().Position = new(0, 9, 0);
        Board.Play(0.1f);
        Assert.True(_first.GetBuffs().IsEmpty);
        // The slick must go on working without the abilities that made it. The second unit enters
        // it only now and still suffers three ticks before the slick ends. The loop runs over a
        // copy, so the list may change meanwhile.
        foreach (var ability in biker.ToArray()) ability.Dispose();
        beside.Get<PositionComponent>().Position = new(0, 3, 0);
        Board.Play(0.1f);
        Assert.False(beside.GetBuffs().IsEmpty);
        Board.Play(1);
        Assert.Equal(3 * tick, Lost(beside), 0.1);
        Assert.True(beside.GetBuffs().IsEmpty);
    }

    /// <summary>
    /// The chance is set to 0 or 1, which leaves nothing to luck. A small bomb hits the unit at a
    /// distance of 0.5 once and misses the one at 0.9; a big one deals three times the damage to
    /// both.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 3, 3)]
    public void A_bomb_hits_everybody_around_and_a_big_one_harder_even_if_the_Clown_has_gone(float bigChance, float near, float far)
    {
        var others = new[] { Board.Unit(2), Board.Unit(1) };
        var bomb = Throw(TowerIds.Clown, clown => clown.Get<Clown>().NormalizeChanceCreateBigBomb = bigChance);
        // Disposed while the bomb lies on the road, so the bomb must do its damage without the
        // ability that threw it.
        Board.Abilities[0].Dispose();
        Put(_first, bomb);
        Put(others[0], bomb, beside: 0.5f);
        Put(others[1], bomb, beside: 0.9f);
        Board.Play(0.2f);
        var damage = Stat(TowerIds.Clown, "PhysicalDamageValue");
        Assert.Equal([near * damage, far * damage], others.Select(Lost), (expected, actual) => Math.Abs(expected - actual) < 0.1f);
    }

    [Fact]
    public void Gas_harms_until_the_last_cloud_is_gone()
    {
        var cop = Board.Tower(TowerIds.Cop, "24_2_2");
        var wasHarmed = new List<bool>();
        for (var second = 0; second < 8; second++)
        {
            // The second cloud comes after 2 s. The unit still has the buff after 7 s and has lost
            // it after 8 s, so a cloud lasts between 5 and 6 s, and the entry at 7 s can only come
            // from the second one.
            if (second is 0 or 2) cop.Get<MergedReceiveTowerEffect>().Node.Perform(cop);
            Board.Play(1);
            wasHarmed.Add(_first.HasBuff<CopTalent_2_2_GasBuff>());
        }
        Assert.Equal([true, true, true, true, true, true, true, false], wasHarmed);
    }
}
