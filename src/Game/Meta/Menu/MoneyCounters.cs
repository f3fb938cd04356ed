using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Menu;

/// <summary>Shows the player's gold and gems.</summary>
public sealed class MoneyCounters(PlayerCurrencyData currencies, Counter gold, Counter gems) : Behaviour
{
    /// <summary>Where the counters are, in the top bar as well as on screens that cover it.</summary>
    public static Rect Place => Rect.At(390, 44, 360, 58);

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Gold", Rect.At(0, 0, 160, 58)) { gold.Show(new(EInventoryType.SoftCurrency, 0), () => currencies.SoftCurrency.Value) });
        Object.Add(new SceneObject("Gems", Rect.At(200, 0, 160, 58)) { gems.Show(new(EInventoryType.HardCurrency, 0), () => currencies.HardCurrency.Value) });
    }
}
