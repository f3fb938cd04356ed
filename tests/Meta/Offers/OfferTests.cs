using Autofac;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Offers;

public sealed class OfferTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("corvane").FullName;
    private readonly TestClock _clock = new(new(2026, 3, 4, 12, 0, 0));

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void An_offer_is_paid_once_and_is_gone_after_a_restart()
    {
        using (var game = Start(rank: 3))
        {
            var offers = game.Get<OffersService>();
            var offer = offers.Begin(offers.GetNext()!);
            Assert.Null(offers.GetNext());
            var deal = offers.GetDeal(offer);
            Assert.Equal([EPurchase.Done, EPurchase.SoldOut], Enumerable.Range(0, 2).Select(_ => game.Get<PurchaseService>().Buy(deal).Result));
        }
        using var next = Start(rank: 3);
        Assert.Empty(next.Get<OffersService>().GetActive());
        Assert.Single(next.Get<OffersStorageIndexData>().Purchases);
    }

    [Fact]
    public void In_sixty_days_offers_come_in_turn_and_none_outlives_its_time()
    {
        using var game = Start(rank: 9);
        game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.CustomCurrency, 50, (int)ECustomCurrency.Accumulator)], "test");
        var (offers, seen) = (game.Get<OffersService>(), new HashSet<string>());
        for (var hour = 0; hour < 60 * 24; hour += 5, _clock.Now += TimeSpan.FromHours(5))
        {
            offers.BringUpToDate();
            if (offers.GetNext() is { } next) seen.Add(offers.Begin(next).Id);
            Assert.InRange(offers.GetActive().Count, 0, 6);
            Assert.All(offers.GetActive(), offer => Assert.True(offers.ActiveEndsAt(offer) > _clock.Now));
        }
        Assert.Superset(new HashSet<string> { "AccumulatorPackV1", "AccumulatorPackV2", "PremiumOfferV1", "NoAds", "PackUltraBenefit", "PackLostTreasure", "PackBountyAuction" }, seen);
        Assert.DoesNotContain("PackStepToGreatness", seen);
    }

    private StartedGame Start(int rank)
    {
        var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
        var points = game.Get<RatingConfig>().RatingData[rank - 1].LowRatingPoints - game.Get<PlayerRatingData>().RatingPoints.Value;
        if (points > 0) game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.RatingPoints, points), new(EInventoryType.HardCurrency, 900)], "test");
        game.Get<BattleResultsData>().CompletedBattlesInSession.Value = 1;
        game.Get<BattleResultsData>().CommonCompletedBattles.Value = 20;
        return game;
    }
}
