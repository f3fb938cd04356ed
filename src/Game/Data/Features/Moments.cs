namespace Corvane.Data.Features;

/// <summary>The order in which services are started and updated. Services with the same turn can't rely on an order among them.</summary>
public enum ETurn
{
    /// <summary>
    /// Services of what the player has reached. They are there before <see cref="Season"/>, so that they notice when it begins a new
    /// season.
    /// </summary>
    Progress,

    /// <summary>Services that write down changes of the player's progress, such as quests and statistics.</summary>
    Records,

    /// <summary>Begins a new season, after which the last one pays what it still owes.</summary>
    Season,

    Feature,

    /// <summary>Services that start when all others already listen to events.</summary>
    Last,
}

/// <summary>
/// A service with something to do when the game starts, after the save was loaded. If a step fails, the error is logged and the others go
/// on.
/// </summary>
public interface IStartStep
{
    ETurn Turn => ETurn.Feature;

    void Start();
}

/// <summary>
/// A service whose state depends on the time. It is updated at the start, at midnight, at <see cref="Next"/>, when the clock was moved, and
/// whenever the player comes to the menu.
/// </summary>
public interface IUpToDate
{
    ETurn Turn => ETurn.Feature;

    /// <summary>The next time, apart from midnight, at which the service has to be updated.</summary>
    DateTime Next => DateTime.MaxValue;

    /// <summary>Checks the time and changes whatever is no longer true. A second call must change nothing.</summary>
    void BringUpToDate();
}

/// <summary>A service that renews something each time another 24 hours have passed since the player's first start.</summary>
public interface IGameDay
{
    void StartGameDay();
}

/// <summary>A service that renews something at midnight.</summary>
public interface ICalendarDay
{
    void StartCalendarDay();
}
