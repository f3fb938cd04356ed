using Corvane.Data.Events;

namespace Corvane.Services.Analytics;

/// <summary>Takes down every card and piece that the player receives.</summary>
public sealed class CollectionAnalytics(GameEventsController events, AnalyticsHelper analytics)
{
    public void Initialize()
    {
        events.OnGetCharacterCard += (state, _, placement) =>
            analytics.LogCollectionAddCard("pawn", state.Id, state.Level, state.Cards, placement);
        events.OnGetHeroCard += (state, placement) =>
            analytics.LogCollectionAddCard("hero", state.Id, state.Level, state.Cards, placement);
        events.OnGetEquipmentCard += (kind, count, placement) =>
            analytics.LogCollectionAddCard("equip", (int)kind, 0, count, placement);
    }
}
