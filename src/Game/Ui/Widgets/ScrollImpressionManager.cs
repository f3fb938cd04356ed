using System.Numerics;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Services.Analytics;

namespace Corvane.Ui.Widgets;

/// <summary>Logs in the analytics which entries of a list the player has seen as a whole. Each entry needs an <see cref="ImpressionItem"/>.</summary>
public sealed class ScrollImpressionManager(ScrollView scroll, AnalyticsHelper analytics) : Behaviour, ILateUpdate
{
    /// <summary>How many frames to wait until new entries have found their places.</summary>
    private const int FramesToSettle = 2;

    private readonly List<ImpressionItem> _items = [];
    private bool _isStale;
    private int _unsettled;

    /// <summary>How much of the list is covered by something else at its lower edge, in canvas units.</summary>
    public float BottomPadding { get; init; }

    public void LateUpdate(float deltaTime)
    {
        if (_unsettled-- > 0 || !_isStale) return;
        _isStale = false;
        foreach (var item in _items.ToArray())
            if (!item.WasSeen && IsFullyVisible(item.Rect)) item.Track(analytics);
    }

    internal void Register(ImpressionItem item)
    {
        _items.Add(item);
        (_isStale, _unsettled) = (true, FramesToSettle);
    }

    internal void Unregister(ImpressionItem item) => _items.Remove(item);

    protected override void OnAwake() => scroll.Scrolled += () => _isStale = true;

    protected override void OnEnabled() => (_isStale, _unsettled) = (true, FramesToSettle);

    private bool IsFullyVisible(Rect item)
    {
        var (from, to) = (Corner(Vector2.Zero), Corner(item.Size));
        var (least, most) = (Vector2.Min(from, to), Vector2.Max(from, to));
        return least.X >= 0 && least.Y >= 0 && most.X <= scroll.Rect.Width && most.Y <= scroll.Rect.Height - BottomPadding;

        Vector2 Corner(Vector2 own) => scroll.Rect.PlaceOf(item, own);
    }
}

/// <summary>An entry of a list that is logged in the analytics, once each time that it is shown and seen as a whole.</summary>
public sealed class ImpressionItem : Behaviour
{
    private ScrollImpressionManager? _manager;

    /// <summary>The name of the entry in the analytics: a product, or what a short break is offered for. If empty, the entry isn't logged.</summary>
    public string Type { get; set; } = "";

    public bool WasSeen { get; private set; }

    internal void Track(AnalyticsHelper analytics)
    {
        WasSeen = true;
        if (Type.Length > 0) analytics.LogImpression(Type);
    }

    protected override void OnEnabled()
    {
        _manager = Object.GetInParents<ScrollImpressionManager>();
        _manager?.Register(this);
    }

    protected override void OnDisabled()
    {
        _manager?.Unregister(this);
        WasSeen = false;
    }
}
