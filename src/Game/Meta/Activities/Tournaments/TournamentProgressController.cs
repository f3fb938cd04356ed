using System.Globalization;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Tells on the battle tab how the player's place in a table has changed, and where he has finished. A tap leads to the table.</summary>
public sealed class TournamentProgressController(
    TournamentTable table,
    RaceOfChampionsController race,
    IEnumerable<IMetaGameActivityController> activities,
    MenuFlow flow,
    Screens screens,
    LocalizationManager texts) : BattleTabWidget, IMenuNews
{
    private const float Seconds = 2;

    private readonly SceneObject _banner = new("Place news", Rect.Fill());
    private Tween? _shown;
    private bool _isTapped;

    public override Rect Place => Rect.At(210, 450, 660, 150);

    /// <summary>After the season's finale, which asks for more attention.</summary>
    public int Order => 12;

    public bool IsDue => table.History.HasNews || race.History.HasNews;

    public async Task Show()
    {
        await Show(table.History, table.Joined);
        await Show(race.History, race.Config);
    }

    protected override void OnAwake()
    {
        _banner.Active = false;
        Object.Add(_banner);
        Keep(table.Changed.Listen(Ask));
        Keep(race.Changed.Listen(Ask));
    }

    /// <summary>Whoever looks at something else is not disturbed.</summary>
    private void Ask()
    {
        if (screens.MainScreens.LastOrDefault() is MainBattleScreen or MainScreen) flow.Ask();
    }

    private async Task Show(PlaceHistory history, MetaGameActivityConfig? running)
    {
        if (IsAlive && history.Final is { } final)
        {
            Begin(final.Activity);
            _banner.Add(Parts.Sentence(
                Rect.At(166, 14, 470, 122), texts.GetLocalization("EVENT_FINAL_PLACE", "Ui").With(final.Place + 1), Lettering.Loud(44)));
            history.MarkFinalSeen();
            await Present();
        }
        if (IsAlive && history.HasMoved && running is not null)
        {
            Begin(running);
            AddChange(history);
            history.MarkSeen();
            await Present();
            if (_isTapped && activities.FirstOrDefault(activity => activity.IsParticipates && activity.Config == running) is { } activity)
                await activity.Open(screens);
        }
    }

    private void Begin(MetaGameActivityConfig activity)
    {
        foreach (var old in _banner.Children.ToArray()) old.Destroy();
        _isTapped = false;
        _banner.Add(
        [
            new("Tap", Rect.Fill()) { new PointerArea(Tap), new Visual(new PanelLook()) },
            Parts.Picture(Rect.At(22, 12, 126, 126), activity.Picture),
            Parts.Button(Rect.At(612, -26, 76, 70), new("×") { Tones = Palette.Red, Lip = 7, TextSize = 70 }, () => _shown?.Finish()),
        ]);
    }

    private void Tap()
    {
        _isTapped = true;
        _shown?.Finish();
    }

    private async Task Present()
    {
        Object.MoveToFront();
        (_banner.Active, _banner.Transform.Scale) = (true, 0);
        _shown = _banner.Play(new Sequence().Then(_banner.ScaleTo(1, 0.3f, Ease.Back)).Wait(Seconds));
        if (!await _shown.WhenDone()) _banner.Active = false;
    }

    private void AddChange(PlaceHistory history)
    {
        _banner.Add(Parts.Text(Rect.At(166, 10, 470, 44), texts.GetLocalization("YOUR_PLACE", "Events"), Lettering.Loud(34)));
        var now = history.Now!.Value;
        if (history.Seen is not { } seen)
        {
            // His first one: nothing has changed.
            AddPlace(166, 470, now, Palette.YellowText);
            return;
        }
        var hasRisen = now < seen;
        var arrow = Parts.Picture(Rect.At(354, 52, 80, 80), "ui/up-arrow", hasRisen ? null : Filters.NotAffordable);
        if (!hasRisen) arrow.Transform.Angle = 180;
        AddPlace(200, 130, seen, Palette.SoftText);
        _banner.Add(arrow);
        AddPlace(460, 130, now, hasRisen ? Palette.Green.Face : Palette.Red.Face);
    }

    private void AddPlace(float x, float width, int place, Shade colour) =>
        _banner.Add(Parts.Text(Rect.At(x, 50, width, 90), (place + 1).ToString(CultureInfo.InvariantCulture), Lettering.Loud(72, colour)));
}
