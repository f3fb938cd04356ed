using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Ranks;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Menu;

/// <summary>The tab from which one goes into battle.</summary>
public sealed class MainBattleScreen(Squad squad, SceneDataTransfer transfer, BattleResultsData results, RatingProgressBar rating, IncreaseRewardWithAdsButton moreReward) : Screen
{
    protected override IEnumerable<SceneObject> Compose() =>
    [
        Parts.Show(Rect.Fill(), new SceneryLook()),
        new("Squad", Rect.At(0, 660, 1080, 640)) { squad },
        Parts.Show(Rect.At(0, 1120, 1080, 250), new BarricadeLook()),
        new("Rating bar", Rect.At(24, 164, 1032, 150)) { rating },
        new("Bonus", Rect.At(26, 1480, 190, 176)) { moreReward },
        new("Battle", Rect.At(250, 1466, 580, 196))
        {
            new Button(new(Text("BUTTON_BATTLE").ToUpperInvariant()) { IsStriped = true, Picture = "ui/tab-battle", Tones = Palette.Yellow, Lip = 18, Radius = 56 }, StartBattle) { Breathes = true },
        },
    ];

    private void StartBattle()
    {
        Analytics.LogTapTab("main", nameof(MainBattleScreen), "start_pvp", $"battle_count:{results.CommonCompletedBattles.Value + 1}");
        transfer.SetupPvpData();
        Stage.Errors.Forget(nameof(LoadingBattleScreen), Screens.ShowScreenOnMainLayer<LoadingBattleScreen>());
    }
}
