/*
 * Checks for each gift of a day that a crash after one take doesn't give it back, and that the
 * full number returns on the next days. A table holds two functions for each gift, one for the
 * daily count and one that takes it once, and the theory runs the same steps for each name. Every
 * start in a test uses the same folder and test clock, so what a later game knows about earlier
 * takes comes from the save in that folder.
 */
using Autofac;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Offers;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Luck;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.Passes;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Summon;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.App;

public sealed class DailyGiftsTests
{
    /// <summary>
    /// The gifts of each day by name. <c>Count</c> returns how often a day the player can take one. <c>Take</c> takes it once, and returns whether
    /// that worked.
    /// </summary>
    private static readonly Dictionary<string, (Func<StartedGame, int> Count, Func<StartedGame, bool> Take)> Gifts = new()
    {
        ["battery and accumulator"] = (static _ => 2, static game => game.Get<PurchaseService>().Buy(game.Get<DailyPower>().GetDeal()).IsDone),
        ["free gems"] = (static _ => 1, static game =>
            game.Get<GemPacks>() is var gems && game.Get<PurchaseService>().Buy(gems.GetDeal(gems.Packs[0])) is { IsDone: true }),
        ["call of the trader"] = (static _ => 3, static game => game.Get<Trader>().TryCall()),
        ["call for premium"] = (static _ => 2, static game => game.Get<Trader>().TryCallWithPremium()),
        ["turn of the wheel"] = (
            static game => game.Get<SurvivorsLuckRewardsService>().AdsRewardsMax,
            static game => game.Get<SurvivorsLuckRewardsService>().Spin(isPremium: false) is not null),
        ["turn for premium"] = (static _ => 1, static game => game.Get<SurvivorsLuckRewardsService>().Spin(isPremium: true) is not null),
        ["summon"] = (
            static game => game.Get<SummonConfig>().AdsPerDay,
            static game => game.Get<CardSummon>().SummonForBreak(ESummonTabCode.Common).Receipt.IsDone),
        ["free defeat"] = (static _ => 3, static game => game.Get<PremiumStatusController>().TryUseFreeLose()),
        ["lost rating"] = (static _ => 3, static game =>
        {
            // The battle takes 5 rating points, so each take has a fresh loss to save. Whether it
            // worked is then read from the battle itself.
            var defeat = new BattleReward(EBattleRewardType.Defeat) { RewardItems = { new(EInventoryType.RatingPoints, -5) } };
            var battle = new EndedBattle(new(EBattleResultType.LOSE, EBattleMode.Pvp, [], 0, 8, 0), [defeat], 1, 0);
            game.Run(() => game.Get<LostRating>().Save(battle));
            return battle.IsRatingSaved;
        }),
        ["pass points"] = (static _ => 5, static game =>
        {
            var store = game.Get<BPPointsBufferController>();
            // Empties the buffer first, by adding the negative of what is in it. Otherwise points
            // left from an earlier take would look like a success.
            store.AddBP(-store.Points);
            store.AddBPWithAds();
            return store.Points > 0;
        }),
        ["golden ticket"] = (static game => game.Get<CoopTicketsService>().TicketsConfig.GoldenTicketsPvpRewardLimit, static game =>
        {
            // Set again before each take, so that the streak is high enough each time and the
            // daily limit is what ends the row.
            game.Get<CoopPlayerData>().PvpWithoutRewardStreak = 100;
            return game.Get<CoopTicketsService>().TryCalculateRewardForPvp(GameConstants.OpenCoopRank);
        }),
    };

    public static TheoryData<string> Names => [.. Gifts.Keys];

    [Theory]
    [Trait("takes", "long")]
    [MemberData(nameof(Names))]
    public void As_many_as_promised_also_over_a_crash_and_the_same_again_tomorrow(string gift)
    {
        var (folder, clock, (getCount, take)) = (TestFolder.Create(), new TestClock(new(2026, 3, 4, 12, 0, 0)), Gifts[gift]);
        using (var game = Start())
        {
            game.Get<OffersStorageIndexData>().Purchases.Add(new() { Id = "NoAds" });
            game.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.PremiumStatus, 9), "test");
            // Saved before the take, not after it. The next start can only know of the take if
            // taking it has written that down without a further call here.
            game.Get<DataSaver>().SaveAllData();
            Assert.True(take(game));
            game.Kill();
        }
        // The clock moves after each round, so day 0 is still the moment of the crash.
        for (var day = 0; day < 3; day++, clock.Now += TimeSpan.FromDays(1))
        {
            using var game = Start();
            // With a count of 3, this expects 2 on day 0, as one was taken before the crash, and 3
            // on each later day. The row ends at the first refusal. The cap of 20 lets a gift
            // without a limit fail instead of running on, so a promised count must not be above
            // 20.
            Assert.Equal(day == 0 ? getCount(game) - 1 : getCount(game), Enumerable.Range(0, 20).TakeWhile(_ => take(game)).Count());
        }

        StartedGame Start() => new(folder, builder => builder.RegisterInstance<TimeProvider>(clock));
    }
}
