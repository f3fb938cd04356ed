using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Views.Frame;

/// <summary>What is in an offer, as equal tiles in a row. A tap on one explains it.</summary>
public sealed class RewardStrip(RewardTiles tiles, InventoryItemScreenService itemScreens) : Behaviour
{
    public const float Height = 224;

    private const float Gap = 14, Most = 214;

    public void Show(IReadOnlyList<InventoryItem> items)
    {
        foreach (var old in Object.Children.ToArray()) old.Destroy();
        var width = Math.Min(Most, (Rect.Width - (items.Count - 1) * Gap) / Math.Max(1, items.Count));
        var left = (Rect.Width - items.Count * width - (items.Count - 1) * Gap) / 2;
        foreach (var (i, item) in items.Index())
        {
            var area = new PointerArea();
            area.Clicked += () => Stage.Errors.Forget(nameof(RewardStrip), Explain(item));
            var tile = new SceneObject($"Reward {i + 1}", Rect.At(left + i * (width + Gap), 0, width, Height - 10)) { area, new Visual(tiles.LookOf(item)) };
            Object.Add(tile);
            tile.Transform.Scale = 0;
            tile.Play(new Sequence().Wait(0.3f + i * 0.04f).Then(tile.ScaleTo(1, 0.25f, Ease.Back)));
        }
    }

    public GoodsLook LookOf(InventoryItem item) => tiles.LookOf(item);

    public Task Explain(InventoryItem item) => InventoryItem.IsCardsReward(item)
        ? itemScreens.TryOpenOwnScreen(item)
        : itemScreens.TryOpenInventoryItemInfoScreen(item);
}
