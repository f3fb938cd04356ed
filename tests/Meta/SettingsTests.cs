/*
 * Plays through settings, cloud folders, deletion of progress, reminders and the consent question
 * by tapping a simulated game, then checks its data and the files on disk. Each test starts its
 * own game, so no state passes between them. The waits between taps let screens open or close on
 * the test's clock. Tests that watch a cloud folder use the private WaitUntil, which lets real
 * time pass too, while LeaveAlone plays out a long absence. A cloud drive that is offline is
 * imitated by renaming its folder.
 */
using System.Numerics;
using System.Text;
using Autofac;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Files;
using Corvane.Engine.Frame;
using Corvane.Engine.Platform;
using Corvane.Meta.Mail;
using Corvane.Meta.Menu;
using Corvane.Meta.Profile;
using Corvane.Meta.Settings;
using Corvane.Services.Notifications;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class SettingsTests
{
    [Fact]
    public void A_player_chooses_a_folder_for_his_devices_and_lets_go_of_it()
    {
        var folder = Directory.CreateDirectory(Path.Combine(TestFolder.Create(), "My cloud")).FullName;
        // The registered chooser answers at once with this folder, so tapping Connect needs no
        // system dialog. The same button connects on the first tap and disconnects on the second.
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<IFolderChooser>(new Chooser(folder)));
        player.Tap("Settings");
        player.Wait(0.7f);
        player.Picture("settings");
        player.Tap("Connect");
        player.Wait(0.3f);
        Assert.True(File.Exists(Path.Combine(folder, "Holdout Five.json")));
        player.Picture("settings-connected");
        player.Tap("Connect");
        Assert.False(player.Get<StoreGameServices>().IsAuthenticated);
    }

    [Fact]
    public void Whoever_deletes_his_progress_leaves_nothing_of_him_in_any_folder()
    {
        var (folder, cloud) = (TestFolder.Create(), TestFolder.Create());
        File.WriteAllText(Path.Combine(folder, "settings.json"), """{"AnalyticsAddress":"http://localhost:9/"}""");
        string id;
        using (var player = Player.InMenu(folder))
        {
            player.Get<LegalData>().ShowedCMP = true;
            player.Get<StoreGameServices>().Authenticate(cloud);
            // KeepAside is called for both the local store and the cloud, so whatever it writes
            // must be gone at the end as well.
            player.Get<KeyValueStore>().KeepAside();
            new CloudFolder(cloud, TimeProvider.System).KeepAside();
            id = player.Get<PlayerAccountData>().AccountID;
            player.Tap("Settings");
            player.Wait(0.7f);
            // Taken before the failed attempt, this list is its measure: the files named here must
            // still hold the account id afterwards.
            var files = FilesWith(id);

            // With the folder renamed, the deletion can't reach the cloud. It has to refuse as a
            // whole, since removing just the local half would leave the player's data there.
            Directory.Move(cloud, cloud + " away");
            Delete(player);
            player.Wait(1);
            player.Picture("not-deleted");
            Assert.True(player.Sees("Your cloud folder can't be used right now, so nothing has been deleted. Try again later, or disconnect it first."));
            player.Tap("OK");
            player.Wait(0.7f);
            // The folder must be back before FilesWith runs again, because Directory.GetFiles
            // throws for a missing one. Except then yields files that lost the id; new files don't
            // fail the check.
            Directory.Move(cloud + " away", cloud);
            Assert.Empty(files.Except(FilesWith(id)));

            Delete(player);
            // The search comes after pausing and closing, so a late save from memory that brought
            // the id back would be found.
            player.Loop.Pause(true);
            player.Loop.Close();
        }
        Assert.Empty(FilesWith(id));

        // Searches the top level of both folders by content, not by name, so a renamed copy counts
        // too. Lock files are dropped before their text is read.
        string[] FilesWith(string text) =>
        [
            .. new[] { folder, cloud }.SelectMany(Directory.GetFiles)
                .Where(file => !file.EndsWith(".lock", StringComparison.Ordinal) && File.ReadAllText(file).Contains(text, StringComparison.Ordinal)),
        ];

        static void Delete(Player player)
        {
            player.Tap("DELETE SAVED GAME");
            player.Wait(0.7f);
            player.Tap("Second answer");
            player.Wait(0.7f);
        }
    }

    /// <summary>
    /// With true the folder returns while the game is paused, so resuming finds it. With false it
    /// stays away and a notice must end up on top. In both cases News has to settle at None first.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_cloud_folder_may_wake_up_later_than_the_game(bool wakesUp)
    {
        var cloud = TestFolder.Create();
        using var player = Player.InMenu();
        player.Get<StoreGameServices>().Authenticate(cloud);
        Directory.Move(cloud, cloud + " away");
        player.Loop.Pause(true);
        if (wakesUp) Directory.Move(cloud + " away", cloud);
        player.Loop.Pause(false);
        player.Get<Screens>().Screen<MainScreen>()!.GoTo(EMenuTab.Cards);
        player.Wait(1);
        player.Get<Screens>().Screen<MainScreen>()!.GoTo(EMenuTab.Battle);
        WaitUntil(player, () => player.Get<StoreGameServices>().News == ECloudNews.None);
        Assert.Equal(!wakesUp, player.Open.Last() is NoticeScreen);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_game_that_stays_open_notices_that_its_player_went_on_elsewhere(bool isOutOfSight)
    {
        var (folder, other, cloud) = (TestFolder.Create(), TestFolder.Create(), TestFolder.Create());
        using (var player = Player.InMenu(folder))
        {
            player.Get<StoreGameServices>().Authenticate(cloud);
            // The amount traces the save's way: 70 here and 7 more on the tablet make 77. That
            // needs the 70 to reach the cloud before the tablet connects, and the tablet's save to
            // come back.
            player.Get<PlayerCurrencyData>().SoftCurrency.Value = 70;
            if (isOutOfSight) player.Loop.Pause(true);
            else LeaveAlone(player);
            using (var tablet = new StartedGame(other))
            {
                Assert.True(tablet.Get<StoreGameServices>().Authenticate(cloud));
            }
            // A second session on the same folder adds its 7 to what it loaded at the start, not
            // to what the first session held in memory.
            using (var tablet = new StartedGame(other))
            {
                tablet.Get<PlayerCurrencyData>().SoftCurrency.Value += 7;
                tablet.AddPlayTime(TimeSpan.FromMinutes(10));
                tablet.Get<GameLoop>().Pause(true);
            }
            if (isOutOfSight) player.Loop.Pause(false);
            else
            {
                LeaveAlone(player);
                // After the long idle spell this movement is the first sign of the player, the
                // counterpart to ending the pause above.
                player.Loop.PointerMove(default);
            }
            WaitUntil(player, () => player.Sees("WELCOME BACK!"));
            player.Wait(1);
            player.Picture("elsewhere");
            player.Tap("OK");
            // Pausing and closing must not write the old 70 over the save that was taken over. The
            // next game opens the same local folder and would show it.
            player.Loop.Pause(true);
            player.Loop.Close();
        }
        using var next = new StartedGame(folder);
        Assert.Equal((77, ECloudNews.TookOther), (next.Get<PlayerCurrencyData>().SoftCurrency.Value, next.Get<StoreGameServices>().News));
    }

    [Fact]
    public void Reminders_are_chosen_by_kind_and_hour_and_appear_as_small_notes()
    {
        using var player = Player.InMenu();
        player.Tap("Settings");
        player.Wait(0.7f);
        player.Tap("Choose reminders");
        player.Wait(0.7f);
        // After these two taps Tournament, whose own switch wasn't touched, is on while Quests is
        // off.
        player.Tap("Switch Global");
        player.Tap("Switch Quests");
        player.Wait(0.3f);
        player.Picture("reminders");
        var reminders = player.Get<LocalNotificationController>();
        Assert.True(reminders.GetStatus(ENotificationType.Tournament));
        Assert.False(reminders.GetStatus(ENotificationType.Quests));

        // Whoever only has a look changes nothing, however short it was.
        player.Tap("Change hours");
        // Taps OK as soon as it can be pressed, so a picker that is still settling would be caught
        // storing a passing hour.
        player.WaitUntil(() => player.Sees("OK") && player.CanTap("OK"));
        player.Tap("OK");
        player.Wait(0.7f);
        var data = player.Get<NotificationsData>();
        Assert.Equal((9, 23), (data.NotificationStartHour, data.NotificationEndHour));

        player.Tap("Change hours");
        player.Wait(1);
        // The drag lowers the end hour from 23. Where it stops isn't fixed: 10 to 22 passes, which
        // is below the old value and above the start hour of 9.
        player.Drag(new Vector2(620, 950), new Vector2(620, 1270));
        player.Wait(0.6f);
        player.Picture("hours");
        player.Tap("OK");
        player.Wait(0.7f);
        Assert.Equal(9, data.NotificationStartHour);
        Assert.InRange(data.NotificationEndHour, 10, 22);

        player.Get<ReminderNotes>().Remind(new("Pass points are full", "Play a battle to use them.", default, ENotificationId.BPPoints));
        player.WaitUntil(() => player.Sees("Reminder"), 12);
        player.Wait(1);
        player.Picture("reminder");
        player.Tap("Reminder");
        player.WaitUntil(() => !player.Sees("Reminder"));
    }

    /// <summary>
    /// With a letter, the mail popup comes up and the reminder offer must not follow it. Without
    /// one, the offer itself appears and must not return once closed.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_finds_a_letter_after_his_battle_is_not_asked_about_reminders_too(bool hasLetter)
    {
        using var player = Player.InMenu();
        player.GoToBattle();
        var battles = player.Get<BattleResultsData>();
        battles.COOPCompletedBattles = 2;
        battles.OnLoaded();
        battles.ProcessBattleFinish(EBattleMode.Coop, default, EBattleResultType.WON);
        if (hasLetter) player.Get<MailController>().AddMail("heart", [new(EInventoryType.HardCurrency, 20)]);
        player.Get<SceneLoader>().GoToMenuScene();
        // Waiting for either screen lets a wrong one fail at the assertion below instead of in a
        // timeout.
        player.WaitUntil(() => player.Open.LastOrDefault() is MailReadPopup or LocalNotificationTurnOnOfferScreen);
        Assert.Equal(hasLetter, player.Open.Last() is MailReadPopup);
        player.Wait(1);
        player.Open.Last().Close();
        player.Wait(2);
        Assert.IsNotType<LocalNotificationTurnOnOfferScreen>(player.Open.Last());
    }

    [Fact]
    public void Texts_can_be_read_and_stars_given()
    {
        using var player = Player.InMenu();
        player.Tap("Settings");
        player.Wait(0.7f);
        player.Tap("TERMS OF USE");
        player.Wait(0.7f);
        player.Picture("terms");
        player.Tap("OK");
        player.Wait(0.7f);
        player.Loop.KeyDown(Key.Escape);
        player.Wait(0.7f);
        player.Get<SceneLoader>().Services!.Resolve<Screens>().ShowScreenOnMainLayer<RateUsScreen>();
        player.Wait(1);
        player.Tap("Star 4");
        player.Wait(0.4f);
        player.Picture("rate");
        player.Tap("RATE");
        player.Wait(1);
        Assert.Equal(4, player.Get<RateUsData>().ResultRating);
        Assert.True(player.Sees("Thank you! It means a lot to us."));
    }

    [Fact]
    public void Where_an_address_is_set_the_player_is_asked_first()
    {
        var folder = TestFolder.Create();
        // The file begins with a byte order mark, which some editors write.
        File.WriteAllText(Path.Combine(folder, "settings.json"), """{"AnalyticsAddress":"http://localhost:9/"}""", Encoding.UTF8);
        // Starts without InMenu, because the test has to answer the questions that come before the
        // menu.
        using (var player = new Player(folder: folder))
        {
            player.Start();
            player.WaitUntil(() => player.Sees("OK"));
            player.Wait(1);
            player.Tap("OK");
            player.WaitUntil(() => player.Sees("MAY WE LEARN FROM YOU?"));
            player.Wait(1);
            player.Tap("NO");
            player.WaitUntil(() => player.Sees("Tabs"));
            Assert.False(player.Get<LegalData>().ShowedCMP);
        }
    }

    /// <summary>Lets so much time pass without any touch that the game notices that the player is away.</summary>
    private static void LeaveAlone(Player player)
    {
        // About 10,000 steps of a tenth of a second make up the 1000 seconds, so the loop runs on
        // in small steps instead of one huge jump.
        for (var seconds = 0f; seconds < 1000; seconds += 0.1f) player.Loop.Step(0.1f);
    }

    /// <summary>
    /// Lets the game run until a condition is true. That may take some seconds of real time, since a cloud drive doesn't follow the test's clock.
    /// </summary>
    private static void WaitUntil(Player player, Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            // The game moves on by 0.1 seconds before each check, so it keeps running while real
            // time passes. After 20 real seconds SpinUntil returns false and the assertion fails.
            player.Wait(0.1f);
            return condition();
        },
        TimeSpan.FromSeconds(20)));

    private sealed class Chooser(string folder) : IFolderChooser
    {
        public Task<string?> Choose() => Task.FromResult<string?>(folder);
    }
}
