using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Economy;

/// <summary>Gold and gems, for screens that cover the menu's own counters.</summary>
public sealed class MoneyCounters(PlayerCurrencyData currencies, LocalizationManager texts) : Behaviour
{
    private readonly Visual _gold = new(new CurrencyLook("items/soft-currency", "")), _gems = new(new CurrencyLook("items/hard-currency", ""));

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Gold", Rect.At(0, 0, 176, 58)) { _gold });
        Object.Add(new SceneObject("Gems", Rect.At(250, 0, 176, 58)) { _gems });
        Keep(currencies.SoftCurrency.Subscribe(value => Show(_gold, value)));
        Keep(currencies.HardCurrency.Subscribe(value => Show(_gems, value)));
    }

    private void Show(Visual counter, int amount) =>
        counter.Look = (CurrencyLook)counter.Look with { Amount = texts.Amount(amount) };
}
