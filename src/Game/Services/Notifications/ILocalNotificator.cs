namespace Corvane.Services.Notifications;

/// <summary>Each kind has a switch in the settings. Its place is that in the saved list.</summary>
public enum ENotificationType
{
    /// <summary>Switches all others off and on.</summary>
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

/// <summary>A reminder to come.</summary>
/// <param name="Title">As it is shown, in the player's language.</param>
/// <param name="FireDate">In local time, or in that of the world if it says so.</param>
public sealed record LocalNotificationData(string Title, string Body, DateTime FireDate, ENotificationId Id)
{
    /// <summary>In local time. Whoever can't be told before isn't told any more.</summary>
    public DateTime TrueUntil { get; init; } = DateTime.MaxValue;
}

/// <summary>
/// A service that has something to remind the player of. It is found by this interface, and asked again and again: so it only
/// says what is to come as things stand now, and nothing once that is over.
/// </summary>
public interface ILocalNotificator
{
    /// <summary>The switch that it obeys.</summary>
    ENotificationType NotificationType { get; }

    IEnumerable<LocalNotificationData> GetNotification();
}
