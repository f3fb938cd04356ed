/*
 * Settles battles without playing them and checks what they leave in the player's records: gold,
 * rating, pass points, tickets, stage progress, quests and the offers that follow. A test starts a
 * StartedGame, puts the records and the SceneDataTransfer into the state it needs, then calls
 * Fight, which runs BattleEndController and returns the reward lines. Those lines or the records
 * are then compared with the config or with values read beforehand. The records live as long as
 * the game, so a battle builds on the ones before it, and values needed for comparison have to be
 * read before the next Fight. The mode must also be set before Fight, which takes it from the
 * transfer.
 */
using Autofac;
using Corvane.Battle.End;
using Corvane.Config.Chests;
using Corvane.Config.Coop;
using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Data.Records.TestSite;
using Corvane.Meta.Economy;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Quests;
using Corvane.Meta.Ranks;
using Corvane.Meta.TestSite;
using Corvane.Meta.TestSite.Draft;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class BattleSettlementTests
{
    /// <summary>
    /// Adds up what the reward lines show over five battles and compares the sums with the records,
    /// then starts a second game on the same folder and compares again. A reward that is shown but
    /// not booked, or booked but not saved, breaks one of the two comparisons.
    /// </summary>
    [Fact]
    public void What_a_battle_shows_is_what_the_player_has_after_a_restart()
    {
        var folder = TestFolder.Create();
        var (gold, points, passPoints) = (0, 0, 0);
        using (var game = new StartedGame(folder))
        {
            // Gold is counted on from what a new player owns. passPoints stays at 0 here, so the
            // check of the pass below also needs a new player to start without pass points.
            gold = game.Get<PlayerCurrencyData>().SoftCurrency.Value;
            // The first defeat costs nothing: there is nothing to lose yet.
            foreach (var result in new[]
            {
                EBattleResultType.LOSE, EBattleResultType.WON, EBattleResultType.WON, EBattleResultType.LOSE, EBattleResultType.WON,
            })
            {
                // Taken before the fight, because the rating is compared after each battle. A loss
                // has to be shown as a negative count, or before plus shown would not give the new
                // rating.
                var before = Wealth.Of(game);
                var items = Fight(game, result).SelectMany(reward => reward.RewardItems).ToList();
                var shown = items.Where(item => item.InventoryType == EInventoryType.RatingPoints).Sum(item => item.Count);
                Assert.Equal(before["rating"] + shown, Wealth.Of(game)["rating"]);
                passPoints += items.Where(static item => item.InventoryType == EInventoryType.BPPoint).Sum(static item => item.Count);
                gold += items.Where(item => item.InventoryType == EInventoryType.SoftCurrency).Sum(item => item.Count);
            }
            // Gold and pass points are compared after the whole series, so a battle that pays
            // something without showing it is noticed here at the latest.
            Assert.Equal(gold, game.Get<PlayerCurrencyData>().SoftCurrency.Value);
            Assert.Equal(passPoints, game.Get<BattlePassData>().BPPoints.Value);
            points = game.Get<PlayerRatingData>().RatingPoints.Value;
            // Opens the gifts of the ranks that were reached. Otherwise, the next start would do it.
            game.Get<RatingGifts>().OpenReached();
            // Read again, since the gifts may hold gold. The points keep their value from before
            // the gifts, so opening gifts must leave the rating alone.
            gold = game.Get<PlayerCurrencyData>().SoftCurrency.Value;
        }
        // The first game has been disposed by now, so this one knows just what was left in the
        // folder.
        using (var game = new StartedGame(folder))
        {
            Assert.Equal((gold, points), (game.Get<PlayerCurrencyData>().SoftCurrency.Value, game.Get<PlayerRatingData>().RatingPoints.Value));
            // Three victories and two defeats make five: defeats count as completed battles too.
            Assert.Equal(5, game.Get<BattleResultsData>().PVPCompletedBattles);
        }
    }

    [Fact]
    public void A_defeat_pays_its_pass_points_before_the_pass_opens_and_with_an_empty_reserve()
    {
        var folder = TestFolder.Create();
        using (var game = new StartedGame(folder))
        {
            // An empty reserve would be a reason to pay nothing. The career quest that opens the
            // pass isn't set as completed here, and in that state the defeat must still pay its 5
            // points.
            game.Get<BattlePassData>().CurrentBPBufferPoints.Value = 0;
            Fight(game, EBattleResultType.LOSE);
            Assert.Equal(5, game.Get<BattlePassData>().BPPoints.Value);
            // The menu has no bar for them yet, so the points must not wait for it.
            Assert.Equal(0, game.Get<BattleSpoils>()[EInventoryType.BPPoint]);
        }
    }

    [Fact]
    public void A_floor_catches_the_fall_and_only_the_fall_can_be_taken_back()
    {
        var folder = TestFolder.Create();
        using (var game = new StartedGame(folder))
        {
            var rating = game.Get<PlayerRatingData>();
            // One point above the floor, so the defeat can take a single point, whatever it costs
            // elsewhere.
            var start = game.Get<PlayerRank>().AlwaysIrreducibleRating + 1;
            rating.RatingPoints.Value = rating.MaxRatingPoints.Value = start;
            // The ended battle gets the reward lines of a real settlement, and its LostRating of 1
            // has to agree with what the record lost.
            var battle = new EndedBattle(
                new(EBattleResultType.LOSE, EBattleMode.Pvp, [], 0, 8, 0), Fight(game, EBattleResultType.LOSE), HeroIds.Genius, 15);
            Assert.Equal((1, start - 1), (battle.LostRating, rating.RatingPoints.Value));

            var lost = game.Get<LostRating>();
            // Called twice on purpose. The first call brings the one lost point back; the second
            // must add nothing, so the rating ends at start and not at start + 1.
            lost.SaveWithChest(battle);
            lost.SaveWithChest(battle);
            Assert.False(lost.CanSave(battle));
            Assert.Equal(start, rating.RatingPoints.Value);
        }
    }

    [Fact]
    public void A_golden_ticket_waits_until_there_is_room_for_it()
    {
        using var game = new StartedGame(TestFolder.Create());
        var (tickets, coop) = (game.Get<CoopTicketsService>(), game.Get<CoopPlayerData>());
        (coop.GoldenTickets, coop.PvpWithoutRewardStreak) = (tickets.TicketsConfig.GoldenTicketsLimit, 100);
        // The full stock of golden tickets is what refuses the reward here: the same call with the
        // same rank succeeds below, once a ticket is gone.
        Assert.False(tickets.TryCalculateRewardForPvp(GameConstants.OpenCoopRank));
        // The refused battle still lengthens the streak from 100 to 101, so the reward stays due
        // and isn't lost.
        Assert.Equal((0, 101), (coop.GotPvpRewardCount, coop.PvpWithoutRewardStreak));
        // A negative amount takes a ticket away, which leaves room for one.
        tickets.AddGoldenTicket(-1);
        Assert.True(tickets.TryCalculateRewardForPvp(GameConstants.OpenCoopRank));
    }

    [Fact]
    public void Each_kind_of_ticket_is_spent_on_its_own_and_more_than_there_is_room_for_stays()
    {
        using var game = new StartedGame(TestFolder.Create());
        var (tickets, coop) = (game.Get<CoopTicketsService>(), game.Get<CoopPlayerData>());
        (coop.GoldenTickets, coop.SilverTickets) = (2, tickets.SilverTicketsLimit + 3);
        tickets.Spend(ECoopTicketKind.Golden);
        // The silver tickets are already three above their limit. Adding one must neither raise
        // them further nor cut them down to the limit, and spending a golden one must not touch
        // them.
        tickets.AddSilverTicket(1);
        Assert.Equal((1, tickets.SilverTicketsLimit + 3), (coop.GoldenTickets, coop.SilverTickets));
    }

    [Theory]
    [InlineData(ECoopTicketKind.Golden, 1, 0)]
    [InlineData(ECoopTicketKind.Silver, 0, 1)]
    public void The_ticket_that_was_paid_comes_back(ECoopTicketKind ticket, int golden, int silver)
    {
        using var game = new StartedGame(TestFolder.Create());
        var (coop, transfer) = (game.Get<CoopPlayerData>(), game.Get<SceneDataTransfer>());
        // Both stocks are emptied after this, so the returned ticket shows as the single 1: a
        // golden one gives (1, 0), a silver one (0, 1).
        transfer.SetupCoopData(1, 1, ticket, ELocationType.CoopAirport);
        (transfer.ReturnCoopTicket, coop.GoldenTickets, coop.SilverTickets) = (true, 0, 0);
        Fight(game, EBattleResultType.LOSE);
        Assert.Equal((golden, silver), (coop.GoldenTickets, coop.SilverTickets));
    }

    /// <summary>
    /// Follows one game through a victory, a defeat and two co-op defeats. Each step starts from
    /// what the last one left, so the steps can't be reordered.
    /// </summary>
    [Fact]
    public void A_result_also_changes_the_next_battle()
    {
        using var game = new StartedGame(TestFolder.Create());
        var (battles, rating, bots) = (game.Get<BattleResultsData>(), game.Get<PlayerRatingData>(), game.Get<BotsData>());
        (battles.CompletedEntryLevels.Value, battles.WinStreak.Value, bots.BotDifficulty.Value) = (99, 50, 5);
        // Puts the player 50 points above the lower end of a rank. The maximum goes up with the
        // rating, so that he doesn't stand above his own best.
        rating.RatingPoints.Value = rating.MaxRatingPoints.Value = game.Get<RatingConfig>().RatingData[8].LowRatingPoints + 50;
        game.Get<InterstitialAdsData>().IsPvpRewardIncreased = true;
        // Both have to be read before the victory, which changes the rating and the limit.
        var (rank, limit) = (game.Get<RatingConfig>().GetRatingDataByPoints(rating.RatingPoints.Value), rating.LimitRatingPoints.Value);

        var won = Fight(game, EBattleResultType.WON);
        Assert.Contains(won, static line => line.BattleResultType == EBattleRewardType.IncreasedByAds);
        Assert.Contains(won.Single(static line => line.BattleResultType == EBattleRewardType.WinStreak).RewardItems, static item =>
            item is { InventoryType: EInventoryType.SoftCurrency, Count: > 0 });
        var points = won.SelectMany(static line => line.RewardItems).Where(static item => item.InventoryType == EInventoryType.RatingPoints);
        // The sum runs over all lines, so it also proves that the bonus for the ad adds no rating.
        // A streak of 50 is long enough for the largest extra that the rank gives.
        Assert.Equal(rank.VictoryRatingPoints + rank.MaxWinStreakExtraRatingPoints, points.Sum(static item => item.Count));
        Assert.True(bots.BotDifficulty.Value > 5 && rating.LimitRatingPoints.Value > limit);
        Assert.Equal(51, battles.WinStreak.Value);

        // The victory has raised both, so the defeat is measured against these new values and not
        // against the first ones.
        var (difficulty, after) = (bots.BotDifficulty.Value, rating.LimitRatingPoints.Value);
        // The victory used up the bonus. The fight runs inside this assertion, and the two checks
        // below look at what it left behind.
        Assert.DoesNotContain(Fight(game, EBattleResultType.LOSE), static line => line.BattleResultType == EBattleRewardType.IncreasedByAds);
        Assert.True(bots.BotDifficulty.Value < difficulty && rating.LimitRatingPoints.Value < after);
        Assert.Equal(0, battles.WinStreak.Value);

        // In co-op a defeat brings a stronger partner.
        game.Get<SceneDataTransfer>().SetupCoopData(1, 1, ECoopTicketKind.None, ELocationType.CoopAirport);
        Fight(game, EBattleResultType.LOSE);
        // The stage is the live record, so its difficulty is copied before the second defeat;
        // otherwise the last check would compare a value with itself.
        var stage = game.Get<CoopPlayerData>().GetOrAddStage(1, 1);
        var partner = stage.BotDifficulty;
        Fight(game, EBattleResultType.LOSE);
        Assert.True(stage.BotDifficulty > partner);
    }

    [Fact]
    public void Partners_are_paid_for_each_wave_and_more_until_the_stage_is_theirs()
    {
        var folder = TestFolder.Create();
        using (var game = new StartedGame(folder))
        {
            // Set once for three battles: the transfer keeps its mode, stage and ticket between
            // fights.
            game.Get<SceneDataTransfer>().SetupCoopData(1, 1, ECoopTicketKind.Silver, ELocationType.CoopAirport);
            var stage = game.Get<CoopConfig>().GetCoopStageRewardData(1, 1);
            var wave = stage.WaveSoft * stage.TicketMultiplier;
            var before = Wealth.Of(game);

            // ToList makes the three fights run here, once and in order, before the records are
            // checked. Single also demands that a co-op battle pays in one line.
            var paid = new[] { (EBattleResultType.LOSE, 5), (EBattleResultType.WON, 12), (EBattleResultType.WON, 12) }
                .Select(battle => Fight(game, battle.Item1, battle.Item2).Single().RewardItems[0].Count).ToList();

            // The lost battle and the first victory both get the first-clear multiplier, because
            // the stage isn't completed until that victory is settled. The second victory, with
            // the same 12 waves, is paid without it.
            Assert.Equal([5 * wave * stage.FirstClearMultiplier, 12 * wave * stage.FirstClearMultiplier, 12 * wave], paid);
            // Co-op must leave the rating as it was, even after a defeat.
            Assert.Equal(before["rating"], Wealth.Of(game)["rating"]);
            Assert.Equal(
                (true, 3), (game.Get<CoopPlayerData>().GetOrAddStage(1, 1).IsCompleted, game.Get<CoopPlayerData>().GetOrAddStage(1, 1).StagePlayedCount));
        }
    }

    [Fact]
    public void Tickets_multiply_what_partners_earn_and_the_pass_and_premium_add_to_it()
    {
        using var game = new StartedGame(TestFolder.Create());
        // Completing this career quest opens the pass, without which the check of the pass points
        // below would fail.
        game.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
        // A completed stage pays without the first-clear multiplier, so the battles differ by
        // ticket and premium alone.
        game.Get<CoopPlayerData>().GetOrAddStage(1, 1).IsCompleted = true;
        var stage = game.Get<CoopConfig>().GetCoopStageRewardData(1, 1);
        // The battle without a ticket is the base that the others are measured against.
        var (gold, points) = Play(ECoopTicketKind.None);
        Assert.Equal(10 * stage.WaveBPPoints, points);
        Assert.Equal((stage.TicketMultiplier * gold, stage.GoldMultiplier * gold), (Play(ECoopTicketKind.Silver).Gold, Play(ECoopTicketKind.Golden).Gold));

        game.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.PremiumStatus, 3), "test");
        // The cast drops the fraction: with a coefficient of 0.25, 90 gold would become 112 and
        // not 112.5.
        Assert.Equal((int)(gold * (1 + stage.PremSoftCoeff)), Play(ECoopTicketKind.None).Gold);

        // The transfer still holds the last co-op stage, so the mode has to be switched back.
        game.Get<SceneDataTransfer>().SetupPvpData();
        // ToDictionary throws if two lines have the same type, and GetGold throws unless a line
        // holds exactly one gold item, so the shape of the result is checked as well.
        var lines = Fight(game, EBattleResultType.WON).ToDictionary(static line => line.BattleResultType, GetGold);
        Assert.Equal(lines[EBattleRewardType.Victory], lines[EBattleRewardType.Premium]);
        // The defeat must come as a single line, even though the player has premium.
        Assert.True(lines[EBattleRewardType.Victory] > GetGold(Fight(game, EBattleResultType.LOSE).Single()));

        (int Gold, int Points) Play(ECoopTicketKind ticket)
        {
            game.Get<SceneDataTransfer>().SetupCoopData(1, 1, ticket, ELocationType.CoopAirport);
            // The gain is measured in the records, not in the reward lines, so it is what the
            // player really receives.
            var before = Wealth.Of(game);
            Fight(game, EBattleResultType.WON, 10);
            return (Wealth.Of(game)["gold"] - before["gold"], Wealth.Of(game)["pass"] - before["pass"]);
        }

        static int GetGold(BattleReward line) => line.RewardItems.Single(static item => item.InventoryType == EInventoryType.SoftCurrency).Count;
    }

    [Fact]
    public void The_stake_says_what_a_victory_and_a_defeat_at_the_test_site_pay()
    {
        using var game = new StartedGame(TestFolder.Create());
        // The points are the live record, read again after each battle. The same clones stand on
        // both sides, as the teams don't matter for the pay.
        var (team, points) = (game.Get<TestSiteDrafts>().DrawClones(1), game.Get<TestSitePlayerData>().TestSitePoints);
        foreach (var stake in game.Get<TestSiteConfig>().Stakes)
            foreach (var (result, pay) in new[] { (EBattleResultType.WON, stake.WinPoints), (EBattleResultType.LOSE, stake.LosePoints) })
            {
                game.Get<SceneDataTransfer>().SetupTestSiteData(new(ETestSiteMode.ClonesWar, stake, team, team));
                // Starts each battle from zero, so the record shows the pay of this battle and not
                // a running sum.
                points.Value = 0;
                Fight(game, result);
                Assert.Equal(pay, points.Value);
            }
    }

    /// <summary>If early defeats were paid, giving up again and again would bring more than playing.</summary>
    [Theory]
    [InlineData(EBattleMode.Pvp, EBattleResultType.GIVEUP, 4, false, false)]
    [InlineData(EBattleMode.Pvp, EBattleResultType.LOSE, 4, false, false)]
    [InlineData(EBattleMode.Pvp, EBattleResultType.GIVEUP, 5, true, false)]
    [InlineData(EBattleMode.Pvp, EBattleResultType.LOSE, 5, true, true)]
    [InlineData(EBattleMode.Pvp, EBattleResultType.WON, 1, true, true)]
    [InlineData(EBattleMode.Coop, EBattleResultType.GIVEUP, 3, false, false)]
    [InlineData(EBattleMode.Coop, EBattleResultType.GIVEUP, 4, true, false)]
    [InlineData(EBattleMode.Coop, EBattleResultType.LOSE, 4, true, true)]
    [InlineData(EBattleMode.TestSite, EBattleResultType.GIVEUP, 4, false, false)]
    [InlineData(EBattleMode.TestSite, EBattleResultType.LOSE, 5, true, false)]
    public void An_early_defeat_pays_nothing_and_the_bonus_of_a_break_waits_for_a_battle_that_is_not_given_up(
        EBattleMode mode, EBattleResultType result, int wave, bool isPaid, bool isBonusPaid)
    {
        using var game = new StartedGame(TestFolder.Create());
        var (transfer, rating, breaks) = (game.Get<SceneDataTransfer>(), game.Get<PlayerRatingData>(), game.Get<InterstitialAdsData>());
        // High enough above the floor for a PvP defeat to cost rating, which is checked below.
        rating.RatingPoints.Value = rating.MaxRatingPoints.Value = 500;
        // PvP needs no setup, since a new game's transfer already stands for it.
        if (mode == EBattleMode.Coop) transfer.SetupCoopData(1, 1, ECoopTicketKind.None, ELocationType.CoopAirport);
        if (mode == EBattleMode.TestSite)
        {
            var team = game.Get<TestSiteDrafts>().DrawClones(1);
            transfer.SetupTestSiteData(new(ETestSiteMode.ClonesWar, game.Get<TestSiteConfig>().Stakes[0], team, team));
        }
        // Both bonuses are ready, so the test sees whether the right one is used up and whether it
        // is kept when it isn't paid.
        breaks.IsPvpRewardIncreased = breaks.IsCoopRewardIncreased = true;
        var quest = game.Get<QuestEngine>().Open(
            new()
            {
                Id = 1, Type = EQuestType.PlaysBattle, SectionType = EQuestSectionType.Day, Header = "", Description = "", IconID = "", Rewards = [],
                Value1 = [9],
            },
            new() { ConfigId = 1, InitRank = 1 });
        // Must listen before the fight, or it would miss the end of the battle. A battle given up
        // in wave 4 of PvP isn't counted, but one given up in wave 5 is.
        quest.Listen();

        // A battle that ends in a wave has completed the ones before it. So the co-op rows with
        // wave 3 and wave 4 stand for two completed waves, unpaid, and three, paid.
        var rewards = Fight(game, result, waves: wave - 1, wave);

        // Looks for a positive count, because lost rating may also appear among the lines and is
        // no pay.
        Assert.Equal(isPaid, rewards.SelectMany(static reward => reward.RewardItems).Any(static item => item.Count > 0));
        Assert.Equal(isBonusPaid, rewards.Any(static reward => reward.BattleResultType == EBattleRewardType.IncreasedByAds));
        // The bonus is used up exactly when it is paid; otherwise it waits for the next battle.
        // The test site reads the PvP flag, which must still be set there.
        Assert.Equal(isBonusPaid, !(mode == EBattleMode.Coop ? breaks.IsCoopRewardIncreased : breaks.IsPvpRewardIncreased));
        // Lost rating doesn't depend on the pay: giving up in wave 4 brings nothing and still
        // costs points. Co-op and the test site never go below the 500.
        Assert.Equal(mode == EBattleMode.Pvp && result != EBattleResultType.WON, rating.RatingPoints.Value < 500);
        // For quests, each battle counts that wasn't given up, however short it was.
        Assert.Equal(isPaid || result == EBattleResultType.LOSE ? 1 : 0, quest.Count);

        // The offers look at an ended battle, so one is built from the same result, wave and
        // rewards.
        var battle = new EndedBattle(new(result, mode, [], 0, wave, 0), rewards, HeroIds.Genius, 15, wave - 1);
        game.Get<TutorialData>().FinishedTutorial.Value = true;
        game.Get<HelperChestOffer>().Prepare(battle);
        game.Get<CoopBonus>().Prepare(game.Get<Matchmaker>().TakeBattle(), battle);
        // The helper's chest follows the same rule as the PvP bonus: a defeat in wave 5 offers the
        // chest for losers, giving up in wave 5 offers none.
        int? chest = !isBonusPaid || mode != EBattleMode.Pvp ? null : result == EBattleResultType.WON ? ChestsConfig.WinChest : ChestsConfig.LoseChest;
        // The co-op bonus follows the pay instead, so a co-op battle given up in wave 4 still has
        // one.
        Assert.Equal((chest, isPaid && mode == EBattleMode.Coop), (battle.Chest?.TypeID, battle.CoopBonus > 0));
    }

    [Fact]
    public void After_a_taken_chest_five_battles_offer_none()
    {
        using var game = new StartedGame(TestFolder.Create());
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = 500;
        game.Get<TutorialData>().FinishedTutorial.Value = true;
        // One offer serves all seven battles, since the pause has to be remembered from battle to
        // battle.
        var offer = game.Get<HelperChestOffer>();
        var offers = Enumerable.Range(0, 7).Select(_ =>
        {
            var battle = new EndedBattle(new(EBattleResultType.WON, EBattleMode.Pvp, [], 0, 8, 3), [], HeroIds.Genius, 15);
            offer.Prepare(battle);
            // Takes the chest whenever there is one. It is set before Finish, which thus gets a
            // battle whose answer is known. The first battle takes a chest, the next five go
            // without, and the seventh offers one again.
            battle.TookChest = battle.OffersChest;
            offer.Finish(battle);
            return battle.OffersChest;
        });
        Assert.Equal([true, false, false, false, false, false, true], offers);
    }

    [Fact]
    public void Once_there_is_a_pass_its_empty_reserve_pays_losers_no_more_than_winners()
    {
        using var game = new StartedGame(TestFolder.Create());
        game.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
        game.Get<BattlePassData>().CurrentBPBufferPoints.Value = 7;
        foreach (var result in new[] { EBattleResultType.LOSE, EBattleResultType.LOSE, EBattleResultType.LOSE, EBattleResultType.WON }) Fight(game, result);
        // The four battles together pay the 7 points of the reserve and no more. If defeats went
        // on paying 5 each, as they do before the pass opens, three of them alone would bring 15.
        Assert.Equal(7, game.Get<BattlePassData>().BPPoints.Value);
    }

    /// <summary>Ends a battle with the given result, without playing it. Returns what it pays.</summary>
    /// <param name="waves">How many waves the partners have completed, in co-op.</param>
    /// <param name="wave">The wave in which the battle ends.</param>
    private static List<BattleReward> Fight(StartedGame game, EBattleResultType result, int waves = 0, int wave = 8)
    {
        // The mode comes from the transfer, which is why a test chooses it before calling Fight.
        // Lend runs first, then TakeBattle fetches the setup of the battle to be ended.
        game.Get<AbandonedBattle>().Lend(game.Get<SceneDataTransfer>().BattleMode);
        var setup = game.Get<Matchmaker>().TakeBattle();
        // A scope of its own gives the controller this battle's setup next to the game's shared
        // services, and ends with the battle.
        using var battle = game.Get<ILifetimeScope>().BeginLifetimeScope(builder =>
        {
            builder.RegisterInstance(setup);
            builder.RegisterType<BattleEndController>();
        });
        var user = new TeamBattleResult
        {
            Team = new() { PlayerData = setup.User },
            TowersDeck = default,
            Talents = [],
            Result = result,
            WavesCount = wave,
            WavesCompleted = waves,
            TowerDamages = new Dictionary<int, double>(),
        };
        // The controller writes the rewards into the user's team result, so the object is kept and
        // read afterwards.
        battle.Resolve<BattleEndController>().ProcessBattleEnd(new() { UserResult = result, TeamsResult = [user] });
        return user.BattleRewards;
    }
}
