using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.TestSite;
using Corvane.Engine.Scene;
using Corvane.Ui.Widgets;
using R3;

namespace Corvane.Meta.TestSite.Views;

/// <summary>What the player can spend at the test site.</summary>
public sealed class TestSiteCounters(TestSitePlayerData player, PlayerCurrencyData currencies, Func<Counter> createCounter) : Behaviour
{
    private const float Width = 172, Step = 222;

    protected override void OnAwake()
    {
        Add(0, EInventoryType.TestSiteTicket, player.TestSiteTickets);
        Add(1, EInventoryType.TesterToken, player.TesterTokens);
        Add(2, EInventoryType.HardCurrency, currencies.HardCurrency);
    }

    private void Add(int place, EInventoryType type, ReactiveProperty<int> count) =>
        Object.Add(new SceneObject($"{type}", Rect.At(place * Step, 0, Width, 58)) { createCounter().Show(new(type, 0), () => count.Value) });
}
