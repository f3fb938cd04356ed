using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

/// <summary>Not used any more. It stays so that saves keep their form.</summary>
public enum EInternetCheckerMode
{
    Ping = 0,
    HeadRequest = 1,
    ForcePing = 2,
    ForceHeadRequest = 3,
}

/// <summary>A record of the save about the connection to the internet.</summary>
[Saved("network_data")]
public sealed class NetworkData : ISaveData
{
    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public EInternetCheckerMode InternetCheckerMode { get; set; }

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public string PreferDnsIp { get; set; } = "";

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public string PreferDnsName { get; set; } = "";

    /// <summary>How often the connection was lost today.</summary>
    public int NoInternetCountInDay { get; set; }
}

/// <summary>A record of the save: which reminders the player gets, and when.</summary>
[Saved("notifications_data")]
public sealed class NotificationsData : ISaveData
{
    /// <summary>The index of the text with which the next daily reminders begin.</summary>
    public int NotificationDailyLastWordIndex { get; set; }

    /// <summary>When the player last had the game open. The daily reminders begin on the day after that.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime NotificationDailyLastDate { get; set; }

    /// <summary>When the player was last asked to switch reminders on.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime TurnOnNotificationsOfferLastShow { get; set; }

    /// <summary>Whether each kind of reminder is on (1) or off (0).</summary>
    [JsonConverter(typeof(IdArrayConverter))]
    public ReactiveProperty<int[]> NotificationsStatus { get; } = new([]);

    /// <summary>The hour of the day from which reminders may come.</summary>
    public int NotificationStartHour { get; set; } = 9;

    /// <summary>The hour of the day until which reminders may come.</summary>
    public int NotificationEndHour { get; set; } = 23;

    public int TurnOnNotificationsOfferShowCount { get; set; }

    /// <summary>Whether the player had no battle behind him when reminders were first set up.</summary>
    public bool FreshInstallFlow { get; set; }
}
