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
    public const float Height = 224, PackGap = 16;

    private const float Gap = 14, Most = 214;

    /// <param name="packs">One beside the other, each over its price.</param>
    public void Show(params IReadOnlyList<IReadOnlyList<InventoryItem>> packs)
    {
        Clear();
        var room = (Rect.Width - (packs.Count - 1) * PackGap) / packs.Count;
        foreach (var (i, pack) in packs.Index()) AddPack([.. pack.Select(TileOf)], i * (room + PackGap), room);
    }

    /// <summary>The player hasn't picked the first thing yet. The others alone would look like a price.</summary>
    public void ShowChoice(IReadOnlyList<InventoryItem> others, Action pick)
    {
        Clear();
        AddPack([(new("ui/gift", Palette.Blue, "?"), pick), .. others.Select(TileOf)], 0, Rect.Width);
    }

    private void Clear()
    {
        foreach (var old in Object.Children.ToArray()) old.Destroy();
    }

    private (GoodsLook Look, Action Clicked) TileOf(InventoryItem item) =>
        (tiles.LookOf(item), () => Stage.Errors.Forget(nameof(RewardStrip), Explain(item)));

    private void AddPack((GoodsLook Look, Action Clicked)[] goods, float start, float room)
    {
        var width = Math.Min(Most, (room - (goods.Length - 1) * Gap) / Math.Max(1, goods.Length));
        var left = start + (room - goods.Length * width - (goods.Length - 1) * Gap) / 2;
        foreach (var (i, (look, clicked)) in goods.Index())
        {
            var area = new PointerArea();
            area.Clicked += clicked;
            var tile = new SceneObject($"Reward {i + 1}", Rect.At(left + i * (width + Gap), 0, width, Height - 10)) { area, new Visual(look) };
            Object.Add(tile);
            tile.Transform.Scale = 0;
            tile.Play(new Sequence().Wait(0.3f + i * 0.04f).Then(tile.ScaleTo(1, 0.25f, Ease.Back)));
        }
    }

    public GoodsLook LookOf(InventoryItem item) => tiles.LookOf(item);

    public Task Explain(InventoryItem item) => itemScreens.TryOpenInventoryItemInfoScreen(item);
}
