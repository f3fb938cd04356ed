using Corvane.Engine.Layout;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Widgets;

/// <summary>A scroll view that always comes to rest with one of its items in the middle.</summary>
public sealed class SnapScroll : ScrollView
{
    private const float Flick = 60, Seconds = 0.25f;

    private float _grabbedAt;

    public SnapScroll(bool isVertical = false) : base(isVertical)
    {
        DragStarted += _ => _grabbedAt = Offset;
        DragEnded += _ => Settle();
        Wheeled += turns => Go(Current - Math.Sign(turns));
    }

    /// <summary>Raised when another item has come into the middle, with its index.</summary>
    public event Action<int>? Turned;

    public int Current { get; private set; }

    public IReadOnlyList<SceneObject> Items => Content.Children;

    /// <summary>Scrolls until the item with this index is in the middle.</summary>
    public void Go(int index, bool atOnce = false)
    {
        if (Items.Count == 0) return;
        index = Math.Clamp(index, 0, Items.Count - 1);
        Centre(Items[index], atOnce ? 0 : Seconds);
        if (index == Current) return;
        Current = index;
        Turned?.Invoke(index);
    }

    /// <summary>Scrolls to the nearest item after a drag. A short flick is enough for the next one.</summary>
    private void Settle()
    {
        var way = Offset - _grabbedAt;
        var nearest = Nearest();
        Go(nearest == Current && Math.Abs(way) > Flick ? Current + Math.Sign(way) : nearest);
    }

    private int Nearest()
    {
        var (nearest, least) = (0, float.MaxValue);
        for (var i = 0; i < Items.Count; i++)
        {
            var rect = Items[i].Rect!;
            var middle = Rect.CentreOf(rect);
            var distance = Math.Abs((IsVertical ? middle.Y : middle.X) - Length / 2);
            if (distance < least) (nearest, least) = (i, distance);
        }
        return nearest;
    }
}
