using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Passes.Views;

/// <summary>The pass of the season.</summary>
public sealed class BattlePassScreen(
    BattlePassController pass, Func<PassTrack, PassTrackView> createTrack, Func<SeasonPass, SeasonPassHead> createHead, BPBufferPanelController reserve,
    OpenBattlePassBuyHandler offer)
    : SeasonPassScreen(pass, createTrack(pass), createHead(pass))
{
    protected override IEnumerable<SceneObject> Compose() => [.. base.Compose(), new("Reserve", Rect.At(480, 348, 576, 88)) { reserve }];

    protected override Task<ClosingResult> OfferPremium() => offer.OpenBattlePassBuyScreen();
}

/// <summary>The pass of the strong players.</summary>
public sealed class ChampionsBattlePassScreen(
    ChampionsBattlePassController pass, Func<PassTrack, PassTrackView> createTrack, Func<SeasonPass, SeasonPassHead> createHead)
    : SeasonPassScreen(pass, createTrack(pass), createHead(pass))
{
    protected override IEnumerable<SceneObject> Compose() =>
    [
        .. base.Compose(),
        new("About", Rect.At(852, 34, 88, 80)) { new Button(ButtonLook.Info, Explain) },
    ];

    protected override Task<ClosingResult> OfferPremium() => OpenSubScreen<BattlePassBuyScreen>(popup => popup.Initialize(pass));

    private void Explain() => OpenAbove<NoticeScreen>(
        notice => notice.Initialize(Text("CHAMPIONS_TITLE"), Texts.GetLocalization("CHAMPIONS_INFO", "Pass"), "items/medal"));
}

public abstract class SeasonPassScreen(SeasonPass pass, PassTrackView track, SeasonPassHead head) : Screen
{
    protected abstract Task<ClosingResult> OfferPremium();

    protected override IEnumerable<SceneObject> Compose()
    {
        // The next season begins with a page of its own.
        Ends = pass.EndTime;
        track.OnPremium += () => Forget(Buy());
        return
        [
            new("Ground", Rect.Fill()) { new MenuGround("items/pass-points"), new PointerArea() },
            new("Track", Rect.Fill(top: SeasonPassHead.Height)) { track },
            new("Season", Rect.Top(SeasonPassHead.Height)) { head },
            new("Close", Rect.At(968, 34, 88, 80)) { new Button(ButtonLook.ClosePage, () => Close()) },
        ];
    }

    protected override Task OnOpeningAsync() => FadeIn();

    protected override void OnEscape() => Close();

    private async Task Buy()
    {
        if (await OfferPremium() == ClosingResult.Buy) await track.Roll();
    }
}
