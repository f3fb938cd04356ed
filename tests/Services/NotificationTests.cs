/*
 * Checks when reminders are planned and delivered, with a clock that the tests move by hand. Most
 * tests use a LocalNotificationController made here, whose only source is the nested Quests, so
 * that a test decides when something is due. Check reads the source, plans what lies ahead and
 * delivers what has come due, so a test sets Due, calls Check, moves the clock and calls Check
 * again. The tests of the real texts take the controller of the started game instead, which shares
 * the same clock.
 */
using Corvane.Meta.Quests;
using Corvane.Data.Records.Quests;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Services.Notifications;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Services;

public sealed class NotificationTests : IDisposable
{
    private readonly TestClock _clock = new(new(2026, 3, 10, 12, 0, 0));
    private readonly string _folder = TestFolder.Create();
    private readonly StartedGame _game;
    private readonly Quests _quests = new();
    private readonly LocalNotificationController _reminders;
    private readonly List<string> _delivered = [];

    /// <summary>
    /// The handler is added before Init, so that no delivery can be missed. xUnit makes a new
    /// instance for each test, so neither the clock nor the list carries over.
    /// </summary>
    public NotificationTests()
    {
        _game = new(_folder, builder => Autofac.RegistrationExtensions.RegisterInstance<TimeProvider>(builder, _clock));
        _reminders = new(
            () => [_quests], _game.Get<NotificationsData>(), _game.Get<BattleResultsData>(), _game.Get<DateTimeService>(),
            _game.Get<LocalStorage>(), _game.Get<Errors>());
        _reminders.Delivered += reminder => _delivered.Add(reminder.Title);
        _reminders.Init();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The clock stands at 12:00 on March 10. A time outside the allowed hours moves to the hour of
    /// nine and keeps its minutes, so 23:30 becomes 09:30 the next day and 07:05 becomes 09:05. In
    /// the third case 09:30 lies after TrueUntil, so nothing is planned.
    /// </summary>
    [Theory]
    [InlineData("2026-03-10 12:30", "2026-03-10 12:30")] // allowed
    [InlineData("2026-03-10 23:30", "2026-03-11 09:30")] // late in the evening, so in the morning
    [InlineData("2026-03-10 23:30", null, "2026-03-11 00:00")] // no longer true in the morning
    [InlineData("2026-03-11 07:05", "2026-03-11 09:05")] // too early
    [InlineData("2026-03-10 11:00", null)] // past
    public void Reminders_keep_to_the_allowed_hours(string due, string? shown, string trueUntil = "9999-01-01")
    {
        _quests.TrueUntil = DateTime.Parse(trueUntil);
        _reminders.SetStatus(ENotificationType.Global, true);
        _quests.Due = DateTime.Parse(due);
        _reminders.Check();
        // SingleOrDefault also fails if the same reminder is planned twice.
        Assert.Equal(shown is null ? null : DateTime.Parse(shown), _reminders.Planned.SingleOrDefault()?.FireDate);
    }

    [Fact]
    public void A_reminder_comes_once_when_it_is_due_and_only_to_whoever_wants_it()
    {
        // Nothing has been switched on yet, so this one must not come. The clock goes from 12:00
        // to 13:00.
        _quests.Due = new(2026, 3, 10, 12, 30, 0);
        PassHours(1);
        Assert.Empty(_delivered);

        _reminders.SetStatus(ENotificationType.Global, true);
        _quests.Due = new(2026, 3, 10, 14, 0, 0);
        // The first call takes the clock from 13:00 to 15:00, past the due time. The second, to
        // 17:00, shows that the reminder isn't repeated.
        PassHours(2);
        PassHours(2);
        Assert.Equal(["New quests"], _delivered);

        // Switching off a single kind counts even while Global is on.
        _reminders.SetStatus(ENotificationType.Quests, false);
        _quests.Due = new(2026, 3, 10, 20, 0, 0);
        PassHours(5);
        Assert.Single(_delivered);

        // He wants this kind alone.
        _reminders.SetStatus(ENotificationType.Global, false);
        _reminders.SetStatus(ENotificationType.Quests, true);
        _quests.Due = new(2026, 3, 11, 10, 0, 0);
        // From 22:00 to 12:00 the next day, so past the due time of 10:00.
        PassHours(14);
        Assert.Equal(2, _delivered.Count);
    }

    /// <summary>
    /// The source names only the next midnight, so as soon as midnight comes it speaks of the day
    /// after. The reminder for the midnight just past has to survive that and be delivered by the
    /// last check at 09:50. Starting at 23:30, half an hour ahead, nothing may come.
    /// </summary>
    [Theory]
    [InlineData(24, "New quests")]
    [InlineData(0.5, null)] // Who hears of it so late saw it himself.
    public void What_is_due_at_midnight_comes_in_the_morning(double hoursBefore, string? shown)
    {
        _reminders.SetStatus(ENotificationType.Global, true);
        var midnight = new DateTime(2026, 3, 11);
        for (_clock.Now = midnight.AddHours(-hoursBefore); _clock.Now < midnight.AddHours(10); _clock.Now += TimeSpan.FromMinutes(10))
        {
            // Quests come every midnight.
            _quests.Due = _clock.Now.Date.AddDays(1);
            _reminders.Check();
        }
        Assert.Equal(shown, _delivered.SingleOrDefault());
    }

    [Fact]
    public void The_game_reminds_of_the_trader_the_season_and_the_days_without_the_player()
    {
        var reminders = _game.Get<LocalNotificationController>();
        _game.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
        reminders.SetStatus(ENotificationType.Global, true);
        // Superset allows further reminders, since the game has more sources than these. No Check
        // is called, so SetStatus itself has to plan.
        Assert.Superset(
            new HashSet<string> { "New goods", "The wall needs you" }, reminders.Planned.Select(static reminder => reminder.Title).ToHashSet());
        // A brace left in the title would mean that its parameter wasn't filled in.
        Assert.Contains(reminders.Planned, static reminder => reminder.Title.StartsWith("Season", StringComparison.Ordinal) && !reminder.Title.Contains('{'));
    }

    [Fact]
    public void Whoever_was_away_for_days_reads_of_each_thing_once()
    {
        var (reminders, delivered) = (_game.Get<LocalNotificationController>(), new List<LocalNotificationData>());
        _game.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
        reminders.SetStatus(ENotificationType.Global, true);
        reminders.Delivered += delivered.Add;
        for (var hours = 0; hours < 72; hours++)
        {
            _clock.Now += TimeSpan.FromHours(1);
            reminders.Check();
        }
        // The filter runs after the loop, so it keeps what is still true after 72 hours. Among
        // that, a title delivered twice would show up twice in the list.
        Assert.Equal(["New goods", "New quests", "Your deck is waiting"], delivered.Where(reminders.IsTrue).Select(static reminder => reminder.Title));
    }

    [Fact]
    public void The_first_word_to_a_new_player_is_the_first_one() => Assert.Equal(0, _game.Get<NotificationsData>().NotificationDailyLastWordIndex);

    /// <summary>
    /// The first check plans the reminder while its time is still ahead, the second delivers it.
    /// Without the first, the due time would already be past when it is read, and a past time is
    /// never planned.
    /// </summary>
    private void PassHours(int hours)
    {
        _reminders.Check();
        _clock.Now += TimeSpan.FromHours(hours);
        _reminders.Check();
    }

    private sealed class Quests : ILocalNotificator
    {
        /// <summary>
        /// Until a test sets it, this is the earliest possible date, which lies in the past and so
        /// plans nothing.
        /// </summary>
        public DateTime Due { get; set; }

        public DateTime TrueUntil { get; set; } = DateTime.MaxValue;

        public ENotificationType NotificationType => ENotificationType.Quests;

        public IEnumerable<LocalNotificationData> GetNotification() => [new("New quests", "", Due, ENotificationId.QuestsNew) { TrueUntil = TrueUntil }];
    }
}
