/*
 * Lays out one column for each configured chest, with a picture, a buy button, a name and a rank.
 * OnAwake builds the columns once, and Refresh later changes only the prices and rank names.
 * Buttons and labels are matched to the chests by index, so their order must stay that of
 * config.ChestItems. A tap on the picture or on the button leads through Open to Buy, which shows
 * the chest's contents before anything is paid.
 */
using Corvane.Config.Chests;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Rewards.Chests;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Shop.Views;

/// <summary>The shelf with chests. Their contents and prices depend on the player's rank.</summary>
public sealed class ChestShopPanel(
    ShopConfig config, ChestsConfig chests, ChestGenerationService contents, PlayerRank ranks, IKnownRank known, Checkout checkout, ItemCards cards,
    Screens screens) : ShopSection
{
    private const float First = 196, Step = 344;

    /// <summary>
    /// Made here rather than in OnAwake because Refresh needs them again. Both arrays hold one
    /// entry for each chest, in the order of the configuration.
    /// </summary>
    private readonly Button[] _buttons = [.. config.ChestItems.Select(_ => new Button(new()))];
    private readonly Label[] _ranks = [.. config.ChestItems.Select(_ => new Label("", Lettering.Plain(28, Palette.SoftText)))];

    public override int Order => 40;

    public override float Height => 494;

    /// <summary>The cards that the chests can contain.</summary>
    public override IEnumerable<InventoryItem> Goods => config.ChestItems
        .SelectMany(chest => contents.GenerateChest(chest.ChestType, rewardsPoolReadOnly: true).TheoreticalRewards)
        .Where(InventoryItem.IsCardsReward).Select(cards.AnyOf);

    public override void Refresh()
    {
        // Prices follow MaxRank through GetDeal, while the labels below show KnownBestRank. The
        // two can differ, which is why OnAwake watches both.
        foreach (var (button, chest) in _buttons.Zip(config.ChestItems))
            button.Look = checkout.PutPrice(new ButtonLook { Tones = Palette.Blue, Lip = 9 }, GetDeal(chest).Price);
        foreach (var rank in _ranks) rank.Text = Texts.GetLocalization(known.KnownBestRank.NameRating);
    }

    protected override void OnAwake()
    {
        Object.Add(Title(Text("CHESTS_TITLE"), "chests/01-store-rare"));
        Object.Add(Parts.Show(Rect.At(24, 282, 1032, 34), new PlankLook { Lights = config.ChestItems.Count }));
        foreach (var (i, chest) in config.ChestItems.Index())
        {
            // Columns are 344 apart and each picture is 8 larger than the one before: the first is
            // centred at 196 with size 212, the second at 540 with 220, the third at 884 with 228.
            var (middle, size, area) = (First + i * Step, 212 + i * 8, new PointerArea());
            var name = Texts.GetLocalization(chests.GetChestConfig(chest.ChestType).NameKey);
            var picture = new SceneObject($"Chest {i + 1}", Rect.At(middle - size / 2, 186 - size / 2, size, size)) { area, new Picture(chest.Icon) };
            area.Clicked += Open;
            _buttons[i].Clicked += Open;
            Object.Add(picture);
            Object.Add(new SceneObject($"Buy chest {i + 1}", Rect.At(middle - 116, 304, 232, 74)) { _buttons[i] });
            Object.Add(Parts.Text(Rect.At(middle - 160, 386, 320, 40), name, Lettering.Loud(32)));
            Object.Add(new SceneObject("Rank", Rect.At(middle - 160, 424, 320, 36)) { _ranks[i] });

            // A local function, so that each column keeps its own picture and chest. The picture
            // is squashed and springs back even when the button was tapped, and the purchase
            // starts without waiting for that.
            void Open()
            {
                picture.Play(new Sequence().Then(picture.ScaleTo(new System.Numerics.Vector2(1.1f, 0.88f), 0.08f)).Then(picture.ScaleTo(1, 0.25f, Ease.Back)));
                Forget(Buy(chest));
            }
        }
        KeepTrue(Refresh, () => (ranks.MaxRank, known.KnownBestRank));
    }

    /// <summary>Returns the deal for the chest. It ends when the player's rank changes, because contents and price change with it.</summary>
    private Deal GetDeal(ChestShopItem chest)
    {
        // Kept in a local variable, so that IsLeft compares the rank at the time of the offer with
        // the current one. Reading MaxRank on both sides would make the deal last forever.
        var rank = ranks.MaxRank;
        return new($"shop_chest_{chest.ChestType}", new InventoryItem(EInventoryType.Chest, 1, chest.ChestType))
        {
            Price = new(EInventoryType.HardCurrency, chests.GetHardCurrencyPrice(chest.ChestType, rank)), IsLeft = () => ranks.MaxRank == rank,
        };
    }

    private async Task Buy(ChestShopItem chest)
    {
        // The same deal is shown and then bought. If the rank rises while the screen is open, its
        // IsLeft turns false, instead of the player getting another price than he saw.
        var deal = GetDeal(chest);
        // Closing the screen in any way other than Buy ends here, before the checkout is asked for
        // a purchase.
        if (await screens.ShowScreenOnMainLayer<InfoChestScreen>(screen => screen.Initialize(deal, checkout.PutPrice(new(), deal.Price))) != ClosingResult.Buy)
            return;
        var receipt = checkout.Buy(deal);
        if (receipt.IsDone) await checkout.Show(receipt);
    }
}
