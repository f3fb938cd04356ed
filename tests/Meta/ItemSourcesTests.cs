/*
 * Makes a player in the menu run short of one item after another and checks that the popup about
 * it leads him to a screen that helps or tells him what brings the item. The theory takes the
 * items from AllKinds and the ways from ItemSources; Follow then opens the popup through Lack,
 * taps one way, judges where it ends and goes back to the battle tab. Faults are gathered as text,
 * so one run reports all broken ways together. ComeFar and EmptyShop change the state of the
 * shared player, so they have to run before any popup is opened.
 */
using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Menu;
using Corvane.Meta.Quests;
using Corvane.Meta.Rewards.Sources;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Shop.Views;
using Corvane.Meta.TestSite;
using Corvane.Tests.Playing;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class ItemSourcesTests : IDisposable
{
    private const string ToTheShop = "TO THE SHOP";

    /// <summary>
    /// The test framework creates a new instance of the class for each test case, so no case sees
    /// the progress or the purchases of another.
    /// </summary>
    private readonly Player _player = Player.InMenu();

    public void Dispose() => _player.Dispose();

    /// <summary>Lets the player lack each kind of item, and follows every way that the popup about it offers.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Whoever_lacks_something_is_led_to_where_there_is_some_or_told_what_brings_it(bool isVeteran, bool isShopEmpty)
    {
        // The veteran's progress comes first, because EmptyShop buys the deals that the shop has
        // at the moment when it runs.
        if (isVeteran) ComeFar();
        if (isShopEmpty) EmptyShop();
        var faults = new List<string>();
        foreach (var item in AllKinds())
        {
            // The array is filled before the first way is followed, so the screens that Follow
            // opens can't change the list. The names are put in capitals to match the captions
            // that are tapped.
            string[] ways = [.. _player.Get<ItemSources>().FindPlaces(item).Select(static place => place.Name.ToUpperInvariant())];
            // An item without any place still has its popup checked: its only way is then the OK
            // button. Follow is an iterator, so it does nothing until AddRange reads it to the
            // end.
            foreach (var way in ways.DefaultIfEmpty("OK")) faults.AddRange(Follow(item, way).Select(fault => $"{item}, {way}: {fault}"));
        }
        Faults.MustBeNone(faults);
    }

    [Fact]
    public void A_closed_card_names_the_rating_of_the_gift_that_opens_it()
    {
        var (sources, texts) = (_player.Get<ItemSources>(), _player.Get<LocalizationManager>());
        // Goes through the rating gifts that open a character card and skips the cards that this
        // player already has open. The description of a closed card must contain the points of
        // exactly that step.
        foreach (var step in _player.Get<RatingConfig>().GetRatings())
        foreach (var item in step.Data.InventoryItems.Where(static item => item.InventoryType == EInventoryType.UnblockCharacterCard))
            if (_player.Get<CharactersStateData>().FindById(item.SubType).Blocked)
                Assert.Contains(texts.Exact(step.Data.RatingPoints), sources.Describe(new(EInventoryType.CharacterCard, 1, item.SubType)));
    }

    [Fact]
    public void Who_needs_the_closed_test_site_sees_when_it_opens()
    {
        ComeFar();
        _player.Get<DevSettings>().TestSiteIsOpen = false;
        // The ticket is lacked only after the site is closed, so the popup has to offer a way to a
        // closed activity. At the end of that way, its entry must still be there to tap.
        Lack(new(EInventoryType.TestSiteTicket, 1));
        _player.Tap("TEST SITE");
        _player.Wait(2);
        _player.Picture("to-test-site");
        Assert.True(_player.CanTap(_player.Get<TestSiteActivityController>().Config.Id));
    }

    [Fact]
    public void From_a_battle_nobody_is_led_away()
    {
        _player.GoToBattle();
        Lack(new(EInventoryType.HardCurrency, 1));
        Assert.True(_player.Sees("OK") && Sees("passes bring gems"));
    }

    /// <summary>Follows one of the ways to an item. Returns what is wrong with it.</summary>
    private IEnumerable<string> Follow(InventoryItem item, string way)
    {
        // The checks of the popup's text come before the tap, since the tap leaves the popup.
        Lack(item);
        if (way != ToTheShop && Sees("look in the shop?")) yield return "he is asked to look in the shop";
        // A brace in a visible text means that a placeholder was not filled in. All shown texts
        // are reported then, to make the bad one easy to find.
        if (Sees("{")) yield return string.Join(" | ", _player.Texts);
        _player.Tap(way);
        _player.Wait(1.5f);
        if (way == ToTheShop && !IsInSight(item)) yield return "the shop has none";
        // If only the main screen and its battle tab are open after the tap, the way has brought
        // the player back to where he started. OK is exempt, since it is meant to do just that.
        if (way != "OK" && _player.Open.All(static screen => screen is MainScreen or MainBattleScreen)) yield return "it leads nowhere";
        // The next way has to start from the same place. This runs only if the caller reads the
        // iterator to its end.
        _player.Open.OfType<MainScreen>().Single().GoTo(EMenuTab.Battle);
        _player.Wait(0.6f);
    }

    /// <summary>Opens the popup that tells the player that he has 7 too few of an item.</summary>
    private void Lack(InventoryItem item)
    {
        // The price is what he owns plus 7, so the popup tells the same number for any item: with
        // 20 in stock, the price is 27. The count is set on a copy, which leaves the caller's item
        // as it was.
        var price = new InventoryItem(item) { Count = _player.Get<InventoryItemsService>().CountOf(item) + 7 };
        _player.Loop.Stage.Errors.Forget("What is missing", _player.Get<ItemSources>().Offer(price));
        _player.Wait(1);
        Assert.True(_player.Sees("7 MISSING"));
    }

    private bool Sees(string part) => _player.Texts.Any(text => text.Contains(part));

    /// <summary>Whether the visible part of the shop sells the item now.</summary>
    private bool IsInSight(InventoryItem item)
    {
        // Both main currencies are recognised by the start of the picture's name, so any picture
        // that begins that way counts. Other items need the start to match their own picture.
        var picture = item.InventoryType switch
        {
            EInventoryType.SoftCurrency => "items/soft-",
            EInventoryType.HardCurrency => "items/hard-",
            _ => _player.Get<ItemPictures>().Of(item),
        };
        // A tile counts only if it isn't switched off and its height on the screen lies between
        // 300 and 1700, both excluded. A character card is also in sight if the first chest can be
        // bought.
        return _player.Loop.Stage.Root.GetInChildren<GoodsTile>().Any(tile =>
                tile.Object.GetInChildren<Visual>().Any(shown => shown.Look is GoodsLook { IsOff: false } goods && goods.Picture.StartsWith(picture))
                    && Player.PlaceOf(tile.Object).Y is > 300 and < 1700)
            || item.InventoryType == EInventoryType.CharacterCard && _player.CanTap("Buy chest 1");
    }

    private void ComeFar()
    {
        // The values are written straight into the data, past the services that would normally
        // change them. The quest controller therefore has to catch up at the end, after all of
        // them are set.
        var rating = _player.Get<PlayerRatingData>();
        rating.MaxRatingPoints.Value = rating.RatingPoints.Value = 2000;
        _player.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.EndsGuidance;
        _player.Get<BattleResultsData>().CommonCompletedBattles.Value = 100;
        _player.Get<QuestController>().BringUpToDate();
    }

    private void EmptyShop()
    {
        // The money comes first, so that no purchase below fails because the player can't pay.
        _player.Get<InventoryItemsService>().ApplyReward(
            [new(EInventoryType.SoftCurrency, 500_000), new(EInventoryType.HardCurrency, 5000), new(ECustomCurrency.Chip, 200)], "test");
        var (gems, heroes, trader, power) = (_player.Get<GemPacks>(), _player.Get<HeroPacks>(), _player.Get<Trader>(), _player.Get<DailyPower>());
        // The deals are collected before the first purchase. Each hero pack is in the list twice,
        // the gem packs, the trader's products and his gift once.
        Deal[] deals =
        [
            .. gems.Packs.Select(gems.GetDeal), .. Enumerable.Range(0, heroes.Packs.Count).SelectMany(i => Enumerable.Repeat(heroes.GetDeal(i), 2)),
            .. trader.GetProducts(), trader.GetGift(),
        ];
        foreach (var deal in deals) _player.Get<PurchaseService>().Buy(deal);
        // The deal is fetched again for each turn, and the purchase itself is the condition: the
        // loop ends with the first one that isn't done.
        while (_player.Get<PurchaseService>().Buy(power.GetDeal()).IsDone)
        {
        }
    }

    /// <summary>
    /// Towers are grouped by rarity and by whether they are event rewards, and the first of each
    /// group stands for the rest. Three towers of the same rarity that aren't event rewards thus
    /// give one item, while each hero is tested.
    /// </summary>
    private IEnumerable<InventoryItem> AllKinds() =>
    [
        new(EInventoryType.SoftCurrency, 1),
        new(EInventoryType.HardCurrency, 1),
        .. Enum.GetValues<ECustomCurrency>().Select(static currency => new InventoryItem(currency, 1)),
        new(EInventoryType.EquipmentPiece, 1, (int)EPieceEquipmentType.Helmet),
        .. _player.Get<TowersConfig>().Towers.GroupBy(static tower => (tower.RarityType, tower.EventReward))
            .Select(static kind => new InventoryItem(EInventoryType.CharacterCard, 1, kind.First().Id)),
        .. _player.Get<HeroesConfig>().Heroes.Select(static hero => new InventoryItem(EInventoryType.HeroCard, 1, hero.Id)),
    ];
}
