using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;

namespace Corvane.Services.Analytics;

/// <summary>
/// Logs an event for each card and each piece of gear that the player receives, and whenever he loses his connection or has it back.
/// </summary>
public sealed class CollectionAnalytics(
    GameEventsController events, AnalyticsHelper analytics, InternetChecker internet, ZellbrinAnalytics server, NetworkData network) : IStartStep
{
    /// <summary>Up to this time after a delivery, events count as delivered a moment ago.</summary>
    private static readonly TimeSpan Moment = TimeSpan.FromSeconds(9);

    public void Start()
    {
        internet.OnChecked.Listen(hasInternet => analytics.LogInternetChecker(hasInternet, server.SinceDelivery < Moment, network.NoInternetCountInDay));
        events.OnGetCharacterCard.Listen(got => analytics.LogCollectionAddCard("pawn", got.State.Id, got.State.Level, got.State.Cards, got.Placement));
        events.OnGetHeroCard.Listen(got => analytics.LogCollectionAddCard("hero", got.State.Id, got.State.Level, got.State.Cards, got.Placement));
        events.OnGetEquipmentCard.Listen(got => analytics.LogCollectionAddCard("equip", (int)got.Kind, 0, got.Count, got.Placement));
    }
}
