/*
 * Checks what becomes of a player's progress when two devices share one copy of the save in a
 * cloud folder. A test runs whole game sessions one after another on a tree that has a folder per
 * device and a common cloud folder. Connect ties a device to the cloud folder and has to come
 * before the sessions that are meant to share progress; Play then runs a session and returns the
 * gold and the news. Gold shows whose progress has survived, the added hours decide which of two
 * diverged saves wins, and Kept finds the losing saves that were put aside.
 */
using System.Text.Json.Nodes;
using Autofac;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Files;
using Corvane.Engine.Frame;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Data;

public sealed class CloudTests
{
    private readonly string _folder = TestFolder.Create();
    /// <summary>
    /// All games of a test share this clock, and it stands still unless the test moves it. The
    /// hours of a session therefore come from AddPlayTime.
    /// </summary>
    private readonly TestClock _clock = new(new(2025, 3, 10, 12, 0, 0));

    /// <summary>
    /// xUnit creates the class anew for each test case, so this runs before each of them. The cloud
    /// folder has to exist before a device connects to it.
    /// </summary>
    public CloudTests() => Directory.CreateDirectory(Cloud);

    private string Cloud => Path.Combine(_folder, "cloud");

    private string Copy => Path.Combine(Cloud, "Holdout Five.json");

    /// <summary>
    /// The gold adds up across devices only if each session starts from the copy of the one before:
    /// 100, then 100 + 30 on the tablet, then 130 + 1 back on the laptop. No save has lost, so
    /// nothing is kept.
    /// </summary>
    [Fact]
    public void A_player_goes_on_where_he_was_on_his_other_device()
    {
        Connect("laptop");
        Assert.Equal((100, ECloudNews.None), Play("laptop", hours: 2, gold: 100));
        Connect("tablet");
        Assert.Equal((130, ECloudNews.None), Play("tablet", hours: 1, gold: 30));
        Assert.Equal((131, ECloudNews.None), Play("laptop", hours: 1, gold: 1));
        Assert.Empty(Kept());
    }

    [Fact]
    public void When_both_have_played_the_longer_play_holds_and_the_other_is_kept()
    {
        Connect("laptop");
        Play("laptop", hours: 2, gold: 100);
        Connect("tablet");
        // A session without hours or gold only brings the tablet up to the laptop's state, so both
        // go apart from the same 100 gold and 2 hours.
        Play("tablet", hours: 0, gold: 0);

        // The laptop reaches 5 hours and 105 gold unseen by the cloud. The tablet then brings the
        // copy to 3 hours and 107 gold, so the laptop's save wins and the copy is put aside.
        WithoutCloud(() => Play("laptop", hours: 3, gold: 5));
        Play("tablet", hours: 1, gold: 7);
        Assert.Equal((105, ECloudNews.KeptOwn), Play("laptop", hours: 0, gold: 0));
        Assert.Single(Kept(), static file => file.Contains("cloud", StringComparison.Ordinal));

        // Now the tablet is the shorter one: its 4 hours lose to the 5 of the copy. Its own save
        // is put aside in its own folder, and the 105 gold replace its 116.
        WithoutCloud(() => Play("tablet", hours: 1, gold: 9));
        Assert.Equal((105, ECloudNews.TookOther), Play("tablet", hours: 0, gold: 0));
        Assert.Single(Kept(), static file => file.Contains("tablet", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_connects_in_the_game_gets_the_longer_play_and_nothing_of_the_shorter_is_saved_over_it()
    {
        Connect("laptop");
        Play("laptop", hours: 2, gold: 100);
        // The tablet connects in the middle of a session, with 1 hour against the 2 of the copy.
        // Pausing and closing afterwards must not write its 3 gold over the 100, which the next
        // session has to find.
        using (var game = Start("tablet"))
        {
            game.Get<PlayerCurrencyData>().SoftCurrency.Value = 3;
            game.Get<LocalStorage>().Save(game.Get<PlayerCurrencyData>());
            game.AddPlayTime(TimeSpan.FromHours(1));
            Assert.True(game.Get<StoreGameServices>().Authenticate(Cloud));
            game.Get<GameLoop>().Pause(true);
            game.Get<GameLoop>().Close();
        }
        Assert.Equal((100, ECloudNews.TookOther), Play("tablet", hours: 0, gold: 0));
        Assert.Single(Kept());
    }

    [Fact]
    public void A_folder_that_is_gone_costs_nothing_and_the_player_is_told()
    {
        Connect("laptop");
        Play("laptop", hours: 1, gold: 100);
        // The session without the folder still counts on the device: 100 + 10. The next one adds 1
        // and brings the copy up to date, which the tablet proves by finding 111.
        WithoutCloud(() => Assert.Equal((110, ECloudNews.Failed), Play("laptop", hours: 1, gold: 10)));
        Assert.Equal((111, ECloudNews.None), Play("laptop", hours: 1, gold: 1));
        Connect("tablet");
        Assert.Equal((111, ECloudNews.None), Play("tablet", hours: 0, gold: 0));
    }

    [Fact]
    public void A_folder_that_only_lets_itself_be_read_costs_nothing_and_the_player_is_told()
    {
        Connect("laptop");
        Play("laptop", hours: 1, gold: 100);
        // Read before the failing session, so that the comparison below shows that a failed write
        // leaves the old copy whole.
        var copy = File.ReadAllText(Copy);
        // An administrator, who may run this test, can write to a read-only folder, too. A folder in the place of the new file stops him.
        Directory.CreateDirectory(Copy + ".new");
        Assert.Equal((110, ECloudNews.Failed), Play("laptop", hours: 1, gold: 10));
        Assert.Equal(copy, File.ReadAllText(Copy));
        Directory.Delete(Copy + ".new");
        Assert.Equal((111, ECloudNews.None), Play("laptop", hours: 1, gold: 1));
    }

    [Fact]
    public void A_copy_that_is_cut_in_half_is_kept_and_replaced()
    {
        Connect("laptop");
        Play("laptop", hours: 1, gold: 100);
        // The first 500 characters are no complete JSON, so the copy can't be compared by play
        // time. The device goes on with its own 100 gold, and the damaged file is put aside rather
        // than lost.
        File.WriteAllText(Copy, File.ReadAllText(Copy)[..500]);
        Assert.Equal((101, ECloudNews.KeptOwn), Play("laptop", hours: 1, gold: 1));
        Assert.Single(Kept());
        Connect("tablet");
        Assert.Equal((101, ECloudNews.None), Play("tablet", hours: 0, gold: 0));
    }

    [Fact]
    public void Whoever_lets_go_of_his_cloud_and_takes_it_again_finds_his_own_copy()
    {
        Connect("laptop");
        Play("laptop", hours: 1, gold: 1);
        // Signing out must not make the device forget that the copy is its own. Otherwise
        // connecting again would look like a meeting of two devices and put a save aside.
        using (var game = Start("laptop")) game.Get<StoreGameServices>().Signout();
        Connect("laptop");
        Assert.Equal((2, ECloudNews.None), Play("laptop", hours: 1, gold: 1));
        Assert.Empty(Kept());
    }

    [Fact]
    public void What_a_copy_held_that_has_gone_is_kept_on_the_device_that_played_it()
    {
        ConnectBoth();
        Play("tablet", hours: 2, gold: 7);
        // The laptop has not yet seen the tablet's 7 gold, and with the copy gone it can't put
        // them aside. It writes a new copy with 3 hours, so the tablet, with 2, has to keep its
        // own save.
        File.Delete(Copy);
        Play("laptop", hours: 3, gold: 100);
        Assert.Equal((100, ECloudNews.TookOther), Play("tablet", hours: 0, gold: 0));
        Assert.Single(Kept());
    }

    [Fact]
    public void Whoever_puts_back_what_was_kept_goes_on_with_it()
    {
        Connect("laptop");
        Play("laptop", hours: 2, gold: 100);
        // The tablet is not connected yet, so its 7 gold grow apart from the laptop's 100.
        Play("tablet", hours: 1, gold: 7);
        Connect("tablet");
        Assert.Equal((100, ECloudNews.TookOther), Play("tablet", hours: 0, gold: 0));
        // A kept file is a whole save and can take the place of save.json. Its 1 hour is less than
        // the copy's 2, yet it has to hold this time and not be replaced again.
        File.Move(Assert.Single(Kept()), SaveOf("tablet"), overwrite: true);
        Assert.Equal((7, ECloudNews.None), Play("tablet", hours: 0, gold: 0));
    }

    [Fact]
    public void An_older_game_leaves_the_copy_of_a_newer_one_alone_and_says_so()
    {
        Connect("laptop");
        Play("laptop", hours: 2, gold: 100);
        // The version is far above that of the running game. The tablet's second session brings it
        // to 4 hours against 2, which shows that even a longer play must not replace such a copy.
        Change(Copy, static copy => copy[StoreGameServices.VersionKey] = "99.0.0");
        var newer = File.ReadAllText(Copy);
        Connect("tablet");
        Assert.Equal((7, ECloudNews.IsOutdated), Play("tablet", hours: 1, gold: 7));
        Assert.Equal((8, ECloudNews.IsOutdated), Play("tablet", hours: 3, gold: 1));
        Assert.Equal(newer, File.ReadAllText(Copy));
    }

    [Fact]
    public void Neither_a_sleeping_computer_nor_a_game_out_of_sight_nor_one_that_was_left_open_plays()
    {
        using var game = Start("laptop");
        // About 36,000 steps make an hour of game time without any input from a player, and the
        // clock then jumps by 8 hours before and after the pause. The lower bound below makes sure
        // that some play is counted at all.
        for (var seconds = 0f; seconds < 3600; seconds += 0.1f) game.Get<GameLoop>().Step(0.1f);
        _clock.Now += TimeSpan.FromHours(8);
        game.Get<GameLoop>().Pause(true);
        _clock.Now += TimeSpan.FromHours(8);
        game.Get<GameLoop>().Close();
        Assert.InRange(game.Get<KeyValueStore>().GetNumber(PlayTimeController.Key), 0.01, 0.1);
    }

    /// <summary>Plays on two devices in turns. At the end of each session, the game is closed or killed at random.</summary>
    [Theory]
    [Trait("takes", "long")]
    [InlineData(17, false)]
    [InlineData(22, false)]
    [InlineData(9, true)]
    [InlineData(13, true)]
    public void Whatever_was_saved_is_found_again_whichever_device_is_killed(int seed, bool isDriveBroken)
    {
        var random = new Random(seed);
        ConnectBoth();
        var (saved, kept) = (new List<string>(), "");
        for (var session = 0; session < 12; session++)
        {
            // The drive cuts up to 1,999 bytes off the end of the copy. The chance is drawn before
            // the flag is looked at, so both modes use up that random number.
            if (random.Next(8) == 0 && isDriveBroken) File.WriteAllBytes(Copy, [.. File.ReadAllBytes(Copy).SkipLast(random.Next(1, 2000))]);
            var device = random.Next(2) == 0 ? "laptop" : "tablet";
            using (var game = Start(device))
            {
                game.AddPlayTime(TimeSpan.FromSeconds(random.Next(1, 10_000)));
                // The name grows with each session, so a save carries the marks of all sessions
                // that it builds on. The brackets keep <1> from being found in <11>.
                game.Get<PlayerAccountData>().NameAccount.Value += $"<{session}>";
                game.Get<LocalStorage>().Save(game.Get<PlayerAccountData>());
                switch (random.Next(3))
                {
                    case 0:
                        game.Kill();
                        break;
                    case 1:
                        game.Get<GameLoop>().Pause(true);
                        game.KillNow();
                        break;
                    default:
                        game.Get<GameLoop>().Close();
                        break;
                }
            }
            saved.Add($"<{session}>");
            // The name of a kept file tells only the second, so the next one could replace it.
            foreach (var file in Kept())
            {
                kept += File.ReadAllText(file);
                File.Delete(file);
            }
            // A mark may be in any of these places, but it has to be in at least one. Which save
            // wins doesn't matter here.
            var all = kept + File.ReadAllText(Copy) + File.ReadAllText(SaveOf("laptop")) + File.ReadAllText(SaveOf("tablet"));
            Assert.DoesNotContain(saved, mark => !all.Contains(mark, StringComparison.Ordinal));
        }
    }

    [Fact]
    public void Whoever_is_killed_out_of_sight_is_not_taken_for_another_device()
    {
        Connect("laptop");
        using (var game = Start("laptop"))
        {
            game.AddPlayTime(TimeSpan.FromHours(1));
            // Pausing comes before the kill, so the copy may already be written when the game
            // dies. The next session must know it as its own.
            game.Get<GameLoop>().Pause(true);
            game.KillNow();
        }
        Assert.Equal(ECloudNews.None, Play("laptop", hours: 1, gold: 1).News);
        Assert.Empty(Kept());
    }

    private static void Change(string file, Action<JsonObject> change)
    {
        var save = JsonNode.Parse(File.ReadAllText(file))!.AsObject();
        change(save);
        File.WriteAllText(file, save.ToJsonString());
    }

    private string SaveOf(string device) => Path.Combine(_folder, device, "save.json");

    /// <summary>
    /// Searches the device folders and the cloud folder alike, because either side can lose and be
    /// put aside.
    /// </summary>
    private string[] Kept() => Directory.GetFiles(_folder, "*.kept-*", SearchOption.AllDirectories);

    private StartedGame Start(string device) => new(Path.Combine(_folder, device), builder => builder.RegisterInstance<TimeProvider>(_clock));

    private void Connect(string device)
    {
        using var game = Start(device);
        game.Get<StoreGameServices>().Authenticate(Cloud);
    }

    private void ConnectBoth()
    {
        Connect("laptop");
        Connect("tablet");
        // The two new saves differ in a few frames of play time, so connecting the second device has kept one of them.
        foreach (var file in Kept()) File.Delete(file);
    }

    private void WithoutCloud(Action play)
    {
        Directory.Move(Cloud, Cloud + " away");
        play();
        Directory.Move(Cloud + " away", Cloud);
    }

    /// <summary>
    /// Plays on a device for some hours and earns gold. Returns all gold that the player has in the end, and what he would be told about the cloud.
    /// </summary>
    /// <param name="gold">How much gold the player earns.</param>
    private (int Gold, ECloudNews News) Play(string device, int hours, int gold)
    {
        using var game = Start(device);
        var money = game.Get<PlayerCurrencyData>();
        money.SoftCurrency.Value += gold;
        game.AddPlayTime(TimeSpan.FromHours(hours));
        game.Get<GameLoop>().Pause(true);
        game.Get<GameLoop>().Close();
        var cloud = game.Get<StoreGameServices>();
        var news = cloud.News;
        // Without this, a later session could report this news again: after a Failed, the tests
        // expect None from the next session that goes well.
        cloud.News = ECloudNews.None;
        return (money.SoftCurrency.Value, news);
    }
}
