/*
 * Fills a shop tab with one column: the pass if it is shown, the premium banner, and a view for
 * each active offer or a sentence if there are none. OnStart updates the offers and marks them as
 * seen before it listens to Changed, so the first list is built once, by its own call. Each later
 * change throws the list away and builds a new one.
 */
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop.Views;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Offers.Views;

/// <summary>The offers that run now, below each other.</summary>
public sealed class OffersShopTabController(
    OffersService offers, Func<OfferView> createView, Func<BattlePassItemView> createPass, Func<PremiumStatusBanner> createPremium, LocalizationManager texts) : BaseShopTabController
{
    private SceneObject? _list;

    public override int Order => 10;

    public override string Name => "OFFERS_TITLE";

    public override string Picture => "items/offer";

    public override INews News => offers;

    protected override void OnStart()
    {
        offers.BringUpToDate();
        offers.MarkSeen();
        offers.Changed += Refresh;
        Refresh();
    }

    /// <summary>
    /// The service would otherwise keep calling Refresh on a destroyed tab.
    /// </summary>
    protected override void OnDestroyed() => offers.Changed -= Refresh;

    private void Refresh()
    {
        // Null only on the first call, when there is no list to remove yet.
        _list?.Destroy();
        var active = offers.GetActive();
        var column = new SceneObject("Offers", Rect.Top(0)) { new Column { FitsContent = true, Align = 0, Padding = new(24, 24, 24, 60), Spacing = 30 } };
        if (createPass() is { IsShown: true } pass) column.Add(new SceneObject("Golden pass", Rect.At(0, 0, BattlePassItemView.Width, BattlePassItemView.Height)) { pass });
        column.Add(new SceneObject("Premium", Rect.At(0, 0, PremiumStatusBanner.Width, PremiumStatusBanner.Height)) { createPremium() });
        if (active.Count == 0) column.Add(Parts.Sentence(Rect.At(0, 0, 1032, 300), texts.GetLocalization("OFFERS_NONE", "Ui"), Lettering.Loud(44)));
        foreach (var offer in active)
        {
            var view = createView();
            // Must come before the view starts, because its OnStart reads the offer.
            view.Show(offer);
            column.Add(new SceneObject(offer.Id, Rect.At(0, 0, OfferView.Width, OfferView.Height)) { view });
        }
        Object.Add(_list = new SceneObject("List", Rect.Fill()) { new ScrollView(), column });
    }
}
