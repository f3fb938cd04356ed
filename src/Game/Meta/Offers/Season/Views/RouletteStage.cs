using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Offers.Season.Views;

/// <summary>
/// The stage of a season offer on which the player scrolls through a strip of film. The reward in its middle is the one that is sold.
/// </summary>
/// <param name="first">The index of the reward that is in the middle at first.</param>
internal sealed class RouletteStage(SeasonOfferGeneratorConfig config, IReadOnlyList<GoodsLook> goods, int first) : SeasonStage(config, goods), IUpdate
{
    private const float Top = 226, StripHeight = 232, CellWidth = 168, CellHeight = 156, Step = CellWidth + 44,
        Padding = (Width - CellWidth) / 2, Largest = 1.3f;

    /// <summary>How often the strip repeats all rewards, so that it seems endless.</summary>
    private const int Rounds = 9;

    private readonly SnapScroll _scroll = new();
    private int _passed;

    /// <summary>Raised when another reward is in the middle, with its index.</summary>
    public event Action<int>? Turned;

    /// <summary>Raised each time a reward passes the middle.</summary>
    public event Action? Ticked;

    public void Update(float deltaTime)
    {
        var middle = _scroll.Offset + Width / 2;
        foreach (var (i, cell) in _scroll.Items.Index())
            cell.Transform.Scale = float.Lerp(Largest, 1, Math.Min(1, Math.Abs(Padding + i * Step + CellWidth / 2 - middle) / Step));
        var nearest = (int)MathF.Round(_scroll.Offset / Step);
        if (nearest != _passed && _passed > 0) Ticked?.Invoke();
        _passed = nearest;
    }

    protected override void OnStart() => _scroll.Go(Rounds / 2 * Goods.Count + first, atOnce: true);

    protected override IEnumerable<SceneObject> Compose()
    {
        var count = Rounds * Goods.Count;
        var cells = new SceneObject("Cells", Rect.Left(2 * Padding + (count - 1) * Step + CellWidth));
        for (var i = 0; i < count; i++)
        {
            var (cell, item) = (i, Goods[i % Goods.Count]);
            cells.Add(new SceneObject($"Cell {i + 1}", Rect.At(Padding + i * Step, (StripHeight - CellHeight) / 2, CellWidth, CellHeight))
            {
                new PointerArea(() => Tap(cell)),
                new Visual(item),
            });
        }
        _scroll.Turned += cell => Turned?.Invoke(cell % Goods.Count);
        yield return Parts.Show(Rect.At(0, Top, Width, StripHeight), new FilmLook());
        yield return new("Strip", Rect.At(0, Top, Width, StripHeight)) { cells, _scroll };
        yield return Parts.Show(Rect.At(Width / 2 - 40, Top - 30, 80, 52), new PointerLook());
        var below = Parts.Show(Rect.At(Width / 2 - 40, Top + StripHeight - 22, 80, 52), new PointerLook());
        below.Transform.Angle = 180;
        yield return below;
    }

    private void Tap(int cell)
    {
        if (cell == _scroll.Current) Ask(cell % Goods.Count);
        else _scroll.Go(cell);
    }

    private sealed record FilmLook : Look
    {
        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            canvas.Fill(new Box(0, 0, Width, Height), new(Palette.Rgb(0x5A2A12), Palette.Rgb(0x3A1608)));
            canvas.Fill(new Box(0, 0, Width, 6), Palette.Ink);
            canvas.Fill(new Box(0, Height - 6, Width, 6), Palette.Ink);
            for (var x = 16f; x < Width - 24; x += 46)
                foreach (var y in (ReadOnlySpan<float>)[14, Height - 30]) canvas.Fill(new Box(x, y, 24, 16, 5), Palette.Rgb(0xFFE9A0).Fade(0.9f));
        }
    }

    private sealed record PointerLook : Look
    {
        protected override (float Sides, float Below) Overhang => (10, 10);

        public override void Paint(Painter painter) =>
            painter.Canvas.Fill([new SKPoint(4, 4), new(Width - 4, 4), new(Width / 2, Height)], Palette.Red.Face, 7, Palette.Ink);
    }
}
