using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

public enum EInternetCheckerMode
{
    Ping = 0,
    HeadRequest = 1,
    ForcePing = 2,
    ForceHeadRequest = 3,
}

[Saved("network_data")]
public sealed class NetworkData : ISaveData
{
    public EInternetCheckerMode InternetCheckerMode { get; set; }

    public string PreferDnsIp { get; set; } = "";

    public string PreferDnsName { get; set; } = "";

    public int NoInternetCountInDay { get; set; }
}

[Saved("notifications_data")]
public sealed class NotificationsData : ISaveData
{
    public int NotificationDailyLastWordIndex { get; set; }

    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime NotificationDailyLastDate { get; set; }

    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime TurnOnNotificationsOfferLastShow { get; set; }

    /// <summary>One entry for each kind: 1 is on, 0 is off.</summary>
    [JsonConverter(typeof(IdArrayConverter))]
    public ReactiveProperty<int[]> NotificationsStatus { get; } = new([]);

    public int NotificationStartHour { get; set; } = 9;

    public int NotificationEndHour { get; set; } = 23;

    public int TurnOnNotificationsOfferShowCount { get; set; }

    public bool FreshInstallFlow { get; set; }
}
