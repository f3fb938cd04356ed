/*
 * Checks the wheel's chances, its prizes at other ranks and its limits for a day. The first two
 * tests draw from the generator directly, which gets past the limits on turns. The last one spins
 * through the service, with a clock that the test moves past midnight.
 */
using Autofac;
using Corvane.Data;
using Corvane.Meta.Economy;
using Corvane.Meta.Luck;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class LuckTests
{
    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void Prizes_come_as_often_as_their_chances_say()
    {
        const int turns = 10_000;
        using var game = new StartedGame(_folder);
        var (wheel, generator) = (game.Get<SurvivorsLuckRewardsService>().Wheel, game.Get<SurvivorsLuckRewardsGenerator>());
        var drawn = Enumerable.Range(0, turns).Select(_ => generator.Draw(wheel)).CountBy(static prize => prize).ToDictionary();
        // The share may differ by 0.01: a prize with a chance of 0.2 has to come between about
        // 1,900 and 2,100 times. One that is never drawn fails at the lookup.
        foreach (var prize in wheel.Small.Concat(wheel.Large)) Assert.Equal(prize.Probability, drawn[prize] / (float)turns, 0.01f);
    }

    [Fact]
    public void A_wheel_of_another_rank_is_never_empty()
    {
        using var game = new StartedGame(_folder);
        var (config, generator) = (game.Get<SurvivorsLuckConfig>(), game.Get<SurvivorsLuckRewardsGenerator>());
        // Seven turns go to each of the ranks 1 to 12, then it starts over: turn 6 is still rank
        // 1, turn 7 is rank 2 and turn 84 is rank 1 again.
        for (var turn = 0; turn < 500; turn++) Assert.NotNull(generator.Draw(config.GetConfig(1 + turn / 7 % 12)!).InventoryItem);
    }

    [Fact]
    public void Turns_are_limited_until_midnight()
    {
        var clock = new TestClock(new(2026, 3, 10, 23, 0, 0));
        using var game = new StartedGame(_folder, builder => builder.RegisterInstance((TimeProvider)clock));
        var luck = game.Get<SurvivorsLuckRewardsService>();
        // Tries twice as many turns as allowed: the first half must bring a prize, the second half
        // null.
        for (var turn = 0; turn < 2 * luck.AdsRewardsMax; turn++) Assert.Equal(turn < luck.AdsRewardsMax, luck.Spin(isPremium: false) is not null);
        Assert.Null(luck.Spin(isPremium: true));

        game.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.PremiumStatus, 3), "test");
        Assert.NotNull(luck.Spin(isPremium: true));
        Assert.Null(luck.Spin(isPremium: true));

        // From 23:00, two hours lead to 01:00 of the next day, which gives back both kinds of
        // turns.
        clock.Now += TimeSpan.FromHours(2);
        Assert.Equal(luck.AdsRewardsMax, luck.AdsRewardsLeft);
        Assert.True(luck.CanGetPremiumRewards);
    }
}
