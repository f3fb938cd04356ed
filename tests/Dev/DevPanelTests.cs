/*
 * Operates the developer panel as a person would, by tapping labels through a simulated Player,
 * and then reads the game's services to see what each command did. Services of the menu come from
 * player.Get, while those of a battle come from SceneLoader.Services, which the tests read after
 * the battle has begun. Unfold opens a page of the panel by its heading, and Press scrolls to a
 * button before tapping it. Battle tests often set DevSettings or call DebugMethodsGame directly
 * to prepare a state quickly, and wait for a condition in the world instead of a fixed time.
 */
using System.Numerics;
using Autofac;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Config.Cards;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Shop;
using Corvane.Dev;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Platform;
using Corvane.Meta.Economy;
using Corvane.Services.Ads;
using Corvane.Ui;
using Xunit;
using Player = Corvane.Tests.Playing.Player;

namespace Corvane.Tests.Dev;

public sealed class DevPanelTests
{
    [Fact]
    public void In_the_menu_developers_change_the_clock_the_rank_and_what_the_player_has()
    {
        using var player = Player.InMenu(developer: true);
        // F1 toggles the panel: it opens it here and hides it at the end of the test.
        player.Loop.KeyDown(Key.F1);
        player.Wait(0.1f);
        var now = player.Get<DateTimeService>().Now;
        player.Tap("+ 30 days");
        // The tolerance of 0.01 days is about 14 minutes, which covers the time that passes
        // between the two readings.
        Assert.Equal(30, (player.Get<DateTimeService>().Now - now).TotalDays, 0.01);
        player.Tap("Real time");
        Assert.Equal(0, (player.Get<DateTimeService>().Now - now).TotalDays, 0.01);

        player.Tap("DATA");
        Unfold(player, "Items");
        var gold = player.Get<PlayerCurrencyData>().SoftCurrency.Value;
        player.Tap("Give");
        Assert.Equal(gold + 1000, player.Get<PlayerCurrencyData>().SoftCurrency.Value);

        player.Tap("Items");
        Unfold(player, "Rank and progress");
        player.Tap("12");
        Assert.Equal(12, player.Get<PlayerRank>().CurrentRank);
        var (battles, heard) = (player.Get<BattleResultsData>(), 0);
        // Adds up wins only, so the check below shows that the event was raised once, that it told
        // of a win, and that the record counted it.
        using var listener = player.Get<GameEventsController>().OnEndBattle.Listen(battle => heard += battle.IsWon ? 1 : 0);
        player.Tap("Count a win");
        Assert.Equal((1, 1), (heard, battles.PVPWinsCount));

        player.Tap("APP");
        Unfold(player, "Tutorial");
        player.Tap("Skip it");
        Assert.False(player.Get<ResourcesConfig>().BotsConfigurationConfig.IsEntryLevels(battles.CompletedEntryLevels.Value));

        player.Loop.KeyDown(Key.F1);
        player.Wait(0.1f);
        Assert.False(player.Get<DevPanel>().IsVisible);
    }

    [Fact]
    public void They_forget_talents_and_taken_gifts_and_read_why_offers_stay_away()
    {
        using var player = Player.InMenu(developer: true);
        // The test first gives the player an opened talent section, a talent in the deck and taken
        // gifts, so that each command has something to forget.
        var (tower, deck, gifts) =
            (player.Get<CharactersStateData>().CharacterStates[0], player.Get<DeckStateData>().CurrentDeck, player.Get<RatingScreenStateData>());
        tower.LastOpenedTalentSectionIndex = 1;
        deck.TalentIds.Add("any");
        player.Get<DebugMethodsData>().Rating = 1000;
        for (var i = 0; i < gifts.Count; i++) gifts.SetStateAtIndex(i, EGiftState.Got);
        player.Tap("Open developer panel");
        player.Tap("DATA");
        Unfold(player, "Collection");
        player.Tap("Forget talents");
        Assert.Equal(-1, tower.LastOpenedTalentSectionIndex);
        Assert.Empty(deck.TalentIds);

        player.Tap("Collection");
        Unfold(player, "Rank and progress");
        player.Tap("Forget taken gifts");
        // All gifts were set to Got before, so an open one can only come from the command.
        Assert.Contains(EGiftState.Open, gifts.Gifts);
        var shop = player.Get<ShopStateData>();
        // Keeps the old goods and sets the date in one statement. The date has to differ from 0,
        // or the reset would have nothing to show.
        var (goods, _) = (shop.SelectedProducts, shop.LastGemPurchaseDate = 5);
        player.Tap("Reset the shop");
        Assert.Equal(0, shop.LastGemPurchaseDate);
        // Compares references: the reset has to put a new object in place, not empty the old one.
        Assert.NotSame(goods, shop.SelectedProducts);

        player.Tap("UI");
        Unfold(player, "Offers");
        player.Tap("Conditions to the log");
        Assert.Contains(player.Log.Lines, static line => line.Contains("Offer CurrencySoftMine: "));
    }

    [Fact]
    public void In_a_battle_they_fill_the_board_and_win()
    {
        using var player = Player.InMenu(developer: true);
        player.GoToBattle();
        player.Tap("Open developer panel");
        player.Tap("BATTLE");
        Unfold(player, "Boards");
        player.Tap("Fill");
        player.Tap("Boards");
        Unfold(player, "This battle");
        player.Tap("Close");
        player.Wait(1);
        player.Picture("dev-filled");
        player.Tap("Open developer panel");
        player.Tap("Win");
        player.Tap("Close");
        // The win is counted some time after the button is pressed, so the test waits for the
        // counter before it takes the picture.
        player.WaitUntil(() => player.Get<BattleResultsData>().CommonCompletedBattles.Value == 1, 20);
        player.Picture("dev-won");
        Assert.Equal(1, player.Get<BattleResultsData>().CommonWinsCount.Value);
    }

    [Fact]
    public void A_pretended_win_counts_and_the_battle_goes_on()
    {
        using var player = Player.InMenu(developer: true);
        player.GoToBattle();
        var wins = 0;
        // Listens before the button is pressed, since an event raised earlier would be missed.
        using var counted = player.Get<GameEventsController>().OnEndBattle.Listen(battle => wins += battle.IsWon ? 1 : 0);
        player.Tap("Open developer panel");
        player.Tap("BATTLE");
        Unfold(player, "This battle");
        player.Tap("Count a win and play on");
        player.Wait(1);
        Assert.Equal(1, wins);
        // The event alone must not end the battle, and EndBattleState on the game state would mean
        // that it had ended.
        Assert.False(player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World.First<GameState>()!.Has<EndBattleState>());
    }

    [Fact]
    public void In_a_battle_that_runs_they_let_bots_stand_still_or_play_for_them()
    {
        using var player = Player.InMenu(developer: true);
        player.GoToBattle();
        var battle = player.Get<SceneLoader>().Services!;
        var game = battle.Resolve<DebugMethodsGame>();
        player.Tap("Open developer panel");
        player.Tap("BATTLE");
        Unfold(player, "Bots");
        player.Tap("Toggle Stands still");
        // Cleared only after the bots have been stopped, or they could put a tower on the board in
        // between. Nothing may appear during the wait that follows.
        game.DestroyAllTowers();
        player.Wait(8);
        Assert.Empty(game.ReadBoards());

        player.Tap("Toggle Plays for the player, too");
        player.Tap("Toggle Stands still");
        // Two different teams among the towers mean that the bot now buys for the player as well
        // as for itself.
        player.WaitUntil(() => game.ReadBoards().Select(static tower => tower.Team).Distinct().Count() == 2, 10);
        player.Tap("Toggle Plays for the player, too");
        // Cleared again after the bot has stopped playing for the player, so a tower of the player
        // found later would be a new one. The opponent may go on buying.
        game.DestroyAllTowers();
        player.Wait(8);
        Assert.DoesNotContain(game.ReadBoards(), static tower => tower.Team == EDevTeam.Player);
    }

    [Fact]
    public void Both_sides_buy_the_tower_that_they_choose_until_they_end_it()
    {
        using var player = Player.InMenu(developer: true);
        // Has to be set before the battle, so that both boards are filled without anyone tapping.
        player.Get<DevSettings>().PlayerAsBot = true;
        player.GoToBattle();
        var game = player.Get<SceneLoader>().Services!.Resolve<DebugMethodsGame>();
        // Chosen before the boards are cleared, so that what is bought on the empty boards follows
        // the choice.
        game.TowerToBuy = TowerIds.Sheriff;
        game.DestroyAllTowers();
        // Gives the old towers time to go. Otherwise they could satisfy the next condition at
        // once, and the check after it would look at towers bought before the choice.
        player.Wait(0.1f);
        player.WaitUntil(() => game.ReadBoards().Select(static tower => tower.Team).Distinct().Count() == 2, 20);
        // Looks only at tier 1. Towers of higher tiers may be of another kind without breaking the
        // rule.
        Assert.All(game.ReadBoards().Where(static tower => tower.Tier == 1), static tower => Assert.Equal(TowerIds.Sheriff, tower.Tower));
        // -1 ends the choice, so sooner or later a different tower of tier 1 has to be bought.
        game.TowerToBuy = -1;
        player.WaitUntil(() => game.ReadBoards().Any(static tower => tower is { Tier: 1, Tower: not TowerIds.Sheriff }), 30);
    }

    [Fact]
    public void The_damage_meter_goes_on_while_they_play_with_the_panel_closed()
    {
        using var player = Player.InMenu(developer: true);
        player.Get<DevSettings>().PlayerAsBot = true;
        player.GoToBattle();
        player.Tap("Open developer panel");
        player.Tap("BATTLE");
        Unfold(player, "Damage meter");
        player.Tap("Close");
        var meter = player.Get<SceneLoader>().Services!.Resolve<DpsMeter>();
        // The panel is closed here, so the readings can only come from a meter that goes on
        // without it.
        player.WaitUntil(() => meter.GetTowers(0).Any(), 40);
        player.Tap("Open developer panel");
        // Opening the panel again must not clear what has been measured.
        Assert.NotEmpty(meter.GetTowers(0));
    }

    [Fact]
    public void The_waves_begin_anew_whatever_stands_on_the_road()
    {
        using var player = Player.InMenu(developer: true);
        player.GoToBattle();
        var battle = player.Get<SceneLoader>().Services!;
        var (game, world) = (battle.Resolve<DebugMethodsGame>(), battle.Resolve<ScopeWorld>().World);
        // Waits until the draw of the boss is under way, so that RunWave has to break it off.
        player.WaitUntil(() => world.First<RandomizeBoss>() is { } draw && draw.Get<RandomizeBoss>().LastTimeAnimation < 3);
        game.RunWave(3);
        player.WaitUntil(() => world.First<Unit>() is not null, 30);
        // Each command comes at an awkward moment: this one while units are on the road, the next
        // wave in the phase before the boss fight, and the reset with a boss in the world.
        game.RunBoss();
        player.WaitUntil(() => world.First<PreFightBossPhase>() is not null);
        game.RunWave(2);
        player.WaitUntil(() => world.First<Unit>() is not null, 30);
        game.RunBoss();
        player.WaitUntil(() => world.First<Boss>() is not null, 60);
        game.ResetWaves();
        player.Wait(0.2f);
        // The road has to be empty shortly after the reset, before the first wave sends its units.
        Assert.Null(world.First<Unit>());
        player.WaitUntil(() => world.First<Unit>() is not null, 30);
        // Read only once new units have come, so it is the number of the wave that really runs.
        Assert.Equal(1, world.First<GameState>()!.Get<CommonWavesData>().WaveNumber);
        Assert.Null(world.First<Boss>());

        game.RunWave(7);
        // Lets the units of the first wave go, or the next wait could end with them before wave 7
        // has sent any.
        player.Wait(0.2f);
        player.WaitUntil(() => world.First<Unit>() is not null, 30);
        Assert.Equal(7, world.First<GameState>()!.Get<CommonWavesData>().WaveNumber);
    }

    [Fact]
    public void Boards_and_talents_of_their_choice_come_into_the_next_battle()
    {
        using var player = Player.InMenu(developer: true);
        var settings = player.Get<DevSettings>();
        // With the bots off, no bot fills the cells that the test uses or adds towers after the
        // boards are emptied.
        settings.TurnOffBots = true;
        settings.UserTalents.Add("1_2_2");
        settings.OpponentTalents.Add("6_1_1");
        player.GoToBattle();
        var battle = player.Get<SceneLoader>().Services!;
        var (game, setup) = (battle.Resolve<DebugMethodsGame>(), battle.Resolve<BattleSetup>());
        // The talents were put into the settings before the battle, and each side has to get its
        // own.
        Assert.Equal(["1_2_2"], setup.User.Talents);
        Assert.Equal(["6_1_1"], setup.Opponent.Talents);

        var world = battle.Resolve<ScopeWorld>().World;
        player.WaitUntil(() => world.First<Unit>() is not null, 30);
        var towers = player.Get<TowersConfig>();
        game.FillBoard(towers.GetConfigByTowerId(1), 3, EDevTeam.Player, (4, 0));
        game.FillBoard(towers.GetConfigByTowerId(6), 2, EDevTeam.Bot, (1, 2));
        player.Wait(0.2f);
        // The values are team, the two coordinates of the cell, tower id and tier. Tower 1 filled
        // in at tier 3 on (4, 0) is therefore read back as 4, 0, 1, 3.
        SavedTower[] kept = [new(EDevTeam.Player, 4, 0, 1, 3), new(EDevTeam.Bot, 1, 2, 6, 2)];
        // The first argument is the larger set, so other towers may stand on the boards, too.
        Assert.Subset(game.ReadBoards().ToHashSet(), kept.ToHashSet());
        player.Tap("Open developer panel");
        player.Tap("BATTLE");
        Unfold(player, "Boards");
        player.Tap("Keep 1");
        player.Tap("Empty all");
        player.Tap("Close");
        player.Wait(0.5f);
        // Shows that the boards were really emptied. Without this, the last check would also pass
        // if "Put 1" did nothing.
        Assert.DoesNotContain(kept[0], game.ReadBoards());
        player.Tap("Open developer panel");
        // The page is still unfolded from before, so its button can be tapped at once. Unfold
        // would fold it.
        player.Tap("Put 1");
        player.Tap("Close");
        player.Wait(0.5f);
        Assert.Subset(game.ReadBoards().ToHashSet(), kept.ToHashSet());
    }

    [Fact]
    public void A_test_battle_has_their_deck_board_and_wave_also_after_a_restart()
    {
        var folder = TestFolder.Create();
        // The block disposes the first game before the second one opens the same folder, as a
        // restart does.
        using (var player = Player.InMenu(folder, developer: true))
        {
            // In the deck, 0 keeps the player's own tower, and so does 9999, an id without a
            // tower. Only the 7 takes effect, so the second game expects own[0], 7, own[2],
            // own[3], own[4], with level 12 for the second tower.
            var settings = player.Get<DevSettings>();
            (settings.UserTowerDeck, settings.UserTowerLevelDeck) = ([0, 7, 0, 9999, 0], [0, 12, 0, 0, 0]);
            (settings.TurnOffBots, settings.TowerLevel, settings.TowerUpgrade, settings.OpponentDnaBlocked) = (true, 9, 3, true);
            (settings.BotEquipment[EPieceEquipmentType.Weapon], settings.BotEquipmentLevel) = (EEquipmentType.Knife, 12);
            // Saved under 2, the number that the plan below names for its board.
            player.Get<SavedBoards>().Save(2, [new(EDevTeam.Player, 4, 0, 1, 3), new(EDevTeam.Bot, 1, 2, 6, 2)]);
            var tester = player.Get<GameTester>();
            tester.Plan = new(2, EDevOpening.OwnBoss, [new(5, Boss: "sumo", BossHealth: 700), new(5, Boss: "sumo", BossHealth: 900)]);
            player.Tap("Open developer panel");
            player.Tap("Close");
        }

        using (var player = Player.InMenu(folder, developer: true))
        {
            // The boards are later compared as a whole, so a single tower bought by a bot would
            // make the test fail.
            player.Get<DevSettings>().TurnOffBots = true;
            // Read before the battle, since the expected deck is made from it.
            var own = player.Get<DeckStateData>().CurrentDeck.TowerIds;
            player.Tap("Open developer panel");
            // The two sides are saved separately: only the opponent's DNA was blocked before the
            // restart.
            Assert.Equal((false, true), (player.Get<DevSettings>().UserDnaBlocked, player.Get<DevSettings>().OpponentDnaBlocked));
            player.Tap("BATTLE");
            Unfold(player, "Test battle");
            player.Tap("Begin");
            player.WaitUntil(() => player.Get<GameTester>().IsInBattle, 10);
            var battle = player.Get<SceneLoader>().Services!;
            var (setup, world) = (battle.Resolve<BattleSetup>(), battle.Resolve<ScopeWorld>().World);
            Assert.Equal([own[0], 7, own[2], own[3], own[4]], setup.User.Deck);
            Assert.Equal(12, setup.User.DeckLevels[1]);
            Assert.Equal((EEquipmentType.Knife, 12), (setup.Opponent.Equipments[0].EquipmentType, setup.Opponent.Equipments[0].Level));
            // Waits until both bosses have their health set, as StartValue cannot be relied on
            // while HealthNotInitialized is there.
            player.WaitUntil(() => world.Filter.With<Boss>().With<HealthValue>().Without<HealthNotInitialized>().Build().Count == 2, 5);
            foreach (var boss in world.Filter.With<Boss>().Build())
                Assert.Equal(boss.Get<InTeam>().Team.Id == 0 ? 700 : 900, boss.Get<HealthValue>().StartValue);
            Assert.Equal(
                [new(EDevTeam.Player, 4, 0, 1, 3), new(EDevTeam.Bot, 1, 2, 6, 2)],
                battle.Resolve<DebugMethodsGame>().ReadBoards());
            foreach (var tower in world.Filter.With<Tower>().Build())
                Assert.Equal((9, 3), (tower.Get<TowerLevel>().Level, tower.Get<TowerUpgradeLevel>().Level));

            // Once more, from the battle itself.
            player.Tap("Begin");
            // A battle that begins anew has its own services, so a different object shows that the
            // old one was left.
            player.WaitUntil(() => player.Get<SceneLoader>().Services != battle, 10);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_button_can_be_pressed_and_none_fails(bool inBattle)
    {
        // Errors are collected in the log instead of stopping the test, so that all pages get
        // their turn before the check at the end.
        using var player = Player.InMenu(developer: true, throwOnError: false);
        if (inBattle) player.GoToBattle();
        player.Tap("Open developer panel");
        // Begins with the last page, since the first one ends the battle.
        foreach (var (_, place) in DevPanel.Pages.Where(page => (page.Place.Group == EDevGroup.BATTLE) == inBattle).Reverse())
        {
            // A video ad or a reminder opened by an earlier button would take the next tap.
            player.WaitUntil(() => !player.Get<IAds>().VideoAdShowing && !player.Sees("Reminder"), 30);
            player.Tap($"{place.Group}");
            player.Wait(0.1f);
            // Tapping the heading of an unfolded page would fold it, so it is pressed only if the
            // page isn't to be seen.
            if (!player.Sees(place.Title + " page")) Press(player, player.Find(place.Title).Get<PointerArea>()!);
            // The copy is needed because a button may rebuild its page while the loop runs. Press
            // skips the buttons that are gone by then.
            foreach (var button in player.Find(place.Title + " page").GetInChildren<PointerArea>().ToArray()) Press(player, button);
            Press(player, player.Find(place.Title).Get<PointerArea>()!);
        }
        // Errors that contain "TEST" or "Nobody can keep" are accepted. Any other line that starts
        // with "error" fails the test.
        Assert.DoesNotContain(
            player.Log.Lines, static line => line.StartsWith("error", StringComparison.Ordinal) && !line.Contains("TEST") && !line.Contains("Nobody can keep"));
    }

    /// <summary>Scrolls to a button and taps it. Does nothing if its page has replaced it since the test found it.</summary>
    private static void Press(Player player, PointerArea button)
    {
        player.WaitUntil(() => !player.Get<IAds>().VideoAdShowing && !player.Sees("Reminder"), 30);
        // Checked after the wait, during which the page may have changed, and before the button's
        // parents and place are used.
        if (!button.IsAlive) return;
        var list = button.Object.GetInParents<ScrollView>()!;
        // Scrolls so that the middle of the button comes to height 900. With an offset of 200 and
        // the middle at 1500, the new offset is 800, or MaxOffset if that is less.
        list.Offset = Math.Clamp(list.Offset + Middle().Y - 900, 0, list.MaxOffset);
        player.Wait(0.02f);
        // Middle is calculated anew, because scrolling has moved the button, and near the ends of
        // the list it may not have reached 900.
        player.Tap(Middle().X, Middle().Y);
        player.Wait(0.05f);

        Vector2 Middle()
        {
            // Takes the centre from the button's own coordinates to those of the root, then turns
            // the vertical axis round within a height of 1920: 300 becomes 1620.
            var middle = Vector2.Transform(button.Rect.Size / 2, button.Rect.ToRoot);
            return middle with { Y = 1920 - middle.Y };
        }
    }

    /// <summary>
    /// Expects the page to be folded, since a tap on its heading toggles it. The first wait lets
    /// the tap before take effect, and the second lets the page appear before its buttons are
    /// looked for.
    /// </summary>
    private static void Unfold(Player player, string page)
    {
        player.Wait(0.1f);
        player.Tap(page);
        player.Wait(0.1f);
    }
}
