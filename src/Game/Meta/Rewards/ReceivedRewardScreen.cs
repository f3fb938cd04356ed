using System.Globalization;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Services.Ads;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Rewards;

/// <summary>The same reward again, for a short break.</summary>
public sealed record RewardOffer(AdPlacement Placement, int Factor = 2);

/// <summary>
/// Shows what the player has received already. It closes with <see cref="ClosingResult.IncreaseRewardWithAds"/> when he
/// has earned more of it: then its opener pays that.
/// </summary>
public abstract class ReceivedRewardScreen : PopupScreen
{
    /// <summary>Nothing behind takes the eye off the reward.</summary>
    private static readonly SKColor Dark = Palette.Rgb(0x0B0E2E).Fade(0.7f);

    private readonly Animator _animator = new();
    private readonly Button _more = new(new()), _enough = new(new());
    private readonly SceneObject _hint = new("Hint", Rect.At(190, 1780, 700, 60)), _offered = new("Offer", Rect.At(0, 1560, 1080, 300));
    private RewardOffer? _offer;

    protected ReceivedRewardScreen() => OpenSound = ESound.UX_GotRewardOpen;

    public required IAds Ads { private get; init; }

    public required NoAdsService NoAds { private get; init; }

    /// <summary>What is shown, back to front, on the whole canvas.</summary>
    protected abstract IEnumerable<SceneObject> ComposeRewards();

    protected void Initialize(RewardOffer? offer, Sequence entrance)
    {
        _offer = offer;
        (_offered.Active, _hint.Active) = (offer is not null, offer is null);
        if (offer is not null)
            _more.Look = new(Text("BUTTON_CLAIM_DOUBLE").Replace("{[0]}", offer.Factor.ToString(CultureInfo.InvariantCulture)).ToUpperInvariant())
            {
                Picture = NoAds.IsActive ? null : "ui/time", Lip = 14,
            };
        _animator.Add(new("Enter", entrance));
        _animator.Add(new("Exit", _animator.Object.FadeTo(0, 0.2f)));
    }

    protected sealed override SceneObject ComposeBody()
    {
        TaskAnimator = new(_animator);
        OnTapClickedWithFinishedAnimation += () =>
        {
            // A choice is made with its buttons only.
            if (_offer is null) Close();
        };
        _more.Clicked += () => Stage.Errors.Forget("More of a reward", TakeMore());
        _enough.Clicked += () => Close();
        _enough.Look = new(Texts.GetLocalization("CLAIM_KEY").ToUpperInvariant()) { Tones = Palette.Blue };
        _offered.Add(new SceneObject("Claim more", Rect.At(240, 0, 600, 136)) { _more });
        _offered.Add(new SceneObject("Claim", Rect.At(370, 178, 340, 96)) { _enough });
        _hint.Add(new Label(Texts.GetLocalization("PRESS_TO_CONTINUE_KEY").ToUpperInvariant(), Lettering.Loud(44, Palette.SoftText)));
        // Without a size of its own, the body leaves all taps beside its buttons to the panel behind it.
        return new("Received", Rect.At(0, 0, 0, 0))
        {
            _animator,
            TaskAnimator,
            Parts.Show(Rect.At(0, 0, 1080, 1920), new FlatLook(Dark)),
            new SceneObject("Rays", Rect.At(-310, -220, 1700, 1700)) { new Rays(SKColors.White.Fade(0.3f), 18) },
            ComposeRewards(),
            _offered,
            _hint,
        };
    }

    private async Task TakeMore()
    {
        if (NoAds.IsActive || await Ads.ShowRewarded(_offer!.Placement)) Close(ClosingResult.IncreaseRewardWithAds);
    }
}
