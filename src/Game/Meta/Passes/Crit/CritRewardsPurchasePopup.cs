using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Crit;

/// <summary>
/// The popup that sells the golden side of the crit track. It shows the best rewards of the whole side, and those that the player would get at once.
/// </summary>
public sealed class CritRewardsPurchasePopup(
    CritRewardsService track, ItemCards cards, InventoryItemScreenService itemScreens, Func<Button, Deal, PriceButton> createPrice) : FramedPopup(860, 0)
{
    private const int ShownRewards = 4, ShownReady = 5;
    private const float CardsTop = 230, ReadyTop = 486, Foot = 206;

    private float _end = ReadyTop + 8;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Text("CRIT_PASS"), Palette.Yellow);
        var button = new Button(new(Texts.GetLocalization("GET", "Pass").ToUpper(Texts)) { Lip = 14, Radius = 44 });
        var price = createPrice(button, track.PassDeal);
        price.OnBought += _ => Close(ClosingResult.Buy);
        yield return Parts.Sentence(Rect.At(60, 80, 740, 130), Text("CRIT_PASS_TEXT"), Lettering.Plain(44));
        foreach (var (i, item) in Total(track.Levels.Count).Take(ShownRewards).Index()) yield return ShowCard(item, Rect.At(44 + i * 198, CardsTop, 178, 233));
        if (track.ReachedCount > 0)
        {
            yield return ReadyLine.Create(ReadyTop, track.ReachedCount, Texts);
            _end = ReadyTop + 116;
        }
        // If all levels are reached, these are the same rewards as above.
        if (track.ReachedCount > 0 && track.ReachedCount < track.Levels.Count)
        {
            const float width = 138, height = 181;
            foreach (var (i, item) in Total(track.ReachedCount).Take(ShownReady).Index())
                yield return ShowCard(item, Rect.At(44 + i * 158, _end, width, height));
            _end += height + 24;
        }
        yield return new("Get", Rect.At(44, _end, 772, 150)) { button, price };
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        Height = _end + Foot;
    }

    private SceneObject ShowCard(InventoryItem item, Rect place) =>
        new("Reward", place) { new ItemArea(item, itemScreens), new Card(cards.LookOf(item)) };

    /// <summary>All golden rewards of the first levels, added up. Gems come first, then the rarest cards.</summary>
    private IEnumerable<InventoryItem> Total(int levels) =>
        cards.Sort(InventoryItemsService.Collapse(track.Levels.Take(levels).SelectMany(static level => level.PremiumRewards)))
            .OrderByDescending(static item => item.InventoryType == EInventoryType.HardCurrency).ThenByDescending(cards.RarityOf);
}
