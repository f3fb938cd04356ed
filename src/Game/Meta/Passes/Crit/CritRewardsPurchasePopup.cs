using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Crit;

/// <summary>What the whole golden side of the crit road holds, and how much of it the player gets at once.</summary>
public sealed class CritRewardsPurchasePopup(CritRewardsService track, ItemCards cards, Func<Button, Deal, PriceButton> createPrice) : FramedPopup(860, 880)
{
    private const int ShownRewards = 4;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Text("CRIT_PASS"), Palette.Yellow);
        var button = new Button(new(Texts.GetLocalization("GET", "Pass").ToUpper(Texts)) { Lip = 14, Radius = 44 });
        var price = createPrice(button, track.PassDeal);
        price.OnBought += _ => Close(ClosingResult.Buy);
        var ready = track.ReachedCount;
        var top = ready > 0 ? 674 : 540;
        return
        [
            Parts.Sentence(Rect.At(60, 90, 740, 130), Text("CRIT_PASS_TEXT"), Lettering.Plain(44)),
            .. Total(track.Levels.Count).Index().Select(total => new SceneObject("Reward", Rect.At(44 + total.Index * 198, 250, 178, 233)) { new Card(cards.LookOf(total.Item)) }),
            new("Ready", ready > 0 ? Rect.At(44, 540, 772, 96) : new())
            {
                new Visual(new WellLook(new Shade(Palette.Rgb(0xE4F7D8), Palette.Rgb(0xC8EDB4)))),
                Parts.Picture(Rect.At(20, 9, 78, 78), "ui/check"),
                Parts.Text(Rect.At(112, 18, 640, 60), Texts.GetLocalization("READY_AT_ONCE", "Pass").With(ready), Lettering.Plain(44, Palette.Green.Lip), TextAlign.Left),
            },
            new("Get", Rect.At(44, 674, 772, 150)) { button, price },
        ];
    }

    /// <summary>The best first.</summary>
    private IEnumerable<InventoryItem> Total(int levels) =>
        cards.Sort(InventoryItemsService.Collapse(track.Levels.Take(levels).SelectMany(static level => level.PremiumRewards))).OrderByDescending(cards.RarityOf).Take(ShownRewards);
}
