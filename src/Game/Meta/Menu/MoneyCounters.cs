using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Shop;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Menu;

/// <summary>The player's gold and gems. A tap leads to more.</summary>
public sealed class MoneyCounters(PlayerCurrencyData currencies, Counter gold, Counter gems, WayToShop way) : Behaviour
{
    /// <summary>In the top bar, and on whatever covers it.</summary>
    public static Rect Place => Rect.At(390, 44, 360, 58);

    protected override void OnAwake()
    {
        Add("Gold", 0, gold.Show(new(EInventoryType.SoftCurrency, 0), () => currencies.SoftCurrency.Value), EInventoryType.SoftCurrency);
        Add("Gems", 200, gems.Show(new(EInventoryType.HardCurrency, 0), () => currencies.HardCurrency.Value), EInventoryType.HardCurrency);
    }

    private void Add(string name, float x, Counter counter, EInventoryType currency)
    {
        var area = new PointerArea();
        area.Clicked += () => way.Go(new(currency, 1));
        Object.Add(new SceneObject(name, Rect.At(x, 0, 160, 58)) { counter, area });
    }
}
