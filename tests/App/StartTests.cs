/*
 * Starts whole games and checks what the player sees, what the log holds and what reaches the disk
 * when a part of the start, the saving or the closing fails. The tests put a failure in place
 * through the container, a listener or an obstacle in the data folder, and then let the game run
 * until the expected text or state is there. WaitUntil comes before most assertions, since the
 * start goes on over several frames.
 */
using Autofac;
using Corvane.App;
using Corvane.App.Start;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Files;
using Corvane.Engine.Platform;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Menu;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.App;

public sealed class StartTests
{
    /// <summary>A log that can be disposed of. A game must not do that, since several games in one program can share the log.</summary>
    private sealed class SharedLog : ILogger, IDisposable
    {
        public bool IsClosed { get; private set; }

        public void Print(string text)
        {
        }

        public void PrintWarning(string text)
        {
        }

        public void PrintError(string text)
        {
        }

        public void Dispose() => IsClosed = true;
    }

    /// <summary>A step of the start that fails before it starts: when the game asks for its turn.</summary>
    private sealed class Lost : IStartStep
    {
        /// <summary>
        /// Start() is never reached: the exception comes as soon as the property is read, outside
        /// the work of the step itself.
        /// </summary>
        public ETurn Turn => throw new InvalidOperationException("No turn.");

        public void Start()
        {
        }
    }

    [Fact]
    public void A_game_that_ends_leaves_the_log_to_the_others()
    {
        var folder = TestFolder.Create();
        using var log = new SharedLog();
        new GameApplication(new(folder), log).Dispose();
        Assert.False(log.IsClosed);
    }

    [Fact]
    public void A_new_player_reads_one_notice_on_his_way_to_the_menu()
    {
        using var player = new Player();
        player.Start();
        player.WaitUntil(() => player.Sees("OK"));
        player.Wait(1);
        player.Tap("Read terms");
        player.Wait(1);
        // This "OK" only leaves the terms. The notice is still open behind them, so there is no
        // current scene yet, and it takes the second "OK" below to get to the menu.
        player.Tap("OK");
        player.Wait(1);
        // Neither a tap beside the notice nor Escape agrees to it.
        player.Tap(20, 1900);
        player.Loop.KeyDown(Key.Escape);
        player.Wait(1);
        Assert.Null(player.Get<SceneLoader>().Current);
        player.Picture("notice");
        player.Tap("OK");
        player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu);
        player.Wait(0.1f);
        Assert.False(player.Sees("Progress"));
    }

    [Fact]
    public void A_broken_notice_keeps_nobody_from_playing()
    {
        using var player = new Player(
            builder => builder.Register<PrivacyNoticeScreen>(_ => throw new InvalidDataException("Torn paper.")), throwOnError: false);
        player.Start();
        player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu);
        // The notice couldn't be shown, so it must not count as shown either, although the player
        // has reached the menu.
        Assert.False(player.Get<LegalData>().ShowedPrivacyNotice);
        Assert.Contains(player.Log.Lines, static line => line.StartsWith("error: RootSceneFlow -> Start -> ", StringComparison.Ordinal));
    }

    [Fact]
    public void A_game_that_cannot_be_played_says_so()
    {
        // The factory throws when the config is first resolved, not when it is registered, so the
        // game is already able to show a page with the message of the exception.
        using var player = new Player(builder => builder.Register<GameConfig>(_ => throw new InvalidDataException("towers.json is damaged.")));
        player.Start();
        player.WaitUntil(() => player.Sees("Quit"));
        Assert.Contains(player.Texts, text => text.Contains("towers.json is damaged.", StringComparison.Ordinal));
    }

    [Fact]
    public void Whatever_fails_between_the_steps_nobody_waits_for_ever()
    {
        using var player = new Player(static builder => builder.RegisterInstance<IStartStep>(new Lost()), throwOnError: false);
        player.Start();
        player.WaitUntil(() => player.Sees("Quit"));
    }

    /// <summary>There is no other page yet to which the player could go back, so the game has to show the error.</summary>
    [Theory]
    [InlineData(typeof(MainScreen), false)]
    [InlineData(typeof(Matchmaker), true)]
    public void Whoever_finds_neither_menu_nor_first_battle_is_told_so(Type missing, bool isNewcomer)
    {
        // The class is registered as usual, but throws while it is being activated, so whoever
        // asks for it gets an exception. The usual player needs MainScreen for the menu, the
        // newcomer needs Matchmaker for the first battle.
        using var player = new Player(
            builder => builder.RegisterType(missing).ExternallyOwned().OnActivating(static _ => throw new InvalidOperationException("It is gone.")),
            throwOnError: false,
            isNewcomer: isNewcomer);
        player.Start();
        player.WaitUntil(() => player.Sees("OK"));
        // The error comes first and has to be confirmed. Only then does the game offer to quit.
        player.Tap("OK");
        player.WaitUntil(() => player.Sees("Quit"));
    }

    [Fact]
    public void A_step_that_fails_is_left_behind()
    {
        // Here the step can't even be made, whereas Lost exists and fails when it is asked for its
        // turn. The start goes on all the same, and the reason is in the log.
        using var player = new Player(builder => builder.Register<IStartStep>(_ => throw new InvalidOperationException("No statistics.")));
        player.Start();
        player.WaitUntil(() => player.Sees("OK"));
        Assert.Contains(player.Log.Lines, line => line.Contains("No statistics.", StringComparison.Ordinal));
    }

    [Fact]
    public void Whatever_fails_when_the_player_leaves_his_progress_is_saved()
    {
        using var player = new Player(throwOnError: false);
        // This listener fails while the game closes. The save must be written in spite of it.
        player.Loop.Closing.Listen(static () => throw new InvalidOperationException("on purpose"));
        player.Get<EntryPoint>().ActivatePoints();
        player.WaitUntil(() => player.Get<EntryPoint>().Progress == 1);
        // Changed only in memory, with no call to save it. If the number is in the file
        // afterwards, closing the game has written it.
        player.Get<PlayerAccountData>().AdsCount = 987654;
        player.Loop.Close();
        Assert.Contains("987654", File.ReadAllText(Path.Combine(player.Get<GameOptions>().DataFolder, "save.json")), StringComparison.Ordinal);
    }

    [Fact]
    public void A_full_disk_is_told_once_while_the_player_can_still_help()
    {
        using var player = new Player();
        player.Get<EntryPoint>().ActivatePoints();
        player.WaitUntil(() => player.Get<EntryPoint>().Progress == 1);
        player.Wait(0.1f);
        // The save of the start may still be on its way to the disk.
        player.Get<KeyValueStore>().WriteNow();
        // A folder in the place of the new file has the effect of a full disk.
        var obstacle = Directory.CreateDirectory(Path.Combine(player.Get<GameOptions>().DataFolder, "save.json.new"));
        var account = player.Get<PlayerAccountData>();

        Play();
        player.WaitUntil(() => player.Sees("NOT SAVED"));
        // The second save fails like the first, but must not add a second message: Assert.Single
        // would find two.
        Play();
        Assert.Single(player.Texts, "NOT SAVED");

        // With the folder gone, the next save can create its file again, and the store has to
        // notice by itself that it no longer fails.
        obstacle.Delete();
        Play();
        Assert.False(player.Get<KeyValueStore>().IsFailing);

        void Play()
        {
            // Counts up so that each save differs from the one before.
            account.AdsCount++;
            player.Get<LocalStorage>().Save(account);
            player.Get<LocalStorage>().ForceSave();
            player.Wait(1);
        }
    }
}
