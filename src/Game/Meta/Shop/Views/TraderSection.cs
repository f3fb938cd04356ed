/*
 * Shows the trader's current goods and handles taking, buying and calling for new ones. Tile 0 is
 * the gift and tile i is product i - 1, an order that Refresh, CreateTile and the layout share.
 * When the trader's Came signal is raised, ShowNewGoods refreshes the tiles and drops them onto
 * the shelves. TakeGift and Buy hold the goods until their receipt has been shown, while Call
 * takes a waiting gift first and then uses a premium call or a break.
 */
using Corvane.Services.Analytics;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop.Trading;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Shop.Views;

/// <summary>The trader's stall in the shop: his gift and five packs of cards, with a button that calls him.</summary>
public sealed class TraderSection(
    Trader trader, Checkout checkout, CardUpgrades upgrades, RewardedBreaks breaks, ItemCards cards, ItemPictures pictures,
    Countdown nextVisit, Countdown tomorrow, DateTimeService clock, AnalyticsHelper analytics, Func<GoodsTile> createTile) : ShopSection
{
    private const float Cell = 326, SecondsBetweenDrops = 0.04f, SecondsTillNextCall = 0.7f;

    private readonly Button _call = new(new());
    private readonly SceneObject _needsBreak = new("Needs a break", Rect.At(1006, -2, 68, 68)) { new Picture("ui/time") };
    private GoodsTile[] _tiles = [];
    private SceneObject _tomorrow = null!;
    /// <summary>
    /// Negative infinity makes the time since the last visit infinite, so the first call is never
    /// ignored as too early.
    /// </summary>
    private double _cameAt = double.NegativeInfinity;

    public override int Order => 10;

    public override float Height => 950;

    public override IEnumerable<InventoryItem> Goods => trader.GetProducts().Where(static deal => deal.IsLeft!()).Select(static deal => deal.Rewards[0]);

    public override IEnumerable<InventoryItem> Gifts => trader.HasGift ? trader.GetGift().Rewards : [];

    public override void Refresh()
    {
        // The gift must come first to land on tile 0. There must not be more deals than tiles,
        // since each deal's index picks its tile.
        var deals = trader.GetProducts().Prepend(trader.GetGift()).ToList();
        foreach (var (i, deal) in deals.Index())
        {
            var item = deal.Rewards[0];
            _tiles[i].Show(new(
                new(
                    pictures.Of(item),
                    i == 0 ? Palette.Yellow : cards.TonesOf(item),
                    ItemCards.CountOf(item, Texts),
                    i == 0 ? Text("TRADER_GIFT") : cards.NameOf(item))
                {
                    IsOff = !deal.IsLeft!(),
                    CompletesLevel = upgrades.Completes(item),
                    Sign = cards.CardOf(item) is { } card ? cards.SignOf(card, upgrades.GetState(card)) : null,
                },
                deal.Price));
        }
        ShowCalls();
    }

    protected override void OnAwake()
    {
        _call.Clicked += () => Forget(Call());
        // The doubled braces leave a plain {0} in the sentence, as the place for the remaining
        // time.
        var keeper = Parts.Picture(Rect.At(45, -1, 186, 186), "heroes/2-racketeer");
        (nextVisit.Until, nextVisit.Sentence) = (() => trader.NextVisit, $"{Text("TRADER_NEW_GOODS")} {{0}}");
        (nextVisit.Align, nextVisit.Style) = (TextAlign.Left, Lettering.Loud(36, Palette.SoftText));
        // Counts to the start of the next day. The day is read anew with each call, so the target
        // moves on after midnight.
        tomorrow.Until = () => clock.Today.AddDays(1);
        _tiles = [.. Enumerable.Range(0, 1 + Trader.Products).Select(CreateTile)];
        // Tiles fill rows of three: tile 4 is in column 1 of row 1, at 386, 578. Its lower edge is
        // at 882, slightly below the top of the plank at 874, so it stands on the wood.
        Object.Add(
        [
            keeper,
            Parts.Text(Rect.At(262, 4, 520, 76), Text("TRADER_TITLE").ToUpper(Texts), Lettering.Loud(62), TextAlign.Left),
            Parts.Picture(Rect.At(260, 84, 48, 48), "ui/time"),
            new("Next visit", Rect.At(318, 82, 470, 54)) { nextVisit },
            new("Call", Rect.At(812, 28, 244, 92))
            {
                _call,
                new ImpressionItem { Type = AdPlacement.ShopRefreshTrader.AnalyticsName() },
                (_tomorrow = new("Tomorrow", Rect.Fill(left: 10, right: 10)) { tomorrow }),
                new SceneObject("Not today", Rect.Fill()) { new DisabledButtonArea(_call, () => _tomorrow.Pop(1.2f)) },
            },
            _needsBreak,
            new("Stall", Rect.At(36, 176, 1008, 722)) { new Visual(new StallLook()) },
            .. _tiles.Select((tile, i) => new SceneObject(i == 0 ? "Gift" : $"Product {i}", Rect.At(60 + i % 3 * Cell, 252 + i / 3 * Cell, 308, 304)) { tile }),
            Parts.Show(Rect.At(24, 158, 1032, 78), new AwningLook()),
        ]);
        keeper.Play(new Sequence().Then(keeper.TurnTo(2, 1.2f)).Then(keeper.TurnTo(-2, 1.2f)).Repeat(returning: true));
        Keep(trader.Came.Listen(ShowNewGoods));
        // Has to come after the tiles and the countdown are created, because Refresh uses both.
        KeepTrue(Refresh, () => (trader.PremiumCallsLeft, trader.CallsLeft));
    }

    private GoodsTile CreateTile(int index)
    {
        var tile = createTile();
        tile.Clicked.Listen(() => Forget(index == 0 ? TakeGift(tile) : Buy(index - 1, tile)));
        return tile;
    }

    private void ShowNewGoods()
    {
        // Call compares this with the time of a tap to ignore one that comes too soon.
        _cameAt = Stage.Clock.RealTime;
        Refresh();
        // The tiles fall one after another: tile 0 at once, tile 5 after 0.2 seconds.
        foreach (var (i, tile) in _tiles.Index()) tile.Drop(i * SecondsBetweenDrops);
    }

    /// <summary>Updates the button that calls the trader.</summary>
    private void ShowCalls()
    {
        // Premium calls go first, as in Call. With 2 of them the button reads "2". With none, it
        // shows the calls left of the day's total, and with neither it is empty and gives way to
        // the countdown until tomorrow.
        var (free, left) = (trader.PremiumCallsLeft, trader.CallsLeft);
        var canCall = free > 0 || left > 0;
        _call.Look = new(free > 0 ? $"{free}" : left > 0 ? $"{left}/{Trader.CallsADay}" : "")
        {
            Picture = canCall ? "ui/refresh" : null, Tones = Palette.Blue, Lip = 10, TextSize = 44,
        };
        _call.Interactable = canCall;
        _tomorrow.Active = !canCall;
        // Shown only if the next call would really cost a break.
        _needsBreak.Active = free == 0 && left > 0 && !breaks.AreFree;
    }

    private async Task Call()
    {
        // A second tap right after the goods were replaced is ignored, because it would replace them unseen.
        if (Stage.Clock.RealTime - _cameAt < SecondsTillNextCall) return;
        // Otherwise, the gift would be replaced together with the other goods.
        if (trader.HasGift) await TakeGift(_tiles[0]);
        // The first condition already makes the call if it can, so nothing is left to do then.
        // CallsLeft is read only after the gift, because taking it may have taken a while.
        if (trader.TryCallWithPremium() || trader.CallsLeft < 1) return;
        LogBreak("refresh_trader_ads", AdPlacement.ShopRefreshTrader);
        // A call is used up only after the break was completed.
        if (await breaks.Take(AdPlacement.ShopRefreshTrader)) trader.TryCall();
    }

    private async Task TakeGift(GoodsTile tile)
    {
        // Held until the method ends, on early returns too, so it also covers the time in which
        // the receipt is shown and the gift can be doubled.
        using var hold = trader.HoldGoods();
        var receipt = checkout.Buy(trader.GetGift());
        if (!receipt.IsDone) return;
        var gift = receipt.Received[0];
        analytics.LogTapTab("shop", nameof(ShopScreen), "free_reward_claim", $"reward:{gift.InventoryType}*{gift.SubType}*{gift.Count}");
        tile.Squash();
        // Greys out the gift before the receipt opens, not after the player has closed it.
        Refresh();
        await checkout.Show(receipt, trader.CanDoubleGift ? Double(AdPlacement.ShopFreeDouble) : null);
    }

    private async Task Buy(int index, GoodsTile tile)
    {
        // The hold starts before the deal is looked up, because the index is only right as long as
        // the goods stay the same while the player is asked.
        using var hold = trader.HoldGoods();
        var receipt = await checkout.AskAndBuy(trader.GetProducts()[index]);
        if (!receipt.IsDone) return;
        tile.Squash();
        Refresh();
        // Goes by the card that was received. A legendary one comes without the offer to double
        // it.
        var isLegend = cards.RarityOf(receipt.Received[0]) == ERarityType.Legendary;
        await checkout.Show(receipt, isLegend ? null : Double(AdPlacement.TraderRewardDouble));
    }

    /// <summary>
    /// The break is logged when the offer reports it as earned, not when the offer is made.
    /// </summary>
    private RewardOffer Double(AdPlacement placement) => new(placement) { Earned = () => LogBreak("reward_double_ads", placement) };

    private void LogBreak(string button, AdPlacement placement) =>
        analytics.LogTapTab("shop", nameof(ShopScreen), button, $"placement:{placement.AnalyticsName()}");
}
