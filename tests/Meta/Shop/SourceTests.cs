/*
 * Offers a player in the menu the five talent tokens that he lacks and checks that the button of
 * this offer opens the champions pass.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Shop;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta.Shop;

public sealed class SourceTests
{
    [Fact]
    public void Who_lacks_talent_tokens_is_led_to_the_pass_that_brings_them()
    {
        using var player = Player.InMenu();
        player.Get<PlayerRatingData>().MaxRatingPoints.Value = 2000;
        // Forget doesn't wait for the offer to end, so the test can tap its button while it is
        // open.
        player.Loop.Do(() => player.Loop.Stage.Errors.Forget("Tokens", player.Get<SceneLoader>().Services!.Resolve<WayToShop>().Offer(
            new(EInventoryType.CustomCurrency, 5, (int)ECustomCurrency.TalentToken))));
        player.Wait(1.5f);

        player.Tap("CHAMPIONS PASS");
        player.Wait(1);
        Assert.Contains(player.Open, static screen => screen is ChampionsBattlePassScreen);
    }
}
