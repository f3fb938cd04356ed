using Corvane.Data;
using Corvane.Data.Saves;
using Corvane.Dev.Panel;
using Corvane.Engine.Frame;
using Corvane.Engine.Scene;
using Corvane.Services;

namespace Corvane.Dev.Pages;

/// <summary>What stands between a tap and a battle.</summary>
[DevPage(EDevGroup.APP, "Search and connection")]
public sealed class SearchPage(DevSettings settings, InternetChecker internet) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Toggle("Skips the search", () => settings.SkipOpponentSearching, on => settings.SkipOpponentSearching = on),
        Lines.Heading("Which wait of the day's table"),
        Lines.Choice(4, () => settings.SearchDelay, delay => settings.SearchDelay = delay, [("Any", 0), ("1", 1), ("2", 2), ("3", 3)]),
        Lines.Toggle("Is connected", () => internet.HasInternet, on => internet.HasInternet = on),
    ];
}

/// <summary>How long the game works on a frame.</summary>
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

/// <summary>The player's file.</summary>
[DevPage(EDevGroup.APP, "Saves and pauses")]
public sealed class SavesPage(DataSaver saver, GameLoop loop, GameOptions options) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => options.DataFolder),
        Lines.Buttons(("Save all", saver.SaveAllData), ("Pause", () => loop.Pause(true)), ("Come back", () => loop.Pause(false))),
    ];
}
