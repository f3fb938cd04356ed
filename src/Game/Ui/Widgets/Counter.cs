using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Widgets;

/// <summary>Leads the player to a place where he can get more of an item, such as a page of the shop.</summary>
public interface IWayToMore
{
    void Go(InventoryItem wanted);
}

/// <summary>A widget that shows how much the player has of a currency. A tap leads to more of it.</summary>
public sealed class Counter(ArrivingRewards arriving, ItemPictures pictures, IWayToMore way, LocalizationManager texts)
    : Behaviour, ILateUpdate, ICounter
{
    private readonly Visual _look = new(new CurrencyLook("", ""));
    private Func<int> _balance = static () => 0;
    private int? _shown;

    public InventoryTypeData Kind { get; private set; }

    public SceneObject Target => Object;

    /// <summary>What a tap does. If null, it leads to the usual place for more of the currency.</summary>
    public Action? Tapped { private get; set; }

    /// <summary>Sets the currency. <paramref name="balance"/> is asked in every frame how much of it the player has.</summary>
    public Counter Show(InventoryItem currency, Func<int> balance)
    {
        (Kind, _balance, _shown) = (currency.Kind, balance, null);
        _look.Look = new CurrencyLook(pictures.Of(currency), "");
        return this;
    }

    /// <summary>
    /// Shows the present amount. It is read after all other updates, so that rewards that are paid and held in the same frame aren't shown too early.
    /// </summary>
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
