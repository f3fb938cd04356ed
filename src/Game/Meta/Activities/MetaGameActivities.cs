using Corvane.Data.Features;
using Corvane.Engine;
using Corvane.Engine.Frame;
using Corvane.Meta.Mail;
using Corvane.Meta.Passes;

namespace Corvane.Meta.Activities;

/// <summary>
/// Starts, continues and ends all activities on time. For this, it asks each of them every few seconds, as long as the game is open.
/// </summary>
public sealed class MetaGameActivities(
    IEnumerable<IMetaGameActivityController> activities, Leftovers leftovers, SeasonCalendar seasons, Waits waits, Errors errors) : IStartStep, IUpToDate
{
    private const float SecondsBetweenLooks = 3;

    void IStartStep.Start() => errors.Forget(nameof(MetaGameActivities), Watch());

    public void BringUpToDate()
    {
        leftovers.BringUpToDate();
        foreach (var activity in activities) errors.Guard($"{activity.Config.Id} -> up to date", activity.BringUpToDate);
    }

    private async Task Watch()
    {
        while (!await waits.RealSeconds(SecondsBetweenLooks))
            // After the end of a season, the calendar has to start the next one first. Until then, the activities wait.
            if (!seasons.HasEnded) BringUpToDate();
    }
}
