using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Widgets;

/// <summary>Leads to where there is more of something.</summary>
public interface IWayToMore
{
    void Go(InventoryItem wanted);
}

/// <summary>How much the player has of a currency. A tap leads to more.</summary>
public sealed class Counter(ArrivingRewards arriving, ItemPictures pictures, IWayToMore way, LocalizationManager texts)
    : Behaviour, ILateUpdate, ICounter
{
    private readonly Visual _look = new(new CurrencyLook("", ""));
    private Func<int> _balance = static () => 0;
    private int? _shown;

    public InventoryTypeData Kind { get; private set; }

    public SceneObject Target => Object;

    /// <summary>For what is not found in the usual way.</summary>
    public Action? Tapped { private get; set; }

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

    protected override void OnAwake()
    {
        Object.Add(new PointerArea(() =>
        {
            if (Tapped is null) way.Go(new(Kind.Type, 1, Kind.SubType));
            else Tapped();
        }));
        Object.Add(new SceneObject("Amount", Rect.Fill()) { _look });
    }
}
