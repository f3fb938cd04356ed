/*
 * Checks which two signs a tower shows for its buffs. Read takes the whole list of buffs, Advance
 * lets time pass, and Shown gives the signs of the moment.
 */
using Corvane.Battle.Components;
using Corvane.Battle.View.Board;
using Xunit;

namespace Corvane.Tests.Battle.View;

public sealed class BuffSignsTests
{
    [Fact]
    public void Buffs_of_a_kind_share_a_sign_and_kinds_take_turns()
    {
        var signs = new BuffSigns();
        signs.Read([new SingerBuff { Count = 2 }, new NcLadyDamageBuff(), new SingerBuff { Count = 3 }, new NcPredictorBuff(), new BubbleGumDamageBuff()]);
        // The counts of the two singer buffs add up: 2 + 3 = 5. Five seconds later the second
        // place has passed from the heart to the mind.
        Assert.Equal(("sound-on", 5, "heart"), (signs.Shown.First!.Glyph, signs.Shown.First.Count, signs.Shown.Second!.Glyph));
        signs.Advance(5);
        Assert.Equal(("sound-on", "mind"), (signs.Shown.First!.Glyph, signs.Shown.Second!.Glyph));
        // A new list replaces the old one, so the signs of the singer and the predictor are gone
        // at once.
        signs.Read([new NcLadyDamageBuff()]);
        Assert.Equal(("heart", null), (signs.Shown.First!.Glyph, signs.Shown.Second?.Glyph));
        signs.Read([], isProtected: true);
        Assert.Equal("armor-up", signs.Shown.First!.Glyph);
    }

    [Fact]
    public void What_harms_the_tower_is_always_seen()
    {
        var signs = new BuffSigns();
        signs.Read([new SingerBuff(), new ZombieVirusDebuff(), new NcLadyDamageBuff(), new NcPredictorCurse()]);
        // Both harmful signs keep their places after a change of turns, though two helpful buffs
        // are waiting.
        for (var i = 0; i < 2; i++, signs.Advance(5)) Assert.Equal(("virus", "mind"), (signs.Shown.First!.Glyph, signs.Shown.Second!.Glyph));
    }

    [Theory]
    [InlineData(true, "kill")]
    [InlineData(false, null)]
    public void Only_physical_towers_wear_the_skull_of_a_Scarecrow(bool isPhysical, string? expected)
    {
        var signs = new BuffSigns { IsPhysical = isPhysical };
        signs.Read([new NcScarecrowBuff()]);
        Assert.Equal(expected, signs.Shown.First?.Glyph);
    }
}
