using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;

namespace Corvane.Dev.Pages;

/// <summary>The developer page that moves the game's clock. Everything that depends on the time is brought up to date at once.</summary>
[DevPage(EDevGroup.APP, "Clock", Order = -1)]
public sealed class ClockPage(DebugMethodsData data) : DevPage
{
    private static readonly (string Text, TimeSpan Way)[] Ways =
    [
        ("minute", TimeSpan.FromMinutes(1)), ("hour", TimeSpan.FromHours(1)), ("day", TimeSpan.FromDays(1)),
        ("week", TimeSpan.FromDays(7)), ("30 days", TimeSpan.FromDays(30)),
    ];

    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => $"{data.Now:ddd dd/MM/yy HH:mm:ss}"),
        Lines.Buttons(5, [.. Ways.Select(way => ("+ " + way.Text, (Action)(() => data.ChangeDateTime(way.Way))))]),
        Lines.Buttons(5, [.. Ways.Select(way => ("− " + way.Text, (Action)(() => data.ChangeDateTime(-way.Way))))]),
        Lines.Buttons(("A minute to midnight", data.SetupPreNewDayOfWeek), ("Real time", data.ResetDatetime)),
    ];
}
