using Corvane.Data.Features;
using Corvane.Engine;
using Corvane.Engine.Frame;
using Corvane.Meta.Mail;
using Corvane.Meta.Passes;

namespace Corvane.Meta.Activities;

/// <summary>Lets all activities begin, go on and end in time, also while the game stands open for days.</summary>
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
            // The calendar turns the season first, and sends what is left of it.
            if (!seasons.HasEnded) BringUpToDate();
    }
}
