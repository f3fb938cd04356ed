using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Layout;

/// <summary>Places the active children of its object in rows of equal cells.</summary>
public sealed class Grid : Behaviour, ILayout
{
    public required Vector2 Cell { get; init; }

    public Vector2 Spacing { get; init; }

    public Edges Padding { get; init; }

    /// <summary>Cells in a row; as many as fit when it is 0.</summary>
    public int Columns { get; init; }

    /// <summary>Makes the object as high as its rows need; it grows round its pivot.</summary>
    public bool FitsContent { get; init; }

    /// <summary>Where a row stands that doesn't fill the breadth: 0 left, 0.5 in the middle, 1 right.</summary>
    public float Align { get; init; } = 0.5f;

    /// <summary>Puts the cells of a last row that isn't full in the middle.</summary>
    public bool CentresRest { get; init; }

    public void Arrange()
    {
        var room = Rect.Width - Padding.Left - Padding.Right;
        var columns = Columns > 0 ? Columns : Math.Max(1, (int)((room + Spacing.X) / (Cell.X + Spacing.X)));
        var left = Padding.Left + (room - columns * (Cell.X + Spacing.X) + Spacing.X) * Align;
        var cells = Object.Children
            .Where(static item => item is { Active: true, IsAlive: true, Rect: not null } && item.Get<LayoutElement>() is not { Ignored: true }).ToArray();
        var rest = CentresRest ? cells.Length % columns : 0;
        foreach (var (i, item) in cells.Index())
        {
            var (row, column) = Math.DivRem(i, columns);
            var place = column + (i >= cells.Length - rest ? (columns - rest) / 2f : 0);
            item.Rect!.Put(new(left + place * (Cell.X + Spacing.X), Padding.Top + row * (Cell.Y + Spacing.Y)), Cell);
        }
        if (FitsContent) Rect.Height = HeightOf(cells.Length, columns);
    }

    /// <summary>For a list that takes its final height before all of its cells are there.</summary>
    public float HeightOf(int cells) => HeightOf(cells, Columns);

    private float HeightOf(int cells, int columns)
    {
        var rows = (cells + columns - 1) / columns;
        return Padding.Top + Padding.Bottom + rows * Cell.Y + Math.Max(0, rows - 1) * Spacing.Y;
    }
}
