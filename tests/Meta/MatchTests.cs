/*
 * Plays whole battles from the menu and back, and checks what they pay, what is shown and what is
 * saved if they are cancelled, broken off or killed. Most tests tap through the search, wait for
 * the word Buy as the sign that the battle runs, and let End decide it by writing to the battle's
 * world. After that come the statistics, the result, perhaps the offer of a chest, and the menu.
 * The tests about killed or closed games copy the save at a chosen moment and start a new game
 * from the copy.
 */
using Autofac;
using Corvane.Battle;
using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Players;
using Corvane.Meta.Ranks;
using Corvane.Meta.Rewards.Chests;
using Corvane.Services;
using Corvane.Services.Analytics;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;
using Bot = Corvane.Battle.Components.Bot;
using CommonWavesData = Corvane.Battle.Components.CommonWavesData;
using GameState = Corvane.Battle.Components.GameState;
using InTeam = Corvane.Battle.Components.InTeam;
using Leave = Corvane.Battle.Components.Leave;
using PlayerHealthValue = Corvane.Battle.Components.PlayerHealthValue;
using TowerDamageStatistics = Corvane.Battle.Components.TowerDamageStatistics;

namespace Corvane.Tests.Meta;

public sealed class MatchTests
{
    /// <summary>
    /// Plays a win, a defeat and another win with one player. For each, the change of his purse is
    /// compared with the numbers on the result screen, so nothing may be paid or taken without
    /// being told.
    /// </summary>
    [Fact]
    public void Battles_bring_what_their_results_say()
    {
        using var player = Player.InMenu();
        foreach (var won in new[] { true, false, true })
        {
            var before = Purse(player);
            player.Tap("BATTLE");
            player.Wait(0.9f);
            player.Picture("search");
            player.WaitUntil(() => player.Sees("RIVAL FOUND!"));
            player.Wait(0.9f);
            player.Picture("found");
            // Only now does the battle's world exist, which End needs.
            player.WaitUntil(() => player.Sees("Buy"));
            player.Wait(1);
            End(player, won);
            player.Continue<StatisticScreen>();
            player.WaitUntil(() => player.Open.OfType<ResultScreen>().Any());
            player.Wait(4);
            player.Picture(won ? "victory" : "defeat");
            if (!won)
            {
                // However often the result is read, one defeat costs one free defeat.
                player.Tap("STATS");
                // Goes back to the result by way of the statistics, so the result is shown a
                // second time. The number of free defeats must not drop again.
                player.Continue<StatisticScreen>();
                player.Wait(4);
                Assert.True(player.Sees("Premium kept your rating. Free defeats left today: 2"));
            }
            // Pairs rating, gold and gems with their values before the battle and drops what
            // hasn't changed. A rating that premium has kept is therefore not expected on the
            // screen.
            var gain = Purse(player).Zip(before, static (now, before) => now - before).Where(static change => change != 0).ToArray();
            Assert.NotEmpty(gain);
            // The format gives the sign too: a gain of 25 must be shown as +25, a loss of 10 as
            // -10.
            Assert.All(gain, change => Assert.True(player.Sees($"{change:+0;-0}"), $"{change} is not told: {string.Join(" | ", player.Texts)}"));
            player.Continue<ResultScreen>();
            player.Wait(1);
            // The chest is offered for the last time. It was drawn for the new rank, which isn't announced yet.
            if (player.Open.OfType<InfoChestScreen>().Any())
            {
                Assert.False(player.Sees("Rookie I"));
                player.Tap("CONTINUE");
            }
            player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu);
            // By then, the rewards have flown to their counters, or the track covers these.
            player.Wait(4.5f);
            // A win also opens the track, where a gift waits. The second one brings a new rank.
            Assert.Equal(won, player.Open.OfType<RatingScreen>().Any());
            // The first win leaves him at rank 1, so the announcement is expected only after the
            // later one. It covers the track and has to be tapped away before Close can be
            // reached.
            if (won && player.Get<PlayerRank>().CurrentRank > 1)
            {
                player.WaitUntil(() => player.Sees("NEW LEAGUE RANK!"));
                player.Wait(2.5f);
                player.Tap(540, 1700);
                player.Wait(1.5f);
            }
            if (won) player.Tap("Close");
            else player.TakeFirstReward();
            player.Wait(0.5f);
            // The next victory has more than one reason to pay.
            player.Get<BattleResultsData>().WinStreak.Value = 3;
            player.Get<PremiumStatusData>().UnclaimedPremiumStatusDays.Value = 1;
            // The increase is set only after the defeat, so it applies to the last victory but not
            // to the defeat itself.
            player.Get<InterstitialAdsData>().IsPvpRewardIncreased = !won;
        }
    }

    /// <summary>
    /// The chest must not be drawn anew each time it is offered, or the player could close it until
    /// he likes what he sees. Its amounts are therefore compared over three looks.
    /// </summary>
    [Fact]
    public void Whoever_closes_the_offer_of_a_chest_is_asked_again_until_he_declines_it()
    {
        using var player = Player.InMenu();
        var rating = player.Get<PlayerRatingData>();
        rating.RatingPoints.Value = rating.MaxRatingPoints.Value = player.Get<RatingConfig>().RatingData[2].LowRatingPoints;
        player.Tap("BATTLE");
        player.WaitUntil(() => player.Sees("Buy"));
        End(player, won: true);
        player.Continue<StatisticScreen>();
        player.Wait(4);
        var gold = Look("OPEN");
        // Leaving by Escape is no answer, so CONTINUE brings the offer back instead of the menu,
        // with the same amounts.
        for (var times = 0; times < 2; times++) Assert.Equal(gold, Look("CONTINUE"));

        // The first tap brings the offer once more, and the second one, on the offer itself,
        // declines it. Only then does the menu load.
        player.Tap("CONTINUE");
        player.Wait(1.5f);
        player.Tap("CONTINUE");
        player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu);

        // Opens the offer with the given button, leaves it with Escape and returns its amounts as
        // one string, so that two looks can be compared at once.
        string Look(string way)
        {
            player.Tap(way);
            player.Wait(1.5f);
            var shown = player.Find("Currencies")
                .GetInChildren<Corvane.Ui.Kit.Visual>()
                .Select(static visual => ((Corvane.Ui.Kit.CurrencyLook)visual.Look).Amount);
            player.Loop.KeyDown(Key.Escape);
            player.Wait(1);
            return string.Join(' ', shown);
        }
    }

    /// <summary>
    /// Brings together as many reasons to pay as it can, to fill the result screen: golden ticket,
    /// win streak, premium and bonus. All of these lines must be seen while both buttons can still
    /// be tapped.
    /// </summary>
    [Fact]
    public void All_that_a_battle_can_bring_has_room_and_so_has_the_chest_that_is_offered()
    {
        using var player = Player.InMenu();
        var rating = player.Get<PlayerRatingData>();
        rating.RatingPoints.Value = rating.MaxRatingPoints.Value = player.Get<RatingConfig>().RatingData[6].LowRatingPoints;
        // Otherwise, the menu would invite the player to co-op.
        player.Get<CoopPlayerData>().ShowedCoopInvite = true;
        // These values have to be set before the battle starts and ends, since its result is made
        // from them.
        player.Get<CoopPlayerData>().PvpWithoutRewardStreak = 100;
        player.Get<InterstitialAdsData>().IsPvpRewardIncreased = true;
        player.Get<BattleResultsData>().WinStreak.Value = 2;
        player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.PremiumStatus, 1), "test");
        player.Tap("BATTLE");
        player.WaitUntil(() => player.Sees("Buy"));
        End(player, won: true);
        player.Continue<StatisticScreen>();
        player.Wait(4);
        player.Picture("victory-with-ticket");
        Assert.Equal(1, player.Get<CoopPlayerData>().GoldenTickets);
        Assert.All(["Golden ticket", "Win streak", "Premium", "Bonus", "And also"], text => Assert.True(player.Sees(text), text));
        Assert.True(player.CanTap("OPEN") && player.CanTap("CONTINUE"));
    }

    /// <summary>
    /// Lets the analytics throw first while a battle starts and then while one ends. Neither may
    /// trap the player: the first must bring him back to the menu, the second must still show and
    /// count the result.
    /// </summary>
    [Fact]
    public void Whatever_fails_at_its_start_or_its_end_a_battle_keeps_nobody()
    {
        // The test keeps the instance that the game uses, so it can switch the failure on and off.
        // The player is created with throwOnError off, because errors are expected here.
        var analytics = new BrokenAnalytics();
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<IAnalytics>(analytics), throwOnError: false);
        player.Tap("BATTLE");
        analytics.IsBroken = true;
        player.WaitUntil(() => player.Sees("RIVAL FOUND!"));
        player.Wait(3);
        analytics.IsBroken = false;
        // A battle that never began must not cost rating either, so nothing may be left on loan
        // for a defeat.
        Assert.Equal((EScene.Menu, 0), (player.Get<SceneLoader>().Current, player.Get<PlayerRatingData>().RatingOnLoanForLose.Value));

        player.Tap("BATTLE");
        player.WaitUntil(() => player.Sees("Buy"));
        player.Wait(1);
        analytics.IsBroken = true;
        End(player, won: true);
        player.WaitUntil(() => player.Open.OfType<StatisticScreen>().Any());
        analytics.IsBroken = false;
        player.Continue<StatisticScreen>();
        player.Continue<ResultScreen>();
        player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu);
        // Exactly one battle counts: the one that failed at its start is left out, and the one
        // that failed at its end is included.
        Assert.Equal(1, player.Get<BattleResultsData>().CommonCompletedBattles.Value);
        Assert.Contains(player.Log.Lines, static line => line.Contains("The disk is full.", StringComparison.Ordinal));
    }

    private sealed class BrokenAnalytics : IAnalytics
    {
        public bool IsBroken { get; set; }

        public void LogEvent(string eventName, params IEnumerable<(string Key, object? Value)> parameters)
        {
            // The error comes straight from the call, so it strikes whichever step of the game
            // logs an event at that moment.
            if (IsBroken) throw new IOException("The disk is full.");
        }
    }

    /// <summary>
    /// The order is rating, gold, gems. The test pairs two of these arrays by position, so both
    /// have to come from here.
    /// </summary>
    private static int[] Purse(Player player)
    {
        var currencies = player.Get<PlayerCurrencyData>();
        return [player.Get<PlayerRatingData>().RatingPoints.Value, currencies.SoftCurrency.Value, currencies.HardCurrency.Value];
    }

    [Fact]
    public void A_search_that_is_cancelled_changes_nothing()
    {
        using var player = Player.InMenu();
        player.Tap("BATTLE");
        player.Wait(1);
        player.Tap("CANCEL");
        // Waits on after the cancel, so that a search that went on in secret would show itself by
        // leaving the menu.
        player.Wait(6);
        Assert.Equal((EScene.Menu, 0), (player.Get<SceneLoader>().Current, player.Get<PlayerRatingData>().RatingOnLoanForLose.Value));
        player.Tap("BATTLE");
        player.Wait(1);
        // Escape must cancel like the button does. The last search has to reach a battle, which
        // shows that cancelled ones leave nothing behind that blocks it.
        player.Loop.KeyDown(Key.Escape);
        player.Wait(1);
        player.Tap("BATTLE");
        player.WaitUntil(() => player.Sees("Buy"));
    }

    [Fact]
    public void Whoever_finds_nobody_can_try_again()
    {
        // With this config no rival is found before the search gives up, so the screen that offers
        // another try appears.
        var slow = new SearchConfig([], [new(1, new(25, 25))], [], [new(1, "Search/TEXT_1")]);
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance(slow));
        player.Tap("BATTLE");
        player.Wait(20);
        player.Picture("nobody");
        player.Tap("TRY AGAIN");
        player.Wait(1);
        Assert.True(player.Sees("LOOKING FOR A RIVAL"));

        // Without a connection, nobody will ever come.
        player.Get<InternetChecker>().HasInternet = false;
        player.Wait(20);
        Assert.Empty(player.Open.OfType<LoadingBattleScreen>());
    }

    /// <summary>Goes on with a copy of the save from a moment of the battle: that is all that a game leaves behind if it is killed then.</summary>
    [Theory]
    [InlineData("SEARCH")]
    [InlineData("BATTLE")]
    [InlineData("RESULT")]
    [InlineData("SAVED")]
    public void A_killed_game_loses_the_battle_once_and_nothing_else(string moment)
    {
        // The copy gets a folder of its own, since the first game is still running when its save
        // is copied and may write to its own folder when it is disposed.
        var (folder, copy) = (TestFolder.Create(), TestFolder.Create());
        var (rating, gold, lost) = (100, 0, 0);
        using (var player = Player.InMenu(folder))
        {
            player.Get<PlayerRatingData>().RatingPoints.Value = player.Get<PlayerRatingData>().MaxRatingPoints.Value = rating;
            player.Get<RatingGifts>().OpenReached();
            player.Get<LocalStorage>().Save(player.Get<PlayerRatingData>());
            // The expected loss comes from the config of his rating. Its absolute value is used
            // below, so it doesn't matter whether the config writes it with a minus.
            lost = player.Get<RatingConfig>().GetRatingDataByPoints(rating).DefeatRatingPoints;
            player.Tap("BATTLE");
            player.Wait(0.5f);
            // SEARCH is caught after half a second, before a battle exists. The other moments wait
            // until one runs.
            if (moment != "SEARCH") player.WaitUntil(() => player.Sees("Buy"));
            if (moment is "RESULT" or "SAVED")
            {
                End(player, won: false);
                player.Continue<StatisticScreen>();
                player.Wait(4);
                player.Picture("defeat-with-chest");
            }
            // Here he has got his rating back before the game is killed, and the save must
            // remember that.
            if (moment == "SAVED")
            {
                player.Tap("KEEP MY RATING");
                player.Wait(7);
                Assert.True(player.Sees("Your rating is back"));
            }
            gold = player.Get<PlayerCurrencyData>().SoftCurrency.Value;
            // Writes the save to the disk now, so that the copy holds the state of this moment.
            player.Get<LocalStorage>().ForceSave();
            File.Copy(Path.Combine(folder, "save.json"), Path.Combine(copy, "save.json"));
        }
        // Starts twice from the same copy: the first start settles the broken battle, and the
        // second must not take the rating again.
        for (var start = 0; start < 2; start++)
        {
            using var player = Player.InMenu(copy);
            // With a rating of 100 and a loss of 5, he has 95 if he was killed in the battle or at
            // its result. He keeps 100 if it was still the search or if he had saved his rating.
            Assert.Equal(moment is "SEARCH" or "SAVED" ? rating : rating - Math.Abs(lost), player.Get<PlayerRatingData>().RatingPoints.Value);
            Assert.Equal(gold, player.Get<PlayerCurrencyData>().SoftCurrency.Value);
            // A defeat whose rating was saved is still counted as a defeat, while a search counts
            // as nothing.
            Assert.Equal(moment == "SEARCH" ? 0 : 1, player.Get<GameStatisticController>().LosesCount);
        }
    }

    /// <param name="news">What the player reads before he leaves.</param>
    /// <param name="isHidden">Whether he only hides the window, and the computer is switched off later. Otherwise, he closes the game.</param>
    [Theory]
    [InlineData("VICTORY!", false)]
    [InlineData("VICTORY!", true)]
    [InlineData("Your rival has left", false)]
    public void Whoever_leaves_as_soon_as_he_knows_that_he_has_won_has_won(string news, bool isHidden)
    {
        var (folder, copy) = (TestFolder.Create(), TestFolder.Create());
        using (var player = Player.InMenu(folder))
        {
            player.Tap("BATTLE");
            player.WaitUntil(() => player.Sees("Buy"));
            // There are two ways to win: the rival loses his hearts, or the rival's bot leaves the
            // battle.
            if (news == "VICTORY!") End(player, won: true);
            else player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World.First<Bot>()!.Set<Leave>();
            player.WaitUntil(() => player.Sees(news));
            // The save is copied right after this, before the player is disposed. What the next
            // game finds was therefore written by the time the window was hidden or closed.
            if (isHidden) player.Loop.Pause(true);
            else player.Loop.Close();
            File.Copy(Path.Combine(folder, "save.json"), Path.Combine(copy, "save.json"));
        }
        using var next = new StartedGame(copy);
        // The win must be counted once, and the battle must not also be taken for one that was
        // broken off and lost.
        Assert.Equal((1, 0), (next.Get<GameStatisticController>().WinsCount, next.Get<GameStatisticController>().LosesCount));
        Assert.True(next.Get<PlayerCurrencyData>().SoftCurrency.Value > 0);
    }

    [Fact]
    public void Nothing_of_a_battle_is_left_in_the_next()
    {
        using var player = Player.InMenu();
        // The player's side is played by a bot, so towers are built and do damage without any
        // taps. Fight checks that this happens.
        player.Get<DevSettings>().PlayerAsBot = true;
        var first = Fight(player);
        player.TakeFirstReward();
        // Counts after the first battle and not before it, so what stays once after a first visit
        // is not taken for a leak. The second battle may add up to 50 objects.
        var objects = Count(player.Loop.Stage.Root);
        var second = Fight(player);
        Assert.InRange(Count(player.Loop.Stage.Root), 1, objects + 50);

        // Objects with finalizers survive the first collection until these have run, so a second
        // one is needed before the references can be judged.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(first.IsAlive);
        Assert.False(second.IsAlive);
    }

    /// <summary>
    /// Plays half a minute of a battle, loses it and goes back to the menu. Returns a weak reference to the battle's world, which should not stay in
    /// memory.
    /// </summary>
    private static WeakReference Fight(Player player)
    {
        player.Tap("BATTLE");
        player.WaitUntil(() => player.Sees("Buy"));
        player.Wait(30);
        // The world is held only by a local variable of this method. In the test itself, such a
        // variable could keep the world alive during the collection.
        var world = player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        Assert.Contains(world.First<Corvane.Battle.Components.Player>()!.Get<TowerDamageStatistics>().DamagesByTowerId, static tower => tower.Value > 0);
        End(player, won: false);
        player.Continue<StatisticScreen>();
        player.Continue<ResultScreen>();
        player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu);
        player.Wait(3);
        return new(world);
    }

    /// <summary>
    /// Counts the object itself and all that is below it: a parent with two children that have none
    /// gives 3.
    /// </summary>
    private static int Count(SceneObject item) => 1 + item.Children.Sum(Count);

    /// <summary>Ends the battle by taking all hearts of one side. It ends in a wave that is late enough to be paid.</summary>
    private static void End(Player player, bool won)
    {
        // The world belongs to the services of the current scene, so this works only while a
        // battle is loaded.
        var world = player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        world.First<GameState>()!.Get<CommonWavesData>().WaveNumber = 8;
        var loser = world.First<Corvane.Battle.Components.Player>()!;
        // The rival is reached through the player's team, so the same line below ends the battle
        // for either side.
        if (won) loser = loser.Get<InTeam>().OppositeTeamEntity;
        // This only changes the value. The battle notices it as the loop goes on, so callers have
        // to wait or continue to the next screen afterwards.
        loser.Get<PlayerHealthValue>().Value = 0;
    }
}
