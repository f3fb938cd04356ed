/*
 * Checks that the menu keeps up with changes made behind a page that is already open: its texts, a
 * chest dialog from the shop and the trader's gift. InMenu first writes an advanced save with a
 * StartedGame and then starts a Player on the same folder. Open shows a page through the loop's
 * stage, and TextsOf turns what it shows into a sorted array, so that two states can be compared
 * as a whole.
 */
using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Data.Records.Shop;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection;
using Corvane.Meta.Coop;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Luck.Views;
using Corvane.Meta.Passes.Crit;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Rewards.Chests;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Shop.Views;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Engine.Text;
using Xunit;

namespace Corvane.Tests.Meta;

/// <summary>Pages stand open while the player gets something elsewhere.</summary>
public sealed class TruePagesTests
{
    private readonly string _folder = TestFolder.Create();

    [Theory]
    [InlineData(typeof(CardsScreen))]
    [InlineData(typeof(CoopScreen))]
    [InlineData(typeof(CritRewardsScreen))]
    [InlineData(typeof(BattlePassScreen))]
    [InlineData(typeof(ShopScreen))]
    public void A_page_that_stands_open_tells_the_same_as_one_that_opens_now(Type page)
    {
        using var player = InMenu();
        var before = Open(player, page);
        var old = TextsOf(before);

        GetMuch(player);
        player.Wait(1);
        // Read before the page is opened a second time, so a difference from the old texts comes
        // from the open page itself.
        var now = TextsOf(before);

        // Without this, a page that ignores the rewards could pass, as long as a fresh one showed
        // the same.
        Assert.NotEqual(old, now);
        // The left argument runs first, so the fresh page has had its four seconds before either
        // is read. Both are then read with no wait between them.
        Assert.Equal(TextsOf(Open(player, page)), TextsOf(before));
    }

    [Fact]
    public void A_season_that_ends_in_the_shop_changes_wheel_and_chests()
    {
        using var player = InMenu();
        player.Loop.Do(() => player.Get<InventoryItemsService>().PipelineApplyReward(
            [new(EInventoryType.PremiumStatus, 3), new(EInventoryType.HardCurrency, 500)], "test"));
        Open(player, typeof(ShopScreen));
        TapGoods("Buy chest 1");
        Assert.Single(player.Open.OfType<InfoChestScreen>());

        // Raises the best rating to the lower bound of the third entry in RatingData, which has to
        // close the open chest dialog. The 500 hard currency must still be there afterwards.
        player.Get<PlayerRatingData>().MaxRatingPoints.Value = player.Get<RatingConfig>().RatingData[2].LowRatingPoints;
        player.Wait(1);
        Assert.Empty(player.Open.OfType<InfoChestScreen>());
        Assert.Equal(500, player.Get<PlayerCurrencyData>().HardCurrency.Value);

        TapGoods("Spin");
        player.WaitUntil(() => player.Open.OfType<SurvivorsLuckRouletteScreen>().Any());

        void TapGoods(string what)
        {
            player.Find("Products").Get<ScrollView>()!.Centre(player.Find(what));
            player.Wait(1);
            player.Tap(what);
            player.Wait(1);
        }
    }

    [Fact]
    public void The_trader_comes_while_the_player_stays_in_the_menu()
    {
        using var player = InMenu();
        // Takes the gift on offer first, so the one at the end should be a new one. Moving the
        // timestamp back four hours stands for the waiting.
        player.Get<PurchaseService>().Buy(player.Get<Trader>().GetGift());
        player.Get<ShopStateData>().LastUtcTimeRegeneratedItems -= TimeSpan.FromHours(4);
        player.Wait(11);
        Assert.True(player.Get<Trader>().HasGift);
    }

    private static Corvane.Ui.Screen Open(Player player, Type page)
    {
        player.Loop.Stage.Errors.Forget(page.Name, player.Get<Screens>().ShowScreenOnMainLayer(page));
        player.Wait(4);
        // Takes the last one because an earlier page of the same type may still be open.
        return player.Open.Last(screen => screen.GetType() == page);
    }

    private static string[] TextsOf(Corvane.Ui.Screen page) =>
        [.. page.Object.GetInChildren<IText>().Where(static text => ((Behaviour)text).Object.ActiveInHierarchy).Select(static text => text.Text).Order()];

    private static void GetMuch(Player player)
    {
        var (items, towers) = (player.Get<InventoryItemsService>(), player.Get<TowersConfig>().Towers.Where(static tower => !tower.InDevelop).ToArray());
        player.Loop.Do(() => items.PipelineApplyReward(
        [
            new(EInventoryType.PremiumStatus, 3),
            .. towers.Take(12).Select(static tower => new InventoryItem(EInventoryType.UnblockCharacterCard, 1, tower.Id)),
            .. towers.Take(12).Select(static tower => new InventoryItem(EInventoryType.CharacterCard, 20, tower.Id)),
        ], "test"));
    }

    private Player InMenu()
    {
        // The inner game must be disposed before the player starts, because both use the same
        // folder.
        using (var game = new StartedGame(_folder))
        {
            game.Get<TutorialData>().FinishedTutorial.Value = true;
            game.Get<QuestsData>().LastCompletedCareerId = 1022;
            Veteran.Rise(game);
            game.Get<GameCalendar>().BringUpToDate();
        }
        return Player.InMenu(_folder);
    }
}
