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
/// Offers the golden side of a pass. Whoever takes it meets the celebration; then the popup closes with <see cref="ClosingResult.Buy"/>.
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

    protected SceneObject Content { get; } = new("Content", Rect.Fill());

    protected string Pass(string key) => Texts.GetLocalization(key, "Pass");

    protected SceneObject ShowReward(InventoryItem item, Rect place) =>
        new("Reward", place) { new ItemArea(item, ItemScreens), new Card(Cards.LookOf(item)) };

    protected void Explain(InventoryItem item) => ItemScreens.Explain(item);

    /// <summary>The foot of the popup: a button for each way to take the golden side.</summary>
    protected void AddDeals(SeasonPass pass, float top)
    {
        (Ends, Clock.Until) = (pass.EndTime, () => pass.EndTime);
        foreach (var deal in pass.PremiumDeals)
        {
            var look = new ButtonLook(Pass("GET").ToUpper(Texts)) { Lip = 14, Radius = 44 };
            // What makes one of several dearer comes on top.
            if (pass.PremiumDeals.Count > 1) look = look with { Text = $"+{deal.Rewards[0].Count}", Picture = Pictures.Of(deal.Rewards[0]) };
            var button = new Button(look);
            var price = CreatePrice(button, deal);
            price.OnBought += receipt => Forget(Celebrate(receipt));
            Content.Add(new SceneObject("Get", Rect.At(44, top, 772, 140)) { button, price });
            top += DealStep;
        }
        Height = top + 20;
    }

    private async Task Celebrate(Receipt receipt)
    {
        await Screens.ShowScreenOnMainLayer<GoldenPassScreen>(screen => screen.Initialize(receipt));
        Close(ClosingResult.Buy);
    }
}
