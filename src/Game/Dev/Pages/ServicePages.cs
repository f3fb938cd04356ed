/*
 * Holds the developer pages for ad breaks, the cloud save, reminders, consent and analytics,
 * sounds, errors and the log. Most lines read and write the services directly through delegates.
 * Work that takes time, such as a break, the consent form or a delivery, is started from a button
 * and its task handed to Errors.Forget, so that the button doesn't wait for it.
 */
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Dev.Panel;
using Corvane.Engine;
using Corvane.Engine.Files;
using Corvane.Engine.Scene;
using Corvane.Meta.Breaks;
using Corvane.Meta.Settings;
using Corvane.Services.Ads;
using Corvane.Services.Analytics;
using Corvane.Services.Notifications;
using Corvane.Services.Sound;
using Corvane.Ui.Breaks;

namespace Corvane.Dev.Pages;

/// <summary>
/// Shows breaks on demand and sets the conditions under which they come.
/// </summary>
[DevPage(EDevGroup.Ads, "Breaks")]
public sealed class BreaksPage(BreakCards cards, InterstitialFlowController breaks, Errors errors) : DevPage
{
    private string _outcome = "";

    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(
            ("Rewarded", () => Show(cards.ShowRewarded(AdPlacement.Default))), ("Between battles", () => Show(cards.ShowInterstitial(AdPlacement.Default)))),
        Lines.Note(() => _outcome),
        Lines.Toggle("Rewarded ones are ready", () => cards.CanShowRewarded, on => cards.CanShowRewarded = on),
        Lines.Toggle("Those between battles are ready", () => cards.CanShowInterstitial, on => cards.CanShowInterstitial = on),
        Lines.Toggle("Are over at once", () => cards.DisplaySkip, on => cards.DisplaySkip = on),
        Lines.Toggle("Need no pause between", () => breaks.SkipsPauses, on => breaks.SkipsPauses = on),
        Lines.Note(() => $"After a battle now: {breaks.Check()}{(breaks.WhyFree is { } reason ? $": {reason}" : "")}"),
    ];

    /// <summary>
    /// The break has already been started by the caller; this only follows its task to the end.
    /// </summary>
    private void Show(Task<bool> showing) => errors.Forget(nameof(BreaksPage), Tell(showing));

    /// <summary>
    /// The old outcome stays on the page until the break is over. If the task fails, nothing is
    /// assigned and the exception goes on to Forget.
    /// </summary>
    private async Task Tell(Task<bool> showing) => _outcome = await showing ? "A whole break" : "No break, or a part of one";
}

/// <summary>
/// Shows the state of the cloud, and lets the hours of play be changed to decide which of two saves
/// wins.
/// </summary>
[DevPage(EDevGroup.SDK, "Cloud")]
public sealed class CloudPage(StoreGameServices cloud, LocalStorage storage, KeyValueStore store) : DevPage
{
    /// <summary>
    /// The cast drops the fraction, so 12.7 hours are shown as 12. The setter writes whole hours.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => cloud.IsAuthenticated ? cloud.Folder : "No folder"),
        Lines.Note(() => $"News: {cloud.News}"),
        Lines.Buttons(("Synchronize", Synchronize), ("Let go", cloud.Signout)),
        Lines.Heading("Of two saves, the one with more hours of play holds"),
        Lines.Number("Hours", () => (int)store.GetNumber(PlayTimeController.Key), hours => store.SetNumber(PlayTimeController.Key, hours), most: 100_000),
    ];

    private void Synchronize()
    {
        // The local save is forced first, so the upload starts with the current state already
        // written.
        storage.ForceSave();
        cloud.Upload();
    }
}

[DevPage(EDevGroup.SDK, "Reminders")]
public sealed class RemindersPage(LocalNotificationController reminders, ReminderNotes notes) : DevPage
{
    /// <summary>
    /// The planned reminders are listed as they are when composing, the earliest first.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(
            ("Remind now", () => notes.Remind(new("Test notification", "Some test Notification", default, ENotificationId.TestNotification))),
            ("Ask all again", AskAll)),
        .. reminders.Planned.OrderBy(static one => one.FireDate).Select(static one => Lines.Note(() => $"{one.FireDate:dd/MM HH:mm} {one.Title}")),
    ];

    /// <summary>
    /// The check may change what is planned, so the page is composed again to list it.
    /// </summary>
    private void AskAll()
    {
        reminders.Check();
        Recompose();
    }
}

/// <summary>
/// Shows the consent and the queue of analytics events, and can empty, print or send that queue.
/// </summary>
[DevPage(EDevGroup.SDK, "Consent and analytics")]
public sealed class AnalyticsPage(
    ZellbrinAnalytics analytics, CMPController consent, LegalData legal, PlayerAccountData account, LocalStorage storage, Errors errors, ILogger log) : DevPage
{
    /// <summary>
    /// "Given" is read from ShowedCMP, one of the flags that Forget clears. Until a first delivery,
    /// SinceDelivery is null and the note says "none".
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => $"Consent needed: {consent.IsRequired}, given: {legal.ShowedCMP}"),
        Lines.Buttons(("Ask", () => errors.Forget("consent", consent.ShowOptionsForm())), ("Forget the answer", Forget)),
        Lines.Note(() => $"Player {account.AccountID}"),
        Lines.Toggle("Counts in the statistics", () => analytics.Counts, on => analytics.Counts = on),
        Lines.Note(() => $"Events that wait: {analytics.Queued}, last delivery: "
            + $"{(analytics.SinceDelivery is { } time ? $"{time.TotalSeconds:0} s ago" : "none")}"),
        Lines.Buttons(2, ("Names to the log", () => Print(isWhole: false)), ("All to the log", () => Print(isWhole: true)),
            ("Send", () => errors.Forget("analytics", analytics.Flush())), ("Clear queue", analytics.ClearQueue)),
    ];

    /// <summary>
    /// Puts the number of waiting events before their descriptions and prints everything as a
    /// single entry.
    /// </summary>
    private void Print(bool isWhole) => log.Print(string.Join('\n', analytics.DescribeQueue(isWhole).Prepend($"Events that wait: {analytics.Queued}")));

    private void Forget()
    {
        (legal.AnsweredCMP, legal.ShowedCMP, legal.ShowedPrivacyNotice) = (false, false, false);
        // The cleared flags are saved at once, so the answer is still forgotten after a restart.
        storage.Save(legal);
    }
}

/// <summary>The developer page that plays any sound. Music goes on until another one is chosen, or another scene begins.</summary>
[DevPage(EDevGroup.DEV, "Sounds")]
public sealed class SoundPage(SoundController sounds, SoundsConfig config) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
        [Lines.Buttons(3, [.. Enum.GetValues<ESound>().Select(sound => ($"{sound}", (Action)(() => Play(sound))))])];

    /// <summary>
    /// A music value missing from the condition below would be played as a plain sound. The chosen
    /// music must have an entry in the config, because its group is read without a null check.
    /// </summary>
    private void Play(ESound sound)
    {
        // Only music is asked for its file: a sound with several files would go on to the next one, and half of them would never be heard.
        if (sound is ESound.Menu_Music or ESound.Game_Music or ESound.Boss_Music)
            sounds.PlayMusic(config.GetSoundItem(sound)!.SoundGroup, sound, reset: true);
        else sounds.PlaySound(sound);
    }
}

/// <summary>The developer page that causes errors, to see whether they reach the log.</summary>
[DevPage(EDevGroup.DEV, "Errors", Order = -1)]
public sealed class ErrorsPage(Errors errors, ILogger logger) : DevPage
{
    /// <summary>
    /// The exception is passed to Report without being thrown, so it carries no stack trace and no
    /// catch block is tried. The message skips Errors and goes straight to the logger.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
        [Lines.Buttons(("Exception", () => errors.Report("TEST", new InvalidOperationException("TEST"))), ("Message", () => logger.PrintError("TEST")))];
}

/// <summary>
/// Sets how much DebugLogger writes and whether it goes to a file; the path is an empty text while
/// there is none.
/// </summary>
[DevPage(EDevGroup.DEV, "Log", Order = -2)]
public sealed class LogsPage(DebugLogger log) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Choice(3, () => log.LogLevel, level => log.LogLevel = level),
        Lines.Heading("Below errors"),
        Lines.Choice(3, () => log.StackTrace, trace => log.StackTrace = trace),
        Lines.Toggle("Write a file", () => log.WriteLogFile, isOn => log.WriteLogFile = isOn),
        Lines.Note(() => log.LogFilePath ?? ""),
    ];
}
