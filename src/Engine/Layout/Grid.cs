using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Layout;

/// <summary>Places the active children of its object in rows of equal cells.</summary>
public sealed class Grid : Behaviour, ILayout
{
    /// <summary>The size of each cell, in canvas units.</summary>
    public required Vector2 Cell { get; init; }

    public Vector2 Spacing { get; init; }

    public Edges Padding { get; init; }

    /// <summary>The number of cells in a row; 0 for as many as fit.</summary>
    public int Columns { get; init; }

    /// <summary>Whether the object is made as high as its rows need. It grows round its pivot.</summary>
    public bool FitsContent { get; init; }

    /// <summary>Where the rows are if they don't fill the width: 0 on the left, 0.5 in the middle, 1 on the right.</summary>
    public float Align { get; init; } = 0.5f;

    /// <summary>Whether the cells of an incomplete last row are centred.</summary>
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

    /// <summary>
    /// The height that the object needs for so many cells, if <see cref="Columns"/> isn't 0. For a list that gets its height before all its
    /// cells.
    /// </summary>
    public float HeightOf(int cells) => HeightOf(cells, Columns);

    private float HeightOf(int cells, int columns)
    {
        var rows = (cells + columns - 1) / columns;
        return Padding.Top + Padding.Bottom + rows * Cell.Y + Math.Max(0, rows - 1) * Spacing.Y;
    }
}
