namespace Corvane.Services.Notifications;

/// <summary>The kinds of reminders, which the player can switch on and off in the settings. The number is the kind's index in the save.</summary>
public enum ENotificationType
{
    /// <summary>All reminders together: switching this one also switches all others.</summary>
    Global = 0,
    Quests = 1,
    BPs = 2,
    MortalShopping = 3,
    Seasons = 4,
    Tournament = 5,
    RaceOfChamps = 6,
    TestSite = 7,
    ShopUpdate = 8,
}

/// <summary>Identifies a reminder by what it is about. Only one of each can be planned.</summary>
public enum ENotificationId
{
    SevenDays = 1,
    MortalShoppingStart = 11,
    MortalShoppingFinish = 12,
    MortalShoppingTicketsFull = 13,
    TournamentHillStart = 21,
    TournamentHillFinish = 22,
    TournamentHillChangedPlace = 23,
    TournamentHeartStart = 31,
    TournamentHeartFinish = 32,
    TournamentHeartChangedPlace = 33,
    BPPoints = 41,
    BPSeasonStarts = 51,
    BPSeasonEnds = 52,
    QuestsNew = 61,
    QuestsReset = 62,
    RaceOfChampionsStart = 63,
    RaceOfChampionsFinish = 64,
    TournamentHorizonStart = 71,
    TournamentHorizonFinish = 72,
    TournamentHorizonChangedPlace = 73,
    TestSiteStart = 81,
    TestSiteEnd = 82,
    UpdateTraderShop = 91,
    TestNotification = 7777,
}

/// <summary>A reminder for the player.</summary>
/// <param name="Title">As it is shown, in the player's language.</param>
/// <param name="FireDate">When the reminder is due. In local time, unless its kind is <see cref="DateTimeKind.Utc"/>.</param>
public sealed record LocalNotificationData(string Title, string Body, DateTime FireDate, ENotificationId Id)
{
    /// <summary>When the reminder becomes pointless, in local time. It isn't shown any more then.</summary>
    public DateTime TrueUntil { get; init; } = DateTime.MaxValue;
}

/// <summary>
/// A service that has reminders for the player. It is asked for them again and again, and only returns those that are still to come.
/// </summary>
public interface ILocalNotificator
{
    /// <summary>The kind of these reminders, which the player can switch off.</summary>
    ENotificationType NotificationType { get; }

    IEnumerable<LocalNotificationData> GetNotification();
}
