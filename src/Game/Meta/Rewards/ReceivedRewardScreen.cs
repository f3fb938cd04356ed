using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Services.Ads;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards;

/// <summary>Offers the player the received reward again, multiplied, for a short break.</summary>
/// <param name="WasCelebrated">Whether another screen has already celebrated the reward. The popup then opens with a quieter sound.</param>
/// <param name="Factor">By how much the reward is multiplied.</param>
public sealed record RewardOffer(AdPlacement Placement, int Factor = 2, bool WasCelebrated = false)
{
    /// <summary>Called after the short break, before the extra rewards are paid.</summary>
    public Action? Earned { get; init; }
}

/// <summary>
/// A popup that shows rewards which the player has already received. If he takes the short break of the offer, it closes with
/// <see cref="ClosingResult.IncreaseRewardWithAds"/>, and the caller has to pay the extra rewards.
/// </summary>
public abstract class ReceivedRewardScreen : CelebrationScreen
{
    private readonly Label _title = new("", Lettering.Loud(72, Palette.Gold));
    private RewardOffer? _offer;

    protected ReceivedRewardScreen() => OpenSound = ESound.UX_GotRewardOpen;

    public required RewardedBreaks Breaks { private get; init; }

    /// <summary>Creates the objects that show the rewards.</summary>
    protected abstract IEnumerable<SceneObject> ComposeRewards();

    protected void Initialize(RewardOffer? offer, string? title, Sequence entrance)
    {
        _title.Text = (title ?? Text("REWARD_RECEIVED")).ToUpper(Texts);
        _offer = offer;
        if (offer is { WasCelebrated: true }) OpenSound = ESound.UX_PopUp_OpenPopUp;
        OffersMore = offer is not null;
        if (offer is not null)
            More.Look = new(Text("BUTTON_CLAIM_DOUBLE").With(offer.Factor).ToUpper(Texts))
            {
                Picture = Breaks.Sign, Lip = 14,
            };
        // If more is free, nobody wants less.
        CanRefuse = !Breaks.AreFree;
        Enter(entrance);
    }

    protected sealed override IEnumerable<SceneObject> ComposeNews()
    {
        More.Clicked += () => Forget(TakeMore());
        Enough.Look = new(Texts.GetLocalization("CLAIM_KEY").ToUpper(Texts)) { Tones = Palette.Blue, Lip = 14 };
        return [new("Title", Rect.At(140, 170, 800, 90)) { _title }, .. ComposeRewards()];
    }

    private async Task TakeMore()
    {
        if (await Breaks.Take(_offer!.Placement)) Close(ClosingResult.IncreaseRewardWithAds);
    }
}
