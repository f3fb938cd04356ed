using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Widgets;

/// <summary>How much the player has of a currency.</summary>
public sealed class Counter(ArrivingRewards arriving, ItemPictures pictures, LocalizationManager texts) : Behaviour, ILateUpdate, ICounter
{
    private readonly Visual _look = new(new CurrencyLook("", ""));
    private Func<int> _balance = static () => 0;
    private int? _shown;

    public InventoryTypeData Kind { get; private set; }

    public SceneObject Target => Object;

    public Counter Show(InventoryItem currency, Func<int> balance)
    {
        (Kind, _balance, _shown) = (currency.Kind, balance, null);
        _look.Look = new CurrencyLook(pictures.Of(currency), "");
        return this;
    }

    /// <summary>What is paid and held in one frame has never been seen.</summary>
    public void LateUpdate(float deltaTime)
    {
        var amount = arriving.CountArrived(Kind, _balance());
        if (amount == _shown) return;
        _shown = amount;
        _look.Look = (CurrencyLook)_look.Look with { Amount = texts.Amount(amount) };
    }

    protected override void OnAwake() => Object.Add(new SceneObject("Amount", Rect.Fill()) { _look });
}
