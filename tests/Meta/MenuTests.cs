/*
 * Plays through the menu as a user would: tabs, settings, language, the player's name and picture,
 * the rewards after a battle, and the deletion of the game. Most steps are taps on names or texts,
 * followed by a wait for the screen to settle, and the result is read from what the player sees or
 * from the data records. Tests about saving start one Player after another on the same folder; the
 * first must be disposed of before the next one reads what it left.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Engine.Files;
using Corvane.Engine.Platform;
using Corvane.Meta.Collection;
using Corvane.Meta.Economy;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Settings;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class MenuTests
{
    [Fact]
    public void Whoever_taps_what_he_has_none_of_reads_its_name()
    {
        using var player = Player.InMenu();
        player.Tap(nameof(CardsScreen));
        player.Wait(1);
        player.Tap("Others");
        player.Wait(0.5f);
        Assert.Equal((true, false), (player.Sees("Talent tokens"), player.Sees("Chips")));
    }

    /// <summary>
    /// The waits shrink to 0.02 s, so that a tap meets a tab that is still on its way, and
    /// CardsScreen is tapped twice running. After each tap the open page and the chosen face of the
    /// tab bar must agree.
    /// </summary>
    [Fact]
    public void One_tab_is_open_whatever_is_tapped_and_however_fast()
    {
        using var player = Player.InMenu();
        foreach (var (tab, seconds) in new[]
        {
            (nameof(CardsScreen), 1f), (nameof(ClanScreen), 0.1f), (nameof(MainBattleScreen), 0.05f), (nameof(CardsScreen), 0.02f),
            (nameof(CardsScreen), 0.5f), (nameof(MainBattleScreen), 1f),
        })
        {
            player.Tap(tab);
            player.Wait(seconds);
            var open = player.Open.Where(static screen => screen is CardsScreen or ClanScreen or MainBattleScreen).ToArray();
            Assert.Single(open);
            Assert.Equal(tab, open[0].GetType().Name);
            Assert.Equal(tab, Assert.Single(player.Loop.Stage.Root.GetInChildren<Tab>(), static face => face.IsChosen).Object.Name);
        }
        Assert.True(player.Sees("BATTLE"));
    }

    [Fact]
    public void A_popup_finds_the_page_behind_it_in_its_place()
    {
        using var player = Player.InMenu();
        // A tab slides in only if the menu was drawn before.
        using (var canvas = new Canvas(540, 960)) player.Loop.Draw(canvas.Surface);
        var screens = player.Get<Screens>();
        screens.Screen<MainScreen>()!.GoTo(EMenuTab.Cards);
        // Waits until the page is caught beside its place, in the middle of sliding in. No frame
        // passes between opening the popup and the last check, so the page must be put at 0 at
        // once and not by the end of its slide.
        player.WaitUntil(() => Place() != 0);
        screens.ShowScreenOnMainLayer<SettingsScreen>();
        Assert.Equal(0, Place());

        float Place() => screens.Screen<CardsScreen>()!.Object.Rect!.Position.X;
    }

    [Fact]
    public void The_gold_of_a_battle_arrives_before_ones_eyes()
    {
        using var player = new Player();
        player.Start();
        player.WaitUntil(() => player.Sees("OK"));
        // The record already holds the full 240, of which 40 are still to arrive. The counter
        // therefore begins at 240 - 40 = 200 and reaches 240 when they land.
        player.Get<PlayerCurrencyData>().SoftCurrency.Value = 240;
        player.Get<BattleSpoils>().Add(EInventoryType.SoftCurrency, 40);
        player.Wait(1);
        player.Tap("OK");
        player.WaitUntil(() => player.Sees("200"));
        player.Wait(0.9f);
        player.Wait(1.5f);

        Assert.True(player.Sees("240"));
        Assert.False(player.Get<BattleSpoils>().AreWaiting);
    }

    [Fact]
    public void A_break_before_a_battle_is_paid_once_after_it()
    {
        var folder = TestFolder.Create();
        for (var i = 0; i < 2; i++) Player.InMenu(folder).Dispose();
        using (var player = Player.InMenu(folder))
        {
            for (var i = 0; i < 2; i++) player.Get<BattleResultsData>().ProcessBattleFinish(EBattleMode.Pvp, default, EBattleResultType.WON);
            // The battles were entered straight into the records, so the menu is built anew to
            // find them as it would after a real return.
            player.Loop.Stage.Errors.Forget("The menu after a battle", player.Get<SceneLoader>().BeginAnew());
            player.WaitUntil(() => player.Sees("More reward"));
            player.Wait(1);
            player.TakeFirstReward();
            player.Tap("More reward");
            player.Wait(7);

            var (counter, defeat) = (player.Get<BattleRewardsCounter>(), new BattleResultData(EBattleResultType.LOSE, EBattleMode.Pvp, [], 0, 8, 0));
            // The same question is asked twice on purpose. The first call gives the increased
            // reward and uses it up, so the second ends with the plain one for a defeat. Calling
            // GetRewards once and keeping the result would test nothing.
            Assert.Equal(EBattleRewardType.IncreasedByAds, counter.GetRewards(defeat, 0)[^1].BattleResultType);
            Assert.Equal(EBattleRewardType.Defeat, counter.GetRewards(defeat, 0)[^1].BattleResultType);
        }
    }

    [Fact]
    public void Another_language_is_read_at_once()
    {
        var folder = new DirectoryInfo(TestFolder.Create());
        Content.Copy("texts/en", Path.Combine(folder.FullName, "en"));
        // The German folder holds just the two texts that are looked for below. The texts go into
        // a folder of the test's own, so the real ones stay untouched.
        File.WriteAllText(Path.Combine(folder.CreateSubdirectory("de").FullName, "Ui.json"), """{"BUTTON_BATTLE":"Kampf","SETTINGS_LANGUAGE":"Sprache"}""");
        using (var player = Player.InMenu(configure: builder => builder.Register(context =>
            new LocalizationManager(folder.FullName, ["en"], context.Resolve<KeyValueStore>(), context.Resolve<ILogger>())).SingleInstance()))
        {
            player.Tap("Settings");
            player.Wait(1);
            player.Tap("Choose language");
            player.Wait(1);
            player.Tap("Deutsch");
            player.Wait(1);

            // The button shows its text in capitals, so "Kampf" is looked for as "KAMPF", while
            // the label in the settings keeps its spelling.
            Assert.True(player.Sees("KAMPF"));
            Assert.True(player.Sees("Sprache"));
            // The list stays open, for whoever can't read the language that he has chosen.
            player.Tap("English");
            player.Wait(1);
            Assert.True(player.Sees("BATTLE"));
        }
    }

    [Fact]
    public void Settings_count_at_once_and_for_good()
    {
        var folder = TestFolder.Create();
        using (var player = Player.InMenu(folder))
        {
            player.Tap("Settings");
            player.Wait(1);
            player.Tap("Switch music");
            player.Wait(0.3f);
            Assert.False(player.Get<ApplicationSettingsData>().MusicEnable.Value);
            player.Tap("Close");
            player.Wait(1);

            player.Tap("Avatar");
            player.Wait(1);
            player.Tap("Change name");
            player.Wait(1);
            player.Loop.TextTyped("Fox");
            // The picture is chosen while the new name is typed but not yet confirmed. Enter
            // confirms it further down, so the name has to outlast the visit to the other popup.
            player.Tap("Change picture");
            player.Wait(1);
            player.Tap("Avatars 201");
            player.Tap("Use");
            player.Tap("AVATAR FRAME");
            player.Wait(0.5f);
            player.Picture("frames");
            player.Tap("Close");
            player.Wait(1);
            player.Loop.KeyDown(Key.Enter);
            player.Wait(1);
        }

        // A second start on the same folder sees what was written and not what was in memory.
        // Sound is checked beside music to show that the switch touched one setting alone.
        using (var next = Player.InMenu(folder))
        {
            Assert.Equal(("Fox", 201), (next.Get<PlayerAccountData>().NameAccount.Value, next.Get<PlayerAccountData>().AvatarID.Value));
            Assert.Equal((true, false), (next.Get<ApplicationSettingsData>().SoundEnable.Value, next.Get<ApplicationSettingsData>().MusicEnable.Value));
        }
    }

    [Fact]
    public void Who_deletes_his_game_begins_anew_but_only_after_a_question()
    {
        var folder = TestFolder.Create();
        // Both answers use one folder. After CANCEL the 240 are still there at the next start; the
        // second round adds 240 to them, and after OK nothing is left.
        foreach (var (answer, expected) in new[] { ("CANCEL", 240), ("OK", 0) })
        {
            using (var player = Player.InMenu(folder))
            {
                player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.SoftCurrency, 240), "test");
                player.Tap("Settings");
                player.Wait(1);
                player.Tap("Delete");
                player.Wait(1);
                player.Tap(answer);
                player.Wait(1);
            }
            // Belongs to the body of the loop, so it is disposed of at the end of each round,
            // before the folder is opened again.
            using var next = Player.InMenu(folder);
            Assert.Equal(expected, next.Get<PlayerCurrencyData>().SoftCurrency.Value);
        }
    }
}
