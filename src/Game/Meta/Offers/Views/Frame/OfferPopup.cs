using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Frame;

/// <summary>
/// The popup of an offer: a stage with a moving picture, the discount, the time that is left, the rewards and the prices. Each kind of offer has a
/// class of its own, which only adds what is special about it.
/// </summary>
public abstract class OfferPopup : FramedPopup
{
    public const float StageWidth = 944, LowStage = 560;

    protected const float PopupWidth = 988, HighStage = 820;

    private const float StripTop = 614, FootTop = 866, Side = 44, Gap = RewardStrip.PackGap, PriceHeight = 136, FootHeight = 194;

    private readonly SceneObject _star = new("Discount", Rect.At(8, 66, 184, 184)), _foot = new("Prices", Rect.At(0, FootTop, PopupWidth, PriceHeight));
    private readonly List<PriceButton> _prices = [];

    protected OfferPopup()
        : base(PopupWidth, FootTop + FootHeight) => OpenSound = ESound.UX_PopUp_OpenOffer;

    public required RewardStrip Rewards { protected get; init; }

    public required ClockPill Clock { private get; init; }

    public required Checkout Checkout { protected get; init; }

    public required PurchaseService Purchases { protected get; init; }

    public required Func<Button, Deal, PriceButton> CreatePrice { private get; init; }

    protected override float RibbonWidth => 640;

    /// <summary>The height of the stage in canvas units. A high stage shows all rewards itself, so there are no tiles below it.</summary>
    protected virtual float StageHeight => LowStage;

    /// <summary>The reward that the stage shows above all. A tap on the stage explains it. Null for none.</summary>
    protected InventoryItem? About { get; set; }

    /// <summary>The stage, in the upper part of the popup. Its children are placed relative to its upper left corner.</summary>
    protected SceneObject Stand { get; } = new("Stage", Rect.At(22, 22, StageWidth, LowStage));

    /// <summary>Sets the popup's title and colours, and the moment at which the offer ends.</summary>
    protected void Present(string title, Tones mood, DateTime ends)
    {
        (Title, Mood, Clock.Until, Ends) = (title, mood, () => ends, ends);
    }

    /// <summary>Shows a star with a discount in percent. Below 2 percent, there is none.</summary>
    protected void ShowDiscount(int percent) => ShowStar(DiscountStar.Write(percent, Texts));

    /// <summary>Shows a star with a text. If the text is empty, there is none.</summary>
    protected void ShowStar(string text)
    {
        _star.Clear();
        if (text.Length > 0) _star.Add(new SceneObject("Star", Rect.Fill()) { new DiscountStar(text) });
    }

    /// <summary>Adds a band with a name, its rarity and a description along the lower edge of the stage.</summary>
    protected void ShowName(string name, ERarityType rarity, string description = "")
    {
        var tones = Palette.Of(rarity);
        var height = description.Length > 0 ? 128 : 104;
        Stand.Add(new SceneObject("Name", Rect.Bottom(height))
        {
            new Visual(new NameBandLook(tones)),
            Parts.Text(Rect.At(34, description.Length > 0 ? 6 : 16, 600, 72), name.ToUpper(Texts), Lettering.Loud(58), TextAlign.Left),
            Parts.Show(
                Rect.At(StageWidth - 270, description.Length > 0 ? 18 : 26, 236, 52),
                new PillLook(Texts.GetLocalization(GameConstantsWord.GetRarityKey(rarity)).ToUpper(Texts), tones.Face)),
            Parts.Text(Rect.At(36, 76, StageWidth - 72, 42), description, Lettering.Plain(31, tones.Shine), TextAlign.Left),
        });
    }

    /// <summary>Adds a band with a sentence along the lower edge of the stage.</summary>
    protected void ShowNote(string text) => Stand.Add(new SceneObject("Note", Rect.Bottom(74))
    {
        new Visual(new NameBandLook(Palette.Navy)),
        Parts.Text(Rect.Fill(30, 8, 30, 6), text, Lettering.Plain(36, SKColors.White)),
    });

    /// <summary>Shows the rewards of the deal as tiles below the stage, together with the medals that come with it.</summary>
    protected void ShowGoods(Deal deal)
    {
        About = deal.Rewards is [var first, ..] ? first : null;
        InventoryItem[] goods = [.. deal.Rewards, .. Purchases.GetBonus(deal) is { } bonus ? [bonus] : Array.Empty<InventoryItem>()];
        Rewards.Show(goods);
        // Without rewards, the prices move up to the stage, and the popup gets lower.
        var top = goods.Length > 0 || StageHeight != LowStage ? FootTop : StripTop;
        _foot.Rect!.Put(new(0, top), new(PopupWidth, PriceHeight));
        Height = top + FootHeight;
    }

    /// <summary>Shows a button with a price for each deal. A single deal has a wide button.</summary>
    /// <param name="loudest">The index of the deal whose button is green and moves, or −1 for none. The others are blue.</param>
    /// <param name="giftText">The text of the button if the deal costs nothing. If null, it says "free".</param>
    /// <param name="ask">Asks whether the player means it, before a deal is made. Null for no question.</param>
    protected void ShowPrices(IReadOnlyList<Deal> deals, int loudest = 0, string? giftText = null, Func<Task<bool>>? ask = null)
    {
        if (_prices.Count != deals.Count || deals.Count == 0)
        {
            _foot.Clear();
            _prices.Clear();
            foreach (var deal in deals) AddPrice(deal, deals.Count);
        }
        foreach (var (i, price) in _prices.Index())
        {
            var button = price.Object.Get<Button>()!;
            button.Look = button.Look with { Tones = i == loudest ? Palette.Green : Palette.Blue };
            button.Breathes = i == loudest;
            (price.Deal, price.GiftText, price.Ask) = (deals[i], giftText, ask);
            // A deal that was bought has no button any more, which uncovers the check mark below it.
            price.Object.Active = Purchases.Check(deals[i]) != EPurchase.SoldOut;
        }
    }

    /// <summary>Shows one button in place of the prices, for an offer that isn't simply bought.</summary>
    protected void ShowAction(ButtonLook look, Action clicked)
    {
        ShowPrices([]);
        _foot.Add(new SceneObject("Take", Rect.At(Side, 0, PopupWidth - 2 * Side, PriceHeight))
        {
            new Button(look with { Lip = 14, Radius = 44 }, clicked) { Breathes = true },
        });
    }

    /// <summary>Shows a text in place of the price button. It tells what the player has to do first, and what the deal will cost.</summary>
    protected void ShowHint(string text, Deal deal)
    {
        const float priceWidth = 220;
        ShowPrices([]);
        var price = Checkout.PutPrice(new(), Purchases.GetPrice(deal));
        _foot.Add(
        [
            Parts.Sentence(Rect.At(Side, 0, PopupWidth - 3 * Side - priceWidth, PriceHeight), text, Lettering.Plain(46)),
            Parts.Show(Rect.At(PopupWidth - Side - priceWidth, (PriceHeight - 70) / 2, priceWidth, 70), new CurrencyLook(price.Currency!, price.Price!)),
        ]);
    }

    /// <summary>Called after a purchase, when everything is paid and received. Shows the rewards, and then closes the popup.</summary>
    protected virtual async Task OnBought(Receipt receipt)
    {
        await Checkout.Show(receipt);
        Close(ClosingResult.Buy);
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Stand.Rect!.Put(new(22, 22), new(StageWidth, StageHeight));
        Stand.Add(new PointerArea(() =>
        {
            if (About is not null) Explain(About);
        }));
        yield return Stand;
        yield return _star;
        yield return new("Time", Rect.At(PopupWidth - 280, 92, 214, 62)) { Clock };
        if (StageHeight == LowStage) yield return new("Rewards", Rect.At(Side, StripTop, PopupWidth - 2 * Side, RewardStrip.Height)) { Rewards };
        yield return _foot;
    }

    protected void Explain(InventoryItem item) => Rewards.Explain(item);

    private void AddPrice(Deal deal, int count)
    {
        var width = (PopupWidth - 2 * Side - (count - 1) * Gap) / count;
        var button = new Button(new(count == 1 ? Text("OFFER_TAKE").ToUpper(Texts) : "") { Lip = 14, Radius = 44 });
        var price = CreatePrice(button, deal);
        price.OnBought += receipt => Forget(OnBought(receipt));
        var left = Side + _prices.Count * (width + Gap);
        _foot.Add(Parts.Picture(Rect.At(left, 18, width, 100), "ui/check"));
        _foot.Add(new SceneObject($"Take {deal.Product}", Rect.At(left, 0, width, PriceHeight)) { button, price });
        _prices.Add(price);
    }
}
