/*
 * Builds a row of reward tiles and keeps the index of the picked one. Compose fills the tile list,
 * which OnStart then needs to hide the marks and start the repeated bouncing. A tap goes through
 * Tap, which stores the index, redraws the marks and tells the listeners of Picked.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Season.Views;

/// <summary>The stage of a season offer on which the player picks one of several rewards. A second tap on a reward explains it.</summary>
internal sealed class ChoiceStage(SeasonOfferGeneratorConfig config, IReadOnlyList<GoodsLook> goods) : SeasonStage(config, goods)
{
    private const float TileWidth = 190, TileHeight = 214, Gap = 24, Larger = 1.1f;

    private readonly List<SceneObject> _tiles = [];
    /// <summary>
    /// -1 equals no tile's index, so at first nothing is marked and the first tap on any tile picks
    /// it.
    /// </summary>
    private int _picked = -1;

    /// <summary>Raised when the player has picked another reward, with its index.</summary>
    public event Action<int>? Picked;

    /// <summary>Lets the rewards bounce one after the other, to show where to tap. Does nothing once a reward is picked.</summary>
    private void Beckon()
    {
        if (_picked >= 0) return;
        // Each tile starts 0.08 s after the one before it, so the fourth waits 0.24 s.
        foreach (var (i, tile) in _tiles.Index())
            tile.Play(new Sequence().Wait(i * 0.08f).Then(tile.ScaleTo(Larger, 0.1f)).Then(tile.ScaleTo(1, 0.25f, Ease.Back)));
    }

    protected override void OnStart()
    {
        ShowPicked();
        // The sequence goes on after a pick, but Beckon then returns at once.
        Object.Play(new Sequence().Wait(1).Then(Beckon).Wait(2).Repeat());
    }

    protected override IEnumerable<SceneObject> Compose()
    {
        yield return new("Beside", Rect.Fill()) { new PointerArea(Beckon) };
        // Centres a short row and keeps at least 40 at the sides of a long one, which scrolls.
        // Three tiles take 3 * 190 + 2 * 24 = 618.
        var side = Math.Max(40, (Width - Goods.Count * TileWidth - (Goods.Count - 1) * Gap) / 2);
        var row = new SceneObject("Row", Rect.Left(0)) { new Row { FitsContent = true, Align = 0, Spacing = Gap, Padding = new(side, 34, side, 0) } };
        foreach (var (i, item) in Goods.Index())
        {
            // ShowPicked finds the frame and the check mark by their places among the children, 0
            // and 2, so the order here must stay.
            var tile = new SceneObject($"Choice {i + 1}", Rect.At(0, 0, TileWidth, TileHeight))
            {
                new PointerArea(() => Tap(i)),
                Parts.Show(Rect.Fill(), new PickedLook()),
                Parts.Show(Rect.Fill(), item),
                Parts.Picture(Rect.At(TileWidth - 68, -22, 78, 78), "ui/check"),
            };
            _tiles.Add(tile);
            row.Add(tile);
        }
        yield return new("Choices", Rect.At(0, 194, Width, TileHeight + 84)) { row, new ScrollView(isVertical: false) };
    }

    private void Tap(int choice)
    {
        if (choice == _picked)
        {
            Ask(choice);
            return;
        }
        // Must be set before ShowPicked, which compares each tile with it.
        _picked = choice;
        ShowPicked();
        Picked?.Invoke(choice);
    }

    private void ShowPicked()
    {
        foreach (var (i, tile) in _tiles.Index())
        {
            var isPicked = i == _picked;
            tile.Children[0].Active = tile.Children[2].Active = isPicked;
            tile.Play(tile.ScaleTo(isPicked ? Larger : 1, 0.2f, Ease.Back));
        }
    }

    private sealed record PickedLook : Look
    {
        protected override (float Sides, float Below) Overhang => (34, 34);

        public override void Paint(Painter painter)
        {
            var box = new Box(0, 0, Width, Height, 28);
            // The frame is drawn from the outside in: yellow at 13 over ink at 18 leaves a dark
            // rim 5 wide.
            painter.Canvas.Shadow(box.Inflate(12), Palette.YellowText, 10);
            painter.Canvas.Fill(box.Inflate(18), Palette.Ink);
            painter.Canvas.Fill(box.Inflate(13), Palette.Yellow.Face);
        }
    }
}
