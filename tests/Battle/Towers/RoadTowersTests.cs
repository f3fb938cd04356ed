/*
 * Plays one Blizzard against two units far apart and follows its gusts by damage, slowdown, stun
 * and the charges lent to a neighbour. The steps build on each other: by the end 4 + 1 + 12 = 17
 * gusts have blown.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Config;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests towers that hit all enemies on the road or on a part of it.</summary>
public sealed class RoadTowersTests : TowerTests
{
    [Fact]
    public void Blizzard_freezes_everybody_thicker_and_thicker()
    {
        var units = new[] { Board.Unit(9, health: 1e6f), Board.Unit(1, health: 1e6f) };
        Board.Tower(TowerIds.Blizzard, "22_1_1", "22_2_2");
        var neighbour = Ability(Board.Tower(TowerIds.Boy));
        // The neighbour must not shoot, or its hits would mix with the gusts in the health lost.
        neighbour.Remove<AttackTimer>();
        var damage = Stat(TowerIds.Blizzard, "FrostDamage");
        // Gust n deals n times the damage. Select is lazy, so the four gusts blow one after
        // another as the comparison reads them.
        Assert.Equal([damage, 2 * damage, 3 * damage, 4 * damage], Enumerable.Range(0, 4).Select(_ => NextHit(units[1])), (a, b) => Math.Abs(a - b) < 0.1f);
        Assert.Equal(Lost(units[0]), Lost(units[1]));
        Assert.Equal(4 * Stat(TowerIds.Blizzard, "FrostSlowDown"), units[0].GetBuff<NcFrostBuff>()!.Value.SlowDownPerStack * 4, 0.0001);
        Assert.False(units[0].Has<NcStunFlag>());
        NextHit(units[1]);
        Assert.True(units[0].Has<NcStunFlag>());
        for (var gust = 0; gust < 12; gust++) NextHit(units[1]);
        // The stacks stop at 12 although 17 gusts have hit.
        Assert.Equal(12, units[0].GetBuff<NcFrostBuff>()!.Value.StackCount);
        // The cast alone would cut a quotient such as 2.9999 down to 2, so it is rounded first.
        var charges = (int)MathF.Round(Stat(TowerIds.Blizzard, "Talent_22_2_2_V1") / Fixed(TowerIds.Blizzard, "coolingPerGust"));
        Assert.Equal(
            (charges, Fixed(TowerIds.Blizzard, "coolingCrit")),
            (neighbour.GetBuff<BlizzardTalent_2_2_CoolingBuff>()!.Value.Count, neighbour.GetBuff<BlizzardTalent_2_2_CoolingBuff>()!.Value.AddCritChance));
    }
}
