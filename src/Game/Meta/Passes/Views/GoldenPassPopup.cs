using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Passes.Views;

/// <summary>
/// A popup that offers the golden side of a pass. After the purchase, it celebrates, and then closes with <see cref="ClosingResult.Buy"/>.
/// </summary>
public abstract class GoldenPassPopup() : FramedPopup(PopupWidth, 1500)
{
    protected const float CardStep = 198, CardWidth = 178, CardHeight = 233;

    private const float PopupWidth = 860, DealStep = 170;

    public required ItemCards Cards { protected get; init; }

    public required ItemPictures Pictures { private get; init; }

    public required InventoryItemScreenService ItemScreens { private get; init; }

    public required ClockPill Clock { protected get; init; }

    public required Func<Button, Deal, PriceButton> CreatePrice { private get; init; }

    /// <summary>The part of the popup that shows the pass and the purchases.</summary>
    protected SceneObject Content { get; } = new("Content", Rect.Fill());

    /// <summary>A text of the passes, in the player's language.</summary>
    protected string Pass(string key) => Texts.GetLocalization(key, "Pass");

    /// <summary>A card with a reward. A tap explains it.</summary>
    protected SceneObject ShowReward(InventoryItem item, Rect place) =>
        new("Reward", place) { new ItemArea(item, ItemScreens), new Card(Cards.LookOf(item)) };

    protected void Explain(InventoryItem item) => ItemScreens.Explain(item);

    /// <summary>Adds the foot of the popup, with a button for each purchase that opens the golden side.</summary>
    protected void AddDeals(SeasonPass pass, float top)
    {
        (Ends, Clock.Until) = (pass.EndTime, () => pass.EndTime);
        foreach (var deal in pass.PremiumDeals)
        {
            var look = new ButtonLook(Pass("GET").ToUpper(Texts)) { Lip = 14, Radius = 44 };
            // If there are several purchases, each button shows what comes on top of the golden side.
            if (pass.PremiumDeals.Count > 1) look = look with { Text = $"+{deal.Rewards[0].Count}", Picture = Pictures.Of(deal.Rewards[0]) };
            var button = new Button(look);
            var price = CreatePrice(button, deal);
            price.OnBought += receipt => Forget(Celebrate(Texts.GetLocalization(pass.Premium.Name), receipt));
            Content.Add(new SceneObject("Get", Rect.At(44, top, 772, 140)) { button, price });
            top += DealStep;
        }
        Height = top + 20;
    }

    private async Task Celebrate(string name, Receipt receipt)
    {
        await Screens.ShowScreenOnMainLayer<GoldenPassScreen>(screen => screen.Initialize(name, receipt));
        Close(ClosingResult.Buy);
    }
}
