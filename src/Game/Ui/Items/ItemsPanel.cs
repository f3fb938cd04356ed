using Corvane.Data;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Items;

/// <summary>
/// A list on a page, with one view for each model. When the list changes, its views are reused. Its object needs a <see cref="Grid"/>, and is hidden
/// while the list is empty.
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
            Take(KeepsPlaces ? InOldPlaces(value) : value);
            InitView();
        }
    }

    /// <summary>
    /// Whether the entries stay where they are when the same ones come in another order. For lists whose order changes while the player is tapping
    /// through them, for example because he upgrades cards.
    /// </summary>
    public bool KeepsPlaces { get; init; }

    /// <summary>An object above the entries, such as a title. It is hidden while the list is empty.</summary>
    public SceneObject? Header { get; init; }

    /// <summary>Shows each model in its view.</summary>
    protected virtual void InitView()
    {
        for (var i = 0; i < _model.Count; i++) Show(i);
    }

    /// <summary>
    /// Sets the models and removes views that aren't needed any more. The panel gets its final height before the new views are there, so that nothing
    /// jumps while they come.
    /// </summary>
    protected void Take(IReadOnlyList<IItemModel> models)
    {
        _model = models;
        Object.Active = models.Count > 0;
        if (Header is not null) Header.Active = Object.Active;
        if (Object.Get<Grid>() is { } grid) Rect.Height = grid.HeightOf(models.Count);
        foreach (var view in _views.Skip(models.Count)) view.Object.Destroy();
        if (_views.Count > models.Count) _views.RemoveRange(models.Count, _views.Count - models.Count);
    }

    private IReadOnlyList<IItemModel> InOldPlaces(IReadOnlyList<IItemModel> models)
    {
        var places = _model.Index().ToDictionary(static entry => entry.Item.ToString()!, static entry => entry.Index);
        return models.Count == places.Count && models.All(model => places.ContainsKey(model.ToString()!))
            ? [.. models.OrderBy(model => places[model.ToString()!])]
            : models;
    }

    /// <summary>Shows the model at this index in its view, which is created if it isn't there yet.</summary>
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
