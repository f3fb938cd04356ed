using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;

namespace Corvane.Services.Analytics;

/// <summary>Takes down every card and piece that the player receives, and each time that his connection comes or goes.</summary>
public sealed class CollectionAnalytics(
    GameEventsController events, AnalyticsHelper analytics, InternetChecker internet, ZellbrinAnalytics server, NetworkData network) : IStartStep
{
    private static readonly TimeSpan Moment = TimeSpan.FromSeconds(9);

    public void Start()
    {
        internet.OnChecked.Listen(hasInternet => analytics.LogInternetChecker(hasInternet, server.SinceDelivery < Moment, network.NoInternetCountInDay));
        events.OnGetCharacterCard.Listen(got => analytics.LogCollectionAddCard("pawn", got.State.Id, got.State.Level, got.State.Cards, got.Placement));
        events.OnGetHeroCard.Listen(got => analytics.LogCollectionAddCard("hero", got.State.Id, got.State.Level, got.State.Cards, got.Placement));
        events.OnGetEquipmentCard.Listen(got => analytics.LogCollectionAddCard("equip", (int)got.Kind, 0, got.Count, got.Placement));
    }
}
