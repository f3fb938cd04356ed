/*
 * Finds the first running offer with a progress and hands it to a single OffersWidgetButton,
 * searching again whenever a kind changes or the countdown ends.
 */
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Meta.Offers.Views.Shop;

namespace Corvane.Meta.Offers.Views.BattleTab;

/// <summary>Shows the money box on the battle tab: the offer that grows with each victory, and how full it is.</summary>
public sealed class ProgressOffersWidgetButton(IEnumerable<IShopOffers> kinds, OffersWidgetButton button) : BattleTabWidget
{
    private readonly IShopOffers[] _kinds = [.. kinds];

    public override Rect Place => Rect.At(20, 460, OffersWidgetButton.Width, OffersWidgetButton.Height);

    public override bool IsShown => Find() is not null;

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Growing offer", Rect.Fill()) { button });
        button.Expired += Refresh;
        foreach (var kind in _kinds) Keep(kind.Changed.Listen(Refresh));
        Refresh();
    }

    /// <summary>
    /// The kinds keep the order in which they were passed in, and the first match wins. A progress
    /// of 0 counts too, as only null means that an offer doesn't grow.
    /// </summary>
    private ShopOffer? Find() => _kinds.SelectMany(static kind => kind.GetRunning()).FirstOrDefault(static offer => offer.Progress is not null);

    private void Refresh()
    {
        var offer = Find();
        Object.Active = offer is not null;
        if (offer is not null) button.Show(offer);
    }
}
