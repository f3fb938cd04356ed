/*
 * Shows one received reward through RewardShow: ComposeRewards places it, and OnAppearing starts
 * it with the item that Initialize stored, so Initialize has to run before the screen appears.
 */
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Rewards;

/// <summary>A popup that celebrates a single received reward, shown in large size.</summary>
public sealed class GotRewardScreen(RewardShow show, ItemCards cards) : ReceivedRewardScreen
{
    private InventoryItem _item = null!;

    public void Initialize(InventoryItem item, RewardOffer? offer = null, string? title = null)
    {
        _item = item;
        if (cards.CardOf(item) is { RarityType: ERarityType.Legendary }) OpenSound = ESound.UX_LegendaryPawnSummon;
        // Common items and items without a rarity keep the default mood, because a null rarity
        // doesn't match the pattern either.
        if (cards.RarityOf(item) is { } rarity and > ERarityType.Common) Mood = Palette.Of(rarity);
        OnSkipAnimation += show.Finish;
        Initialize(offer, title, new Sequence().Wait(1));
    }

    protected override IEnumerable<SceneObject> ComposeRewards() => [new("Reward", Rect.At(0, 340, 1080, 1200)) { show }];

    protected override void OnAppearing() => show.Show(_item);
}
