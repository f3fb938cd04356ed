using Corvane.Data.Events;
using Corvane.Meta.Quests;
using R3;

namespace Corvane.Meta.Access;

/// <summary>Open for whoever has come past a quest of the career.</summary>
public sealed class ByCompletedCareerQuestId(CareerQuestController career, int careerQuestId, Action? onSuccess, GameEventsController events)
    : AccessibilityRule(Observable.Create<Unit>(observer => events.OnDoneQuest.Listen(_ => observer.OnNext(Unit.Default))), onSuccess)
{
    public override bool IsAccessible => career.IsCompleted(careerQuestId);
}
