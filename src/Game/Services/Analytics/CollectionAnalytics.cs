using Corvane.Data.Events;
using Corvane.Data.Features;

namespace Corvane.Services.Analytics;

/// <summary>Takes down every card and piece that the player receives.</summary>
public sealed class CollectionAnalytics(GameEventsController events, AnalyticsHelper analytics) : IStartStep
{
    public void Start()
    {
        events.OnGetCharacterCard.Listen(got => analytics.LogCollectionAddCard("pawn", got.State.Id, got.State.Level, got.State.Cards, got.Placement));
        events.OnGetHeroCard.Listen(got => analytics.LogCollectionAddCard("hero", got.State.Id, got.State.Level, got.State.Cards, got.Placement));
        events.OnGetEquipmentCard.Listen(got => analytics.LogCollectionAddCard("equip", (int)got.Kind, 0, got.Count, got.Placement));
    }
}
