using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Widgets;

/// <summary>Shows one item at a time between a button back and one on. It does not begin anew after the last.</summary>
public sealed class Carousel : Behaviour
{
    private const float ButtonWidth = 76, ButtonHeight = 84;

    private readonly SnapScroll _scroll = new();
    private readonly SceneObject _content = new("Content", Rect.Left(0)) { new Row { FitsContent = true } };
    private readonly Button _back = new(new("<") { Tones = Palette.Blue, Lip = 8, TextSize = 56 });
    private readonly Button _next = new(new(">") { Tones = Palette.Blue, Lip = 8, TextSize = 56 });

    public int Current => _scroll.Current;

    /// <summary>It becomes as large as the carousel has room for. A tap on it goes on to the next.</summary>
    public void AddItem(SceneObject item)
    {
        var area = item.Get<PointerArea>();
        if (area is null) item.Add(area = new());
        area.Clicked += OnClickNext;
        item.Rect!.Put(default, new(Rect.Width - 2 * ButtonWidth, Rect.Height));
        _content.Add(item);
        UpdateStateButtons();
    }

    public void OnClickNext() => _scroll.Go(Current + 1);

    public void OnClickBack() => _scroll.Go(Current - 1);

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Items", Rect.Fill(left: ButtonWidth, right: ButtonWidth)) { _content, _scroll });
        var y = (Rect.Height - ButtonHeight) / 2;
        Object.Add(new SceneObject("Back", Rect.At(0, y, ButtonWidth - 12, ButtonHeight - 8)) { _back });
        Object.Add(new SceneObject("Next", Rect.At(Rect.Width - ButtonWidth + 12, y, ButtonWidth - 12, ButtonHeight - 8)) { _next });
        _back.Clicked += OnClickBack;
        _next.Clicked += OnClickNext;
        _scroll.Turned += _ => UpdateStateButtons();
        UpdateStateButtons();
    }

    private void UpdateStateButtons()
    {
        _back.Interactable = Current > 0;
        _next.Interactable = Current < _content.Children.Count(static item => item.IsAlive) - 1;
    }
}
