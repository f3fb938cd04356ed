using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Views.Frame;

/// <summary>Shows the rewards of an offer as a row of equal tiles. A tap on a tile explains its reward.</summary>
public sealed class RewardStrip(RewardTiles tiles, InventoryItemScreenService itemScreens) : Behaviour
{
    public const float Height = 224, PackGap = 16;

    private const float Gap = 14, Most = 214;

    /// <summary>Shows the rewards of one or more packs, side by side.</summary>
    /// <param name="packs">The rewards of each pack. Each pack gets an equal part of the width, like its price below.</param>
    public void Show(params IReadOnlyList<IReadOnlyList<InventoryItem>> packs)
    {
        Object.Clear();
        var room = (Rect.Width - (packs.Count - 1) * PackGap) / packs.Count;
        foreach (var (i, pack) in packs.Index()) AddPack(pack, i * (room + PackGap), room);
    }

    private void AddPack(IReadOnlyList<InventoryItem> items, float start, float room)
    {
        var width = Math.Min(Most, (room - (items.Count - 1) * Gap) / Math.Max(1, items.Count));
        var left = start + (room - items.Count * width - (items.Count - 1) * Gap) / 2;
        foreach (var (i, item) in items.Index())
        {
            var tile = new SceneObject($"Reward {i + 1}", Rect.At(left + i * (width + Gap), 0, width, Height - 10))
            {
                new ItemArea(item, itemScreens),
                new Visual(tiles.LookOf(item)),
            };
            Object.Add(tile);
            tile.Transform.Scale = 0;
            tile.Play(new Sequence().Wait(0.3f + i * 0.04f).Then(tile.ScaleTo(1, 0.25f, Ease.Back)));
        }
    }

    public GoodsLook LookOf(InventoryItem item) => tiles.LookOf(item);

    public void Explain(InventoryItem item) => itemScreens.Explain(item);
}
