/*
 * Checks the test site, an event with its own tickets, points, shop and battles: its weekly
 * window, the change of weeks, the drafts, the chests, the cost of a battle and the way through
 * its screens. Tests of the rules use Start, which runs a game without screens, and tests of the
 * screens use InMenu, which prepares a save and then opens the menu on it. Both take their time
 * from the same clock, which stands on a Thursday while the site is open, and tests move it to
 * cross a day or a week.
 */
using Autofac;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.View.Hud;
using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Data.Records.TestSite;
using Corvane.Data.Saves;
using Corvane.Meta.Activities;
using Corvane.Meta.Economy;
using Corvane.Meta.Players;
using Corvane.Meta.Ranks;
using Corvane.Meta.TestSite;
using Corvane.Meta.TestSite.Draft;
using Corvane.Meta.TestSite.Popups;
using Corvane.Meta.TestSite.Views;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;
using Player = Corvane.Tests.Playing.Player;

namespace Corvane.Tests.Meta;

public sealed class TestSiteTests
{
    private readonly string _folder = TestFolder.Create();
    private readonly TestClock _clock = new(new(2025, 1, 9, 12, 0, 0));

    [Theory]
    [InlineData("2025-01-08 10:59:59", false, ETestSiteMode.DreamTeam)]
    [InlineData("2025-01-08 11:00:00", true, ETestSiteMode.DreamTeam)]
    [InlineData("2025-01-12 10:59:59", true, ETestSiteMode.DreamTeam)]
    [InlineData("2025-01-12 11:00:00", false, ETestSiteMode.ClonesWar)]
    [InlineData("2025-01-13 00:00:00", false, ETestSiteMode.ClonesWar)]
    [InlineData("2025-01-18 12:00:00", true, ETestSiteMode.ClonesWar)]
    [InlineData("2025-01-23 12:00:00", true, ETestSiteMode.CommanderSelection)]
    [InlineData("2025-12-31 23:59:59", true, ETestSiteMode.DreamTeam)]
    [InlineData("2026-01-01 00:00:00", true, ETestSiteMode.DreamTeam)]
    public void It_opens_from_Wednesday_to_Sunday_with_another_mode_each_week(string moment, bool isOpen, ETestSiteMode mode)
    {
        var window = Content.Config.Get<TestSiteConfig>().Window;
        var now = DateTime.Parse(moment, System.Globalization.CultureInfo.InvariantCulture);
        // The window opens on Wednesday at 11:00 and is already shut on Sunday at 11:00 sharp,
        // when the mode changes too. Three modes take turns: 8 January has DreamTeam, and 31
        // December is 51 weeks later, 17 full rounds, so it has DreamTeam again. The new year in
        // the middle of that week changes nothing.
        Assert.Equal((isOpen, mode), (window.IsOpen(now), window.ModeAt(now)));
    }

    [Fact]
    public void A_week_begins_anew_once_and_sends_what_was_left()
    {
        using var game = Start();
        var (activity, player, box) =
            (game.Get<TestSiteActivityController>(), game.Get<TestSitePlayerData>(), game.Get<Corvane.Data.Records.Mail.MailBoxData>());
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = game.Get<RatingConfig>().RatingData[6].LowRatingPoints;
        activity.BringUpToDate();
        // The first update fills the tickets to 6 and sends no letter, as there is no earlier week
        // to settle.
        Assert.Equal(6, player.TestSiteTickets.Value);
        Assert.Null(box.GetMailRecord("test_site"));
        (player.TestSiteTickets.Value, player.TestSitePoints.Value) = (1, 65);
        var shop = game.Get<TestSiteShop>();
        Assert.Equal(5, shop.New);
        shop.MarkViewed(shop.Supplies[0]);
        Assert.Equal(4, shop.New);

        // A clock that goes back brings nothing.
        Go(new(2025, 1, 7, 12, 0, 0));
        // With the clock two days back, neither the tickets of a day nor those of a week may come.
        Assert.Equal((1, 65), (player.TestSiteTickets.Value, player.TestSitePoints.Value));
        Go(new(2025, 1, 10, 0, 0, 1));
        // The first second of the next day brings three tickets, 1 + 3 = 4. The points stay,
        // because the week goes on.
        Assert.Equal((4, 65), (player.TestSiteTickets.Value, player.TestSitePoints.Value));

        Go(new(2025, 1, 12, 11, 0, 0));
        // The window has just shut with 65 points whose rewards weren't claimed, so they come by
        // mail.
        var letter = Assert.IsType<Corvane.Data.Records.Mail.MailRecordExtended>(box.GetMailRecord("test_site"));
        Assert.NotEmpty(letter.Rewards);
        Go(new(2025, 1, 13, 0, 0, 0));
        // Monday begins the new week: six tickets, no points, and the supply that was viewed
        // counts as new again.
        Assert.Equal((6, 0, 5), (player.TestSiteTickets.Value, player.TestSitePoints.Value, shop.New));
        player.TestSiteTickets.Value = 8;
        Go(new(2025, 1, 14, 0, 0, 0));
        // A player with more than six tickets keeps them, and the next day adds none.
        Assert.Equal(8, player.TestSiteTickets.Value);
        Assert.Single(box.MailRecords, mail => mail.ConfigId == "test_site");

        // The player took no part in the last week.
        var rewards = letter.Rewards;
        Go(new(2025, 1, 20, 0, 0, 0));
        // Without points there is nothing to send, so the letter must still hold the very same
        // rewards object.
        Assert.Same(rewards, letter.Rewards);

        // On Monday he ends a battle that has waited since Sunday.
        player.TestSitePoints.Value = 65;
        Go(new(2025, 1, 22, 11, 0, 0));
        // These points came after Monday's change, so they belong to the past week. They must be
        // settled before the site opens on Wednesday, and the existing letter gets new rewards
        // instead of a second letter being sent.
        Assert.NotSame(rewards, letter.Rewards);

        void Go(DateTime moment)
        {
            _clock.Now = moment;
            game.Get<MetaGameActivities>().BringUpToDate();
        }
    }

    [Theory]
    [Trait("takes", "long")]
    [InlineData(1, ERarityType.Legendary)]
    [InlineData(2, ERarityType.Common)]
    public void Drafts_are_fair(int tickets, ERarityType barred)
    {
        var (config, testSite, duels) = (Content.Config, Content.Config.Get<TestSiteConfig>(), new List<string>());
        for (var seed = 0; seed < 1000; seed++)
        {
            // A random source with a fixed seed makes a failure repeatable, and new drafts in each
            // round keep an earlier offer from being returned.
            var random = new Random(seed);
            var drafts = new TestSiteDrafts(config, testSite, new BotDeckBuilder(config, random), new(), random);
            var draft = drafts.OfferCommander(tickets);
            var offered = draft.Sets.SelectMany(static set => set).ToArray();
            AssertFair(offered);
            AssertFair(draft.Rival);
            // The offered towers of a draft are 15 different ones, so no tower can be met in two
            // sets.
            Assert.Equal(15, offered.Length);
            // Zip pairs the rival's first tower with the first set, his second with the second,
            // and so on. He picks from the same sets as the player.
            Assert.All(draft.Rival.Zip(draft.Sets), static step => Assert.Contains(step.First, step.Second));
            Assert.All(draft.Rival.GroupBy(RarityOf), static same => Assert.InRange(same.Count(), 1, 2));
            Assert.Equal(3, draft.Heroes.Distinct().Count());
            // A stake of one ticket bars legendary cards and a stake of two bars common ones, for
            // heroes as well as towers.
            Assert.DoesNotContain(barred, draft.Heroes.Select(hero => config.HeroesConfig.GetConfigByHeroId(hero).RarityType));
            AssertFair(drafts.OfferDreamTeams(tickets).SelectMany(static team => team.Towers));
            var clones = drafts.DrawClones(tickets).Towers;
            AssertFair(clones);
            Assert.DoesNotContain(TowerIds.Cosplayer, clones);
            // The ids are sorted, so the same five towers in another order count as the same duel.
            // One team may turn up 1000 / 7 = 142 times at most.
            duels.Add(string.Join(' ', clones.Order()));
        }
        // The same twins meet again in one of seven duels at most.
        Assert.InRange(duels.CountBy(static towers => towers).Max(static deck => deck.Value), 1, duels.Count / 7);

        ERarityType RarityOf(int tower) => config.TowersConfig.GetConfigByTowerId(tower).RarityType;

        void AssertFair(IEnumerable<int> towers)
        {
            Assert.Equal(towers.Count(), towers.Distinct().Count());
            Assert.DoesNotContain(barred, towers.Select(RarityOf));
        }
    }

    [Fact]
    public void The_last_chest_comes_again_and_again_and_is_never_paid_twice()
    {
        int gold;
        using (var game = Start())
        {
            game.Get<PlayerRatingData>().MaxRatingPoints.Value = game.Get<RatingConfig>().RatingData[6].LowRatingPoints;
            game.Get<TestSiteActivityController>().BringUpToDate();
            var pass = game.Get<TestSitePass>();
            var step = pass.Config.BPLevels[^1].BPPoints;
            // The points of the last level are the step from one repeated chest to the next. They
            // are added here three and a half times: with a step of 100, 350 points past the level
            // before make three chests and 50 points of the next.
            game.Get<TestSitePlayerData>().TestSitePoints.Value = pass.Config.BPLevels[^2].BPPoints + step * 7 / 2;
            // While chests wait, the bar is shown full. Only after the claim does it show the half
            // step that is left.
            Assert.Equal((3, step), (pass.WaitingChests, pass.GetShownProgress(pass.Points).PointsForThisLevel));
            // Saves the points as they are before the claim, so that the next game has to learn
            // from the save that the chests are gone.
            game.Get<LocalStorage>().Save(game.Get<TestSitePlayerData>());
            Assert.Equal(3, pass.ClaimChests().Chests.Count);
            Assert.Equal(step / 2, pass.GetShownProgress(pass.Points).PointsForThisLevel);
            // Read right after the claim, so it includes any gold from the chests. The next game
            // must start with the same amount.
            gold = game.Get<PlayerCurrencyData>().SoftCurrency.Value;
        }
        // The process ends while the chests are still shown.
        using var next = Start();
        Assert.Equal((gold, 0), (next.Get<PlayerCurrencyData>().SoftCurrency.Value, next.Get<TestSitePass>().WaitingChests));
        // A second claim must report that nothing was done, and not merely give an empty list.
        Assert.False(next.Get<TestSitePass>().ClaimChests().IsDone);
    }

    [Fact]
    public void Going_back_from_a_choice_brings_no_other_one()
    {
        using var game = Start();
        var drafts = game.Get<TestSiteDrafts>();
        var (teams, commander) = (drafts.OfferDreamTeams(1), drafts.OfferCommander(1));
        // Asking again gives the same offers, so the player can't go back and forth until he likes
        // the choice.
        Assert.Equal((teams, commander), (drafts.OfferDreamTeams(1), drafts.OfferCommander(1)));

        // The start of a battle on the test site uses up both offers, including the one that
        // wasn't played.
        game.Get<GameEventsController>().StartBattle.Raise(new([], EBattleMode.TestSite));
        Assert.NotSame(teams, drafts.OfferDreamTeams(1));
        Assert.NotSame(commander, drafts.OfferCommander(1));
    }

    [Fact]
    public void Whatever_the_player_has_raised_stays_outside()
    {
        using var game = Start();
        Veteran.Play(game);
        game.Get<DnaData>().ItemsLevels[1] = 5;
        var gear = game.Get<EquipmentController>().AddState(EEquipmentType.Pistol, 30);
        game.Get<DeckStateData>().ChangeCurrentDeckEquipment(EPieceEquipmentType.Weapon, gear.Id);
        // Both sides get the same team, so any difference between them could only come from what
        // the player has raised: levels, DNA or gear.
        var team = game.Get<TestSiteDrafts>().DrawClones(1);
        var setup = game.Get<TestSitePlayersDataBuilder>().Build(new(ETestSiteMode.ClonesWar, game.Get<TestSiteConfig>().Stakes[0], team, team));
        Assert.Equal(Describe(setup.Opponent), Describe(setup.User));

        // Lists the values that the player's progress could change. Equipment and DNA are only
        // counted, so a difference in their levels alone wouldn't show.
        static string Describe(Corvane.Battle.PlayerData player) =>
            $"{string.Join(' ', player.DeckLevels)}, {player.HeroLvl}, {player.GlobalCrit}, {player.Equipments.Count}, {player.Dna.Count}";
    }

    [Theory]
    [Trait("takes", "long")]
    [InlineData(ETestSiteMode.DreamTeam, 9)]
    [InlineData(ETestSiteMode.ClonesWar, 16)]
    [InlineData(ETestSiteMode.CommanderSelection, 23)]
    public void A_battle_costs_its_stake_once_and_leads_back(ETestSiteMode mode, int day)
    {
        // The day picks the mode: 9, 16 and 23 January are Thursdays of three weeks in a row.
        _clock.Now = new(2025, 1, day, 12, 0, 0);
        using var player = InMenu();
        var data = player.Get<TestSitePlayerData>();
        player.Tap("MetaGameActivitiesScreen");
        player.Wait(1);
        player.Picture($"test-site-{mode}-events");
        player.Tap("test_site");
        player.Wait(1.5f);
        // The introduction only comes up on some visits, so it is closed if it is there.
        if (player.Open.OfType<ImageInfoScreen>().Any()) player.Tap("Tap");
        player.Wait(1);
        player.Picture($"test-site-{mode}-track");
        player.Tap("BATTLE");
        player.Wait(1);
        player.Tap("Stake 2");
        player.Wait(0.5f);
        player.Picture($"test-site-{mode}-stake");
        player.Tap("Begin");
        player.Wait(1.2f);
        if (mode == ETestSiteMode.ClonesWar)
        {
            // The towers of this battle aren't drawn yet.
            Assert.False(player.Sees("SmallCardLook"));
            player.Tap("CANCEL");
            player.Wait(1.5f);
            // Cancelling the search gives no loss: the six tickets are there, and no return to the
            // test site is asked for.
            Assert.Equal((6, false), (data.TestSiteTickets.Value, player.Get<SceneDataTransfer>().TestSiteScreenRequest));
            player.Tap("Begin");
            player.Wait(1);
        }
        else Choose(player, mode);
        player.WaitUntil(() => player.Sees("Buy"), most: 30);
        player.Wait(1.6f);
        player.Picture($"test-site-{mode}-battle");
        // The stake of two was paid once, 6 - 2 = 4, even if the search was cancelled and begun
        // again before.
        Assert.Equal(4, data.TestSiteTickets.Value);

        var world = player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        var team = world.First<Corvane.Battle.Components.Player>()!;
        // Ends the battle at once with a victory of the player, as playing it out would take long
        // and might be lost. The rest follows the usual way through the results.
        world.First<GameState>()!.Set(new EndBattleState { PlayerWon = true, PlayerTeam = team, OpponentTeam = team.GetTeam(opposite: true) });
        // Two screens follow each other, both with CONTINUE. The wait lets the first one's button
        // go before the second is looked for.
        for (var screen = 0; screen < 2; screen++)
        {
            player.WaitUntil(() => player.Sees("CONTINUE"), most: 20);
            player.Wait(3);
            player.Picture($"test-site-{mode}-result-{screen}");
            player.Tap("CONTINUE");
        }
        player.WaitUntil(() => player.Open.OfType<TestSiteMainScreen>().Any(), most: 20);
        player.Wait(1);
        // The tickets haven't changed since the battle began, and the victory with stake 2 brought
        // 70 points.
        Assert.Equal((4, 70), (data.TestSiteTickets.Value, data.TestSitePoints.Value));
        player.Picture($"test-site-{mode}-back");
        player.Tap("SHOP tab");
        player.Wait(1);
        player.Picture($"test-site-{mode}-shop");
    }

    [Theory]
    [InlineData(null)]
    [InlineData("Buy")]
    [InlineData("Give up", "OK")]
    public void Twins_see_their_towers_when_they_are_drawn_or_when_they_can_no_longer_wait(params string[]? taps)
    {
        using var player = InMenu();
        var team = player.Get<TestSiteDrafts>().DrawClones(1);
        // The battle reads its mode and teams from here, so this must come before GoToBattle. Both
        // sides have the same team.
        player.Get<SceneDataTransfer>().SetupTestSiteData(new(ETestSiteMode.ClonesWar, player.Get<TestSiteConfig>().Stakes[0], team, team));
        player.Get<BattleResultsData>().CommonCompletedBattles.Value = 5;
        player.GoToBattle();
        var cards = player.Open.OfType<BattleScreen>().Single().Player.Towers;
        player.Wait(0.5f);
        // Half a second after the start, no card may be shown yet, whatever the case does next.
        Assert.DoesNotContain(cards, static card => card.Active);
        if (taps is null)
        {
            player.Wait(1.4f);
            // After 0.5 + 1.4 = 1.9 seconds, the first two of five cards are drawn. Two seconds
            // later, the rest must be there too.
            Assert.Equal([true, true, false, false, false], cards.Select(static card => card.Active));
            player.Wait(2);
        }
        foreach (var tap in taps ?? [])
        {
            // Buying a tower or giving up needs the cards at once, so they must all be shown 0.3
            // seconds after the last tap, long before the show would end.
            player.Tap(tap);
            player.Wait(0.3f);
        }
        Assert.All(cards, static card => Assert.True(card.Active));
    }

    [Fact]
    public void Its_pages_close_when_it_does_but_a_choice_may_be_ended()
    {
        using var player = InMenu();
        foreach (var isChoosing in (bool[])[true, false])
        {
            // One minute before the window shuts on Sunday at 11:00. The two minutes added below
            // lead to 11:01.
            _clock.Now = new(2025, 1, 12, 10, 59, 0);
            player.Loop.Stage.Errors.Forget("The test site", player.Get<Corvane.Ui.Screens>().ShowScreenOnMainLayer<TestSiteMainScreen>());
            player.Wait(1);
            player.Open.OfType<ImageInfoScreen>().LastOrDefault()?.Close();
            player.Wait(1);
            player.Tap("BATTLE");
            player.Wait(1);
            if (isChoosing) player.Tap("Begin");
            player.Wait(1);
            _clock.Now = _clock.Now.AddMinutes(2);
            player.Wait(1);
            // Only the screen of choice may outlive the window. The pages under it aren't checked
            // until it is closed.
            Assert.Equal(isChoosing, player.Open.OfType<DreamTeamScreen>().Any());
            while (player.Open.OfType<TestSiteDraftScreen>().LastOrDefault() is { } choice)
            {
                choice.Close();
                player.Wait(1);
            }
            Assert.DoesNotContain(player.Open, static screen => screen is TestSiteBattleSettingsPopup or TestSiteMainScreen);
        }
        // The battle of such a choice ends even later.
        player.Get<SceneDataTransfer>().TestSiteScreenRequest = true;
        // The request is looked at when the player comes back to the main screen, so the test
        // leaves it and returns.
        player.Tap("ShopScreen");
        player.Wait(1);
        player.Tap("MainBattleScreen");
        player.Wait(2);
        Assert.DoesNotContain(player.Open, static screen => screen is TestSiteMainScreen);
        // Otherwise, it would open by itself next week.
        Assert.False(player.Get<SceneDataTransfer>().TestSiteScreenRequest);
    }

    [Fact]
    public void The_last_free_ticket_leaves_no_price_under_the_hand()
    {
        using var player = InMenu();
        player.Loop.Stage.Errors.Forget("Tickets", player.Get<Corvane.Ui.Screens>().ShowScreenOnMainLayer<TestSiteBuyTicketsPopup>());
        player.Wait(1);
        player.Picture("test-site-tickets");
        // Remembered before the button goes, because it can't be found afterwards.
        var place = Player.PlaceOf(player.Find("Watch"));
        // Reaching the limit takes the button away while the popup is open. If the paid button
        // moved to this place, a quick second tap would spend gems.
        player.Get<TestSitePlayerData>().GotAdsTicketCount = player.Get<TestSiteConfig>().TicketsConfig.TicketsForAdsWatchingLimit;
        player.Wait(1);
        player.Picture("test-site-tickets-used-up");
        Assert.False(player.Find("Buy ticket").Rect!.Contains(place));
    }

    [Fact]
    public void Who_lacks_gems_for_a_ticket_finds_his_stake_again_after_the_shop()
    {
        using var player = InMenu();
        player.Get<TestSitePlayerData>().TestSiteTickets.Value = 1;
        player.Loop.Stage.Errors.Forget("The stake", player.Get<Corvane.Ui.Screens>().ShowScreenOnMainLayer<TestSiteBattleSettingsPopup>());
        // One ticket is too few for stake 2, so Begin leads to the tickets, and the lack of gems
        // from there to the shop.
        foreach (var step in new[] { "Stake 2", "Begin", "Buy ticket", "TO THE SHOP", "BACK" })
        {
            player.Wait(1.5f);
            player.Tap(step);
        }
        player.Wait(2);
        // 70 is what a victory with stake 2 brings, so seeing it shows that this stake is still
        // chosen.
        Assert.Contains("70", player.Texts);
    }

    private static void Choose(Player player, ETestSiteMode mode)
    {
        player.Picture($"test-site-{mode}-choice");
        if (mode == ETestSiteMode.DreamTeam)
        {
            // The hero plays at level 10, whatever level the player has brought him to.
            player.Tap("Hero");
            player.Wait(1);
            player.Tap("Lv. 10");
            // A note about level 10 would mean that the popup shows the player's own level instead
            // of the one that counts here.
            Assert.DoesNotContain(player.Texts, static text => text.EndsWith("Opens at level 10", StringComparison.Ordinal));
            player.Open.Last().Close();
            player.Wait(1);
            player.Tap("TEAM 2");
        }
        // A dream team is chosen with one tap, while the commander's draft takes six steps. Clones
        // have no choice and don't come here.
        for (var step = 0; step < (mode == ETestSiteMode.DreamTeam ? 1 : 6); step++)
        {
            if (mode == ETestSiteMode.CommanderSelection) player.Tap("Card 3");
            player.Wait(0.5f);
            player.Picture($"test-site-{mode}-choice-{step}");
            player.Tap("CHOOSE");
            player.Wait(0.6f);
        }
        player.Wait(0.3f);
        player.Picture($"test-site-{mode}-chosen");
    }

    private StartedGame Start() => new(_folder, Configure);

    private void Configure(ContainerBuilder builder) => builder.RegisterInstance(_clock).As<TimeProvider>();

    /// <summary>
    /// Starts twice on the same folder. The first player gets rank 6 and is disposed, and the
    /// second one opens the menu with that save, as if the rank were nothing new. The caller has to
    /// dispose the player that is returned.
    /// </summary>
    private Player InMenu()
    {
        using (var before = Player.InMenu(_folder, Configure))
        {
            var rating = before.Get<PlayerRatingData>();
            rating.RatingPoints.Value = rating.MaxRatingPoints.Value = before.Get<RatingConfig>().RatingData[5].LowRatingPoints;
            // Otherwise, the new rank would be celebrated first.
            before.Get<NewRanks>().MarkSeen();
            before.Get<QuestsData>().LastCompletedCareerId = 1001;
            // The values were set directly, so they are saved by hand before this game ends.
            before.Get<LocalStorage>().Save(rating);
            before.Get<LocalStorage>().Save(before.Get<QuestsData>());
            before.Wait(0.1f);
        }
        return Player.InMenu(_folder, Configure);
    }
}
