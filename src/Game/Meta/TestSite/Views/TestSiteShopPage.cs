/*
 * Sells the tester pass, supplies and goods for tester tokens on one page. OnAwake creates a tile
 * for each deal and remembers it with its deal in _tiles, and the marks for new deals in _news.
 * Refresh goes through both lists and updates what they show, whenever the shop or the ticket
 * count changes and after a purchase attempt. Taps on tiles run Buy, which goes through Checkout,
 * while the banner and its button open the pass offer.
 */
using Corvane.Data;
using Corvane.Data.Records.TestSite;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop;
using Corvane.Meta.Shop.Views;
using Corvane.Meta.TestSite.Popups;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using R3;

namespace Corvane.Meta.TestSite.Views;

/// <summary>The shop of the test site: the tester pass, what can be bought a few times a week, and what tester tokens buy.</summary>
public sealed class TestSiteShopPage(
    TestSiteShop shop,
    TestSitePass pass,
    TestSiteActivityController activity,
    TestSiteTicketsService tickets,
    TestSitePlayerData player,
    PurchaseService purchases,
    Checkout checkout,
    ItemCards cards,
    ItemPictures pictures,
    CardUpgrades upgrades,
    ClockPill clock,
    ClockPill passClock,
    Func<GoodsTile> createTile,
    Screens screens,
    SoundController sounds,
    LocalizationManager texts) : Behaviour
{
    private const float Edge = 30, Width = 1020, Gap = 18;
    /// <summary>
    /// The first two token deals get the tall row with names, and the rest share the lower row.
    /// </summary>
    private const int LargeItems = 2;

    private readonly Button _pass = new(new()) { Breathes = true };
    private readonly SceneObject _owned = new("Owned pass", Rect.At(34, 180, 330, 60)) { Parts.Picture(Rect.At(0, -4, 68, 68), "ui/check") };
    private readonly PointerArea _banner = new();
    /// <summary>
    /// Keeps what Refresh needs to describe a tile again: its deal and whether it is large.
    /// </summary>
    private readonly List<(GoodsTile Tile, Deal Deal, bool IsLarge)> _tiles = [];
    private readonly List<(SceneObject Mark, Deal Deal)> _news = [];

    protected override void OnAwake()
    {
        clock.Until = passClock.Until = () => pass.EndTime;
        // The button and the whole banner lead to the same offer. Refresh turns both off once the
        // player has the pass.
        _pass.Clicked += Offer;
        _banner.Clicked += Offer;
        _owned.Add(new SceneObject("Time left", Rect.At(82, 2, 240, 56)) { passClock });
        // Read once for building the rows. Refresh updates these tiles, but neither adds nor
        // removes any.
        var (supplies, tokens) = (shop.Supplies, shop.TokenDeals);
        Object.Add(
        [
            new("Pass", Rect.At(Edge, 138, Width, 282))
            {
                _banner,
                new Visual(new PassBannerLook(activity.CurrentMode)),
                Parts.Sentence(Rect.At(34, 16, 330, 148), Own("TESTER_PASS"), Lettering.Loud(64), TextAlign.Left),
                new SceneObject("Get the pass", Rect.At(34, 168, 330, 84)) { _pass },
                _owned,
                MarkNew(pass.PassDeal, 8, 8),
            },
            Title(444, "SUPPLIES", "ui/gift"),
            new("Ends", Rect.At(806, 452, 240, 56)) { clock },
            Parts.Show(Rect.At(16, 830, 1048, 874), new PanelLook { Radius = 44 }),
            Title(842, "FOR_TOKENS", "items/tester-token"),
        ]);
        AddRow(supplies, 546, 262, isLarge: false);
        AddRow([.. tokens.Take(LargeItems)], 946, 370, isLarge: true);
        AddRow([.. tokens.Skip(LargeItems)], 1356, 300, isLarge: false);
        Keep(shop.Changed.Listen(Refresh));
        // Subscribing runs the first Refresh at once, so this has to follow the rows and the
        // banner.
        Keep(player.TestSiteTickets.Subscribe(_ => Refresh()));

        void Offer() => Forget(OfferPass());
    }

    private string Own(string key) => texts.GetLocalization(key, "TestSite").ToUpper(texts);

    private SceneObject Title(float y, string key, string picture) => new(key, Rect.At(0, y, 780, 84))
    {
        Parts.Picture(Rect.At(40, 8, 68, 68), picture),
        Parts.Text(Rect.At(120, 12, 640, 62), Own(key), Lettering.Loud(48), TextAlign.Left),
    };

    private void AddRow(IReadOnlyList<Deal> deals, float y, float height, bool isLarge)
    {
        // Tiles share the width that the gaps leave: three get (1020 − 2 × 18) / 3 = 328 each, two
        // get 501. An empty list adds nothing, because the loop doesn't run.
        var width = (Width - Gap * (deals.Count - 1)) / deals.Count;
        foreach (var (i, deal) in deals.Index())
        {
            var tile = createTile();
            tile.Clicked.Listen(() => Forget(Buy(deal)));
            // The first reward names the object, and Describe takes the picture and the count from
            // it too, so a deal needs at least one.
            Object.Add(new SceneObject(pictures.Of(deal.Rewards[0]), Rect.At(Edge + i * (width + Gap), y, width, height)) { tile, MarkNew(deal, 24, 36) });
            _tiles.Add((tile, deal, isLarge));
        }
    }

    /// <summary>
    /// Creates the mark and registers it in _news, so that Refresh can show or hide it as the
    /// deal's state changes.
    /// </summary>
    private SceneObject MarkNew(Deal deal, float x, float y)
    {
        var mark = new SceneObject("New", Rect.At(x, y, 0, 0)) { new Marker(new(Palette.Orange, "", 18)) };
        _news.Add((mark, deal));
        return mark;
    }

    private void Refresh()
    {
        foreach (var (mark, deal) in _news) mark.Active = shop.IsNew(deal);
        (_pass.Object.Active, _banner.Interactable, _owned.Active) = (!pass.IsPremium, !pass.IsPremium, pass.IsPremium);
        // The price is put on a new look each time, so the button follows a price that has changed
        // or arrived since.
        _pass.Look = checkout.PutPrice(new ButtonLook { Tones = Palette.Yellow, Lip = 10, Radius = 30 }, purchases.GetPrice(pass.PassDeal));
        foreach (var (tile, deal, isLarge) in _tiles) tile.Show(Describe(deal, isLarge));
    }

    /// <summary>
    /// Turns a deal's current state into what its tile shows. A large tile has the item's name and
    /// a fixed badge. A small one tells how many are left, but only if the deal has a product and a
    /// price and isn't sold out.
    /// </summary>
    private Goods Describe(Deal deal, bool isLarge)
    {
        var (item, price, left) = (deal.Rewards[0], purchases.GetPrice(deal), shop.GetLeft(deal));
        // Applies only while some are left, so a sold-out deal is shown as off without the ticket
        // lock as well.
        var isTooMuch = left > 0 && !tickets.HasRoomFor(item);
        return new(
            new(pictures.Of(item), cards.TonesOf(item), ItemCards.CountOf(item, texts), isLarge ? cards.NameOf(item) : "")
            {
                IsOff = left == 0 || isTooMuch,
                CompletesLevel = upgrades.Completes(item),
                Sign = cards.CardOf(item) is { } card ? cards.SignOf(card, upgrades.GetState(card)) : null,
            },
            price)
        {
            // Tells why the deal is blocked: with 9 tickets held and a limit of 10, a pack that
            // doesn't fit shows 9/10.
            Lock = isTooMuch ? $"{tickets.Count}/{tickets.Config.TicketsLimit}" : "",
            Badge = isLarge ? Own("ONLY_HERE") : deal.Product is not null && price is not null && left > 0 ? Own("LEFT").With(left) : "",
        };
    }

    private async Task Buy(Deal deal)
    {
        // Done before the purchase, so the deal counts as viewed even if the player then declines.
        shop.MarkViewed(deal);
        // If the player has too few tester tokens, BUY is grey, and a tap on it tells where to find more.
        var receipt = purchases.GetPrice(deal) is { } price
            ? await checkout.AskAndBuy(deal, blocksWhenTooDear: price.InventoryType == EInventoryType.TesterToken)
            : checkout.Buy(deal);
        // The page may have been closed while the player was deciding. Then there are no tiles to
        // update, and no receipt is shown over another screen.
        if (!IsAlive) return;
        // Runs whether or not the purchase went through, because the mark for new deals may have
        // changed too. It comes before the receipt, so the tiles are up to date while that is
        // shown.
        Refresh();
        if (receipt.IsDone) await checkout.Show(receipt);
    }

    private async Task OfferPass()
    {
        // Waits until the popup closes. The sound is played only if it closed with Buy.
        if (await screens.ShowScreenOnMainLayer<TestSitePassOfferPopup>() == ClosingResult.Buy) sounds.PlaySound(ESound.UX_GotRewardOpen);
    }

    private sealed record PassBannerLook(ETestSiteMode Mode) : Look
    {
        protected override (float Sides, float Below) Overhang => (42, 56);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            // Painted before the clip is set, because the panel may reach beyond the bounds, for
            // which Overhang leaves room.
            painter.Draw(new PanelLook(new(Palette.Rgb(0x5FE0C0), Palette.Rgb(0x128A78))) { Width = Width, Height = Height, Radius = 42 });
            canvas.Save();
            // Inset by 4, with the radius reduced from 42 to 38 to match, so the rays and the
            // strip leave the panel's rim free.
            canvas.Clip(new Box(4, 4, Width - 8, Height - 8, 38));
            canvas.Rays(Width * 0.7f, Height / 2, 520, 18, SkiaSharp.SKColors.White.Fade(0.28f));
            canvas.Fill(new Box(0, Height - 44, Width, 44), Palette.Rgb(0x0A4A40).Fade(0.7f));
            // The pass takes the place of the middle tower. It is painted last and larger, so that
            // it lies over the two towers beside it.
            var (left, _, right) = TestSiteSceneLook.FiguresOf(Mode);
            painter.Picture(left, Width * 0.5f, Height * 0.55f, 200);
            painter.Picture(right, Width * 0.91f, Height * 0.55f, 200);
            painter.Picture("items/tester-pass", Width * 0.71f, Height * 0.48f, 290);
            canvas.Restore();
        }
    }
}
