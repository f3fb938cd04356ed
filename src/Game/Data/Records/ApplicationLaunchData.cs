using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records;

[Saved("application_launch_data")]
public sealed class ApplicationLaunchData : ISaveData
{
    /// <summary>The version that ran last, empty before the first start.</summary>
    public string LastLaunchVersion { get; set; } = "";

    public bool FirstLaunchSent { get; set; }

    /// <summary>Game days are counted from here.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime FirstLaunchDate { get; set; }

    /// <summary>How far developers moved the game's clock.</summary>
    public TimeSpan CustomInGameDateDiff { get; set; }

    /// <summary>What the clock showed last, and when it was last set back.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime LatestMoment { get; set; }

    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime ClockSetBackAt { get; set; }

    /// <summary>This run is the first one of the installation; cleared by the first new day.</summary>
    [JsonIgnore]
    public bool FirstLaunchFlag { get; set; }
}
