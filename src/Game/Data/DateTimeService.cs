using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Data;

/// <summary>The one clock of all days, seasons and timers. Developers can move it, and it stays moved.</summary>
public sealed class DateTimeService(TimeProvider clock, ApplicationLaunchData launch, LocalStorage storage)
{
    /// <summary>A developer has moved the clock.</summary>
    public event Action? Moved;

    public DateTime Now => DateTime.SpecifyKind(clock.GetLocalNow().DateTime, DateTimeKind.Local) + launch.CustomInGameDateDiff;

    public DateTime UtcNow => clock.GetUtcNow().UtcDateTime + launch.CustomInGameDateDiff;

    public DateTime Today => Now.Date;

    public void ChangeDateTimeDiff(TimeSpan delta)
    {
        launch.CustomInGameDateDiff += delta;
        storage.Save(launch);
        Moved?.Invoke();
    }
}
