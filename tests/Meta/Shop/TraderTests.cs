/*
 * Checks the trader's goods, gift, calls and prices, and the daily battery next to him. The tests
 * move a clock that Start registers as the time of the game, then call BringUpToDate, which makes
 * the trader compare his goods with the new time. Two games started in one test share a folder, so
 * the second one shows what was saved. Goods gives the tower ids in the order of the table, by
 * which the tests tell whether he has brought something new.
 */
using Autofac;
using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records.Shop;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Shop;

public sealed class TraderTests
{
    private readonly string _folder = TestFolder.Create();
    private readonly TestClock _clock = new(new(2026, 3, 4, 12, 0, 0));

    [Fact]
    public void His_goods_stay_for_four_hours_and_what_was_taken_is_gone()
    {
        int[] goods;
        using (var game = Start())
        {
            var trader = game.Get<Trader>();
            goods = Goods(trader);
            // Five cards and the gift make six.
            Assert.Equal(6, goods.Append(trader.GetGift().Rewards[0].SubType).Count());
            Assert.Equal(goods.Length, goods.Distinct().Count());
            game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.SoftCurrency, 9999)], "test");

            var deal = trader.GetProducts()[2];
            // Select is lazy, so the same deal is bought twice, one after the other, while the
            // results are compared. The first purchase goes through and the second finds it sold
            // out.
            Assert.Equal([EPurchase.Done, EPurchase.SoldOut], Enumerable.Repeat(deal, 2).Select(same => game.Get<PurchaseService>().Buy(same).Result));
            Assert.True(game.Get<PurchaseService>().Buy(trader.GetGift()).IsDone);
        }
        _clock.Now += TimeSpan.FromHours(3.9);
        using (var game = Start())
        {
            var trader = game.Get<Trader>();
            Assert.Equal(goods, Goods(trader));
            // The third entry is the deal with index 2 and the last one is the gift, the two that
            // were taken before the restart.
            Assert.Equal([true, true, false, true, true, false], trader.GetProducts().Append(trader.GetGift()).Select(deal => deal.IsLeft!()));

            // 3.9 and 0.2 hours make 4.1, just past the four hours that the goods stay.
            _clock.Now += TimeSpan.FromHours(0.2);
            trader.BringUpToDate();
            Assert.All(trader.GetProducts().Append(trader.GetGift()), deal => Assert.True(deal.IsLeft!()));
        }
    }

    [Fact]
    public void While_the_player_thinks_about_a_card_it_stays_on_the_table()
    {
        using var game = Start();
        game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.SoftCurrency, 9999)], "test");
        var trader = game.Get<Trader>();
        // HoldGoods keeps the present goods on the table until its result is disposed. Without it,
        // BringUpToDate would change them after the five hours below.
        var (goods, deal, trade) = (Goods(trader), trader.GetProducts()[0], trader.HoldGoods());

        _clock.Now += TimeSpan.FromHours(5);
        trader.BringUpToDate();
        Assert.Equal(goods, Goods(trader));
        Assert.True(game.Get<PurchaseService>().Buy(deal).IsDone);

        trade.Dispose();
        // Dispose alone must bring the goods that were due, as BringUpToDate isn't called again.
        // The old deal stays sold out afterwards, although the table is full.
        Assert.All(trader.GetProducts(), next => Assert.True(next.IsLeft!()));
        Assert.Equal(EPurchase.SoldOut, game.Get<PurchaseService>().Buy(deal).Result);
    }

    [Fact]
    public void A_clock_set_back_brings_neither_goods_nor_calls_nor_batteries()
    {
        using var game = Start();
        var (trader, power) = (game.Get<Trader>(), game.Get<DailyPower>());
        // A day has three calls, so the fourth is refused. The goods are read only after this,
        // because a call changes them.
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => trader.TryCall()));
        var goods = Goods(trader);
        game.Get<PurchaseService>().Buy(power.GetDeal());

        _clock.Now -= TimeSpan.FromDays(1);
        BringUpToDate();
        Assert.Equal((0, false), (trader.CallsLeft, power.HasBattery));
        Assert.Equal(goods, Goods(trader));
        // The tolerance of 0.1 hours leaves six minutes around a full day.
        Assert.Equal(24, (trader.NextVisit - _clock.Now).TotalHours, 0.1);

        // One day back and two forward is one day after the start, so this is a new day for the
        // calls and the battery as well.
        _clock.Now += TimeSpan.FromDays(2);
        BringUpToDate();
        Assert.Equal((3, true), (trader.CallsLeft, power.HasBattery));

        void BringUpToDate()
        {
            trader.BringUpToDate();
            power.BringUpToDate();
        }
    }

    [Fact]
    public void Once_in_his_life_a_player_finds_a_legend()
    {
        using var game = Start();
        var (trader, ranks) = (game.Get<Trader>(), game.Get<RatingConfig>());
        game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.RatingPoints, ranks.RatingData[1].LowRatingPoints)], "test");
        game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.UnblockCharacterCard, 1, 17)], "test");
        // Makes sure that the rating above, with index 1 in the list, really gave rank 2 before
        // the call is tested.
        Assert.Equal(2, game.Get<PlayerRank>().MaxRank);

        trader.TryCall();
        // The legend must lie in the first place. The flag checked next is what the save keeps
        // about it.
        Assert.Equal(ERarityType.Legendary, game.Get<TowersConfig>().GetConfigByTowerId(Goods(trader)[0]).RarityType);
        Assert.True(game.Get<ShopStateData>().ShowedLegendary);
    }

    [Fact]
    public void Each_of_his_cards_has_its_price()
    {
        using var game = Start();
        var (trader, prices) = (game.Get<Trader>(), game.Get<RandomProductConfig>().CostPerCharacterCard);
        // The body runs before the first call, so it checks the goods of the start and those after
        // each call, until the trader refuses another one. A deal of 10 cards must cost ten times
        // the price for its rarity.
        do
            Assert.All(trader.GetProducts(), deal => Assert.Equal(
                prices[game.Get<TowersConfig>().GetConfigByTowerId(deal.Rewards[0].SubType).RarityType] * deal.Rewards[0].Count, deal.Price!.Count));
        while (trader.TryCall());
    }

    private static int[] Goods(Trader trader) => [.. trader.GetProducts().Select(static deal => deal.Rewards[0].SubType)];

    private StartedGame Start() => new(_folder, builder => builder.RegisterInstance(_clock).As<TimeProvider>());
}
