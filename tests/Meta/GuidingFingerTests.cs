/*
 * Plays the menu the way a player would and checks where the pointing finger leads him: through
 * building and wearing his first gear, and to the free gift in the shop. xUnit makes a new
 * instance of the class for each test, so each begins with its own player in the menu, and Dispose
 * ends that game. A test prepares the state through the services it gets from the player, acts
 * with taps, drags or raw pointer events, and lets time pass with Wait before it reads PointedAt
 * or the visible texts.
 */
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Shop;
using Corvane.Engine.Layout;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;
using Xunit;
using static Corvane.Data.EInventoryType;

namespace Corvane.Tests.Meta;

public sealed class GuidingFingerTests : IDisposable
{
    private readonly Player _player = Player.InMenu();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Whoever_follows_the_fingers_builds_and_wears_his_first_gear()
    {
        // Gold and 110 weapon parts are the only help. From here on, taps go where the finger
        // points or dismiss a result, so the test passes only if the finger alone leads to a worn
        // piece.
        _player.Get<InventoryItemsService>().ApplyReward([new(SoftCurrency, 2000), new(EquipmentPiece, 110, (int)EPieceEquipmentType.Weapon)], "test");

        // Ends as soon as one slot of the deck holds an id. Each round waits one second, so a
        // finger that leads nowhere fails after 90 rounds with the visible texts as the message,
        // instead of looping on.
        for (var seconds = 0; _player.Get<DeckStateData>().CurrentEquipments().Values.All(static id => id is null); seconds++)
        {
            Assert.True(seconds < 90, string.Join(" | ", _player.Texts));
            // What was built is shown until a tap.
            if (_player.PointedAt is { } target) _player.Tap(target.Name);
            else if (_player.Sees("TAP TO CONTINUE")) _player.Tap(500, 1850);
            _player.Wait(1);
        }

        // Leaves a finger that comes back late the time to appear before it is ruled out.
        _player.Wait(2);
        Assert.Null(_player.PointedAt);
        Assert.True(_player.Get<FingerTutorialProgressData>().EquipmentTutorialProgress.IsDone(EEquipmentTutorialStep.SelectEquipment));
    }

    [Fact]
    public void Whoever_wears_gear_is_not_shown_how_to()
    {
        // With the building step done, only the wearing step could still bring the finger. The
        // pistol is merely owned, while the knife's id goes into the weapon slot.
        _player.Get<FingerTutorialProgressData>().EquipmentTutorialProgress.Complete(EEquipmentTutorialStep.Create);
        var gear = _player.Get<EquipmentController>();
        gear.AddState(EEquipmentType.Pistol, 1);
        _player.Get<DeckStateData>().ChangeCurrentDeckEquipment(EPieceEquipmentType.Weapon, gear.AddState(EEquipmentType.Knife, 1).Id);
        _player.Tap("CardsScreen");
        _player.Wait(1);
        _player.Tap("Hero tab");
        // Six checks, one second apart. The wait stands in the loop's last part, so the first
        // check comes right after the tap.
        for (var seconds = 0; seconds < 6; seconds++, _player.Wait(1)) Assert.Null(_player.PointedAt);
    }

    [Fact]
    public void The_finger_stays_at_the_parts_that_are_enough()
    {
        _player.Get<InventoryItemsService>().ApplyReward([new(SoftCurrency, 2000), new(EquipmentPiece, 110, (int)EPieceEquipmentType.Weapon)], "test");
        // The condition is read before the tap, so the loop stops with the finger on the weapon
        // parts and these not yet tapped.
        for (; _player.PointedAt?.Name != "Weapon parts"; _player.Wait(1))
            if (_player.PointedAt is { } target) _player.Tap(target.Name);

        // Other parts must not move the finger on. Only a tap on the parts it points at brings it
        // to "Go".
        _player.Tap("Helmet parts");
        _player.Wait(1);
        Assert.Equal("Weapon parts", _player.PointedAt?.Name);
        _player.Tap("Weapon parts");
        _player.Wait(1);
        Assert.Equal("Go", _player.PointedAt?.Name);
    }

    [Fact]
    public void No_list_scrolls_back_to_what_the_player_has_scrolled_away()
    {
        _player.Get<InventoryItemsService>().ApplyReward([new(SoftCurrency, 2000), new(EquipmentPiece, 110, (int)EPieceEquipmentType.Weapon)], "test");
        _player.Tap("CardsScreen");
        _player.WaitUntil(() => _player.PointedAt?.Name == "Hero tab");

        _player.Drag(new(540, 1500), new(540, 500));
        _player.Wait(4);

        var list = _player.Find("Hero tab").GetInParents<ScrollView>()!;
        // The drag covers 1000 units, so more than half of it must be left after four seconds in
        // which the guide could have scrolled back.
        Assert.True(list.Offset > 500, $"{list.Offset}");
    }

    [Fact]
    public void No_list_scrolls_under_the_player_s_hand()
    {
        _player.Get<FingerTutorialProgressData>().EquipmentTutorialProgress.Complete(EEquipmentTutorialStep.Create);
        _player.Get<EquipmentController>().AddState(EEquipmentType.Pistol, 1);
        _player.Wait(1);
        _player.Tap("CardsScreen");
        _player.Wait(1);
        var list = _player.Find("Hero tab").GetInParents<ScrollView>()!;
        // The pointer goes down and stays down, so the list must keep its offset of 0 for the
        // whole wait.
        _player.Loop.PointerDown(new(270, 700));
        _player.Wait(4);
        Assert.Equal(0, list.Offset);

        _player.Loop.PointerUp(new(10, 10));
        _player.WaitUntil(() => _player.PointedAt is not null);
        // Once the hand is up, the list does scroll. This proves that the 0 above came from the
        // hand, and not from a target that was in view anyway.
        Assert.NotEqual(0, list.Offset);
    }

    [Fact]
    public void The_first_visit_to_the_shop_shows_its_gift_and_a_tap_takes_it()
    {
        var record = _player.Get<ShopTutorialData>();
        record.CanShowGiftCharacterCardProductTutorial = true;
        _player.Tap("ShopScreen");
        _player.WaitUntil(() => _player.Sees("This gift is free! A new one comes every 4 hours."));
        _player.Wait(3);
        _player.Tap("Gift");
        _player.Wait(1);

        Assert.True(_player.Sees("YOU RECEIVED"));
        // Taking the gift has to set the one flag and clear the other.
        Assert.True(record is { HasGiftCharacterCardProductTutorialCompleted: true, CanShowGiftCharacterCardProductTutorial: false });
    }

    [Fact]
    public void Whoever_takes_the_gift_at_once_is_not_shown_it()
    {
        _player.Get<ShopTutorialData>().CanShowGiftCharacterCardProductTutorial = true;
        _player.Tap("ShopScreen");
        // Short enough for the tap to come before the explanation. The two seconds after the tap
        // then show that it does not follow later either.
        _player.Wait(0.4f);
        _player.Tap("Gift");
        _player.Wait(2);
        Assert.True(_player.Sees("YOU RECEIVED"));
        Assert.False(_player.Sees("This gift is free! A new one comes every 4 hours."));
    }
}
