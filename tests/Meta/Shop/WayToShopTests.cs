/*
 * Offers five units of a currency that no shelf sells, taps the button named in the test data and
 * checks which screen it opens.
 */
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Ranks;
using Corvane.Meta.Rewards.Sources;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Shop;

public sealed class WayToShopTests
{
    [Theory]
    [InlineData(ECustomCurrency.TalentToken, "CHAMPIONS PASS", typeof(ChampionsBattlePassScreen))]
    [InlineData(ECustomCurrency.SurvivalNote, "RATING", typeof(RatingScreen))]
    public void Who_lacks_what_no_shelf_sells_is_led_to_where_it_comes_from(ECustomCurrency currency, string way, Type where)
    {
        using var player = Player.InMenu();
        player.Get<PlayerRatingData>().MaxRatingPoints.Value = 2000;
        // Offer is still running while the test taps, so it is only forgotten, not awaited.
        player.Loop.Stage.Errors.Forget("Source", player.Get<ItemSources>().Offer(new(currency, 5)));
        player.Wait(1.5f);

        player.Picture($"source-{currency}");
        player.Tap(way);
        player.Wait(1);
        // The expected screen comes as a Type, so the exact class is compared. A derived screen
        // wouldn't count.
        Assert.Contains(player.Open, screen => screen.GetType() == where);
    }
}
