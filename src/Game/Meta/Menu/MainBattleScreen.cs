/*
 * Builds the battle tab and keeps its widgets and news current. Compose places the scenery and
 * squad, then the widgets, then the battle button. OnStart connects the events: closed screens and
 * finished quests re-evaluate the widgets through ShowWidgets, while a new season or the cloud's
 * signal asks MenuFlow to look for news.
 */
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Menu.Scenery;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Menu;

/// <summary>The battle tab, with the player's squad and the button that starts a battle. The widgets of other features are around them.</summary>
[MenuTab(EMenuTab.Battle)]
public sealed class MainBattleScreen(
    Squad squad,
    IEnumerable<BattleTabWidget> foundWidgets,
    MenuFlow flow,
    SceneDataTransfer transfer,
    BattleResultsData results,
    SceneryView scenery,
    StoreGameServices cloud,
    GameEventsController events) : Screen
{
    /// <summary>
    /// A copy of its own, because PlaceWidgets removes widgets that fail. Those that remain have an
    /// Object, on which the later loops rely.
    /// </summary>
    private readonly List<BattleTabWidget> _widgets = [.. foundWidgets];

    protected override IEnumerable<SceneObject> Compose() =>
    [
        new("Scenery", Rect.At(0, -80, 1080, 2000)) { scenery },
        new("Squad", Rect.At(0, 580, 1080, 640)) { squad },
        Parts.Show(Rect.At(0, 1040, 1080, 250), new BarricadeLook()),
        .. PlaceWidgets(),
        new("Battle", Rect.At(250, 1482, 580, 190))
        {
            new Button(
                new(Text("BUTTON_BATTLE").ToUpper(Texts)) { IsStriped = true, Picture = "ui/tab-battle", Tones = Palette.Yellow, Lip = 18, Radius = 56 },
                StartBattle)
            {
                Breathes = true, RefusesEarlyClicks = true,
            },
        },
    ];

    protected override void OnStart()
    {
        base.OnStart();
        Keep(Screens.OnClosedScreen.Listen(ShowWidgets));
        Keep(events.OnDoneQuest.Listen(_ => ShowWidgets()));
        Keep(events.OnStartedNewSeason.Listen(flow.Ask));
        Keep(cloud.OnBehind.Listen(flow.Ask));
        Keep(Loop.Pointer.AnyPress.Listen(_ => flow.NoticeTap()));
        // MenuFlow also searches this tab's children for news, so the widgets must already be
        // placed when it begins.
        flow.Begin(this);
    }

    /// <summary>Shows and hides the widgets anew, because what the player has just done may have changed which ones are needed.</summary>
    private void ShowWidgets(Type? closed = null)
    {
        foreach (var widget in _widgets)
        {
            var isShown = IsShown(widget);
            // Read before Active is overwritten. Only a widget that goes from hidden to shown
            // grows in from zero; one that was visible already stays as it is.
            var isNew = isShown && !widget.Object.Active;
            widget.Object.Active = isShown;
            if (!isNew) continue;
            widget.Object.Transform.Scale = 0;
            widget.Object.Play(widget.Object.ScaleTo(1, 0.35f, Ease.Back));
        }
    }

    /// <summary>Creates the objects of all widgets. If a widget throws an exception, only this one is missing.</summary>
    private List<SceneObject> PlaceWidgets()
    {
        var placed = new List<SceneObject>();
        // Place is evaluated before the object is added, so a widget that throws there leaves
        // nothing behind in the list of placed objects.
        _widgets.RemoveAll(widget => !Stage.Errors.Guard($"{widget.GetType().Name} -> {nameof(widget.Place)}", () =>
            placed.Add(new(widget.GetType().Name, widget.Place) { widget })));
        foreach (var widget in _widgets) widget.Object.Active = IsShown(widget);
        return placed;
    }

    private bool IsShown(BattleTabWidget widget)
    {
        // Stays false if the widget throws, which hides it. It remains in the list and is asked
        // again next time.
        var isShown = false;
        Stage.Errors.Guard($"{widget.GetType().Name} -> {nameof(widget.IsShown)}", () => isShown = widget.IsShown);
        return isShown;
    }

    private void StartBattle()
    {
        // The count includes the battle about to start: after four completed ones it logs 5.
        Analytics.LogTapTab("main", nameof(MainBattleScreen), "start_pvp", $"battle_count:{results.CommonCompletedBattles.Value + 1}");
        // The battle's data is set up before the loading screen opens.
        transfer.SetupPvpData();
        Screens.Open<LoadingBattleScreen>();
    }
}
