using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Layout;

/// <summary>
/// A scroll view with any number of cells. Only cells in sight have a scene object. When a cell leaves, its object is used for another
/// cell.
/// </summary>
public sealed class VirtualList : ScrollView, ILayout
{
    /// <summary>How far beyond the view a cell already has an object, in canvas units, so that it is painted before it comes into sight.</summary>
    private const float Margin = 300;

    /// <summary>
    /// The greatest speed of <see cref="JumpToIndex"/>, in canvas units a second. Cells that rush past faster flicker, which some people
    /// can't bear.
    /// </summary>
    private const float MostSpeed = 500;

    private sealed record Cell(SceneObject Object, Type Kind)
    {
        public int Index { get; set; }
    }

    private readonly List<Cell> _shown = [], _spare = [];
    /// <summary>Where each cell begins on the content, and the end of the last one.</summary>
    private float[] _starts = [0];
    private (int First, int End) _range;
    /// <summary>The index of the cell that <see cref="Show"/> is filling.</summary>
    private int _making;

    public VirtualList(bool isVertical = true) : base(isVertical) => Scrolled += Refresh;

    /// <summary>
    /// Raised when a cell has come into sight (true) or has left it (false), with its index and its object. A cell that has left can free
    /// what it holds.
    /// </summary>
    public event Action<int, SceneObject, bool>? VisibilityChanged;

    public required Func<int> Count { get; init; }

    /// <summary>Returns the length of a cell along the list. It may differ from cell to cell.</summary>
    public required Func<int, float> SizeOf { get; init; }

    /// <summary>Fills the cell with this index, which it has to get from <see cref="Take{T}"/>.</summary>
    public required Action<int, VirtualList> Show { get; init; }

    public float Spacing { get; init; }

    public Edges Padding { get; init; }

    /// <summary>
    /// Returns the cell that <see cref="Show"/> has to fill: the object of another cell of this type that isn't needed any more, or a new
    /// one.
    /// </summary>
    public T Take<T>(Func<SceneObject> create) where T : Behaviour
    {
        // Preferably the object that showed the same index before, so that nothing jumps when the list is loaded again.
        var found = _spare.FindIndex(cell => cell.Kind == typeof(T) && cell.Index == _making);
        if (found < 0) found = _spare.FindLastIndex(static cell => cell.Kind == typeof(T));
        Cell taken;
        if (found >= 0)
        {
            taken = _spare[found];
            _spare.RemoveAt(found);
        }
        else
        {
            taken = new(create(), typeof(T));
            Content.Add(taken.Object);
        }
        taken.Index = _making;
        _shown.Add(taken);
        taken.Object.Active = true;
        return taken.Object.Get<T>() ?? throw new InvalidOperationException($"{taken.Object.Name} has no {typeof(T).Name}.");
    }

    /// <summary>The object of a cell; null if the cell isn't in sight.</summary>
    public SceneObject? CellAt(int index) => Find(index)?.Object;

    /// <summary>Loads the count, the lengths and all cells again. The list isn't scrolled by that.</summary>
    public void Reload()
    {
        var (before, after) = IsVertical ? (Padding.Top, Padding.Bottom) : (Padding.Left, Padding.Right);
        _starts = new float[Count() + 1];
        _starts[0] = before;
        for (var i = 1; i < _starts.Length; i++) _starts[i] = _starts[i - 1] + SizeOf(i - 1) + Spacing;
        ContentLength = _starts.Length == 1 ? 0 : _starts[^1] - Spacing + after;
        Release((0, 0));
        Offset = Math.Clamp(Offset, 0, MaxOffset);
        Refresh();
    }

    void ILayout.Arrange()
    {
        Refresh();
        foreach (var cell in _shown) Put(cell);
    }

    /// <summary>Scrolls to a cell. If it is far away, the list jumps over all but the end of the way.</summary>
    /// <param name="inView">Where in the view the cell is placed, from 0 at its beginning to 1 at its end.</param>
    public Tween JumpToIndex(int index, float inView = 0.5f, float seconds = 0)
    {
        index = Math.Clamp(index, 0, Math.Max(0, _starts.Length - 2));
        var size = _starts.Length > 1 ? _starts[index + 1] - _starts[index] - Spacing : 0;
        var (goal, way) = (Math.Clamp(_starts[index] + size * inView - Length * inView, 0, MaxOffset), MostSpeed * seconds);
        Offset = Math.Clamp(Offset, goal - way, goal + way);
        return JumpTo(goal, seconds);
    }

    protected override void OnStart() => Reload();

    private void Refresh()
    {
        var first = FirstEndingAfter(Offset - Margin);
        var end = first;
        while (end < _starts.Length - 1 && _starts[end] < Offset + Length + Margin) end++;
        if ((first, end) == _range) return;

        Release((first, end));
        for (_making = first; _making < end; _making++)
        {
            if (Find(_making) is not null) continue;
            Show(_making, this);
            var cell = Find(_making) ?? throw new InvalidOperationException($"Nothing was taken for cell {_making}.");
            Put(cell);
            VisibilityChanged?.Invoke(_making, cell.Object, true);
        }
        foreach (var cell in _spare) cell.Object.Active = false;
    }

    /// <summary>Frees the objects of all cells outside a range. They are only deactivated later, if no other cell takes them.</summary>
    private void Release((int First, int End) range)
    {
        _range = range;
        for (var i = _shown.Count - 1; i >= 0; i--)
        {
            var cell = _shown[i];
            if (cell.Index >= range.First && cell.Index < range.End) continue;
            _shown.RemoveAt(i);
            _spare.Add(cell);
            VisibilityChanged?.Invoke(cell.Index, cell.Object, false);
        }
    }

    private Cell? Find(int index)
    {
        foreach (var cell in _shown)
            if (cell.Index == index) return cell;
        return null;
    }

    private void Put(Cell cell)
    {
        var (start, length) = (_starts[cell.Index], _starts[cell.Index + 1] - _starts[cell.Index] - Spacing);
        var content = Content.Rect!;
        if (IsVertical) cell.Object.Rect!.Put(new(Padding.Left, start), new(content.Width - Padding.Left - Padding.Right, length));
        else cell.Object.Rect!.Put(new(start, Padding.Top), new(length, content.Height - Padding.Top - Padding.Bottom));
    }

    private int FirstEndingAfter(float offset)
    {
        var found = Array.BinarySearch(_starts, offset);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, _starts.Length - 1);
    }
}
