using Corvane.Data.Records;
using Corvane.Data.Records.TestSite;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.TestSite.Views;

/// <summary>What the player can spend at the test site.</summary>
public sealed class TestSiteCounters(TestSitePlayerData player, PlayerCurrencyData currencies, LocalizationManager texts) : Behaviour
{
    private const float Width = 172, Step = 222;

    protected override void OnAwake()
    {
        Add(0, "items/test-site-ticket", player.TestSiteTickets);
        Add(1, "items/tester-token", player.TesterTokens);
        Add(2, "items/hard-currency", currencies.HardCurrency);
    }

    private void Add(int place, string picture, ReactiveProperty<int> count)
    {
        var counter = new Visual(new CurrencyLook(picture, ""));
        Object.Add(new SceneObject(picture, Rect.At(place * Step, 0, Width, 58)) { counter });
        Keep(count.Subscribe(value => counter.Look = new CurrencyLook(picture, texts.Amount(value))));
    }
}
