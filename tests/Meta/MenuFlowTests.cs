/*
 * Checks how the menu decides what to show a player who comes to it: news and notices, rewards
 * still to land, the coach's claim and the way back to the coop screen. Each test starts a Player
 * in the menu, changes records or registers fakes in the container, taps, lets time pass and then
 * looks at the open screens. MenuFlow is the usual way in: a test calls Ask, or goes to another
 * tab and back to MainBattleScreen, which starts a round without being asked. The fakes at the end
 * stand for news and for widgets that fail.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Engine.Platform;
using Corvane.Engine.Text;
using Corvane.Meta.Coop;
using Corvane.Meta.Economy;
using Corvane.Meta.Equipment.Popups;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Quests.View;
using Corvane.Meta.Ranks;
using Corvane.Meta.Rewards;
using Corvane.Meta.Settings;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Widgets;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class MenuFlowTests
{
    /// <summary>
    /// News writes its order here when it is shown. xUnit builds a new instance of the class for
    /// each test case, so the list begins empty each time.
    /// </summary>
    private readonly List<string> _shown = [];

    [Fact]
    public void News_come_one_after_the_other_and_one_that_fails_stops_nobody()
    {
        // Keeps news 3 open until the test ends it, so that the round can be caught halfway.
        var isRead = new TaskCompletionSource();
        // One of the news throws, and the test wants that error in the log, so the player must not
        // turn it into a failure of the test.
        using var player = Player.InMenu(throwOnError: false, configure: builder =>
        {
            // Registered as 4, 3, 2 but expected as 2, 3, 4, so it is Order that counts and not
            // the order of registration.
            builder.RegisterInstance<IMenuNews>(new News(4, _shown, static () => Task.CompletedTask));
            builder.RegisterInstance<IMenuNews>(new News(3, _shown, () => isRead.Task));
            builder.RegisterInstance<IMenuNews>(new News(2, _shown, static () => throw new InvalidOperationException("On purpose")));
        });
        // News 2 has failed and 3 came all the same. 4 is still missing, because the task of 3 has
        // not ended.
        Assert.Equal(["2", "3"], _shown);
        Assert.Contains(player.Log.Lines, static line => line.Contains("On purpose"));

        // However often it is asked for, one more round follows, and none once the player has gone elsewhere.
        var flow = player.Get<SceneLoader>().Services!.Resolve<MenuFlow>();
        // All three calls fall into the round that still waits for news 3. Together they bring one
        // further round: 4 ends the first, then 2, 3, 4 follow, which makes six entries and not
        // twelve.
        for (var i = 0; i < 3; i++) flow.Ask();
        isRead.SetResult();
        player.Wait(0.2f);
        Assert.Equal(["2", "3", "4", "2", "3", "4"], _shown);

        // Nothing comes over what the player has opened himself.
        player.Tap("Settings");
        player.Wait(1);
        // All three news are due at any time, so a round that ran now would lengthen the list.
        // That it stays at 6 shows that none ran over the open settings.
        flow.Ask();
        player.Wait(0.2f);
        Assert.Equal(6, _shown.Count);
        player.Loop.KeyDown(Key.Escape);
        player.Wait(1);

        player.Tap(nameof(ClanScreen));
        player.Wait(0.5f);
        // The same on another tab: asking there shows nothing, although no popup is open.
        flow.Ask();
        player.Wait(0.2f);
        Assert.Equal(6, _shown.Count);
        // Coming back to the battle tab is enough for a round, without a call of Ask: 6 + 3 = 9.
        player.Tap(nameof(MainBattleScreen));
        player.Wait(0.5f);
        Assert.Equal(9, _shown.Count);
    }

    [Fact]
    public void A_tap_that_was_meant_for_the_menu_closes_no_popup_that_has_just_come()
    {
        using var player = Player.InMenu();
        // A negative cost of leaving is what the NoticeScreen tells the player about. It is set
        // before Ask, so that the round finds it.
        player.Get<PlayerRatingData>().CostOfLeaving = -5;
        player.Get<MenuFlow>().Ask();
        player.WaitUntil(() => player.Open.Last() is NoticeScreen);
        player.Wait(0.7f);
        // The first tap comes 0.7 s after the notice and must do nothing. The same tap another 0.7
        // s later, at about 1.4 s, closes it. Shorter or longer waits here would no longer test
        // both sides of that limit.
        player.Tap(540, 1600);
        player.Wait(0.7f);
        Assert.IsType<NoticeScreen>(player.Open.Last());
        player.Tap(540, 1600);
        player.Wait(0.7f);
        Assert.IsNotType<NoticeScreen>(player.Open.Last());
    }

    /// <param name="taps">How often the player taps the menu as soon as he sees it, each 0.3 s.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void What_covers_the_menu_comes_at_once_or_when_the_hand_rests(int taps)
    {
        using var player = Player.InMenu();
        // The test leaves the battle tab before it prepares anything, so that notice and reward
        // are both there when the tab is entered again.
        player.Tap(nameof(ClanScreen));
        player.Wait(2);
        player.Get<PlayerRatingData>().CostOfLeaving = -5;
        player.Get<BattleSpoils>().Add(EInventoryType.SoftCurrency, 40);
        player.Tap(nameof(MainBattleScreen));
        for (var tap = 0; tap < taps; tap++)
        {
            player.Tap(540, 1000);
            player.Wait(0.3f);
        }
        Assert.Empty(player.Open.OfType<NoticeScreen>());
        player.WaitUntil(() => player.Open.OfType<NoticeScreen>().Any(), most: 1);
        // If he taps, he sees his rewards arrive before.
        Assert.Equal(taps == 0, player.Get<BattleSpoils>().AreWaiting);

        // A popup that has just come does not answer at once, so the test waits before it closes
        // the notice. After that the reward has 0.2 s to land; in the case with taps it has landed
        // already.
        player.Wait(1.5f);
        player.Tap("Close");
        player.WaitUntil(() => !player.Get<BattleSpoils>().AreWaiting, most: 0.2f);
    }

    [Fact]
    public void After_a_battle_with_rewards_the_tab_does_not_answer_for_two_seconds()
    {
        using var player = Player.InMenu();
        player.Tap(nameof(ClanScreen));
        player.Wait(2);
        player.Get<BattleSpoils>().Add(EInventoryType.SoftCurrency, 40);
        player.Tap(nameof(MainBattleScreen));
        // The two waits lie on both sides of the two seconds: at 1.8 s the button is still dead,
        // at 1.8 + 0.4 = 2.2 s it answers.
        player.Wait(1.8f);
        Assert.False(player.CanTap("BATTLE"));
        player.Wait(0.4f);
        Assert.True(player.CanTap("BATTLE"));
    }

    [Fact]
    public void The_coach_asks_for_the_first_reward_of_the_career_before_the_player_goes_on()
    {
        using var player = Player.InMenu();
        player.Tap(nameof(ClanScreen));
        player.Wait(2);
        // One finished battle and the event make the career's first reward ready to be claimed.
        // Both must come before the return to the battle tab, where the coach looks for it.
        player.Get<BattleResultsData>().CommonCompletedBattles.Value = 1;
        player.Get<GameEventsController>().OnClickCancelLoadBattleScene.Raise();
        player.Get<BattleSpoils>().Add(EInventoryType.SoftCurrency, 40);
        player.Tap(nameof(MainBattleScreen));
        player.WaitUntil(() => player.Open.Last() is ClaimLockScreen, most: 1);
        player.Wait(0.1f);
        player.Tap("CLAIM");
        player.Wait(1);
        // The claim has been tapped, yet the gold of the battle still waits. It lands once the
        // topmost screen is closed, within two seconds.
        Assert.True(player.Get<BattleSpoils>().AreWaiting);
        player.Open.Last().Close();
        player.WaitUntil(() => !player.Get<BattleSpoils>().AreWaiting, most: 2);
    }

    [Fact]
    public void Who_opens_something_himself_is_not_led_back_to_where_the_battle_began()
    {
        using var player = Player.InMenu();
        player.Get<SceneDataTransfer>().HasCoopScreenRedirection = true;
        player.Tap("Settings");
        player.Wait(1);
        // This Ask comes while the settings are open, the next one after Escape has closed them.
        // Neither may lead to the coop screen, so the way back is given up and not merely put off.
        player.Get<MenuFlow>().Ask();
        player.Wait(0.5f);
        player.Loop.KeyDown(Key.Escape);
        player.Wait(1);
        player.Get<MenuFlow>().Ask();
        player.Wait(1);
        Assert.DoesNotContain(player.Open, static screen => screen is CoopScreen);
    }

    [Fact]
    public void Invitations_wait_for_another_visit_if_something_had_to_be_closed()
    {
        // News 3 is due until it has been shown once, as its Show clears this flag. The first
        // visit therefore has something to close and the second has not.
        var hasLetter = true;
        using var player = Player.InMenu(configure: builder =>
        {
            builder.RegisterInstance<IMenuNews>(new News(3, _shown, () => { hasLetter = false; return Task.CompletedTask; }) { When = () => hasLetter });
            builder.RegisterInstance<IMenuNews>(new News(4, _shown, static () => Task.CompletedTask) { IsInvitation = true });
        });
        // The invitation is due as well, but is held back for this visit because news 3 came
        // before it.
        Assert.Equal(["3"], _shown);

        player.Tap(nameof(ClanScreen));
        player.Wait(1);
        player.Tap(nameof(MainBattleScreen));
        player.Wait(1);
        Assert.Equal(["3", "4"], _shown);
    }

    [Fact]
    public void A_widget_that_fails_takes_nothing_along()
    {
        // Each of the two widgets throws from another property, so the tab has to survive a
        // failure in either. They are ExternallyOwned, so the container does not dispose of them.
        using var player = Player.InMenu(
            throwOnError: false, configure: static builder => builder.RegisterTypes(typeof(Broken), typeof(Homeless)).As<BattleTabWidget>().ExternallyOwned());
        Assert.True(player.CanTap("BATTLE"));
    }

    [Fact]
    public void What_battles_have_brought_arrives_once()
    {
        var (arriving, gold) = (new ArrivingRewards(), new InventoryTypeData(EInventoryType.RatingPoints));
        var spoils = new BattleSpoils(arriving);
        // A loss is not worth waiting for: AreWaiting stays false and the counter shows the full
        // 100.
        spoils.Add(EInventoryType.RatingPoints, -12);
        Assert.Equal((false, 100), (spoils.AreWaiting, arriving.CountArrived(gold, 100)));
        spoils.Add(EInventoryType.RatingPoints, 30);
        // The loss is still reckoned in: 30 - 12 = 18 points are on their way, so a counter whose
        // record says 100 shows 100 - 18 = 82.
        Assert.Equal((true, 82), (spoils.AreWaiting, arriving.CountArrived(gold, 100)));
        // The player has already spent some of the gold that is still to arrive.
        Assert.Equal(0, arriving.CountArrived(gold, 10));
        // Take hands over what has gathered and empties the spoils, and Land lets the counters
        // show it. A second Take brings nothing, so no reward can land twice.
        arriving.Land(spoils.Take());
        Assert.Equal((false, 100), (spoils.AreWaiting, arriving.CountArrived(gold, 100)));
        Assert.Empty(spoils.Take());
    }

    [Theory]
    [InlineData(null)]
    [InlineData(typeof(QuestsScreen))]
    [InlineData(typeof(EquipmentCollectionScreen))]
    public void What_flies_to_a_counter_counts_when_it_lands(Type? page)
    {
        using var player = Player.InMenu();
        var menu = player.Get<SceneLoader>().Services!;
        player.Get<PlayerCurrencyData>().SoftCurrency.Value = 400;
        if (page is not null) player.Loop.Do(() => player.Loop.Errors.Forget("A page", menu.Resolve<Screens>().ShowScreenOnMainLayer(page)));
        player.Wait(1);
        InventoryItem[] gift = [new(EInventoryType.SoftCurrency, 60)];
        // Giving the gift and showing it stay together in one step, with no wait between them in
        // which the counter could be read.
        player.Loop.Do(() =>
        {
            player.Get<InventoryItemsService>().ApplyReward(gift, "test");
            player.Loop.Errors.Forget("A gift", menu.Resolve<InventoryItemScreenService>().OpenRewardScreen(gift));
        });
        player.Wait(2);
        player.Tap(540, 1200);
        player.WaitUntil(() => player.Open.Last() is not GotRewardScreen);
        // The reward screen has closed, but the counter still shows the old 400. Its first new
        // text must lie short of 460, so it counts up and does not jump.
        Assert.Equal("400", Gold());
        player.WaitUntil(() => Gold() != "400");
        Assert.NotEqual("460", Gold());
        player.WaitUntil(() => Gold() == "460");

        // Reads the text afresh at each call. Several counters of soft currency may be on the
        // stage, and the last in the tree is taken.
        string Gold() =>
            player.Loop.Stage.Root.GetInChildren<Counter>().Last(static counter =>
                counter.Kind.Type == EInventoryType.SoftCurrency).Object.GetInChildren<IText>().First().Text;
    }

    [Fact]
    public void Whoever_is_led_to_a_tab_leaves_everything_else_behind()
    {
        using var player = Player.InMenu();
        player.Tap("Settings");
        player.Wait(1);
        player.Open.OfType<MainScreen>().Single().GoTo<ClanScreen>();
        player.Wait(1);
        // The settings are gone although nobody closed them. The order counts too: the tab is
        // listed before the MainScreen.
        Assert.Equal([nameof(ClanScreen), nameof(MainScreen)], player.Open.Select(static screen => screen.GetType().Name));
    }

    /// <summary>
    /// There is no assertion, since the test passes if leaving the menu raises no error. That rests
    /// on the player not being told throwOnError: false.
    /// </summary>
    [Fact]
    public void Whoever_waits_for_a_popup_when_the_battle_begins_needs_no_menu_any_more()
    {
        using var player = Player.InMenu();
        var menu = player.Get<SceneLoader>().Services!;
        player.Loop.Do(() => player.Loop.Errors.Forget("Two popups", ShowTwo()));
        player.Loop.Do(() => player.Loop.Errors.Forget(
            "Money", menu.Resolve<InventoryItemScreenService>().OpenRewardScreen([new(EInventoryType.SoftCurrency, 5)])));
        player.Wait(1);
        player.GoToBattle();
        player.Wait(1);

        // The second screen is asked for when the first one's task has ended. If going to battle
        // ends that task, the rest of this method runs when the menu has already been left.
        async Task ShowTwo()
        {
            var screens = menu.Resolve<Screens>();
            await screens.ShowScreenOnMainLayer<RatingScreen>();
            await screens.ShowScreenOnMainLayer<SettingsScreen>();
        }
    }

    /// <summary>
    /// Place is valid, so that the failure comes from IsShown and from nothing else.
    /// </summary>
    private sealed class Broken : BattleTabWidget
    {
        public override Rect Place => Rect.Fill();

        public override bool IsShown => throw new InvalidOperationException("On purpose");
    }

    private sealed class Homeless : BattleTabWidget
    {
        public override Rect Place => throw new InvalidOperationException("On purpose");
    }

    /// <summary>
    /// A piece of news made to order: show decides whether it ends at once, waits or throws.
    /// </summary>
    private sealed class News(int order, List<string> shown, Func<Task> show) : IMenuNews
    {
        public int Order => order;

        public Func<bool> When { get; init; } = static () => true;

        public bool IsInvitation { get; init; }

        /// <summary>
        /// Asked anew each time, so news can stop being due between two rounds.
        /// </summary>
        public bool IsDue => When();

        public Task Show()
        {
            // Noted before show is called, so that news that throws stands in the list as well.
            shown.Add($"{order}");
            return show();
        }
    }
}
