using System.Numerics;

namespace Corvane.Engine.Scene;

/// <summary>
/// The rectangle of an interface object, in units of the 1080 × 1920 canvas. Its anchors are two points of the parent's rectangle, from
/// (0, 0) at the lower left corner to (1, 1) at the upper right one: if they differ, the rectangle grows with its parent.
/// </summary>
public sealed class Rect
{
    private SceneObject? _owner;
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _position, _sizeDelta;

    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value, resizes: true); }

    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value, resizes: true); }

    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value, resizes: false); }

    /// <summary>How far the pivot is moved from the place that the anchors give it, y up.</summary>
    public Vector2 Position { get => _position; set => Set(ref _position, value, resizes: false); }

    /// <summary>How much larger the rectangle is than the field between its anchors: its whole size if they are the same.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value, resizes: true); }

    public Vector2 Size
    {
        get => _anchorMin == _anchorMax ? _sizeDelta : _sizeDelta + (_anchorMax - _anchorMin) * ParentSize;
        set => SizeDelta = value - (_anchorMax - _anchorMin) * ParentSize;
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }

    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    private Vector2 ParentSize => _owner?.Parent?.Rect?.Size ?? Vector2.Zero;

    internal Vector2 PivotInParent =>
        _position + (_anchorMin + (_anchorMax - _anchorMin) * _pivot - (_owner?.Parent?.Rect?.Pivot ?? Vector2.Zero)) * ParentSize;

    /// <summary>A rectangle whose upper left corner is at x and y, measured from that of the parent, y down. Its pivot is its centre.</summary>
    public static Rect At(float x, float y, float width, float height) => new()
    {
        _anchorMin = new(0, 1),
        _anchorMax = new(0, 1),
        _position = new(x + width / 2, -y - height / 2),
        _sizeDelta = new(width, height),
    };

    /// <summary>A rectangle in the middle of the parent, moved from there by x to the right and by y upwards.</summary>
    public static Rect Centre(float width, float height, float x = 0, float y = 0) =>
        new() { _position = new(x, y), _sizeDelta = new(width, height) };

    /// <summary>A rectangle as large as the parent, less these margins.</summary>
    public static Rect Fill(float left = 0, float top = 0, float right = 0, float bottom = 0) => new()
    {
        _anchorMin = Vector2.Zero,
        _anchorMax = Vector2.One,
        _position = new((left - right) / 2, (bottom - top) / 2),
        _sizeDelta = new(-left - right, -top - bottom),
    };

    /// <summary>A rectangle over the parent's full width, less a margin on both sides. It begins y below the parent's upper edge.</summary>
    public static Rect Top(float height, float y = 0, float sides = 0) => new()
    {
        _anchorMin = new(0, 1),
        _anchorMax = Vector2.One,
        _pivot = new(0.5f, 1),
        _position = new(0, -y),
        _sizeDelta = new(-2 * sides, height),
    };

    /// <summary>A rectangle over the parent's full width, less a margin on both sides. It ends y above the parent's lower edge.</summary>
    public static Rect Bottom(float height, float y = 0, float sides = 0) => new()
    {
        _anchorMin = Vector2.Zero,
        _anchorMax = new(1, 0),
        _pivot = new(0.5f, 0),
        _position = new(0, y),
        _sizeDelta = new(-2 * sides, height),
    };

    /// <summary>A rectangle over the parent's full height. It begins x to the right of the parent's left edge.</summary>
    public static Rect Left(float width, float x = 0) => new()
    {
        _anchorMin = Vector2.Zero,
        _anchorMax = new(0, 1),
        _pivot = new(0, 0.5f),
        _position = new(x, 0),
        _sizeDelta = new(width, 0),
    };

    /// <summary>Resizes the rectangle and moves its upper left corner to a place that is measured from that of the parent, y down.</summary>
    public void Put(Vector2 place, Vector2 size)
    {
        AnchorMin = AnchorMax = new(0, 1);
        SizeDelta = size;
        Position = new(place.X + size.X * _pivot.X, -place.Y - size.Y * (1 - _pivot.Y));
    }

    /// <summary>The matrix from the rectangle's drawing space (from its upper left corner, y down) to the root's space (y up).</summary>
    public Matrix3x2 ToRoot
    {
        get
        {
            var world = _owner!.Transform.World;
            var size = Size;
            return new Matrix3x2(1, 0, 0, -1, -_pivot.X * size.X, (1 - _pivot.Y) * size.Y)
                * new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
        }
    }

    /// <summary>Converts a point from the root's space to this rectangle's drawing space. NaN if the rectangle is scaled to 0.</summary>
    public Vector2 FromRoot(Vector2 point) =>
        Matrix3x2.Invert(ToRoot, out var inverse) ? Vector2.Transform(point, inverse) : new(float.NaN);

    /// <summary>Converts a point from another rectangle's drawing space to this one's.</summary>
    public Vector2 PlaceOf(Rect other, Vector2 point) => FromRoot(Vector2.Transform(point, other.ToRoot));

    public Vector2 CentreOf(Rect other) => PlaceOf(other, other.Size / 2);

    /// <summary>
    /// Whether a point of the root's space lies in the rectangle, after that was enlarged by <paramref name="around"/> on all sides, and by
    /// <paramref name="below"/> more at its lower edge.
    /// </summary>
    public bool Contains(Vector2 point, float around = 0, float below = 0)
    {
        var (own, size) = (FromRoot(point), Size);
        return own.X >= -around && own.Y >= -around && own.X < size.X + around && own.Y < size.Y + around + below;
    }

    internal void Own(SceneObject owner) => _owner = owner;

    private void Set(ref Vector2 field, Vector2 value, bool resizes)
    {
        if (field == value) return;
        field = value;
        if (_owner is null) return;
        _owner.Transform.Changed();
        if (resizes) _owner.Resized();
    }
}
