/*
 * Plays through the rating track as the player sees it, from the news that opens it to gifts,
 * chests, new ranks and the season's end. Player runs the game with its menu and is driven by taps
 * and waits, while StartedGame is enough for tests that need no screen. Points are booked through
 * InventoryItemsService, and earlier gifts are often marked as Got directly, so that the one gift
 * or screen under test comes first. Taps depend on what is on the screen, so the waits before them
 * are part of the order. Tests that start a second game use the same folder to see what was saved.
 */
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Engine.Platform;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Ranks;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta;

/// <summary>
/// Each test case gets its own folder, which its players and games share one after another.
/// </summary>
public sealed class RatingScreenTests
{
    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void A_season_that_turns_while_the_track_is_open_ends_as_any_other()
    {
        using var player = Player.InMenu(_folder);
        var rating = player.Get<PlayerRatingData>();
        rating.RatingPoints.Value = rating.MaxRatingPoints.Value = 2451;
        var gifts = player.Get<RatingScreenStateData>();
        // With all gifts taken, none of them can be in the way when the season turns.
        for (var i = 0; i < gifts.Count; i++) gifts.SetStateAtIndex(i, EGiftState.Got);
        player.Tap(nameof(RatingProgressBar));
        player.Wait(1);

        // The event is raised from within the game's loop, while the track is the screen in front.
        player.Loop.Do(player.Get<GameEventsController>().OnStartedNewSeason.Raise);

        player.WaitUntil(() => player.Open.Any(static screen => screen is SeasonFinaleScreen));
        // Behind the finale, the track already shows where the player begins the new season.
        Assert.Contains(player.Open.OfType<RatingScreen>().Single().Object.GetInChildren<PlayerCell>(), static cell => cell.Object.Active);
    }

    /// <summary>
    /// Takes a gift that holds a chest and something else. What was received must be the chest's
    /// content plus the items beside it, in any order.
    /// </summary>
    [Fact]
    public void What_lies_beside_the_chest_of_a_gift_comes_with_it()
    {
        using var game = new StartedGame(_folder);
        // Searches the real config for the first such step, and fails if there is none. The index
        // is the place on the whole track.
        var (index, step) = game.Get<RatingConfig>().GetRatings().Index()
            .First(static step => step.Item.Data.InventoryItems is { Count: > 1 } gift && gift.Any(static item => item.InventoryType == EInventoryType.Chest));
        var taken = game.Get<RatingGifts>().Take(index);
        Assert.Equivalent(
            taken.Chests.Single().ActualRewards.Concat(step.Data.InventoryItems.Where(static item => item.InventoryType != EInventoryType.Chest)),
            taken.Received);
    }

    [Fact]
    public void After_a_win_the_track_opens_at_the_gift_and_pays_it_once()
    {
        using (var player = Player.InMenu(_folder))
        {
            // The reward raises the rating, while the spoils and HasRisen tell the menu of it.
            // Together they stand for a battle that was won.
            player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, 30), "test");
            player.Get<BattleSpoils>().Add(EInventoryType.RatingPoints, 30);
            player.Get<NewRanks>().HasRisen = true;
            // Leaving the main screen and coming back gives the menu its occasion to show the
            // news.
            player.Tap(nameof(ClanScreen));
            player.Wait(1);
            player.Tap(nameof(MainBattleScreen));
            player.WaitUntil(() => player.Open.Any(static screen => screen is RatingScreen));
            // Gives the track time to reach the gift before the tap.
            player.Wait(1.2f);

            player.Tap("CLAIM");
            player.Wait(1);
            Continue(player);
            Assert.Equal(150, Gold(player));
            // The towers of the next steps are open without a tap.
            Assert.False(player.Sees("CLAIM"));
            Assert.False(player.Get<CharactersStateData>().FindById(Corvane.Config.TowerIds.Cop).Blocked);
            // The finger that points at Close comes with a delay, so there is none at first.
            Assert.Null(player.PointedAt);
            player.WaitUntil(() => player.PointedAt?.Name == "Close");
            player.Picture("track-finger");
            player.Tap("Close");
            player.Wait(0.5f);
        }

        // A new game on the same folder must know that the gift was taken: no button to claim it,
        // and the same gold as before.
        using var next = Player.InMenu(_folder);
        next.Tap(nameof(RatingProgressBar));
        next.Wait(1);
        Assert.False(next.Sees("CLAIM"));
        Assert.Equal(150, Gold(next));
    }

    /// <summary>A new rank opens the track even after a later defeat, since it still has to be celebrated.</summary>
    [Theory]
    [InlineData(30, false)]
    [InlineData(60, true)]
    public void The_track_comes_after_the_battle_that_has_raised_the_rating_and_not_after_a_later_defeat(int points, bool isRank)
    {
        using var game = new StartedGame(_folder);
        // Set by hand, since the track's news is tested here for a player who is past the
        // tutorial.
        game.Get<TutorialData>().FinishedTutorial.Value = true;
        game.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, points), "test");
        // The win is evaluated before the defeat, and both work on the same game. After 30 points
        // the defeat silences the news, while the new rank that 60 points bring keeps it alive.
        Assert.Equal((true, isRank), (ComesAfter(points), ComesAfter(-20)));

        // Plays the end of a battle: the spoils have to be there before the event is raised, and
        // are taken before the news is asked for. The rating itself isn't changed here, so a
        // defeat can't undo the rank.
        bool ComesAfter(int rating)
        {
            game.Get<BattleSpoils>().Add(EInventoryType.RatingPoints, rating);
            game.Get<GameEventsController>().OnEndBattle.Raise(new(rating > 0 ? EBattleResultType.WON : EBattleResultType.LOSE, EBattleMode.Pvp, [], 1, 8, 3));
            game.Get<BattleSpoils>().Take();
            return game.Get<NewRanks>().HasNews;
        }
    }

    /// <summary>
    /// The player is about to tap BATTLE when the track slides in front of him. Taps at that place
    /// must not reach the track's own button, or he would land in the events.
    /// </summary>
    [Fact]
    public void A_track_that_comes_by_itself_takes_no_tap_that_was_meant_for_BATTLE()
    {
        using var player = Player.InMenu(_folder);
        var (items, gifts) = (player.Get<InventoryItemsService>(), player.Get<RatingScreenStateData>());
        // Brings the player just below the rank. Its gifts are taken and its news is marked as
        // seen, so that the 30 points below are the only reason for the track to open.
        items.PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, 272), "test");
        for (var i = 0; i < gifts.Count; i++)
            if (gifts.GetStateAtIndex(i) == EGiftState.Open) gifts.SetStateAtIndex(i, EGiftState.Got);
        player.Get<NewRanks>().MarkSeen();
        // The next rank opens the events. On the track, the button that leads there is in the same place as BATTLE.
        items.PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, 30), "test");
        // Measured while the menu is still in front, because the button can't be looked up in the
        // same way behind the track.
        var battle = Player.PlaceOf(player.Find("BATTLE"));
        player.Get<NewRanks>().HasRisen = true;
        player.Get<MenuFlow>().Ask();
        player.WaitUntil(() => player.Open.Any(static screen => screen is RatingScreen));
        // Four taps in under a second, as from somebody who taps impatiently. The wait after them
        // lets a wrongly opened screen appear.
        for (var taps = 0; taps < 4; taps++)
        {
            player.Tap(battle.X, battle.Y);
            player.Wait(0.2f);
        }
        player.Wait(1);
        Assert.IsType<RatingScreen>(player.Open.Last());
    }

    [Fact]
    public void Looking_ahead_on_the_track_a_tap_on_a_locked_gift_leads_nowhere()
    {
        using var player = Player.InMenu(_folder);
        // Enough points to stand in the middle of the track, with locked gifts still ahead.
        player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, 400), "test");
        var gifts = player.Get<RatingScreenStateData>();
        for (var i = 0; i < gifts.Count; i++)
            if (gifts.GetStateAtIndex(i) == EGiftState.Open) gifts.SetStateAtIndex(i, EGiftState.Got);
        player.Get<NewRanks>().MarkSeen();
        player.Tap(nameof(RatingProgressBar));
        player.Wait(1);
        // Dragging down brings the later steps into view.
        player.Drag(new(540, 700), new(540, 1700));
        player.Wait(2);

        player.Tap("Golden ticket");
        player.Wait(2);
        // The gift is still in sight, so the tap has neither opened another screen nor scrolled
        // the track away.
        Assert.True(player.Sees("Golden ticket"));
    }

    [Fact]
    public void Nothing_tells_of_a_new_league_before_the_track_announces_it()
    {
        using var player = Player.InMenu(_folder);
        var (ratings, items) = (player.Get<NewRanks>(), player.Get<InventoryItemsService>());
        // Stops 5 points short of the floor, so that the next 34 points cross it and end 29 points
        // above.
        items.PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, player.Get<PlayerRank>().AlwaysIrreducibleRating - 5), "test");
        var old = ratings.KnownRank;

        items.PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, 34), "test");
        // The real rank has already risen by one, while the known rank, which the menu shows,
        // still is the old one.
        Assert.Equal((old.RatingNumber, old.RatingNumber + 1), (ratings.KnownRank.RatingNumber, player.Get<PlayerRank>().CurrentRank));

        // Taking the step of the new league rank is what announces it, and brings both ranks
        // together.
        player.Get<RatingGifts>().Take(ratings.NewLeagueRank);
        Assert.Equal(player.Get<PlayerRank>().CurrentRank, ratings.KnownRank.RatingNumber);
    }

    /// <summary>
    /// Four players follow one another on one folder: one earns the rank, one leaves too early, one
    /// sees the celebration, and the last must not see it again.
    /// </summary>
    [Fact]
    public void A_rank_won_just_before_the_game_was_closed_is_celebrated_once_at_the_next_start()
    {
        using (var player = Player.InMenu(_folder))
        {
            player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, 60), "test");
            player.Wait(1);
        }
        // He leaves again before the track has scrolled to the rank.
        using (var hurried = new Player(folder: _folder))
        {
            hurried.Start();
            hurried.WaitUntil(() => hurried.Open.Any(static screen => screen is RatingScreen));
        }
        using (var next = new Player(folder: _folder))
        {
            next.Start();
            next.WaitUntil(() => next.Open.Any(static screen => screen is NewLeagueScreen));
            next.Wait(4);
            next.Tap(540, 1800);
            next.Wait(3);
            next.Tap("Close");
            next.WaitUntil(() => !next.Open.Any(static screen => screen is RatingScreen));
            Assert.True(next.Sees("ROOKIE II"));
        }

        // The wait gives the track time to open by itself, so that its absence means something.
        using var last = Player.InMenu(_folder);
        last.Wait(4);
        Assert.DoesNotContain(last.Open, static screen => screen is RatingScreen);
    }

    [Fact]
    public void A_chest_of_the_track_is_opened_and_its_content_doubled_for_a_break()
    {
        const int chestStep = 9;
        using var player = Player.InMenu(_folder);
        player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, 100), "test");
        var gifts = player.Get<RatingScreenStateData>();
        // Stops before the chest's step, so its gift is the first open one and the button to claim
        // belongs to it.
        for (var i = 0; i < chestStep; i++) gifts.SetStateAtIndex(i, EGiftState.Got);
        player.Tap(nameof(RatingProgressBar));
        player.Wait(1);

        player.Tap("CLAIM");
        player.WaitUntil(() => player.Sees("TAP!"));
        // The content is booked before the chest has been opened on the screen. Had the game ended
        // here, it would not be lost.
        var gold = Gold(player);
        Assert.True(gold > 0);
        player.Tap("SKIP");
        player.WaitUntil(() => player.Sees("CLAIM ×2"));
        player.Wait(2);
        player.Tap("CLAIM ×2");
        player.WaitUntil(() => player.Sees("SHORT BREAK"));
        player.Wait(6);
        Continue(player);

        // The comparison is made on the player's whole gold, so it relies on the chest being the
        // only source of it in this test.
        Assert.Equal(2 * gold, Gold(player));
        Assert.Equal(EGiftState.Got, gifts.GetStateAtIndex(chestStep));
    }

    [Fact]
    public void The_next_gift_stands_still_and_a_later_one_sends_to_it()
    {
        using var player = Player.InMenu(_folder);
        // 90 points open more than one gift, so there is a later one to tap on.
        player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, 90), "test");
        player.Get<NewRanks>().MarkSeen();
        player.Tap(nameof(RatingProgressBar));
        player.Wait(1);
        // A later gift can't be taken before the earlier ones, and the tap is answered with a hint
        // instead.
        player.Tap("Firebrand");
        Assert.True(player.Sees("Take the gift below first"));

        player.Tap("CLAIM");
        player.Wait(2);
        player.Tap(540, 1500);
        player.WaitUntil(() => player.Open.Last() is RatingScreen);
        // The place is measured almost at once and again a second later. If the next gift slid
        // into position, the two would differ, and a quick tap could miss it.
        player.Wait(0.05f);
        var place = Player.PlaceOf(player.Find("CLAIM"));
        player.Wait(1);
        Assert.Equal(place, Player.PlaceOf(player.Find("CLAIM")));
    }

    [Theory]
    [InlineData(1440)] // one tower
    [InlineData(2190)] // two
    public void An_unlocked_tower_is_neither_received_nor_doubled(int points)
    {
        using var player = Player.InMenu(_folder);
        // Keeps the invitation to coop from coming between the player and the track.
        player.Get<CoopPlayerData>().ShowedCoopInvite = true;
        var (steps, gifts) = (player.Get<RatingConfig>().GetRatings(), player.Get<RatingScreenStateData>());
        player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, points), "test");
        // The comparison is strict: the step at exactly this rating stays open, and is the one
        // with the towers.
        foreach (var (i, step) in steps.Index())
            if (step.Data.RatingPoints < points) gifts.SetStateAtIndex(i, EGiftState.Got);
        player.Get<NewRanks>().MarkSeen();
        // The track may already have come by itself, and its progress bar can then not be tapped.
        if (!player.Open.Any(static screen => screen is RatingScreen)) player.Tap(nameof(RatingProgressBar));
        player.WaitUntil(() => player.Sees("In chests"));
        // An unlocked tower is announced without anything to claim, so there is no button that
        // could pay or double it.
        Assert.False(player.Sees("CLAIM"));

        player.Tap("OK");
        player.Wait(2);
        Assert.IsType<RatingScreen>(player.Open.Last());
        // Confirming the announcement must settle the step as well, or it would come again.
        Assert.Equal(EGiftState.Got, gifts.GetStateAtIndex(steps.Index().First(step => step.Item.Data.RatingPoints == points).Index));
    }

    [Fact]
    public void A_season_ends_once_and_with_one_chest()
    {
        using var player = Player.InMenu(_folder);
        player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, 2010), "test");
        player.Get<CoopPlayerData>().ShowedCoopInvite = true;
        // Compared later, to show that the season's chest has paid something.
        var before = Gold(player);
        // He stands in the menu at midnight, and is told at once.
        player.Get<GameEventsController>().OnStartedNewSeason.Raise();
        player.WaitUntil(() => player.Sees("LAST SEASON"));
        player.Wait(1);
        // The rating of the season that has ended, not the one that the new season begins with.
        Assert.True(player.Sees("2,010"));

        // The first tap starts the change, the second one ends it, and two more come too quickly.
        for (var i = 0; i < 4; i++) player.Tap(540, 1500);
        // However quickly the taps came, the chest must still be waiting to be opened.
        player.WaitUntil(() => player.Sees("TAP!"));
        // As with a chest of the track, the gold is already there before the chest is opened on
        // the screen.
        var after = Gold(player);
        Assert.True(after > before);
        player.Tap("SKIP");
        Continue(player);
        player.Loop.KeyDown(Key.Escape);
        player.Wait(0.5f);

        player.Tap(nameof(RatingProgressBar));
        player.Wait(1);
        // Opening the track again must not repeat the season's end, and the gold must not have
        // grown by a second chest.
        Assert.False(player.Sees("LAST SEASON") || player.Sees("THIS SEASON"));
        Assert.Equal(after, Gold(player));
    }

    [Fact]
    public void A_rank_of_a_league_is_celebrated_once_and_tells_of_its_chest()
    {
        const int league = 1400;
        using var player = Player.InMenu(_folder);
        player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, league), "test");
        var (steps, gifts) = (player.Get<RatingConfig>().GetRatings(), player.Get<RatingScreenStateData>());
        // Leaves the step of the league rank itself open, so that its celebration is the next
        // thing to come.
        foreach (var (i, step) in steps.Index())
            if (step.Data.RatingPoints < league) gifts.SetStateAtIndex(i, EGiftState.Got);
        // Ratings rise in battles, and the menu asks for its news after each.
        player.Get<MenuFlow>().Ask();
        player.WaitUntil(() => player.Sees("NEW LEAGUE RANK!"));
        player.Wait(1.5f);
        player.Picture("league");
        Continue(player);
        // After the tap the celebration is over and doesn't start again over the track.
        Assert.False(player.Sees("NEW LEAGUE RANK!"));
        player.Wait(2);
        player.Picture("league-track");

        player.Tap("chests/25-league-season");
        player.Wait(1);
        player.Picture("league-chests");
        Assert.Contains(player.Open, static screen => screen is LeagueInfoChestScreen);
    }

    private static int Gold(Player player) => player.Get<PlayerCurrencyData>().SoftCurrency.Value;

    /// <summary>
    /// Confirms a screen that ends with a tap. The check makes sure that the prompt is really
    /// there, since a tap at this place would otherwise hit whatever lies in front. The wait after
    /// it lets the screen close before the next step.
    /// </summary>
    private static void Continue(Player player)
    {
        player.Wait(2);
        Assert.True(player.Sees("TAP TO CONTINUE"));
        player.Tap(540, 1500);
        player.Wait(1.5f);
    }
}
