using Corvane.Data;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Items;

/// <summary>
/// Shows each model of a list in a view of its own. Views stay when the list changes, and show what it holds now.
/// Its object needs a <see cref="Grid"/>, and is only seen while the list holds something.
/// </summary>
public class ItemsPanel(Func<ItemView> createView) : Behaviour
{
    private readonly List<ItemView> _views = [];
    private IReadOnlyList<IItemModel> _model = [];

    public event Action<ItemView, IItemModel>? OnItemClicked;

    public IReadOnlyList<ItemView> Views => _views;

    public IReadOnlyList<IItemModel> Model
    {
        get => _model;
        set
        {
            Take(value);
            InitView();
        }
    }

    /// <summary>Stands above the entries and comes and goes with them.</summary>
    public SceneObject? Header { get; init; }

    protected virtual void InitView()
    {
        for (var i = 0; i < _model.Count; i++) Show(i);
    }

    /// <summary>The list has its final height before its entries are there, so that nothing jumps while they come.</summary>
    protected void Take(IReadOnlyList<IItemModel> models)
    {
        _model = models;
        Object.Active = models.Count > 0;
        if (Header is not null) Header.Active = Object.Active;
        if (Object.Get<Grid>() is { } grid) Rect.Height = grid.HeightOf(models.Count);
        foreach (var view in _views.Skip(models.Count)) view.Object.Destroy();
        if (_views.Count > models.Count) _views.RemoveRange(models.Count, _views.Count - models.Count);
    }

    protected ItemView Show(int index)
    {
        if (index == _views.Count)
        {
            _views.Add(createView());
            Object.Add(new SceneObject("Item", new()) { _views[index] });
        }
        var (view, model) = (_views[index], _model[index]);
        view.Object.Name = model.ToString()!;
        view.Init(model);
        view.OnClicked += clicked => OnItemClicked?.Invoke(view, clicked);
        return view;
    }
}
