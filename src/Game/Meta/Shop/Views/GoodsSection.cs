using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Shop.Views;

/// <summary>Base of shelves that show a title with items side by side below it.</summary>
public abstract class GoodsSection : ShopSection
{
    /// <summary>The space between title and items, for the badges on the items' upper edges.</summary>
    private const float Above = 28;
    private const float Edge = 30, Gap = 16, Below = 30;

    private readonly Label _note = new("", Lettering.Plain(32, Palette.YellowText) with { LineHeight = 1.1f }) { Align = TextAlign.Right, Wraps = true };
    private GoodsTile[] _tiles = [];

    public required Func<GoodsTile> CreateTile { private get; init; }

    public sealed override float Height => TitleHeight + Above + TileHeight + Below;

    protected abstract string Name { get; }

    protected abstract string Picture { get; }

    protected abstract float TileHeight { get; }

    /// <summary>A note beside the title. Empty for none.</summary>
    protected virtual string Note => "";

    /// <summary>Returns the items as they are now. Their number must always be the same.</summary>
    protected abstract IEnumerable<Goods> Describe();

    /// <summary>Called when the player taps an item. Buys it or gives it to him.</summary>
    protected abstract Task Take(int index);

    public sealed override void Refresh()
    {
        _note.Text = Note;
        foreach (var (tile, goods) in _tiles.Zip(Describe())) tile.Show(goods);
    }

    protected override void OnAwake()
    {
        Object.Add(Title(Text(Name), Picture));
        using var title = new TextLayout(Stage.Assets.Fonts, Text(Name).ToUpper(Texts), TitleStyle);
        var end = TitleStart + title.Width + Edge;
        Object.Add(new SceneObject("Note", Rect.At(end, 4, Width - end - Edge, TitleHeight - 8)) { _note });
        var count = Describe().Count();
        var width = (Width - 2 * Edge - (count - 1) * Gap) / count;
        _tiles = [.. Enumerable.Range(0, count).Select(i =>
        {
            var tile = CreateTile();
            tile.Clicked.Listen(() => Forget(TakeAndRefresh(i)));
            tile.Expired += Refresh;
            Object.Add(new SceneObject($"{GetType().Name} {i + 1}", Rect.At(Edge + i * (width + Gap), TitleHeight + Above, width, TileHeight)) { tile });
            return tile;
        })];
        Refresh();
    }

    private async Task TakeAndRefresh(int index)
    {
        await Take(index);
        if (IsAlive) Refresh();
    }
}
