using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Menu;

/// <summary>The tab from which one goes into battle. Features put their widgets round its button.</summary>
[MenuTab(EMenuTab.Battle)]
public sealed class MainBattleScreen(
    Squad squad, IEnumerable<BattleTabWidget> foundWidgets, MenuFlow flow, SceneDataTransfer transfer, BattleResultsData results) : Screen
{
    private readonly BattleTabWidget[] _widgets = [.. foundWidgets];

    protected override IEnumerable<SceneObject> Compose() =>
    [
        Parts.Show(Rect.At(0, -80, 1080, 2000), new SceneryLook()),
        new("Squad", Rect.At(0, 580, 1080, 640)) { squad },
        Parts.Show(Rect.At(0, 1040, 1080, 250), new BarricadeLook()),
        .. _widgets.Select(PutInPlace),
        new("Battle", Rect.At(250, 1482, 580, 190))
        {
            new Button(new(Text("BUTTON_BATTLE").ToUpper(Texts)) { IsStriped = true, Picture = "ui/tab-battle", Tones = Palette.Yellow, Lip = 18, Radius = 56 }, StartBattle) { Breathes = true },
        },
    ];

    protected override void OnStart()
    {
        base.OnStart();
        Screens.OnClosedScreen += ShowWidgets;
        flow.Begin(this);
    }

    protected override void OnDestroyed()
    {
        Screens.OnClosedScreen -= ShowWidgets;
        base.OnDestroyed();
    }

    /// <summary>What the player did there may have brought him another one.</summary>
    private void ShowWidgets(Type closed)
    {
        foreach (var widget in _widgets) widget.Object.Active = widget.IsShown;
    }

    private static SceneObject PutInPlace(BattleTabWidget widget)
    {
        var item = new SceneObject(widget.GetType().Name, widget.Place) { widget };
        item.Active = widget.IsShown;
        return item;
    }

    private void StartBattle()
    {
        Analytics.LogTapTab("main", nameof(MainBattleScreen), "start_pvp", $"battle_count:{results.CommonCompletedBattles.Value + 1}");
        transfer.SetupPvpData();
        Stage.Errors.Forget(nameof(LoadingBattleScreen), Screens.ShowScreenOnMainLayer<LoadingBattleScreen>());
    }
}
