/*
 * Lays out the shop's page of offers by hand, from top to bottom, in a list that scrolls. OnStart
 * creates the list once and listens for changed offers, a changed pass and closed screens. Each of
 * these, and the end of a card's countdown, leads to Refresh, which asks all groups for their
 * running offers and rebuilds the list's children. Add places each part at the running position
 * top and moves it on.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Breaks;
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Shop;
using Corvane.Meta.Shop.Premium;
using Corvane.Meta.Shop.Views;
using Corvane.Services.Analytics;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Offers.Views.Shop;

/// <summary>The shop's page of offers: the pass, the premium status, and all offers that run now, two in a row.</summary>
public sealed class OffersShopTabController(
    IEnumerable<IShopOffers> kinds,
    OffersPageNews news,
    BattlePassController pass,
    Func<BattlePassItemView> createPass,
    Func<PremiumStatusBanner> createPremium,
    Func<OfferInterstitialFreeItemView> createNoBreaks,
    Func<ShopOfferCard> createCard,
    Screens screens,
    LocalizationManager texts,
    AnalyticsHelper analytics) : BaseShopTabController
{
    /// <summary>
    /// 1080 - 2 * 24 = 1032 units between the two side margins.
    /// </summary>
    private const float Side = 24, Gap = 18, Width = 1080 - 2 * Side;

    private readonly IShopOffers[] _kinds = [.. kinds.OrderBy(static kind => kind.Order)];
    private readonly ScrollView _scroll = new();
    private readonly SceneObject _list = new("List", Rect.Top(0));

    public override int Order => 10;

    public override string Name => "OFFERS_TITLE";

    public override string Picture => "items/offer";

    public override INews News => news;

    protected override void OnStart()
    {
        Object.Add(new SceneObject("Offers page", Rect.Fill()) { _scroll, new ScrollImpressionManager(_scroll, analytics), _list });
        foreach (var kind in _kinds) Keep(kind.Changed.Listen(Refresh));
        // The banner of the pass is only shown while the player doesn't have the golden side.
        Keep(pass.Changed.Listen(Refresh));
        Keep(screens.OnClosedScreen.Listen(Refresh));
        Refresh();
        // Only the first build is animated; later refreshes show their parts at once. Each part
        // starts 0.06 s after the one before, so the fourth waits 0.18 s.
        foreach (var (i, row) in _list.Children.Index())
        {
            row.Transform.Scale = 0.7f;
            row.Alpha = 0;
            row.Play(new Sequence().Wait(i * 0.06f).Then(row.FadeTo(1, 0.1f), row.ScaleTo(1, 0.3f, Ease.Back)));
        }
    }

    /// <summary>
    /// Takes the type that the signal passes. Any closed screen may have changed what the page
    /// shows, so the type is ignored.
    /// </summary>
    private void Refresh(Type closed) => Refresh();

    private void Refresh()
    {
        // A signal can still arrive after the list was destroyed.
        if (!_list.IsAlive) return;
        // GetRunning may remove offers that have ended, which calls this method again. So it comes before the list is cleared.
        var offers = _kinds.SelectMany(static kind => kind.GetRunning()).ToArray();
        _list.Clear();
        var top = 24f;
        if (createPass() is { IsShown: true } banner) Add(banner, Side, Width, BattlePassItemView.Height, BattlePassItemView.Height);
        Add(createPremium(), Side, Width, PremiumStatusBanner.Height, PremiumStatusBanner.Height);
        if (createNoBreaks() is { IsShown: true } noBreaks)
            Add(noBreaks, Side, Width, OfferInterstitialFreeItemView.Height, OfferInterstitialFreeItemView.Height);
        foreach (var (i, offer) in offers.Index())
        {
            var card = createCard();
            card.Show(offer);
            card.Expired += Refresh;
            var half = (Width - Gap) / 2;
            // An offer with an even index and none after it fills the whole row. Otherwise cards
            // are (1032 - 18) / 2 = 507 wide, at x 24 and 549. The left card passes -Gap as its
            // step, which cancels the gap in Add, so top stays put for its neighbour; the right
            // card then moves top down by a full row. Three offers give one pair and one long
            // card.
            if (i % 2 == 0 && i == offers.Length - 1) Add(card, Side, Width, ShopOfferCard.LongHeight, ShopOfferCard.LongHeight);
            else Add(card, i % 2 == 0 ? Side : Side + half + Gap, half, ShopOfferCard.Height, i % 2 == 0 ? -Gap : ShopOfferCard.Height);
        }
        if (offers.Length == 0)
        {
            _list.Add(Parts.Sentence(Rect.At(120, top + 60, 840, 200), texts.GetLocalization("OFFERS_NONE", "Ui"), Lettering.Loud(44)));
            top += 300;
        }
        // The parts are placed by hand, so the height of the list must be set from the final top,
        // with 40 units of space at the end.
        _list.Rect!.Height = top + 40;

        // The step is how far top moves besides the gap. It differs from the height only for a
        // left card.
        void Add(Behaviour part, float x, float width, float height, float step)
        {
            _list.Add(new SceneObject(part.GetType().Name, Rect.At(x, top, width, height)) { part });
            top += step + Gap;
        }
    }
}
