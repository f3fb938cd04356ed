using Corvane.Meta.Economy;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Passes.Views;

/// <summary>Shows the reserve from which battles pay pass points, and when it will gain more. A button adds some for a short break.</summary>
public sealed class BPBufferPanelController(
    BPPointsBufferController reserve,
    PremiumStatusController premium,
    RewardedBreaks breaks,
    Screens screens,
    Countdown countdown,
    LocalizationManager texts) : Behaviour
{
    private readonly Label _points = new("", Lettering.Loud(33)) { Align = TextAlign.Left };
    private readonly Label _full = new("", Lettering.Loud(33, Palette.YellowText));
    private readonly Button _more = new(new());

    protected override void OnAwake()
    {
        (countdown.Until, countdown.Align, countdown.Style) = (() => reserve.NextRecovery, TextAlign.Left, Lettering.Plain(28, Palette.SoftText));
        _more.Clicked += () => Forget(Recover());
        Object.Add(new PointerArea(Explain));
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new PanelLook(Palette.DarkPanel) { Radius = 32, Outline = 5 }),
            Parts.Picture(Rect.At(6, 4, 80, 80), "items/pass-points"),
            new("Points", Rect.At(88, 18, 160, 52)) { _points },
            new("Full", Rect.At(260, 18, 290, 52)) { _full },
            new("More in", Rect.At(88, 44, 300, 38)) { countdown },
            new("More points", Rect.At(Rect.Width - 162, 10, 150, 60)) { _more },
        ]);
        reserve.BringUpToDate();
        KeepTrue(Show, () => (reserve.Points, reserve.BufferLimit, reserve.NextRecovery, reserve.CanRecoverWithAds));
    }

    private void Show()
    {
        _points.Text = $"{reserve.Points}/{reserve.BufferLimit}";
        countdown.Object.Active = reserve.PointTillFull > 0;
        countdown.Sentence = texts.GetLocalization("TICKETS_IN", "TestSite").With(reserve.OneTimeRecoveryPoints) + " {0}";
        _points.Rect.Put(new(88, countdown.Object.Active ? 2 : 18), new(160, 52));
        _full.Text = countdown.Object.Active ? "" : texts.GetLocalization("RESERVE_FULL", "Pass").ToUpper(texts);
        _more.Object.Active = reserve.CanRecoverWithAds;
        _more.Look = new($"+{BPPointsBufferController.PointsForAds}") { Picture = breaks.Sign, Lip = 8, Radius = 24, TextSize = 34 };
    }

    private async Task Recover()
    {
        if (await breaks.Take(AdPlacement.RecoverBPBuffer)) reserve.AddBPWithAds();
    }

    private void Explain() => screens.Open<NoticeScreen>(
        notice => notice.Initialize(texts.GetLocalization("PASS_RESERVE", "Ui"), Describe, "items/pass-points"));

    private string Describe()
    {
        var text = texts.GetLocalization("PASS_RESERVE_INFO", "Ui").With(reserve.OneTimeRecoveryPoints);
        return premium.Active ? text : texts.Join(text, texts.GetLocalization("RESERVE_PREMIUM", "Pass"));
    }
}
