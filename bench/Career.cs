using Autofac;
using Corvane.Config.Cards;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Mail;
using Corvane.Data.Records.TestSite;
using Corvane.Meta.Activities;
using Corvane.Meta.Collection.Talents;
using Corvane.Meta.Coop;
using Corvane.Meta.Economy;
using Corvane.Meta.Equipment;
using Corvane.Meta.Menu;
using Corvane.Meta.Passes;
using Corvane.Meta.TestSite;
using Corvane.Meta.TestSite.Draft;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Breaks;

namespace Corvane.Bench;

/// <summary>
/// Plays the game from its first start on, day after day, as a player who uses everything that he finds. A bot fights his battles. Shows
/// how fast a player gets on, whether anything stops him, and whether anything in the game never comes, is free or is worthless.
/// </summary>
internal sealed class Career : IDisposable
{
    /// <summary>The texts on buttons that lead back to the menu, in the order in which they are tried.</summary>
    private static readonly string[] WaysOn = ["OPEN", "CONTINUE", "CLAIM", "COLLECT", "Close", "×", "OK", "CLAIM ×2"];

    private readonly TestClock _clock = new(new(2026, 1, 5, 10, 0, 0));
    private readonly Player _player;
    private readonly Habits _habits;
    private readonly List<string> _levels = [];
    private readonly Collector _collector;
    private int _day = 1;
    private bool _isInHurry;

    private Career(int seed)
    {
        _player = new(builder => builder.RegisterInstance<TimeProvider>(_clock), seed, isNewcomer: true);
        _habits = new(_player);
        _collector = new(_player, _levels);
    }

    public static void Play(int days, int battles, int seed)
    {
        using var career = new Career(seed);
        career.Learn();
        for (; career._day <= days; career._day++) career.PlayDay(battles);
        career.StayAway(battles);
        career._habits.Report();
        career._collector.Report();
        foreach (var error in career._player.Log.Lines.Where(static line => line.StartsWith("error", StringComparison.Ordinal)).Distinct())
            Console.WriteLine(error);
    }

    public void Dispose() => _player.Dispose();

    private T Get<T>() where T : notnull => _player.Get<T>();

    /// <summary>Plays the tutorial: the first battle, the first card, and the way into the second battle.</summary>
    private void Learn()
    {
        _player.Start();
        var seconds = 0f;
        for (; !Get<TutorialData>().FinishedTutorial.Value; seconds += 0.25f)
        {
            if (_player.Sees("OK") && _player.CanTap("OK")) _player.Tap("OK");
            else _player.GoOn();
            _player.Wait(0.25f);
        }
        Get<DevSettings>().PlayerAsBot = true;
        // The bot uses the hero by itself, and a lesson about that would wait for a tap for ever.
        Get<TutorialData>().ShowHeroSkillHelp.Value = false;
        Console.WriteLine($"He has learned the game in {seconds:0} s.");
        Fight();
    }

    private void PlayDay(int battles)
    {
        var (results, won) = (Get<SceneDataTransfer>(), "");
        for (var battle = 0; battle < battles; battle++)
        {
            // A letter may open over the menu just when the battle should begin.
            while (Get<SceneLoader>().Current == EScene.Menu)
            {
                ReturnToMenu();
                // The test site brings the player back to the events.
                Get<Screens>().Screen<MainScreen>()!.GoTo(EMenuTab.Battle);
                _player.Wait(0.5f);
                _player.Tap("BATTLE");
                for (var seconds = 0; seconds < 60 && Get<SceneLoader>().Current == EScene.Menu; seconds++) _player.Wait(1);
            }
            Fight();
            won += results.LastBattleResult == EBattleResultType.WON ? '+' : '-';
            _clock.Now += TimeSpan.FromMinutes(battle == battles / 2 ? 400 : 6);
        }
        PlayCoop();
        PlayTestSite();
        var purse = Get<PlayerCurrencyData>();
        Console.WriteLine($"{_day,3} {won} rating {Get<PlayerRatingData>().RatingPoints.Value}, rank {Get<PlayerRank>().MaxRank}, gold "
            + $"{purse.SoftCurrency.Value}, gems {purse.HardCurrency.Value}"
            + string.Concat(_levels.Select(static level => ", " + level)));
        _levels.Clear();
        _clock.Now = _clock.Now.Date.AddDays(1).AddHours(10);
        _player.Loop.Do(Get<GameCalendar>().BringUpToDate);
    }

    /// <summary>Plays one more day, but claims nothing. Then prints the letters that bring the player what he has left, a season later.</summary>
    private void StayAway(int battles)
    {
        _isInHurry = true;
        PlayDay(battles);
        _clock.Now += TimeSpan.FromDays(Get<BattlePassConfigs>().SeasonDaysLength);
        _player.Loop.Do(Get<GameCalendar>().BringUpToDate);
        foreach (var letter in Get<MailBoxData>().MailRecords.OfType<MailRecordExtended>().Where(static letter => !letter.ClaimedRewards))
            Console.WriteLine($"left: {letter.Id,-34} {string.Join(", ", letter.Rewards)}");
    }

    private void Fight()
    {
        for (var seconds = 0; !_player.Sees("CONTINUE"); seconds++)
        {
            if (seconds > 1200) throw Stuck();
            _player.TryFollowCoach();
            _player.Wait(1);
        }
        ReturnToMenu();
        if (!_isInHurry) _habits.Follow(_day);
        _player.Loop.Do(Improve);
        ReturnToMenu();
    }

    private TimeoutException Stuck()
    {
        _player.Picture("career-stuck");
        return new($"He finds no way out of {_player.Open.LastOrDefault()?.GetType().Name}. Seen: {string.Join(" | ", _player.Texts)}");
    }

    private void ReturnToMenu()
    {
        for (var (rest, all) = (0f, 0f); rest < 2; rest += 0.5f, all += 0.5f)
        {
            if (all > 300) throw Stuck();
            _player.Wait(0.5f);
            // A short break isn't closed, as there would be no reward then.
            if (_player.Open.LastOrDefault() is BreakScreen)
            {
                rest = 0;
                continue;
            }
            // A button may be covered by something else.
            var way = WaysOn.FirstOrDefault(way => _player.Sees(way) && _player.CanTap(way));
            if (way is null && Get<SceneLoader>().Current == EScene.Menu && _player.Open.LastOrDefault() is MainBattleScreen or MainScreen
                && !_player.TryFollowCoach()) continue;
            rest = 0;
            // Something may still be moving into place, or wait for a tap anywhere.
            if (way is not null) _player.Tap(way);
            else if (!_player.TryFollowCoach()) _player.Tap(540, 300);
        }
    }

    /// <summary>Plays the next co-op stage, or the last one again, if the player has a ticket.</summary>
    private void PlayCoop()
    {
        var (coop, tickets) = (Get<CoopProgress>(), Get<CoopPlayerData>());
        var ticket = tickets.GoldenTickets > 0 ? ECoopTicketKind.Golden : ECoopTicketKind.Silver;
        if (!coop.IsOpen || (ticket == ECoopTicketKind.Silver && tickets.SilverTickets == 0)) return;
        var stages = coop.Chapters.SelectMany(coop.GetStages).ToArray();
        if ((stages.FirstOrDefault(stage => coop.GetState(stage) == ECoopStageState.Open) ?? stages.LastOrDefault(coop.IsCompleted)) is not { } next) return;
        Get<SceneDataTransfer>().SetupCoopData(next.Chapter, next.Stage, ticket, Get<CoopConfig>().UIConfig.GetChapterUIConfig(next.Chapter)!.Location);
        _player.GoToBattle();
        Fight();
        _levels.Add($"co-op {next.Chapter}-{next.Stage} {Get<SceneDataTransfer>().LastBattleResult}");
    }

    /// <summary>Plays battles of the test site until the player has no tickets left.</summary>
    private void PlayTestSite()
    {
        var (activity, tickets, drafts) = (Get<TestSiteActivityController>(), Get<TestSiteTicketsService>(), Get<TestSiteDrafts>());
        if (!activity.IsOpen() || tickets.Count == 0) return;
        while (tickets.Count > 0)
        {
            var stake = Get<TestSiteConfig>().Stakes[0];
            var (team, other) = (drafts.DrawClones(stake.Tickets), drafts.DrawClones(stake.Tickets));
            Get<SceneDataTransfer>().SetupTestSiteData(new(activity.CurrentMode, stake, team, activity.CurrentMode == ETestSiteMode.ClonesWar ? team : other));
            _player.GoToBattle();
            Fight();
        }
        _levels.Add($"test site {Get<TestSitePass>().Points} points, {Get<TestSitePlayerData>().TesterTokens.Value} tokens");
    }

    private void Improve()
    {
        // Gear comes before the cards, which would take all of the gold.
        _levels.AddRange(UseGear());
        _collector.Improve();
        foreach (var tower in Get<TowersConfig>().Towers)
            while (Get<TalentSections>().TryOpen(tower.Id, forGems: false)) _levels.Add($"talents of {tower.Id}");
    }

    private IEnumerable<string> UseGear()
    {
        var (workshop, wardrobe, record) = (Get<Workshop>(), Get<Wardrobe>(), Get<EquipmentsStateData>());
        foreach (var kind in Enum.GetValues<EPieceEquipmentType>().Where(static kind => kind != EPieceEquipmentType.Random))
            foreach (var built in workshop.TryBuild(kind, 1)) yield return $"builds {built.EquipmentType}";
        while (record.States.Find(workshop.CanMerge) is { } item)
            yield return $"merges {item.EquipmentType} {workshop.TryMerge(item, record.States.First(other => Workshop.CanMerge(item, other)))!.Level}";
        foreach (var item in record.States.OrderBy(static item => item.Level).ToArray())
        {
            wardrobe.PutOn(item);
            if (workshop.TryUpgrade(item, workshop.GetMaxUpgradeLevel(item))) yield return $"{item.EquipmentType} {item.Level}";
        }
    }
}
