/*
 * Checks how quests are handed out, counted, claimed and saved, by running a started game against
 * a save folder and a clock that the tests move. Start builds a game on the shared folder, so a
 * second Start in the same test reads what the first one saved. Where quests of the day or the
 * season are needed, Open raises the rank, plays a battle and completes the career up to the quest
 * that unlocks them. After the clock moves, BringUpToDate or a restart has to follow before the
 * new quests are read. Tests complete a quest by adding its whole target, then claim it through
 * the controller that owns it.
 */
using Autofac;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Data.Saves;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Challenge;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Activities.Week;
using Corvane.Meta.Economy;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.Kinds;
using Corvane.Meta.TestSite;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta;

/// <summary>
/// xUnit builds a new instance for each test case, so the folder and the clock are shared by the
/// games of one case and not between cases.
/// </summary>
public sealed class QuestTests
{
    private readonly string _folder = TestFolder.Create();
    /// <summary>
    /// A Monday at noon. The tests count weekdays and seasons from here, so day 2 of a loop is
    /// Wednesday the 12th. Moving this date shifts the expected counts.
    /// </summary>
    private readonly TestClock _clock = new(new(2025, 3, 10, 12, 0, 0));

    /// <summary>
    /// Walks through the career quest by quest until no main quest is left, and kills the game at
    /// changing moments. The list of claimed ids lives outside the game, so a quest that came back
    /// after a restart would be noticed.
    /// </summary>
    [Fact]
    [Trait("takes", "long")]
    public void The_career_leads_to_its_last_chapter_and_pays_each_quest_once()
    {
        var game = Start();
        var claimed = new List<int>();
        PlayBattle(game);
        // The controller is fetched anew in each round, because a restart replaces the game and
        // with it the objects of the old one.
        for (var step = 0; game.Get<CareerQuestController>() is { ActiveMainQuest: { } main } career; step++)
        {
            // The quests of a chapter come before its main quest, which is claimed once no sub
            // quest is active.
            var quest = career.ActiveSubQuest ?? main;
            Assert.DoesNotContain(quest.Config.Id, claimed);
            // The quests of the day must open exactly with the claim of this one career quest:
            // closed in each round before it, open in each round after it.
            Assert.Equal(claimed.Contains(CareerQuestController.OpensQuests), game.Get<QuestController>().IsAccess);
            quest.Add(quest.Target);
            Assert.True(quest.IsReady, $"{quest.Config.Id} can't be claimed.");

            // The process ends before the claim, after it, or not at all.
            if (step % 3 == 0) (game, quest) = Restart(game);
            // After a restart, both the controller and the quest belong to the new game. The claim
            // below then succeeds only if the progress that Add made has survived the kill.
            career = game.Get<CareerQuestController>();
            // A lookup gives an empty sequence for a kind that is missing, so an unpaid reward
            // sums up to 0 and fails with the message below instead of throwing.
            var received = career.Claim(quest).Received.ToLookup(static item => item.Kind, static item => item.Count);
            Assert.NotEmpty(received);
            // Amounts are compared for currencies alone. The sum may be higher than the reward,
            // since several received items can be of the same kind.
            Assert.All(quest.Config.Rewards.Where(static item => item.InventoryType is EInventoryType.SoftCurrency or EInventoryType.HardCurrency
                or EInventoryType.CustomCurrency), item => Assert.True(received[item.Kind].Sum() >= item.Count, $"{quest.Config.Id} doesn't pay {item}"));
            // The same quest object is claimed again at once, as by a double tap, and must pay
            // nothing.
            Assert.Empty(career.Claim(quest).Received);
            claimed.Add(quest.Config.Id);
            // The quest that Restart returns is dropped here, because the loop's condition reads
            // the next one from the new game.
            if (step % 3 == 1) (game, _) = Restart(game);
        }

        // The career has ended by itself: no main quest is in progress, and the id of a completed
        // one is remembered, where -1 would mean none.
        Assert.True(game.Get<QuestsData>() is { CareerMainQuestProgress: null, LastCompletedCareerId: not -1 });
        Assert.Equal(9, claimed.Count(id => game.Get<QuestsConfig>().GetQuestByID(id)!.SectionType == EQuestSectionType.MainCareer));
        game.Dispose();

        (StartedGame, Quest) Restart(StartedGame old)
        {
            // Kill stands for a process that ends abruptly, unlike the Dispose at the end of the
            // test, so what the game needs later must already be in the folder.
            old.Kill();
            var next = Start();
            var career = next.Get<CareerQuestController>();
            return (next, career.ActiveSubQuest ?? career.ActiveMainQuest!);
        }
    }

    /// <summary>
    /// Compares the quests that ask for a picked boss with the waves of each rank band. The boss
    /// may be any that isn't banned from quests, so one missing boss is enough to rule out such
    /// quests for the whole band.
    /// </summary>
    [Fact]
    public void A_wanted_boss_comes_at_every_rank_that_is_asked_for_him()
    {
        var (config, quests) = (Content.Config, Content.Config.Get<QuestsConfig>().Quests.Where(static quest => quest.Type == EQuestType.PoolFragBossByPicked));
        var wanted = config.ResourcesConfig.UnitsConfigs.UnitConfigs.Where(static unit => unit is { UnitType: EUnitType.BOSS, QuestBan: false }).ToArray();
        Assert.NotEmpty(wanted);
        // Two ranges overlap when each begins before the other ends. A quest for ranks 3 to 6
        // touches a band from 6 to 8, because 3 <= 8 and 6 >= 6, so it would fail if that band
        // lacked a wanted boss.
        foreach (var band in config.ResourcesConfig.WavesConfigs.RankWaves)
            if (wanted.Except(band.Waves.SelectMany(static sides => sides[0].AvailableBosses)).Any())
                Assert.DoesNotContain(quests, quest => quest.MinRank <= band.Rank.Max && quest.MaxRank >= band.Rank.Min);
    }

    /// <summary>
    /// A smaller target in the config leaves saves whose progress already reaches it. The test
    /// builds such a save, and expects the quest to be ready after loading without any further
    /// event.
    /// </summary>
    [Fact]
    public void A_quest_that_has_become_easier_is_done()
    {
        using (var game = Start())
        {
            PlayBattle(game);
            // The battle may already have completed some quests. They are claimed first, so that
            // the one changed below is not ready yet.
            var career = game.Get<CareerQuestController>();
            while (career.ActiveSubQuest!.IsReady) career.Claim(career.ActiveSubQuest);
            // The progress is written straight into the record, past Add, so nothing in the
            // running game reacts to it. The save below carries it into the next start.
            career.ActiveSubQuest.Record.Progress1 = career.ActiveSubQuest.Target;
            game.Get<LocalStorage>().Save(game.Get<QuestsData>());
        }
        using var next = Start();
        Assert.True(next.Get<CareerQuestController>().ActiveSubQuest!.IsReady);
    }

    /// <summary>The lesson is the first battle of the tutorial. It ends before the career begins, so no quest of the career counts it.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_newcomer_s_first_battle_against_a_rival_counts_and_his_lesson_does_not(int battles, bool isDone)
    {
        using var game = Start();
        // The bound is inclusive: with 0 the lesson alone is fought, with 1 the lesson and one
        // battle against a rival.
        for (var battle = 0; battle <= battles; battle++)
            game.Get<BattleResultsData>().ProcessBattleFinish(EBattleMode.Pvp, default, EBattleResultType.WON);
        var career = game.Get<CareerQuestController>();
        // The order matters, since the walk below only goes forward. If the career asked for a win
        // before it asked for a battle, the first search would claim the win quest away and the
        // second would run past it.
        foreach (var type in (EQuestType[])[EQuestType.PlaysBattle, EQuestType.Win])
        {
            // All battles were fought before this walk, so a quest that becomes active later must
            // still count the win from before its turn.
            while (career.ActiveSubQuest!.Config.Type != type)
            {
                career.ActiveSubQuest.Add(career.ActiveSubQuest.Target);
                career.Claim(career.ActiveSubQuest);
            }
            // The type stands on both sides so that a failure tells which of the two quests was
            // wrong.
            Assert.Equal((type, isDone), (type, career.ActiveSubQuest.IsReady));
        }
    }

    /// <summary>
    /// A save can hold a quest that is marked as claimed, while no next one has begun. If the quest didn't come again, the career would be stuck for
    /// ever, and the menu with it.
    /// </summary>
    [Fact]
    public void A_quest_of_the_career_that_was_taken_and_led_nowhere_comes_again()
    {
        using (var game = Start())
        {
            PlayBattle(game);
            // The state is set directly, without Claim, so no next quest begins. That is the
            // broken save the test needs.
            game.Get<QuestsData>().CareerSubQuestProgress!.RewardState = EGiftState.Got;
            game.Get<LocalStorage>().Save(game.Get<QuestsData>());
        }
        using var next = Start();
        var quest = next.Get<CareerQuestController>().ActiveSubQuest!;
        quest.Add(quest.Target);
        Assert.NotEmpty(next.Get<CareerQuestController>().Claim(quest).Received);
    }

    /// <summary>
    /// Writes ids into the save that the config doesn't know, as if the chapter had been removed.
    /// The career must go on with the next sub quest behind the missing main quest, so 1040 leads
    /// to 1041.
    /// </summary>
    [Fact]
    public void Whose_career_chapter_an_update_has_taken_away_goes_on_behind_it()
    {
        using (var game = Start())
        {
            PlayBattle(game);
            var data = game.Get<QuestsData>();
            // No quest has these ids.
            (data.LastCompletedCareerId, data.CareerSubQuestProgress!.ConfigId, data.CareerMainQuestProgress!.ConfigId) = (1030, 1031, 1040);
            game.Get<LocalStorage>().Save(data);
        }
        using var later = Start();
        Assert.Equal(1041, later.Get<CareerQuestController>().ActiveSubQuest!.Config.Id);
    }

    /// <summary>
    /// Follows the quests of the day for sixty days. Half of the quests are left unclaimed each
    /// day, and the day turns by turns in a running game and in one that is started anew.
    /// </summary>
    [Theory]
    [Trait("takes", "long")]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(10)]
    [InlineData(15)]
    public void Each_day_brings_one_quest_of_each_group_and_a_chest(int rank)
    {
        var game = Start();
        Open(game, rank);
        for (var day = 0; day < 60; day++)
        {
            // Read again each day, because every second day ends with a new game.
            var (quests, config) = (game.Get<QuestController>(), game.Get<QuestsConfig>());
            // The configs are kept as an array, since the quests change further down while the
            // checks need the day as it began.
            var today = quests.DayQuests.Select(static quest => quest.Config).ToArray();
            // On the first day, a player of a high rank gets all quests for newcomers at once. They can be one more than there are groups.
            Assert.InRange(today.Length, config.DayGroupTags.Count + 1, config.DayGroupTags.Count + (day == 0 ? 2 : 1));
            Assert.Equal(today.Length, today.Distinct().Count());
            Assert.Contains(today, static quest => quest.Id == QuestLoader.ChestQuest);
            // The golden quest of the day must not be the one that asks for breaks.
            Assert.DoesNotContain(quests.DayQuests, static quest => quest.Record.IsPremium && quest.Config.Id == QuestLoader.BreakQuest);
            Assert.All(today, quest => Assert.InRange(game.Get<PlayerRank>().MaxRank, quest.MinRank, quest.MaxRank));
            // Without newcomers' quests, the tags of the day must match the groups exactly, one
            // quest each, with the chest quest left out because it comes on top. Both sides are
            // sorted, so the order of the quests is free.
            if (!today.Any(static quest => quest.Tag == "Entering"))
                Assert.Equal(
                    config.DayGroupTags.Order(), today.Where(static quest => quest.Id != QuestLoader.ChestQuest).Select(static quest => quest.Tag).Order());
            // The test site's own quest waits until it opens, on Wednesday.
            else Assert.Contains(day, (int[])[0, 2]);

            // Takes every other quest and shifts by one each day: positions 0, 2, 4 on day 0, and
            // 1, 3, 5 on day 1. So quests that were left open, and quests that were claimed, both
            // have to make way for the next day.
            foreach (var quest in quests.DayQuests.Where((_, i) => (i + day) % 2 == 0).ToArray())
            {
                quest.Add(quest.Target);
                quests.Claim(quest);
            }
            _clock.Now += TimeSpan.FromDays(1);
            // The clock has already moved. On even days the running game has to notice it, on odd
            // days the next start does.
            if (day % 2 == 0) game.Get<GameCalendar>().BringUpToDate();
            else
            {
                game.Dispose();
                game = Start();
            }
        }
        game.Dispose();
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(5, false)]
    [InlineData(20, true)]
    public void Nobody_is_asked_for_what_he_cant_do(int rank, bool hasEverything)
    {
        using var game = Start();
        // Set before Open, so the first quests are already picked for a player who owns each tower
        // at level 15.
        if (hasEverything)
            game.Get<CharactersStateData>().CharacterStates =
                [.. game.Get<TowersConfig>().Towers.Select(static tower => new CharacterState { Id = tower.Id, Found = true, Level = 15 })];
        Open(game, rank);
        var seen = new HashSet<EQuestType>();
        // The clock moves after the body, so day 0 is checked as the game began.
        for (var day = 0; day < 60; day++, _clock.Now += TimeSpan.FromDays(1))
        {
            game.Get<GameCalendar>().BringUpToDate();
            var (quests, week, challenge) = (game.Get<QuestController>(), game.Get<MetaGameQuestController>(), game.Get<ChallengeQuestController>());
            // The challenge may have no quest. OfType drops the null that Append would then bring
            // in.
            foreach (var quest in quests.DayQuests.Concat(quests.SeasonQuests).Concat(week.Quests).Append(challenge.Quest).OfType<Quest>())
            {
                seen.Add(quest.Config.Type);
                Assert.True(CanDo(game, quest), $"Day {day}: {quest.Config.Id} asks for {quest.Config.Type}.");
            }
        }
        // Guards against an empty success: quests with a picked tower and a picked faction must
        // really have come up in the sixty days, or CanDo was not tried on them.
        Assert.Superset(new HashSet<EQuestType> { EQuestType.WonWithFactionCharacter, EQuestType.WonWithCharacterByPicked }, seen);
        // With the towers at level 15 no upgrade may be asked for, while the other two players
        // must have met such a quest.
        Assert.Equal(!hasEverything, seen.Contains(EQuestType.UpgradeCharacters));
    }

    /// <summary>The quests for newcomers come only once and end at midnight, so they must not come before the player can complete them.</summary>
    [Fact]
    public void A_newcomers_quests_wait_until_they_can_be_done()
    {
        const int tournamentQuest = 305, coopQuest = 307, tournamentOfTheWeek = 2164;
        using var game = Start();
        // Index 6 is rank 7, the same rating that Open sets further down. It is given early,
        // without the career, so the quests of the day stay closed until the tournament is over.
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = game.Get<GameConfig>().RatingConfig.RatingData[6].LowRatingPoints;
        var today = game.Get<IEnumerable<IMetaGameActivityController>>().OfType<MetaGameTournamentController>().First(static one => one.IsActive);
        game.Get<TournamentTable>().Join(today.Tournament);
        // The tournament is already running, so moving on by its full length surely leads past its
        // end.
        _clock.Now += today.Tournament.Length;
        game.Get<GameCalendar>().BringUpToDate();
        // The quests of the day open at a moment when neither the tournament nor coop can be
        // played, so both newcomers' quests have to be held back.
        Open(game, rank: 7);
        Assert.DoesNotContain(game.Get<QuestController>().DayQuests, static quest => quest.Config.Id is tournamentQuest or coopQuest);

        // One day later the tournament quest comes, while the coop quest still waits although the
        // rank is the same.
        _clock.Now += TimeSpan.FromDays(1);
        game.Get<GameCalendar>().BringUpToDate();
        Assert.Contains(game.Get<QuestController>().DayQuests, static quest => quest.Config.Id == tournamentQuest);
        Assert.DoesNotContain(game.Get<QuestController>().DayQuests, static quest => quest.Config.Id == coopQuest);

        // Levels are written straight to the state, so the crit that depends on them is synced by
        // hand before the next day picks its quests.
        foreach (var tower in game.Get<CharactersStateData>().CharacterStates) (tower.Found, tower.Level) = (true, 8);
        game.Get<GlobalCrit>().SyncGlobalCrit();
        _clock.Now += TimeSpan.FromDays(1);
        game.Get<GameCalendar>().BringUpToDate();
        Assert.Contains(game.Get<QuestController>().DayQuests, static quest => quest.Config.Id == coopQuest);
        // A quest for the whole week may come while no tournament is open: it can be completed on another day.
        _clock.Now += TimeSpan.FromDays(2);
        game.Get<GameCalendar>().BringUpToDate();
        Assert.Contains(game.Get<MetaGameQuestController>().Quests, static quest => quest.Config.Id == tournamentOfTheWeek);
    }

    /// <summary>
    /// Decides from the player's present state whether a quest can be completed, apart from the
    /// game's own choice, so that the two can disagree.
    /// </summary>
    private static bool CanDo(StartedGame game, Quest quest)
    {
        // Cards that haven't been found don't count, since nobody can fight with them or upgrade
        // them.
        var (towers, found) = (game.Get<TowersConfig>(), game.Get<CharactersStateData>().CharacterStates.Where(static card => card.Found).ToArray());
        var rank = game.Get<PlayerRank>().MaxRank;
        // For upgrades, the levels still missing on all found cards are added up: two cards that
        // lack 3 and 4 levels allow a target of 7 but not of 8. For a faction, Value2 is the
        // faction and Value3 the number of its cards that are needed. A tournament or the test
        // site must be both accessible and active. Any other quest can be done unless it asks for
        // coop below the rank that opens it.
        return quest.Config.Type switch
        {
            EQuestType.UpgradeCharacters => found.Sum(static card => GameConstants.MaxCharacterLevel - card.Level) >= quest.Target,
            EQuestType.WonWithCharacterByPicked => found.Any(card => card.Id == quest.Record.Value1),
            EQuestType.WonWithFactionCharacter => found.Count(card => (int)towers.GetConfigByTowerId(card.Id).FactionType == quest.Value2) >= quest.Value3,
            EQuestType.SuccessEnergeticSummon => rank >= GameConstants.SummonOpenRankNumber,
            EQuestType.PartTournament or EQuestType.PlayTestSite => game.Get<IEnumerable<IMetaGameActivityController>>().Any(activity =>
                activity is { IsAccessible: true, IsActive: true }
                    && (quest.Config.Type == EQuestType.PlayTestSite ? activity is TestSiteActivityController : activity is MetaGameTournamentController)),
            _ => quest.Record.BattleMode != EQuestBattleMode.Coop || rank >= GameConstants.OpenCoopRank,
        };
    }

    [Fact]
    public void The_season_brings_quests_each_monday_and_thursday()
    {
        using var game = Start();
        Open(game, rank: 5);
        var quests = game.Get<QuestController>();
        // A Monday in the second week of its season.
        var before = quests.SeasonQuests.ToHashSet();
        // Twelve is the most that the season's quests reach in this test, also on the 20th and the
        // 24th.
        Assert.Equal(12, before.Count);
        // Without the pass the golden quests couldn't be claimed, and ClaimAll would leave them in
        // the list and spoil the counts.
        game.Get<BattlePassData>().IsPremiumBP.Value = true;
        Assert.Equal(new DateTime(2025, 3, 13), quests.NextSeasonQuests);
        ClaimAll();
        // The quests of the 24th find no room, and come with those of the 27th.
        foreach (var (day, count) in new[] { (11, 0), (13, 5), (14, 5), (17, 10), (20, 12), (24, 12) }) Assert.Equal(count, CountOn(day));
        ClaimAll();
        // Two lots of five, those of the 24th and the 27th. Before, 5 came on the 13th and 5 more
        // on the 17th, and the 20th would have made 15 but stopped at 12.
        Assert.Equal(10, CountOn(27));

        game.Get<GameEventsController>().OnStartedNewSeason.Raise();
        Assert.DoesNotContain(quests.SeasonQuests, quest => before.Contains(quest));

        void ClaimAll()
        {
            // Claiming takes a quest off the list, so the loop runs over a copy.
            foreach (var quest in quests.SeasonQuests.ToArray())
            {
                quest.Add(quest.Target);
                quests.Claim(quest);
            }
        }

        // Moves the clock to one in the morning of a day in March. The calls must go forward in
        // time, since a clock that is set back brings nothing new.
        int CountOn(int day)
        {
            _clock.Now = new(2025, 3, day, 1, 0, 0);
            game.Get<GameCalendar>().BringUpToDate();
            return quests.SeasonQuests.Count();
        }
    }

    /// <summary>
    /// Claims everything each day for four weeks without the pass. The golden quests can't be
    /// claimed, so they would pile up if their number weren't held at three.
    /// </summary>
    [Fact]
    public void Whoever_has_no_golden_pass_is_not_buried_under_its_quests()
    {
        // The season's first day.
        _clock.Now = new(2025, 3, 3, 1, 0, 0);
        using var game = Start();
        Open(game, rank: 5);
        var quests = game.Get<QuestController>();
        for (var day = 0; day < 28; day++, _clock.Now += TimeSpan.FromDays(1))
        {
            game.Get<GameCalendar>().BringUpToDate();
            Assert.InRange(quests.SeasonQuests.Count(static quest => quest.Record.IsPremium), 0, 3);
            foreach (var quest in quests.SeasonQuests.ToArray())
            {
                quest.Add(quest.Target);
                quests.Claim(quest);
            }
        }
    }

    /// <summary>
    /// Needs two quests that can be exchanged: one is touched, and by that loses its exchange, the
    /// other is exchanged.
    /// </summary>
    [Fact]
    public void A_quest_is_exchanged_once_and_only_untouched()
    {
        using var game = Start();
        Open(game, rank: 5);
        // On the next day, the quests for newcomers are gone.
        _clock.Now += TimeSpan.FromDays(1);
        game.Get<GameCalendar>().BringUpToDate();
        var quests = game.Get<QuestController>();
        var (old, begun) = (quests.DayQuests.First(quests.CanReplace), quests.DayQuests.Last(quests.CanReplace));
        // Remembered before the exchange, so that the one unknown quest afterwards must be the
        // replacement.
        var known = quests.DayQuests.ToHashSet();
        begun.Add(1);
        Assert.False(quests.Replace(begun));

        Assert.True(quests.Replace(old));
        var fresh = Assert.Single(quests.DayQuests, quest => !known.Contains(quest));
        // The new quest keeps the tag, so the day still has one quest of each group.
        Assert.Equal(old.Config.Tag, fresh.Config.Tag);
        Assert.False(quests.CanReplace(fresh));
        Assert.False(quests.Replace(old));
    }

    /// <summary>
    /// A completed golden quest pays nothing without the pass, but that attempt must not use it up:
    /// after the pass is bought, the same quest pays.
    /// </summary>
    [Fact]
    public void A_golden_quest_waits_for_the_pass()
    {
        using var game = Start();
        Open(game, rank: 1);
        var quests = game.Get<QuestController>();
        var golden = quests.DayQuests.Single(static quest => quest.Record.IsPremium);
        golden.Add(golden.Target);

        Assert.Empty(quests.Claim(golden).Received);
        game.Get<BattlePassData>().IsPremiumBP.Value = true;
        Assert.NotEmpty(quests.Claim(golden).Received);
    }

    /// <summary>
    /// For six days, claims the small quests of the column and then the one of the row, which gets
    /// no Add of its own here.
    /// </summary>
    [Fact]
    public void Three_small_quests_lead_to_the_one_for_all_of_them()
    {
        using var game = Start();
        Open(game, rank: 1);
        var tests = game.Get<TestQuestController>();
        var thirds = new List<int>();
        for (var day = 0; day < 6; day++)
        {
            // Noted before the claims, since a claimed quest may leave the column.
            thirds.Add(tests.ColumnQuests.Last().Config.Id);
            foreach (var quest in tests.ColumnQuests.ToArray())
            {
                quest.Add(quest.Target);
                tests.Claim(quest);
                Assert.Empty(tests.Claim(quest).Received);
            }
            Assert.Single(tests.Claim(tests.RowQuest!).Chests);
            // The row stays empty for the rest of the day, and fills again once the next day is
            // brought up to date.
            Assert.Null(tests.RowQuest);
            _clock.Now += TimeSpan.FromDays(1);
            game.Get<GameCalendar>().BringUpToDate();
        }
        // The last quest of the column follows a round of three days: twice 6003, then 6004.
        Assert.Equal([6003, 6003, 6004, 6003, 6003, 6004], thirds);
    }

    /// <summary>
    /// Otherwise, setting the clock back and forth would bring the same day's rewards again and
    /// again.
    /// </summary>
    [Fact]
    public void A_clock_that_is_set_back_brings_no_new_quests()
    {
        using var game = Start();
        Open(game, rank: 1);
        _clock.Now += TimeSpan.FromDays(1);
        game.Get<GameCalendar>().BringUpToDate();
        var quests = game.Get<QuestController>();
        // A golden quest couldn't be claimed without the pass, so one that isn't golden is taken.
        var done = quests.DayQuests.First(static quest => !quest.Record.IsPremium);
        done.Add(done.Target);
        quests.Claim(done);
        var left = quests.DayQuests.ToArray();

        _clock.Now -= TimeSpan.FromDays(1);
        game.Get<GameCalendar>().BringUpToDate();
        Assert.Equal(left, quests.DayQuests);
    }

    /// <summary>
    /// The row is claimed ten years ahead, and the clock then returns. If the claim's day were
    /// simply compared as later than today, no small quest would come for ten years.
    /// </summary>
    [Fact]
    public void Small_quests_come_again_after_a_clock_that_was_years_ahead()
    {
        var today = _clock.Now;
        _clock.Now = today.AddYears(10);
        using (var game = Start())
        {
            Open(game, rank: 1);
            var row = game.Get<TestQuestController>().RowQuest!;
            row.Add(row.Target);
            Assert.Single(game.Get<TestQuestController>().Claim(row).Chests);
        }
        _clock.Now = today;
        using var later = Start();
        // A day passes after the start, so the quest must come back in a running game.
        _clock.Now = today.AddDays(1);
        later.Get<TestQuestController>().BringUpToDate();
        Assert.NotNull(later.Get<TestQuestController>().RowQuest);
    }

    /// <summary>
    /// Jumps into the next season, back, and forward again. By the 4th of April two lots of five
    /// have come, on Monday the 31st and Thursday the 3rd. They must not come a second time, so the
    /// next five wait for Monday the 7th.
    /// </summary>
    [Fact]
    public void A_season_that_a_clock_was_ahead_of_still_brings_its_quests()
    {
        using var game = Start();
        Open(game, rank: 5);
        // The season begins on the 31st of March.
        foreach (var (month, day, count) in new[] { (3, 28, 12), (4, 4, 10), (3, 28, 0), (4, 3, 0), (4, 7, 5) })
        {
            _clock.Now = new(2025, month, day, 1, 0, 0);
            game.Get<GameCalendar>().BringUpToDate();
            var quests = game.Get<QuestController>();
            Assert.Equal(count, quests.SeasonQuests.Count());
            // Set anew in each round, so that golden quests can be claimed on both sides of the
            // season's change.
            game.Get<BattlePassData>().IsPremiumBP.Value = true;
            foreach (var quest in quests.SeasonQuests.ToArray())
            {
                quest.Add(quest.Target);
                quests.Claim(quest);
            }
        }
    }

    /// <summary>
    /// Each quest type in the config needs a feature that lists it among its kinds, or a quest of
    /// that type would stay without progress.
    /// </summary>
    [Fact]
    public void Somebody_counts_for_every_quest()
    {
        using var game = Start();
        var counted = game.Get<IEnumerable<IQuestKinds>>().SelectMany(static feature => feature.Kinds.Keys);
        Assert.Empty(game.Get<QuestsConfig>().Quests.Select(static quest => quest.Type).Except(counted));
    }

    /// <summary>
    /// Plays the battle that starts the career. It is lost, so it adds no win, and it is saved at
    /// once so that it survives a Kill.
    /// </summary>
    private static void PlayBattle(StartedGame game)
    {
        game.Get<BattleResultsData>().ProcessBattleFinish(EBattleMode.Pvp, default, EBattleResultType.LOSE);
        game.Get<LocalStorage>().Save(game.Get<BattleResultsData>());
    }

    /// <summary>Gives the player a rank, and completes the career up to the quest that opens those of the day and the season.</summary>
    private static void Open(StartedGame game, int rank)
    {
        // Ranks count from 1 and the list from 0. The lowest rating of the rank is enough.
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = game.Get<GameConfig>().RatingConfig.RatingData[rank - 1].LowRatingPoints;
        PlayBattle(game);
        var career = game.Get<CareerQuestController>();
        // Claims sub quests alone, so the quest that opens the others must come before a main
        // quest has to be claimed.
        while (!career.IsCompleted(CareerQuestController.OpensQuests))
        {
            career.ActiveSubQuest!.Add(career.ActiveSubQuest.Target);
            career.Claim(career.ActiveSubQuest);
        }
    }

    /// <summary>
    /// The test's clock takes the place of the time provider in each game, so a change of
    /// _clock.Now reaches a running game and the next one alike.
    /// </summary>
    private StartedGame Start() => new(_folder, builder => builder.RegisterInstance(_clock).As<TimeProvider>());
}
