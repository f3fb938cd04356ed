/*
 * Checks what breaks do in a started game, from the call or tap that begins one to the result and
 * the balance that follow. Each test starts its own game through Player, takes services out of it
 * with Get and lets game time pass with Wait or WaitUntil, since a break that is shown takes
 * seconds to end. The test of the distance between breaks also registers its own clock, so that it
 * can skip days without playing them.
 */
using Autofac;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Engine.Platform;
using Corvane.Meta.Breaks;
using Corvane.Meta.Economy;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.Rewards;
using Corvane.Services.Ads;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Services;

public sealed class BreakTests
{
    [Fact]
    public void Only_a_whole_break_is_rewarded()
    {
        using var player = new Player();
        var ads = player.Get<IAds>();

        // The task is kept rather than awaited, because the test itself has to run the game until
        // the break ends.
        var left = ads.ShowRewarded(AdPlacement.HelperChest);
        player.Wait(2);
        player.Picture("break");
        // Two short breaks at a time would be rewarded twice for the same five seconds.
        Assert.False(ads.ShowRewarded(AdPlacement.HelperChest).Result);
        player.Tap("Close");
        player.WaitUntil(() => left.IsCompleted);
        Assert.False(left.Result);

        // After 4 seconds this break is still showing, and it has to end by itself within 3 more.
        var whole = ads.ShowRewarded(AdPlacement.HelperChest);
        player.Wait(4);
        Assert.True(ads.VideoAdShowing);
        player.WaitUntil(() => whole.IsCompleted, 3);
        Assert.True(whole.Result);
        Assert.False(ads.VideoAdShowing);
        // Three calls were made. The one closed early counts although it earned nothing, the
        // refused one doesn't.
        Assert.Equal(2, player.Get<PlayerAccountData>().AdsCount);
    }

    [Fact]
    public void Breaks_between_battles_keep_their_distance_and_can_be_bought_away()
    {
        // The clock has to be registered while the game is built, so that the cooldown is measured
        // by it.
        var clock = new TestClock(new(2026, 3, 10, 12, 0, 0));
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(clock));
        var breaks = player.Get<InterstitialFlowController>();
        Assert.Equal(InterstitialShowResult.NotReady, breaks.Check());

        clock.Now += TimeSpan.FromDays(7);
        var shown = breaks.TryShowInterstitialFlow(AdPlacement.BattleResult);
        player.Wait(1);
        player.Picture("break-between");
        player.WaitUntil(() => shown.IsCompleted, 5);
        Assert.Equal(InterstitialShowResult.Shown, shown.Result);
        // Tests both sides of the limit: one second before SkipAfterInterstitial has passed the
        // cooldown still holds, and at exactly that many seconds it is over.
        clock.Now += TimeSpan.FromSeconds(player.Get<InterstitialAdsSettings>().SkipAfterInterstitial - 1);
        Assert.Equal(InterstitialShowResult.Cooldown, breaks.Check());
        clock.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(InterstitialShowResult.Shown, breaks.Check());

        // Pays for the offer bought below. The last assertion expects nothing to be left of it.
        player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.HardCurrency, 150), "test");
        player.Wait(0.5f);
        player.Tap("ShopScreen");
        player.Wait(1);
        player.Tap("OFFERS");
        player.Wait(1);
        player.Picture("no-breaks-in-shop");
        player.Tap("OfferInterstitialFreeItemView");
        player.Wait(1);
        player.Picture("no-breaks");
        player.Tap("InterstitialFreeBonus");
        player.Wait(1);
        player.Tap("OK");
        player.Wait(1);
        // The clock hasn't moved since Check returned Shown, so only the purchase can have changed
        // the answer.
        Assert.Equal(InterstitialShowResult.NotReady, breaks.Check());
        Assert.Equal(0, player.Get<PlayerCurrencyData>().HardCurrency.Value);
    }

    [Fact]
    public void Who_needs_no_breaks_loses_nothing_that_costs_one()
    {
        using var player = Player.InMenu();
        // Puts the purchase straight into the data, without the shop.
        player.Get<OffersStorageIndexData>().Purchases.Add(new() { Id = "NoAds" });
        var shown = player.Get<InventoryItemScreenService>().OpenRewardScreen([new(EInventoryType.SoftCurrency, 70)], new(AdPlacement.ShopFreeDouble));
        player.Wait(2);
        player.Picture("received-without-breaks");
        Assert.False(player.Sees("CLAIM"));
        // Escape must not close the screen, or the doubled claim couldn't be tapped afterwards.
        player.Loop.KeyDown(Key.Escape);
        player.Wait(1);
        player.Tap("CLAIM ×2");
        player.Wait(1);
        Assert.Equal(ClosingResult.IncreaseRewardWithAds, shown.Result);

        var battle = new EndedBattle(new(EBattleResultType.WON, EBattleMode.Coop, [1, 2, 3, 4, 5], 0, 12, 0), [], HeroIds.Genius, 15, 12) { CoopBonus = 100 };
        // Read before the result screen opens, so that the difference at the end is the CoopBonus
        // of 100 alone.
        var gold = player.Get<PlayerCurrencyData>().SoftCurrency.Value;
        player.GoToBattle();
        player.Wait(1);
        _ = player.Get<Screens>().ShowScreenOnMainLayer<ResultScreen>(screen => screen.Initialize(battle, null));
        player.Wait(4);
        player.Tap("CONTINUE");
        player.Wait(1);
        player.Picture("bonus-without-breaks");
        Assert.Equal(gold + 100, player.Get<PlayerCurrencyData>().SoftCurrency.Value);
    }
}
