/*
 * Checks the emoji tab of the collection by tapping: how an owned emoji is exchanged for a
 * selected one, and where an emoji of the premium status leads. An exchange takes three steps,
 * namely a tap on the new emoji, "USE", and a tap on the one to be replaced. The selection is read
 * from the account record.
 */
using System.Numerics;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Platform;
using Corvane.Meta.Collection;
using Corvane.Meta.Economy;
using Corvane.Meta.Shop.Premium;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class EmojiTests
{
    [Fact]
    public void A_won_emoji_takes_the_place_of_another_one()
    {
        using var player = Player.InMenu();
        player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.Emoji, 1, 9)], "test");
        Tap(nameof(CardsScreen));
        Tap("Emoji tab");

        // A tap on an emoji that the player lacks only tells where it comes from.
        Tap("Emoji 12");
        Assert.False(player.Sees("USE"));
        // A tap on an empty place cancels the exchange, and so does the back key.
        foreach (var letGo in (Action[])[() => player.Tap(20, 1150), () => player.Loop.KeyDown(Key.Escape)])
        {
            Tap("Emoji 9");
            Tap("USE");
            letGo();
            player.Wait(1);
            Assert.False(player.Sees("USE"));
            Tap("Sent emoji 3");
            Assert.Equal(Enumerable.Range(1, 8), player.Get<PlayerAccountData>().SelectedEmoji);
        }
        Tap("Emoji 9");
        Tap("USE");
        Tap("Sent emoji 3");

        // Emoji 9 takes exactly the third place, where 3 was, and the other seven keep their
        // order.
        Assert.Equal([1, 2, 9, 4, 5, 6, 7, 8], player.Get<PlayerAccountData>().SelectedEmoji);
        Tap("Emoji 9");
        Assert.True(player.Sees("IN USE"));

        void Tap(string what)
        {
            player.Tap(what);
            player.Wait(1);
        }
    }

    [Fact]
    public void Emoji_of_the_premium_status_lead_to_it()
    {
        using var player = Player.InMenu();
        player.Tap(nameof(CardsScreen));
        player.Wait(1);
        player.Tap("Emoji tab");
        player.Wait(1);
        // Scrolls the list up by 1000 units to reach emoji 15, which is tapped next.
        player.Drag(new Vector2(540, 1500), new Vector2(540, 500));
        player.Wait(1);
        player.Tap("Emoji 15");
        player.Wait(0.5f);
        player.Tap("Use");
        player.Wait(1);

        Assert.Contains(player.Open, static screen => screen is PremiumStatusInfoScreen);
    }
}
