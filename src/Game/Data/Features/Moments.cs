namespace Corvane.Data.Features;

/// <summary>Within one turn, nobody relies on an order.</summary>
public enum ETurn
{
    /// <summary>What the player has reached. These also hear of a new season.</summary>
    Progress,

    /// <summary>What is written down of it, after it has changed.</summary>
    Records,

    /// <summary>Which season it is, and what the last one still owes.</summary>
    Season,

    Feature,

    /// <summary>After everybody listens.</summary>
    Last,
}

/// <summary>A step of the game's start, when the player's data is there. One that fails is logged, and the others go on.</summary>
public interface IStartStep
{
    ETurn Turn => ETurn.Feature;

    void Start();
}

/// <summary>
/// Asks the clock what is true now, and puts right what isn't: after the start, at midnight, when the clock was moved, when
/// <see cref="Next"/> has come, and whenever the player comes to the menu. So no rule waits for hours, and a second call changes nothing.
/// </summary>
public interface IUpToDate
{
    ETurn Turn => ETurn.Feature;

    /// <summary>When something comes in the middle of the day.</summary>
    DateTime Next => DateTime.MaxValue;

    void BringUpToDate();
}

/// <summary>Renews something 24 hours after the player's first start, and again each 24 hours.</summary>
public interface IGameDay
{
    void StartGameDay();
}

/// <summary>Renews something at midnight.</summary>
public interface ICalendarDay
{
    void StartCalendarDay();
}
