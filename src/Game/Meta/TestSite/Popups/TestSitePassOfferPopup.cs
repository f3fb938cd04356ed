/*
 * Presents the tester pass with its remaining time, the rewards it opens and a button to buy it.
 * ComposeContent gathers the premium rewards of the track into cards and binds the button to the
 * pass's deal, whose purchase closes the popup. OnStart reports the deal to the shop as viewed, so
 * opening the popup is enough for that.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.TestSite.Popups;

/// <summary>
/// The popup that sells the tester pass, which opens the golden side of the week's track. After the purchase, it closes with
/// <see cref="ClosingResult.Buy"/>.
/// </summary>
public sealed class TestSitePassOfferPopup(
    TestSiteConfig config,
    TestSitePass pass,
    TestSiteShop shop,
    ItemCards cards,
    InventoryItemScreenService itemScreens,
    ClockPill clock,
    Func<Button, Deal, PriceButton> createPrice) : FramedPopup(PopupWidth, 1480)
{
    private const float PopupWidth = 900;
    /// <summary>
    /// Card 7, counted from 0, lands in column 2 of row 1, at x = 40 + 2 * 166 = 372 and y = 796 +
    /// 222 = 1018. Two rows end at 1220, above the button at 1284; an eleventh card would start a
    /// third row that runs into it.
    /// </summary>
    private const int InRow = 5;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood, Ends) = (Own("TESTER_PASS"), Palette.Green, pass.EndTime);
        clock.Until = () => pass.EndTime;
        var button = new Button(new() { Lip = 14, Radius = 44 }) { Breathes = true };
        var price = createPrice(button, pass.PassDeal);
        price.OnBought += _ => Close(ClosingResult.Buy);
        // The last level is left out because it stands for the repeating chest after the track,
        // not for a single reward.
        var rewards = InventoryItemsService.Collapse(config.Pass.BPLevels.SkipLast(1).Select(static level => level.PremiumInventoryItem));
        return
        [
            Parts.Show(Rect.At(26, 26, 848, 560), new StageLook(Palette.Green),
                new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(Palette.Rgb(0xE0FFC0).Fade(0.45f)) { Radius = 560 } },
                new SceneObject("Pass", Rect.At(204, 50, 440, 440)) { new Picture("items/tester-pass") { Floats = true } },
                new SceneObject("Ends", Rect.At(590, 478, 236, 60)) { clock }),
            Parts.Sentence(Rect.At(50, 600, 800, 104), Own("PASS_TEXT"), Lettering.Plain(40)),
            Parts.Text(Rect.At(50, 712, 800, 62), Own("PASS_BRINGS").ToUpper(Texts), Lettering.Loud(44)),
            .. rewards.Index().Select(item => ShowCard(item.Item, Rect.At(40 + item.Index % InRow * 166, 796 + item.Index / InRow * 222, 154, 202))),
            new("Get", Rect.At(50, 1284, 800, 140)) { button, price },
        ];
    }

    protected override void OnStart()
    {
        base.OnStart();
        shop.MarkViewed(pass.PassDeal);
    }

    private string Own(string key) => Texts.GetLocalization(key, "TestSite");

    private SceneObject ShowCard(InventoryItem item, Rect rect) =>
        new(cards.NameOf(item), rect) { new ItemArea(item, itemScreens), new Card(cards.LookOf(item)) };
}
