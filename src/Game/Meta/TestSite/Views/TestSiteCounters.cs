/*
 * Lines up three counters, each reading its amount from the player's data through a function. Only
 * the one for tickets reacts to a tap set here, which opens the popup that sells them.
 */
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.TestSite;
using Corvane.Engine.Scene;
using Corvane.Meta.TestSite.Popups;
using Corvane.Ui;
using Corvane.Ui.Widgets;
using R3;

namespace Corvane.Meta.TestSite.Views;

/// <summary>Shows what the player can spend at the test site: tickets, tester tokens and gems.</summary>
public sealed class TestSiteCounters(TestSitePlayerData player, PlayerCurrencyData currencies, Func<Counter> createCounter, Screens screens) : Behaviour
{
    /// <summary>
    /// The step leaves a gap of 50. The third counter ends at 2 × 222 + 172 = 616.
    /// </summary>
    private const float Width = 172, Step = 222;

    protected override void OnAwake()
    {
        Add(0, EInventoryType.TestSiteTicket, player.TestSiteTickets).Tapped = () => screens.Open<TestSiteBuyTicketsPopup>();
        Add(1, EInventoryType.TesterToken, player.TesterTokens);
        Add(2, EInventoryType.HardCurrency, currencies.HardCurrency);
    }

    private Counter Add(int place, EInventoryType type, ReactiveProperty<int> count)
    {
        var counter = createCounter().Show(new(type, 0), () => count.Value);
        Object.Add(new SceneObject($"{type}", Rect.At(place * Step, 0, Width, 58)) { counter });
        return counter;
    }
}
