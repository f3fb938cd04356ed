using Corvane.Engine.Scene;

namespace Corvane.Engine.Layout;

/// <summary>Places the active children of its object one after another, as a <see cref="Row"/> or a <see cref="Column"/>.</summary>
public abstract class Line(bool isColumn) : Behaviour, ILayout
{
    private readonly List<(SceneObject Item, LayoutElement? Wish)> _items = [];

    public float Spacing { get; init; }

    public Edges Padding { get; init; }

    /// <summary>Where children stand across the line: 0 left or top, 0.5 in the middle, 1 right or bottom.</summary>
    public float Align { get; init; } = 0.5f;

    /// <summary>Where the children are along the line if they don't fill it: 0 at its beginning, 0.5 in the middle, 1 at its end.</summary>
    public float Place { get; init; }

    /// <summary>Whether each child fills the whole breadth of the line.</summary>
    public bool Stretches { get; init; }

    /// <summary>Whether the object is made as long as its children need. It grows round its pivot.</summary>
    public bool FitsContent { get; init; }

    public void Arrange()
    {
        _items.Clear();
        foreach (var item in Object.Children)
            if (item is { Active: true, IsAlive: true, Rect: not null } && item.Get<LayoutElement>() is var wish && wish is not { Ignored: true })
                _items.Add((item, wish));

        var (before, after) = isColumn ? (Padding.Top, Padding.Bottom) : (Padding.Left, Padding.Right);
        var (near, far) = isColumn ? (Padding.Left, Padding.Right) : (Padding.Top, Padding.Bottom);
        var needed = before + after + Spacing * Math.Max(0, _items.Count - 1);
        var shares = 0f;
        foreach (var (item, wish) in _items)
        {
            needed += Length(item, wish);
            shares += wish?.Flexible ?? 0;
        }
        if (FitsContent) Rect.Size = isColumn ? new(Rect.Width, needed) : new(needed, Rect.Height);

        var (length, breadth) = isColumn ? (Rect.Height, Rect.Width) : (Rect.Width, Rect.Height);
        var free = length - needed;
        var at = before + (shares > 0 ? 0 : free * Place);
        foreach (var (item, wish) in _items)
        {
            var along = Length(item, wish);
            if (shares > 0 && free > 0) along += free * (wish?.Flexible ?? 0) / shares;
            var room = breadth - near - far;
            var across = Stretches ? room : isColumn ? item.Rect!.Width : item.Rect!.Height;
            var aside = near + (room - across) * Align;
            if (isColumn) item.Rect!.Put(new(aside, at), new(across, along));
            else item.Rect!.Put(new(at, aside), new(along, across));
            at += along + Spacing;
        }
    }

    /// <summary>
    /// The length that a child needs along the line. For a child that can grow, that is its least length, as its present one comes from the
    /// last layout.
    /// </summary>
    private float Length(SceneObject item, LayoutElement? wish)
    {
        var least = isColumn ? wish?.MinHeight ?? 0 : wish?.MinWidth ?? 0;
        if (wish is { Flexible: > 0 }) return least;
        return Math.Max(least, isColumn ? item.Rect!.Height : item.Rect!.Width);
    }
}

/// <summary>Places the active children of its object from left to right.</summary>
public sealed class Row() : Line(isColumn: false);

/// <summary>Places the active children of its object from top to bottom.</summary>
public sealed class Column() : Line(isColumn: true);
