using Corvane.Data.Records;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Activities.Hub;

/// <summary>After a battle, invites to the most important activity that the player hasn't looked at yet: once each time it comes.</summary>
public sealed class JoinMetaGameQuestActivityNotificator(
    IEnumerable<IMetaGameActivityController> activities, BattleResultsData battles, Screens screens) : IMenuNews
{
    public int Order => 60;

    public bool IsInvitation => true;

    public bool IsDue => battles.CompletedBattlesInSession.Value > 0 && Next is not null;

    /// <summary>On its last evening there is little left to win.</summary>
    private IMetaGameActivityController? Next => activities
        .Where(static activity => activity
            is { IsActive: true, IsAccessible: true, IsCompleted: false, JoinData: { RemainingNumbersOfShowJoinScreen: > 0, HasVisitActivityScreen: false } }
            && activity.BeforeActivityEndTime > activity.LeastTime)
        .MaxBy(static activity => activity.Config.ShowPriority);

    public async Task Show()
    {
        var activity = Next!;
        if (await screens.ShowScreenOnMainLayer<JoinMetaGameActivityInfoScreen>(screen => screen.Initialize(activity)) == ClosingResult.Apply)
            await activity.Open(screens);
    }
}
