using Corvane.Data;
using Corvane.Engine.Input;

namespace Corvane.Ui.Items;

/// <summary>One entry of a menu list. It shows a model, and tells when it is tapped.</summary>
public abstract class ItemView : PointerArea
{
    protected ItemView() => Clicked += ClickedInvoke;

    public event Action<IItemModel>? OnClicked;

    public IItemModel? Model { get; private set; }

    /// <summary>Shows another model. Whoever listened to the last one hears nothing of this.</summary>
    public void Init(IItemModel model)
    {
        Reset();
        Model = model;
        UpdateView();
    }

    /// <summary>Shows the model as it is now.</summary>
    public abstract void UpdateView();

    public void Reset() => OnClicked = null;

    public void ClickedInvoke()
    {
        if (Model is not null) OnClicked?.Invoke(Model);
    }
}
