using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Passes.Views;

/// <summary>
/// Presents the golden side of a pass, and what the player would get of it at once. Whoever takes it meets the celebration;
/// then the popup closes with <see cref="ClosingResult.Buy"/>.
/// </summary>
public sealed class BattlePassBuyScreen(ItemCards cards, ItemPictures pictures, ClockPill clock, Func<Button, Deal, PriceButton> createPrice) : FramedPopup(PopupWidth, 1500)
{
    private const float PopupWidth = 860;
    private const int ShownRewards = 4;

    private readonly SceneObject _content = new("Content", Rect.Fill());

    public void Initialize(SeasonPass pass)
    {
        (Title, Mood) = (Text("PASS_GOLDEN"), Palette.Purple);
        clock.Until = pass.SeasonEndTime;
        pass.OnOffered();
        var ready = pass.Closed.ToArray();
        _content.Add(
        [
            Parts.Text(Rect.At(50, 612, 400, 80), Text("PASS_SEASON").With(pass.Season).ToUpper(Texts), Lettering.Loud(60), TextAlign.Left),
            Parts.Text(Rect.At(40, 752, 780, 80), Pass("GOLDEN_REWARDS").With(pass.LevelsCount + 1).ToUpper(Texts), Lettering.Loud(54)),
            .. ChooseRewards(pass, ready).Index().Select(reward => new SceneObject("Reward", Rect.At(44 + reward.Index * 198, 844, 178, 233)) { new Card(cards.LookOf(reward.Item)) }),
        ]);
        var top = 1104f;
        if (ready.Length > 0)
        {
            _content.Add(new SceneObject("Ready", Rect.At(44, top, 772, 96))
            {
                new Visual(new WellLook(new Shade(Palette.Rgb(0xE4F7D8), Palette.Rgb(0xC8EDB4)))),
                Parts.Picture(Rect.At(20, 9, 78, 78), "ui/check"),
                Parts.Text(Rect.At(112, 18, 640, 60), Pass("READY_AT_ONCE").With(ready.Length), Lettering.Plain(44, Palette.Green.Lip), TextAlign.Left),
            });
            top += 122;
        }
        foreach (var deal in pass.PremiumDeals)
        {
            var look = new ButtonLook(Pass("GET").ToUpper(Texts)) { Lip = 14, Radius = 44 };
            // What makes one of several dearer.
            if (pass.PremiumDeals.Count > 1) look = look with { Text = ItemCards.CountOf(deal.Rewards[0]), Picture = pictures.Of(deal.Rewards[0]) };
            var button = new Button(look);
            var price = createPrice(button, deal);
            price.OnBought += receipt => Stage.Errors.Forget(nameof(GoldenPassScreen), Celebrate(receipt));
            _content.Add(new SceneObject("Get", Rect.At(44, top, 772, 140)) { button, price });
            top += 170;
        }
        Height = top + 20;
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Stage", Rect.At(26, 26, 808, 700))
        {
            new Visual(new StageLook(Palette.Purple)),
            new SceneObject("Rays", Rect.At(6, 6, 796, 580)) { new Rays(Palette.Rgb(0xFFE08A).Fade(0.5f)) { Radius = 560 } },
            Parts.Show(Rect.At(3, 580, 802, 117), new FlatLook(Palette.Rgb(0x3A1680)) { Radius = 38 }),
            Parts.Picture(Rect.At(214, 250, 380, 380), "chests/105-pass-legendary"),
            new SceneObject("Crown", Rect.At(289, 90, 230, 230)) { new Picture("items/premium") { Floats = true } },
            new SceneObject("Ends", Rect.At(520, 602, 256, 70)) { clock },
        },
        _content,
    ];

    private string Pass(string key) => Texts.GetLocalization(key, "Pass");

    /// <summary>What waits is the strongest reason; else the great ones ahead.</summary>
    private static IEnumerable<InventoryItem> ChooseRewards(SeasonPass pass, PassPlace[] ready) =>
        (from row in Enumerable.Range(0, pass.LevelsCount)
         orderby pass.Config.BPLevels[row].IsSignificantReward descending, ready.Contains(new(row, true)) descending
         select pass.RewardAt(new(row, true))).DistinctBy(static item => (item.InventoryType, item.SubType)).Take(ShownRewards);

    private async Task Celebrate(Receipt receipt)
    {
        await Screens.ShowScreenOnMainLayer<GoldenPassScreen>(screen => screen.Initialize(receipt));
        Close(ClosingResult.Buy);
    }
}
