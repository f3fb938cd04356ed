using Corvane.Data;
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Meta.Activities.Hub;
using Corvane.Ui;

namespace Corvane.Meta.Activities;

/// <summary>
/// An activity: an event that runs for a while, and comes again later, such as a tournament. Each service that implements this gets a card on the
/// events tab, an invitation and a badge.
/// </summary>
public interface IMetaGameActivityController : IEventsNews
{
    MetaGameActivityConfig Config { get; }

    /// <summary>What the player has already seen of this activity: its explanation, its invitation and its screen.</summary>
    JoinData JoinData { get; }

    /// <summary>The record of the save that contains <see cref="JoinData"/>.</summary>
    ISaveData Record { get; }

    /// <summary>Whether the player's rank is high enough for the activity.</summary>
    bool IsAccessible { get; }

    /// <summary>Whether the activity runs now.</summary>
    bool IsActive { get; }

    /// <summary>Whether the player takes part now.</summary>
    bool IsParticipates { get; }

    /// <summary>Whether the player has nothing left to do until the activity comes again.</summary>
    bool IsCompleted { get; }

    /// <summary>The time until the activity starts again.</summary>
    TimeSpan BeforeActivityStartTime { get; }

    /// <summary>The time until the activity ends. If it doesn't run now, until the end of its next time.</summary>
    TimeSpan BeforeActivityEndTime { get; }

    /// <summary>If the activity ends sooner than this, the player is no longer invited to it.</summary>
    TimeSpan LeastTime => TimeSpan.FromHours(6);

    /// <summary>The time until the player's own participation ends.</summary>
    TimeSpan BeforeParticipatesEndTime { get; }

    /// <summary>The picture of what the activity is about this time, or next time if it doesn't run now.</summary>
    string Picture => Config.Picture;

    /// <summary>The key of a short note on the activity's picture, such as that the player's hour has begun. Null for none.</summary>
    string? NoteKey => null;

    /// <summary>What the first place pays. Empty if the activity has no places.</summary>
    IReadOnlyList<InventoryItem> FirstPrize => [];

    /// <summary>The type of the activity's screen. It implements <see cref="IActivityScreen"/>.</summary>
    Type MainScreenType { get; }

    /// <summary>
    /// Starts the activity if its time has come, and keeps it going. Called every few seconds, each time after unclaimed rewards were sent by mail:
    /// see <see cref="Mail.ITimedRewards"/>.
    /// </summary>
    void BringUpToDate();
}

/// <summary>Extension methods for all activities.</summary>
public static class MetaGameActivityExtensions
{
    /// <summary>Whether the player can open the activity's screen: his rank is high enough, and the activity runs or he still takes part.</summary>
    public static bool IsOpen(this IMetaGameActivityController activity) => activity.IsAccessible && (activity.IsActive || activity.IsParticipates);

    /// <summary>Opens the activity's screen.</summary>
    public static Task Open(this IMetaGameActivityController activity, Screens screens) =>
        screens.ShowScreenOnMainLayer(activity.MainScreenType, screen => ((IActivityScreen)screen).Initialize(activity));
}

/// <summary>A screen that shows an activity.</summary>
public interface IActivityScreen
{
    void Initialize(IMetaGameActivityController activity);
}
