using Corvane.Data.Records;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Activities.Hub;

/// <summary>
/// Invites the player to an activity that he hasn't opened yet, when he comes back from a battle. Each time an activity runs, it invites him once.
/// </summary>
public sealed class JoinMetaGameQuestActivityNotificator(
    IEnumerable<IMetaGameActivityController> activities, BattleResultsData battles, Screens screens) : IMenuNews
{
    public int Order => 60;

    public bool IsInvitation => true;

    public bool IsDue => battles.CompletedBattlesInSession.Value > 0 && Next is not null;

    /// <summary>
    /// The activity to which the player is invited next: the one with the highest priority. Null for none. Activities that end soon don't count.
    /// </summary>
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
