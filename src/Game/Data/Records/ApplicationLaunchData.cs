using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records;

/// <summary>A record of the save: when the game was first started, and what is known about the computer's clock.</summary>
[Saved("application_launch_data")]
public sealed class ApplicationLaunchData : ISaveData
{
    /// <summary>The version of the game that was started last. Empty before the first start.</summary>
    public string LastLaunchVersion { get; set; } = "";

    /// <summary>Whether the first start was reported to the analytics.</summary>
    public bool FirstLaunchSent { get; set; }

    /// <summary>When the player started the game for the first time. Game days are counted from here.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime FirstLaunchDate { get; set; }

    /// <summary>By how much developers have moved the game's clock.</summary>
    public TimeSpan CustomInGameDateDiff { get; set; }

    /// <summary>What the clock showed when it was last checked.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime LatestMoment { get; set; }

    /// <summary>When the game last noticed that the clock was set back.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime ClockSetBackAt { get; set; }

    /// <summary>Whether the player starts the game for the first time now. Beginning the first game day sets this to false.</summary>
    [JsonIgnore]
    public bool FirstLaunchFlag { get; set; }
}
