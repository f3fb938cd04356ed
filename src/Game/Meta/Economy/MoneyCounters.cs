/*
 * Places two counters side by side, each reading its balance from the player's currency record.
 */
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Economy;

/// <summary>Gold and gems, for screens that cover the menu's own counters.</summary>
public sealed class MoneyCounters(PlayerCurrencyData currencies, Counter gold, Counter gems) : Behaviour
{
    protected override void OnAwake()
    {
        // The balance is passed as a function, not a number, so the counter can read it again
        // after a change.
        Object.Add(new SceneObject("Gold", Rect.At(0, 0, 176, 58)) { gold.Show(new(EInventoryType.SoftCurrency, 0), () => currencies.SoftCurrency.Value) });
        Object.Add(new SceneObject("Gems", Rect.At(250, 0, 176, 58)) { gems.Show(new(EInventoryType.HardCurrency, 0), () => currencies.HardCurrency.Value) });
    }
}
