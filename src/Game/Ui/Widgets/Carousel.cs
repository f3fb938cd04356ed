using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Widgets;

/// <summary>
/// A panel that shows one item at a time, with buttons to the previous and the next one. After the last item, it doesn't begin anew.
/// </summary>
public sealed class Carousel : Behaviour
{
    /// <summary>The width that a button takes on each side, in canvas units.</summary>
    public const float Side = 76;

    private const float ButtonHeight = 84;

    private readonly SnapScroll _scroll = new();
    private readonly SceneObject _content = new("Content", Rect.Left(0)) { new Row { FitsContent = true } };
    private readonly Button _back = new(new("<") { Tones = Palette.Blue, Lip = 8, TextSize = 56 });
    private readonly Button _next = new(new(">") { Tones = Palette.Blue, Lip = 8, TextSize = 56 });

    /// <summary>Raised when another item has come into the middle, with its index.</summary>
    public event Action<int>? Turned
    {
        add => _scroll.Turned += value;
        remove => _scroll.Turned -= value;
    }

    public int Current => _scroll.Current;

    /// <summary>Adds an item, which becomes as large as there is room for. A tap on it goes on to the next item.</summary>
    public void AddItem(SceneObject item)
    {
        item.Rect!.Put(default, new(Rect.Width - 2 * Side, Rect.Height));
        _content.Add(new SceneObject("Item", Rect.At(0, 0, Rect.Width - 2 * Side, Rect.Height)) { new PointerArea(OnClickNext), item });
        WakeSeen();
        UpdateStateButtons();
    }

    public void OnClickNext() => _scroll.Go(Current + 1);

    public void OnClickBack() => _scroll.Go(Current - 1);

    protected override void OnAwake()
    {
        Object.Add(Parts.Panel(Rect.Fill(left: Side, right: Side)));
        Object.Add(new SceneObject("Items", Rect.Fill(left: Side, right: Side)) { _content, _scroll });
        var y = (Rect.Height - ButtonHeight) / 2;
        Object.Add(new SceneObject("Back", Rect.At(0, y, Side - 12, ButtonHeight - 8)) { _back });
        Object.Add(new SceneObject("Next", Rect.At(Rect.Width - Side + 12, y, Side - 12, ButtonHeight - 8)) { _next });
        _back.Clicked += OnClickBack;
        _next.Clicked += OnClickNext;
        _scroll.Turned += _ => UpdateStateButtons();
        _scroll.Scrolled += WakeSeen;
        UpdateStateButtons();
    }

    /// <summary>Activates only the items in sight, so that their animations begin when the player sees them.</summary>
    private void WakeSeen()
    {
        foreach (var (i, place) in _content.Children.Index())
            place.Children[0].Active = Math.Abs(i * place.Rect!.Width - _scroll.Offset) < place.Rect.Width;
    }

    private void UpdateStateButtons()
    {
        _back.Interactable = Current > 0;
        _next.Interactable = Current < _content.Children.Count(static item => item.IsAlive) - 1;
    }
}
