/*
 * Three pages for things outside a battle: the search for a rival, the time spent on frames, and
 * the save. Each page builds its lines in Compose and gives them functions, so that a value is
 * read from its service when a line asks for it, not when the page is built. The pages hold no
 * state of the game; changes go straight to the settings and services that they are given.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Saves;
using Corvane.Dev.Panel;
using Corvane.Engine.Frame;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Services;

namespace Corvane.Dev.Pages;

/// <summary>The developer page for the search for a rival, and for the connection.</summary>
[DevPage(EDevGroup.APP, "Search and connection")]
public sealed class SearchPage(DevSettings settings, InternetChecker internet, SearchConfig search) : DevPage
{
    /// <summary>
    /// Only selects which day's waits the note lists. The game's own day stays as it is.
    /// </summary>
    private int _day = 1;

    /// <summary>
    /// SearchDelay is 0 for any wait, and counts from 1 for a certain one. In the note, a wait from
    /// 3 to 8 seconds with weight 2 reads "3–8 s (×2)".
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Toggle("Skips the search", () => settings.SkipOpponentSearching, on => settings.SkipOpponentSearching = on),
        Lines.Heading("Which wait of the day's table"),
        Lines.Choice(4, () => settings.SearchDelay, delay => settings.SearchDelay = delay, [("Any", 0), ("1", 1), ("2", 2), ("3", 3)]),
        Lines.Number("Waits of game day", () => _day, day => _day = day, most: 1000),
        Lines.Note(() => string.Join(", ", search.GetDelaysByGameDay(_day).Select(static wait => $"{wait.Delay.Min}–{wait.Delay.Max} s (×{wait.Weight})"))),
        Lines.Toggle("Is connected", () => internet.HasInternet, on => internet.HasInternet = on),
    ];
}

/// <summary>The developer page that shows how long the game works on a frame.</summary>
[DevPage(EDevGroup.APP, "Performance")]
public sealed class PerformancePage(DebugPerformance performance, GameOptions options) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => $"On average: {performance.AverageAll}"),
        Lines.Note(() => $"The last {DebugPerformance.QueueCapacity}: {performance.AverageQueue}"),
        Lines.Buttons(("Measure anew", performance.Reset)),
        Lines.Note(() => $"Drawn by {options.Graphics}"),
    ];
}

/// <summary>The developer page for the player's save, and for pausing the game.</summary>
[DevPage(EDevGroup.APP, "Saves and pauses")]
public sealed class SavesPage(DataSaver saver, LocalStorage storage, GameCalendar calendar, GameLoop loop, GameOptions options) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => options.DataFolder),
        Lines.Buttons(("Save all", saver.SaveAllData), ("Read it again", Read), ("Pause", () => loop.Pause(true)), ("Come back", () => loop.Pause(false))),
        Lines.Heading("The player is forgotten, and the game closes"),
        Lines.Buttons(("Start anew", StartAnew)),
    ];

    /// <summary>
    /// The calendar comes after the load, so that it isn't left in the state that it had before the
    /// data was replaced.
    /// </summary>
    private void Read()
    {
        saver.Load();
        calendar.BringUpToDate();
    }

    /// <summary>
    /// Runs at the first tap. The storage has to be cleared before the window closes, as closing
    /// ends the game.
    /// </summary>
    private void StartAnew()
    {
        storage.ClearAllData();
        Window.Close();
    }
}
