using Corvane.Data;
using Corvane.Engine.Input;

namespace Corvane.Ui.Items;

/// <summary>The view of one entry in a list. It shows a model and reacts to taps.</summary>
public abstract class ItemView : PointerArea
{
    protected ItemView() => Clicked += ClickedInvoke;

    public event Action<IItemModel>? OnClicked;

    public IItemModel? Model { get; private set; }

    /// <summary>Shows another model. All listeners of <see cref="OnClicked"/> are removed, since they were waiting for the last one.</summary>
    public void Init(IItemModel model)
    {
        Reset();
        Model = model;
        UpdateView();
    }

    /// <summary>Shows the model as it is now. Call it after a change of the model.</summary>
    public abstract void UpdateView();

    /// <summary>Removes all listeners of <see cref="OnClicked"/>.</summary>
    public void Reset() => OnClicked = null;

    /// <summary>Tells the listeners of <see cref="OnClicked"/> that the view was tapped.</summary>
    public void ClickedInvoke()
    {
        if (Model is not null) OnClicked?.Invoke(Model);
    }
}
