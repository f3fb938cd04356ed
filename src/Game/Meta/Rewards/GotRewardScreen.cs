using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Meta.Rewards;

/// <summary>One reward, large.</summary>
public sealed class GotRewardScreen(RewardShow show) : ReceivedRewardScreen
{
    private InventoryItem _item = null!;

    public void Initialize(InventoryItem item, RewardOffer? offer = null)
    {
        _item = item;
        OnSkipAnimation += show.Finish;
        Initialize(offer, new Sequence().Wait(1));
    }

    protected override IEnumerable<SceneObject> ComposeRewards() => [new("Reward", Rect.At(0, 340, 1080, 1200)) { show }];

    protected override void OnAppearing() => show.Show(_item);
}
