using Corvane.Engine.Scene;
using Corvane.Services.Ads;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>Offers something for a break. Only a break that was watched to its end closes it with <see cref="ClosingResult.Ads"/>.</summary>
public sealed class InfoAdsScreen(RewardedBreaks breaks) : FramedPopup(860, 800)
{
    private readonly Picture _picture = new("ui/gift") { Floats = true };
    private readonly Label _offer = new("", Lettering.Plain(42)) { Wraps = true };
    private readonly Button _watch = new(new()), _refuse = new(new());
    private AdPlacement? _placement;

    /// <param name="placement">None for whoever has it free with premium.</param>
    /// <param name="answer">The key of what the player says to it.</param>
    /// <param name="refusal">The key of what he says if he does not want it.</param>
    /// <param name="ends">When it is gone, if it ever is.</param>
    public void Initialize(string title, string offer, string picture, AdPlacement? placement, string answer = "BUTTON_GET_MORE", string refusal =
        "BUTTON_CONTINUE", DateTime? ends = null)
    {
        (Title, _offer.Text, _picture.Name, _placement, Ends) = (title, offer, picture, placement, ends);
        _watch.Look = new(Text(answer).ToUpper(Texts)) { Picture = placement is null ? "ui/premium" : breaks.Sign };
        _refuse.Look = new(Text(refusal).ToUpper(Texts)) { Tones = Palette.Grey };
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        OnCloseButtonClicked += () => Close(ClosingResult.ClosePopup);
        _refuse.Clicked += () => Close();
        _watch.Clicked += () => Stage.Errors.Forget(nameof(Watch), Watch());
        return
        [
            new("Picture", Rect.At(310, 84, 240, 240)) { _picture },
            new("Offer", Rect.At(60, 336, 740, 150)) { _offer },
            new("Watch", Rect.At(130, 500, 600, 124)) { _watch },
            new("Refuse", Rect.At(260, 660, 340, 92)) { _refuse },
        ];
    }

    private async Task Watch()
    {
        if (_placement is not { } placement || await breaks.Take(placement)) Close(ClosingResult.Ads);
    }
}
