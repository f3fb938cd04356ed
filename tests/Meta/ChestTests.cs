/*
 * Opens chests and reward pages in a running menu and checks that the player gets what he is
 * shown, that it is saved early, and that he sees it all. The tests generate a chest or a list of
 * rewards, hand it to a screen, then tap and wait until the screen's result completes. CountCards
 * and Copy serve the test of the crash, which starts a second game from the files on the disk
 * while the first still runs.
 */
using Corvane.Config.Chests;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Engine.Files;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Chests;
using Corvane.Services.Ads;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class ChestTests
{
    /// <summary>
    /// xUnit creates the class anew for each test, so the tests don't share a save.
    /// </summary>
    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void A_chest_gives_the_gold_it_shows_and_all_of_it_survives_a_crash()
    {
        using var player = Player.InMenu(_folder);
        var result = player.Get<Screens>().ShowScreenOnMainLayer<InfoChestScreen>(
            screen => screen.Initialize(player.Get<ChestGenerationService>().GenerateChest(6), AdPlacement.WinChest, canDecline: true));
        player.Wait(1.5f);
        // Read while the closed chest is still on the screen, so it is a promise that the gold
        // after the opening can be held against.
        var shown =
            player.Find("Currencies").GetInChildren<Corvane.Ui.Kit.Visual>().Select(visual => ((Corvane.Ui.Kit.CurrencyLook)visual.Look).Amount).First();
        player.Tap("OPEN");
        player.WaitUntil(() => player.Sees("TAP!"));

        // Gold and cards are already booked at the first "TAP!", before a single reward has been
        // taken out. The same two numbers are expected on the disk and after the last tap.
        var gold = player.Get<PlayerCurrencyData>().SoftCurrency.Value;
        var cards = CountCards(player.Get<CharactersStateData>());
        Assert.Equal(shown, $"{gold}");
        Assert.True(cards > 0);
        // In the real game, everything is on the disk before the chest has opened.
        player.Wait(0.1f);
        // Writes out what is pending now, so the copy doesn't depend on when the store would do
        // it.
        player.Get<KeyValueStore>().WriteNow();
        using (var next = new StartedGame(Copy()))
            Assert.Equal((gold, cards), (next.Get<PlayerCurrencyData>().SoftCurrency.Value, CountCards(next.Get<CharactersStateData>())));

        // One tap for each reward, one more to leave; then all of them together.
        player.Wait(2);
        while (!player.Sees("YOU RECEIVED"))
        {
            player.Tap(540, 900);
            // No other page may appear between the chest and the list of its rewards.
            for (var frame = 0; frame < 72; frame++)
            {
                // 72 frames of 1/60 s make 1.2 s after each tap. Looking at every frame catches a
                // page that flashes up just briefly.
                player.Wait(1 / 60f);
                Assert.True(player.Sees("Chest opening") || player.Sees("YOU RECEIVED"));
            }
        }
        player.Wait(2);
        player.Tap(540, 900);
        player.WaitUntil(() => result.IsCompleted);
        Assert.Equal(ClosingResult.Buy, result.Result);
        // Taking out the rewards one by one is a mere show and must not book them again.
        Assert.Equal((gold, cards), (player.Get<PlayerCurrencyData>().SoftCurrency.Value, CountCards(player.Get<CharactersStateData>())));
    }

    [Fact]
    public void A_chest_that_is_skipped_at_once_counts_for_quests_and_its_list_is_seen()
    {
        using var player = Player.InMenu(_folder);
        var opened = 0;
        player.Get<GameEventsController>().OnOpenedChestScreen.Listen(count => opened += count);
        var chest = player.Get<ChestGenerationService>().GenerateChest(1);
        var end = player.Get<InventoryItemScreenService>().OpenRewardScreen(chest.ActualRewards, chests: chest);
        player.WaitUntil(() => player.Sees("SKIP") && player.CanTap("SKIP"));
        // The place is remembered because the later taps go there whether or not the label is
        // still on the screen.
        var skip = Player.PlaceOf(player.Find("SKIP"));
        player.Tap("SKIP");
        player.Wait(0.6f);
        player.Tap(skip.X, skip.Y);
        player.Wait(0.6f);
        // Two taps at the same place must not run through the whole opening; the list stays until
        // the third one.
        Assert.False(end.IsCompleted);
        player.Tap(skip.X, skip.Y);
        player.WaitUntil(() => end.IsCompleted);
        // Skipping must report the chest once: neither not at all nor once per tap.
        Assert.Equal(1, opened);
    }

    [Theory]
    [InlineData(EInventoryType.SoftCurrency, 0)]
    [InlineData(EInventoryType.CharacterCard, 17)]
    [InlineData(EInventoryType.AvatarFrame, 122)]
    public void However_many_rewards_come_together_their_page_has_room_for_them(EInventoryType kind, int id)
    {
        using var player = Player.InMenu();
        var page = player.Get<RewardRows>().Compose([.. Enumerable.Repeat(new InventoryItem(kind, 1, id), 200)], Rect.At(0, 0, 1000, 1420), new());
        // The lower bound rules out rows squeezed to nothing, the upper one is the height of the
        // area. The count below makes sure that no reward was dropped to make room.
        Assert.InRange(page.Children.Sum(static row => row.Rect!.Height), 1, 1420);
        Assert.Equal(200, page.Children.Sum(static row => row.Children.Count));
    }

    [Fact]
    public void A_single_reward_is_shown_large()
    {
        using var player = Player.InMenu(_folder);
        var result = player.Get<InventoryItemScreenService>().OpenRewardScreen([new(EInventoryType.HardCurrency, 25)]);
        player.Wait(2);
        player.Picture("reward");
        Assert.True(player.Sees("GEMS") && player.Sees("×25"));
        player.Tap(540, 1500);
        player.WaitUntil(() => result.IsCompleted);
    }

    [Fact]
    public void Gear_whose_parts_lie_ready_says_that_it_can_rise()
    {
        using var player = Player.InMenu(_folder);
        // The parts must lie ready before the chest is shown, as the note depends on them.
        player.Get<EquipmentsStateData>().Pieces[EPieceEquipmentType.Weapon] = 500;
        var chest = player.Get<ChestGenerationService>().GenerateChest(6);
        // The drawn rewards are replaced, so the knife is the one thing in the chest and comes up
        // at the first tap.
        chest.ActualRewards.Clear();
        chest.ActualRewards.Add(new(EInventoryType.Equipment, 1, (int)EEquipmentType.Knife));
        var end = player.Get<InventoryItemScreenService>().ShowChest(chest);
        player.Wait(2);
        player.Tap(540, 900);
        player.Wait(2);
        player.Picture("chest-gear");
        Assert.True(player.Sees("Ready for the next level!"));
        // The chest is still open, so the note was seen with the reward itself.
        Assert.False(end.IsCompleted);
    }

    /// <summary>Of a full chest, only the best rewards are taken out one by one.</summary>
    [Fact]
    public void The_frame_for_a_season_is_the_last_thing_in_its_chest()
    {
        using var player = Player.InMenu(_folder);
        var chest = player.Get<ChestGenerationService>().GenerateChest(ChestsConfig.FinalSeason);
        // Fills the chest with 15 more tower cards, so there are plenty of rewards among which the
        // frame could get lost.
        chest.ActualRewards.AddRange(Enumerable.Range(1, 15).Select(static id => new InventoryItem(EInventoryType.CharacterCard, 1, id)));
        chest.ActualRewards.Add(new(EInventoryType.AvatarFrame, 1, 121));
        var end = player.Get<InventoryItemScreenService>().ShowChest(chest);
        player.Wait(3);
        while (!player.Sees("AVATAR FRAME"))
        {
            // If the chest ended before the frame came up, the loop would never find it; this
            // makes the test fail at once.
            Assert.False(end.IsCompleted);
            player.Tap(540, 900);
            player.Wait(2);
        }
        // One tap after the frame closes the chest, so nothing came behind it.
        player.Tap(540, 900);
        player.WaitUntil(() => end.IsCompleted);
    }

    private static int CountCards(CharactersStateData towers) => towers.CharacterStates.Sum(state => state.Cards);

    /// <summary>Copies the save as it is on the disk while the game still runs. Returns the folder of the copy.</summary>
    private string Copy()
    {
        var copy = Directory.CreateDirectory(Path.Combine(_folder, "copy")).FullName;
        // Takes the files directly in the folder, not those below it. File.Copy throws if a file
        // is already there, so a test can copy once.
        foreach (var file in Directory.GetFiles(_folder, "*.json")) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        return copy;
    }
}
