using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Passes.Views;

/// <summary>The screen of the season's pass.</summary>
public sealed class BattlePassScreen(
    BattlePassController pass, Func<PassTrack, PassTrackView> createTrack, Func<SeasonPass, SeasonPassHead> createHead, BPBufferPanelController reserve,
    OpenBattlePassBuyHandler offer)
    : SeasonPassScreen(pass, createTrack(pass), createHead(pass))
{
    protected override IEnumerable<SceneObject> Compose() => [.. base.Compose(), new("Reserve", Rect.At(480, 348, 576, 88)) { reserve }];

    protected override Task<ClosingResult> OfferPremium() => offer.OpenBattlePassBuyScreen();
}

/// <summary>The screen of the champions pass.</summary>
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

/// <summary>The screen of a pass: the season at the top, and the levels below.</summary>
public abstract class SeasonPassScreen(SeasonPass pass, PassTrackView track, SeasonPassHead head) : Screen
{
    /// <summary>Opens the popup that sells the golden side of the pass.</summary>
    protected abstract Task<ClosingResult> OfferPremium();

    protected override IEnumerable<SceneObject> Compose()
    {
        // The screen closes with the season, because the next one has other levels.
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
