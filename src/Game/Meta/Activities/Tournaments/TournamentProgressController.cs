using System.Globalization;
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>
/// A banner on the battle tab that tells how the player's place in a tournament or race has changed, or where he has finished. A tap on the change
/// opens the table.
/// </summary>
public sealed class TournamentProgressController(
    TournamentTable table,
    RaceOfChampionsController race,
    IEnumerable<IMetaGameActivityController> activities,
    MetaGameActivityData data,
    LocalStorage storage,
    MenuFlow flow,
    Screens screens,
    LocalizationManager texts) : BattleTabBanner, IMenuNews
{
    private const float Seconds = 2;

    public override Rect Place => Rect.At(210, 450, 660, 150);

    /// <summary>Comes after the finale of the season, which is more important.</summary>
    public int Order => 12;

    public bool IsDue => table.History.HasNews || race.History.HasNews;

    public async Task Show()
    {
        await Show(table.History, table.Joined);
        await Show(race.History, race.Config);
    }

    protected override void OnAwake()
    {
        Keep(table.Changed.Listen(Ask));
        Keep(race.Changed.Listen(Ask));
    }

    /// <summary>Lets the menu show the news now, unless the player is on another screen. Then it waits until he is back.</summary>
    private void Ask()
    {
        if (screens.MainScreens.LastOrDefault() is MainBattleScreen or MainScreen) flow.Ask();
    }

    private async Task Show(PlaceHistory history, MetaGameActivityConfig? running)
    {
        if (IsAlive && history.Final is { } final)
        {
            history.MarkFinalSeen();
            data.FinalPlaces.Remove(final.Activity.Id);
            storage.Save(data);
            await Present(final.Activity, Parts.Sentence(
                Rect.At(166, 14, 470, 122), texts.GetLocalization("EVENT_FINAL_PLACE", "Ui").With(final.Place + 1), Lettering.Loud(44)));
        }
        // The first place in the next race waits for another time: right after the final one, it would look like a correction.
        else if (IsAlive && history.HasMoved && running is not null)
        {
            var change = ComposeChange(history).ToArray();
            history.MarkSeen();
            if (await Present(running, change) && activities.FirstOrDefault(activity => activity.IsParticipates && activity.Config == running) is { } activity)
                await activity.Open(screens);
        }
    }

    private Task<bool> Present(MetaGameActivityConfig activity, params SceneObject[] content) =>
        Present("Place news", Seconds, [Parts.Picture(Rect.At(22, 12, 126, 126), activity.Picture), .. content]);

    private IEnumerable<SceneObject> ComposeChange(PlaceHistory history)
    {
        yield return Parts.Text(Rect.At(166, 10, 470, 44), texts.GetLocalization("YOUR_PLACE", "Events"), Lettering.Loud(34));
        var now = history.Now!.Value;
        if (history.Seen is not { } seen)
        {
            // The player's first place in this table: there is no change to show.
            yield return ComposePlace(166, 470, now, Palette.YellowText);
            yield break;
        }
        var hasRisen = now < seen;
        var arrow = Parts.Picture(Rect.At(354, 52, 80, 80), "ui/up-arrow", hasRisen ? null : Filters.NotAffordable);
        if (!hasRisen) arrow.Transform.Angle = 180;
        yield return ComposePlace(200, 130, seen, Palette.SoftText);
        yield return arrow;
        yield return ComposePlace(460, 130, now, hasRisen ? Palette.Green.Face : Palette.Red.Face);
    }

    private static SceneObject ComposePlace(float x, float width, int place, Shade colour) =>
        Parts.Text(Rect.At(x, 50, width, 90), (place + 1).ToString(CultureInfo.InvariantCulture), Lettering.Loud(72, colour));
}
