using Corvane.Data.Records;
using Corvane.Meta.Ranks;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Access;

/// <summary>Open from a rank on, and for good: a rating that falls closes nothing.</summary>
public sealed class ByRank(PlayerRatingData rating, int rank, Action? onSuccess, RatingController ratings, LocalizationManager texts)
    : AccessibilityRule(rating.MaxRatingPoints.Skip(1).AsUnitObservable(), onSuccess)
{
    public override bool IsAccessible => ratings.CurrentRank >= rank || ratings.MaxRank >= rank;

    public override string AccessDescription => $"{texts.GetLocalization("RANK_KEY")} {rank}";
}

/// <summary>Open after so many battles of any kind.</summary>
public sealed class ByCompletedBattles(BattleResultsData battles, int needed, Action? onSuccess, LocalizationManager texts)
    : AccessibilityRule(battles.CommonCompletedBattles.Skip(1).AsUnitObservable(), onSuccess)
{
    public override bool IsAccessible => battles.CommonCompletedBattles.Value >= needed;

    public override string AccessDescription => $"{texts.GetLocalization("BATTLES_KEY")} {Math.Max(0, needed - battles.CommonCompletedBattles.Value)}";
}

/// <summary>Open for whoever has learned the game.</summary>
public sealed class CompletedTutorial(TutorialData tutorial, Action? onSuccess)
    : AccessibilityRule(tutorial.FinishedTutorial.AsUnitObservable(), onSuccess)
{
    public override bool IsAccessible => tutorial.FinishedTutorial.Value;
}
