using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Shop.Premium;

/// <summary>A popup that explains the premium status and shows how long it lasts. If it isn't active, the player can buy some days of it.</summary>
public sealed class PremiumStatusInfoScreen(
    PremiumStatusController premium,
    PlayerAccountData account,
    ShopConfig shop,
    PurchaseService purchases,
    Checkout checkout,
    Countdown left,
    Func<Button, Deal, PriceButton> createPrice) : FramedPopup(PopupWidth, 0)
{
    private const float PopupWidth = 900, FirstRow = 340, RowHeight = 112, Gap = 14;

    /// <summary>The picture beside each advantage in the list.</summary>
    internal static readonly string[] Pictures = ["items/soft-currency", "ui/heart", "ui/tab-shop", "items/golden-ticket"];

    private readonly SceneObject _foot = new("Foot", Rect.At(0, 0, PopupWidth, 0)), _left = new("Left", Rect.At(60, 0, PopupWidth - 120, 54));
    private SceneObject _breaks = null!;

    /// <summary>Adds to the list that the status ends the short breaks between battles, if the player has had any.</summary>
    public void InitializeAfterBattle()
    {
        if (!premium.Active && account.InterstitialCount > 0) Arrange(Pictures.Length + 1);
    }

    /// <summary>Returns the deal that buys the premium status.</summary>
    internal static Deal GetDeal(ShopConfig shop) => new("premium_status", shop.PremiumStatusItem.RewardItems) { Product = shop.PremiumStatusItem.Product };

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Texts.GetLocalization("PREMIUM_TITLE"), Palette.Yellow);
        yield return new("Stage", Rect.At(18, 18, PopupWidth - 36, 300))
        {
            new Visual(new StageLook(Palette.Yellow)),
            new SceneObject("Picture", Rect.Centre(230, 230, 0, 10)) { new Picture("items/premium") { Floats = true } },
        };
        for (var i = 0; i < Pictures.Length; i++) yield return Row(i, Pictures[i], Text($"PREMIUM_INFO_{i + 1}"));
        yield return _breaks = Row(Pictures.Length, "ui/time", Text("NO_BREAKS_TITLE"));
        (left.Until, left.Sentence, left.Style) = (() => premium.EndTime, $"{Text("PREMIUM_LEFT")} {{0}}", Lettering.Plain(36, Palette.SecondaryText));
        _left.Add(left);
        var (offer, ok) = (ComposeOffer(), Parts.Button(Rect.At(225, 66, 450, 124), new(Text("BUTTON_OK").ToUpper(Texts)), () => Close()));
        _foot.Add([_left, offer, ok]);
        KeepTrue(
            () =>
            {
                (_left.Active, offer.Active) = (premium.Active, !premium.Active && purchases.Check(GetDeal(shop)) != EPurchase.SoldOut);
                ok.Active = !offer.Active;
            },
            () => premium.Active);
        yield return _foot;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        Arrange(Pictures.Length);
    }

    private static SceneObject Row(int index, string picture, string text) => Parts.Show(
        Rect.At(40, FirstRow + index * (RowHeight + Gap), PopupWidth - 80, RowHeight), new RowLook(),
        Parts.Picture(Rect.At(18, 16, 80, 80), picture),
        Parts.Sentence(Rect.At(116, 10, PopupWidth - 216, RowHeight - 20), text, Lettering.Plain(36), TextAlign.Left));

    /// <summary>Places the parts below the list.</summary>
    /// <param name="rows">The number of advantages in the list.</param>
    private void Arrange(int rows)
    {
        _breaks.Active = rows > Pictures.Length;
        var top = FirstRow + rows * (RowHeight + Gap);
        _foot.Rect!.Put(new(0, top), new(PopupWidth, 200));
        Height = top + 234;
    }

    /// <summary>Creates the button that buys the premium status.</summary>
    private SceneObject ComposeOffer()
    {
        var deal = GetDeal(shop);
        var button = new Button(new(Text("DAYS").With(deal.Rewards[0].Count).ToUpper(Texts)) { Lip = 14, Radius = 44 });
        var price = createPrice(button, deal);
        price.OnBought += receipt => Forget(ShowBought(receipt));
        return new("Get", Rect.At(64, 50, PopupWidth - 128, 140)) { button, price };
    }

    private async Task ShowBought(Receipt receipt)
    {
        await checkout.Show(receipt);
        Close(ClosingResult.Buy);
    }
}
