using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Shop.Views;

/// <summary>A title, and below it goods side by side.</summary>
public abstract class GoodsSection : ShopSection
{
    /// <summary>Badges stand on the upper edge of the goods, clear of the title.</summary>
    private const float Above = 28;
    private const float Edge = 30, Gap = 16, Below = 30;

    private readonly Label _note = new("", Lettering.Plain(32, Palette.SoftText) with { LineHeight = 1.1f }) { Align = TextAlign.Right, Wraps = true };
    private GoodsTile[] _tiles = [];

    public required Func<GoodsTile> CreateTile { private get; init; }

    public sealed override float Height => TitleHeight + Above + TileHeight + Below;

    protected abstract string Name { get; }

    protected abstract string Picture { get; }

    protected abstract float TileHeight { get; }

    /// <summary>What the player should know before he takes something; beside the title.</summary>
    protected virtual string Note => "";

    /// <summary>Always as many.</summary>
    protected abstract IEnumerable<Goods> Describe();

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
