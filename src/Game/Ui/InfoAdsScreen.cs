using Corvane.Engine.Scene;
using Corvane.Services.Ads;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>
/// A popup that offers something for a short break. It closes with <see cref="ClosingResult.Ads"/> only if the player has earned the offer.
/// </summary>
public sealed class InfoAdsScreen(RewardedBreaks breaks) : FramedPopup(860, 800)
{
    private readonly Picture _picture = new("ui/gift") { Floats = true };
    private readonly Label _offer = new("", Lettering.Plain(42)) { Wraps = true };
    private readonly Button _watch = new(new()), _refuse = new(new());
    private AdPlacement? _placement;

    /// <summary>Makes an offer that won't come again.</summary>
    public void Initialize(string title, string offer, string picture, AdPlacement placement)
    {
        OffersMore = true;
        Show(title, offer, picture, placement, "BUTTON_GET_MORE", "BUTTON_CONTINUE");
    }

    /// <summary>Offers to replace a quest by another one.</summary>
    /// <param name="placement">What the break is shown for. Null if the player gets the new quest without a break.</param>
    /// <param name="ends">When the quest ends by itself. The popup closes then, too.</param>
    public void InitializeForQuest(AdPlacement? placement, DateTime ends)
    {
        var offer = Texts.GetLocalization(placement is null || breaks.AreFree ? "QUEST_REFRESH_FREE_TEXT_KEY" : "QUEST_REFRESH_POP_UP_TEXT_KEY");
        Show(Texts.GetLocalization("QUEST_REFRESH_POP_UP_TITLE_KEY"), offer, "ui/refresh", placement, "BUTTON_GO", "BUTTON_CANCEL");
        Ends = ends;
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        OnCloseButtonClicked += () => Close(ClosingResult.ClosePopup);
        OnTapClickedWithFinishedAnimation += () => Close(ClosingResult.ClosePopup);
        _refuse.Clicked += () => Close();
        _watch.Clicked += () => Forget(Watch());
        return
        [
            new("Picture", Rect.At(310, 84, 240, 240)) { _picture },
            new("Offer", Rect.At(60, 336, 740, 150)) { _offer },
            new("Watch", Rect.At(130, 500, 600, 124)) { _watch },
            new("Refuse", Rect.At(260, 660, 340, 92)) { _refuse },
        ];
    }

    private void Show(string title, string offer, string picture, AdPlacement? placement, string answer, string refusal)
    {
        (Title, _offer.Text, _picture.Name, _placement) = (title, offer, picture, placement);
        _watch.Look = new(Text(answer).ToUpper(Texts)) { Picture = placement is null ? "ui/premium" : breaks.Sign };
        _refuse.Look = new(Text(refusal).ToUpper(Texts)) { Tones = Palette.Grey };
    }

    private async Task Watch()
    {
        if (_placement is not { } placement || await breaks.Take(placement)) Close(ClosingResult.Ads);
    }
}
