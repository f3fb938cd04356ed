using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Offers.Views.Frame;

/// <summary>
/// What the popups of all offers have in common: a stage, the discount, the time that is left, the rewards and the prices.
/// Each kind has a stage of its own, and changes only what sets it apart.
/// </summary>
public abstract class OfferPopup() : FramedPopup(PopupWidth, FootTop + 194)
{
    protected const float PopupWidth = 988, StageWidth = 944, StageHeight = 560;

    private const float StripTop = 614, FootTop = 866, Side = 44, Gap = 16;

    private readonly SceneObject _star = new("Discount", Rect.At(8, 66, 184, 184)), _foot = new("Prices", Rect.At(0, FootTop, PopupWidth, 150));

    public required RewardStrip Rewards { protected get; init; }

    public required ClockPill Clock { private get; init; }

    public required Checkout Checkout { protected get; init; }

    public required PurchaseService Purchases { protected get; init; }

    public required Func<Button, Deal, PriceButton> CreatePrice { private get; init; }

    protected override float RibbonWidth => 640;

    /// <summary>The upper half. Whatever stands on it is measured from its upper left corner.</summary>
    protected SceneObject Stand { get; } = new("Stage", Rect.At(22, 22, StageWidth, StageHeight));

    protected void Present(string title, Tones mood, OfferStageLook stage, DateTime ends)
    {
        (Title, Mood, Clock.Until) = (title, mood, ends);
        Stand.Add(new Visual(stage));
        Clock.Expired += ShowEnd;
    }

    /// <summary>In percent; none below 2.</summary>
    protected void ShowDiscount(int percent)
    {
        foreach (var old in _star.Children.ToArray()) old.Destroy();
        if (percent > 1) _star.Add(new SceneObject("Star", Rect.Fill()) { new DiscountStar(percent) });
    }

    /// <summary>A band along the lower edge of the stage, which covers the feet of whoever stands there.</summary>
    protected void ShowName(string name, ERarityType rarity)
    {
        var tones = Palette.Of(rarity);
        Stand.Add(new SceneObject("Name", Rect.Bottom(104))
        {
            new Visual(new NameBandLook(tones)),
            Parts.Text(Rect.At(34, 16, 570, 72), name.ToUpperInvariant(), Lettering.Loud(58), TextAlign.Left),
            Parts.Show(Rect.At(StageWidth - 270, 26, 236, 52), new PillLook(Texts.GetLocalization(GameConstantsWord.GetRarityKey(rarity)).ToUpperInvariant(), tones.Face)),
        });
    }

    /// <summary>All that comes with the deal, medals too.</summary>
    protected void ShowGoods(Deal deal) => Rewards.Show([.. deal.Rewards, .. Purchases.GetBonus(deal) is { } bonus ? [bonus] : Array.Empty<InventoryItem>()]);

    /// <summary>One deal has a wide button. Of several, the loudest is green.</summary>
    protected void ShowPrices(IReadOnlyList<Deal> deals, int loudest = 0)
    {
        foreach (var old in _foot.Children.ToArray()) old.Destroy();
        var width = (PopupWidth - 2 * Side - (deals.Count - 1) * Gap) / Math.Max(1, deals.Count);
        foreach (var (i, deal) in deals.Index())
        {
            var look = new ButtonLook(deals.Count == 1 ? Text("OFFER_TAKE").ToUpperInvariant() : "") { Tones = i == loudest ? Palette.Green : Palette.Blue, Lip = 14, Radius = 44 };
            var button = new Button(look) { Breathes = i == loudest };
            var price = CreatePrice(button, deal);
            price.OnBought += receipt => Stage.Errors.Forget(GetType().Name, OnBought(deal, receipt));
            _foot.Add(new SceneObject($"Take {deal.Product}", Rect.At(Side + i * (width + Gap), 0, width, 136)) { button, price });
        }
    }

    /// <summary>All is paid and received. Shows it, and closes the popup below.</summary>
    protected virtual async Task OnBought(Deal deal, Receipt receipt)
    {
        await Checkout.Show(receipt);
        Close(ClosingResult.Buy);
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        Stand,
        _star,
        new("Time", Rect.At(PopupWidth - 280, 92, 214, 62)) { Clock },
        new("Rewards", Rect.At(Side, StripTop, PopupWidth - 2 * Side, RewardStrip.Height)) { Rewards },
        _foot,
    ];

    /// <summary>The player may go on reading, but there is nothing more to take.</summary>
    private void ShowEnd()
    {
        ShowPrices([]);
        _foot.Add(Parts.Sentence(Rect.Fill(Side, 20, Side), Texts.GetLocalization("ENDED", "Offers"), Lettering.Value(46, Palette.SecondaryText)));
    }
}
