using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Meta.Activities.Hub;
using Corvane.Ui;

namespace Corvane.Meta.Activities;

/// <summary>
/// An event that comes and goes. The hub, the invitation and the reminders treat all of them alike; a service that is one
/// stands on the events tab by itself.
/// </summary>
public interface IMetaGameActivityController : IEventsNews
{
    MetaGameActivityConfig Config { get; }

    JoinData JoinData { get; }

    /// <summary>What its <see cref="JoinData"/> is saved in.</summary>
    ISaveData Record { get; }

    /// <summary>The player's rank opens it.</summary>
    bool IsAccessible { get; }

    /// <summary>Its time is now.</summary>
    bool IsActive { get; }

    /// <summary>The player takes part.</summary>
    bool IsParticipates { get; }

    /// <summary>Nothing is left to do until it comes again.</summary>
    bool IsCompleted { get; }

    /// <summary>Until it comes again.</summary>
    TimeSpan BeforeActivityStartTime { get; }

    TimeSpan BeforeActivityEndTime { get; }

    /// <summary>Whoever has less time left for it is no longer invited.</summary>
    TimeSpan LeastTime => TimeSpan.FromHours(6);

    /// <summary>Until the player's own time in it is over.</summary>
    TimeSpan BeforeParticipatesEndTime { get; }

    /// <summary>What it is about this time, or will be when it comes.</summary>
    string Picture => Config.Picture;

    /// <summary>What the player has to know of his own time in it.</summary>
    string? NoteKey => null;

    /// <summary>The <see cref="IActivityScreen"/> that it opens.</summary>
    Type MainScreenType { get; }

    /// <summary>
    /// Asks the clock what is true now, begins and goes on. It is asked every few seconds, after what was left of its last time was sent: see
    /// <see cref="Mail.ITimedRewards"/>.
    /// </summary>
    void BringUpToDate();
}

public static class MetaGameActivityExtensions
{
    /// <summary>It has its place on the events tab: the player can enter it, or look what he has reached.</summary>
    public static bool IsOpen(this IMetaGameActivityController activity) => activity.IsAccessible && (activity.IsActive || activity.IsParticipates);

    public static Task Open(this IMetaGameActivityController activity, Screens screens) =>
        screens.ShowScreenOnMainLayer(activity.MainScreenType, screen => ((IActivityScreen)screen).Initialize(activity));
}

/// <summary>The page of an activity.</summary>
public interface IActivityScreen
{
    void Initialize(IMetaGameActivityController activity);
}
