/*
 * Offers a player who has all reminders off to turn them on. The controller checks the conditions
 * and saves how often and when the offer was shown. The news adds the state of the menu to these
 * conditions, and its Show notes the showing before it opens the popup. In the popup, the close,
 * no and yes buttons all lead to Answer, which logs the decision and closes.
 */
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu.Flow;
using Corvane.Services.Analytics;
using Corvane.Services.Notifications;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Settings;

/// <summary>Decides when the player is offered to turn on reminders: after three battles, at most twice, two days apart.</summary>
public sealed class LocalNotificationTurnOnOfferController(
    LocalNotificationController reminders,
    NotificationsData data,
    TutorialData tutorial,
    DateTimeService time,
    BattleResultsData battles,
    LocalStorage storage)
{
    /// <summary>
    /// The three battles count over all sessions, but at least one must also have been completed in
    /// the current session.
    /// </summary>
    private const int MostShows = 2, NeededBattles = 3;

    /// <summary>
    /// The comparison is strict, so the offer isn't due until more than 48 hours have passed.
    /// </summary>
    private static readonly TimeSpan Pause = TimeSpan.FromHours(48);

    /// <summary>Whether the offer is due now.</summary>
    public bool NeedToShow =>
        !tutorial.IsActive && reminders.AllSettingIsOff && battles is { CommonCompletedBattles.Value: >= NeededBattles, CompletedBattlesInSession.Value: > 0 }
        && data.TurnOnNotificationsOfferShowCount < MostShows && time.Now - data.TurnOnNotificationsOfferLastShow > Pause;

    /// <summary>Notes that the player has seen the offer.</summary>
    public void Showed()
    {
        // Count and time change together and are saved at once, so that both limits still hold
        // after a restart.
        data.TurnOnNotificationsOfferShowCount++;
        data.TurnOnNotificationsOfferLastShow = time.Now;
        storage.Save(data);
    }
}

/// <summary>Opens the offer to turn on reminders, but only if no other screen was open since the player came back to the menu.</summary>
public sealed class LocalNotificationTurnOnOfferNews : IMenuNews
{
    private readonly LocalNotificationTurnOnOfferController _offer;
    private readonly Screens _screens;
    /// <summary>
    /// Once true, it stays true for the life of this object.
    /// </summary>
    private bool _hasSeenOther;

    public LocalNotificationTurnOnOfferNews(LocalNotificationTurnOnOfferController offer, Screens screens)
    {
        (_offer, _screens) = (offer, screens);
        // The lock screen doesn't count as another screen, so closing it leaves the offer
        // possible.
        screens.OnClosedScreen.Listen(closed => _hasSeenOther |= closed != typeof(LockUIScreen));
    }

    public int Order => 99;

    public bool IsInvitation => true;

    public bool IsDue => !_hasSeenOther && _offer.NeedToShow;

    public Task Show()
    {
        // Counts the offer even if the player gives no answer. The analytics in Answer therefore
        // get 1 for the first offer, not 0.
        _offer.Showed();
        return _screens.ShowScreenOnMainLayer<LocalNotificationTurnOnOfferScreen>();
    }
}

/// <summary>A popup that offers to turn on reminders.</summary>
public sealed class LocalNotificationTurnOnOfferScreen(
    LocalNotificationController reminders, NotificationsData data, AnalyticsHelper analytics) : FramedPopup(860, 760)
{
    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("SETTINGS_NOTIFICATIONS");
        OnCloseButtonClicked += () => Answer("close");
        return
        [
            new("Bell", Rect.At(300, 84, 260, 260)) { new Picture("ui/notifications") { Floats = true } },
            Parts.Sentence(Rect.At(60, 350, 740, 110), Text("NOTIFY_OFFER"), Lettering.Plain(42)),
            Parts.Sentence(Rect.At(60, 470, 740, 90), Text("NOTIFY_EXPLANATION"), Lettering.Plain(36, Palette.SecondaryText)),
            Parts.Button(Rect.At(50, 590, 320, 124), new(Text("NOTIFY_NO").ToUpper(Texts)) { Tones = Palette.Grey }, () => Answer("disable")),
            Parts.Button(Rect.At(400, 590, 410, 124), new(Text("NOTIFY_YES").ToUpper(Texts)), () => Answer("enable")),
        ];
    }

    private void Answer(string decision)
    {
        // After "close" or "disable" the reminders stay as they are, so the offer can become due
        // once more.
        if (decision == "enable") reminders.SetStatus(ENotificationType.Global, true);
        analytics.LogNotificationPopup(decision, data.TurnOnNotificationsOfferShowCount);
        Close();
    }
}
