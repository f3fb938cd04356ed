/*
 * Follows offers from their beginning to their end: in the shop, as a popup after a battle, behind
 * their button on the battle tab, and when their time runs out. Most tests start an offer from
 * OffersConfig through OffersService, then tap what the screens show and compare the records. All
 * of them share the set-up of one Player in the menu, whose time comes from a TestClock, so hours
 * and seasons pass by setting its Now.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Offers;
using Corvane.Meta.Offers.Views;
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Quests;
using Corvane.Tests.Playing;
using Corvane.Ui.Widgets;
using Xunit;

namespace Corvane.Tests.Meta.Offers;

/// <summary>
/// xUnit builds and disposes of one instance per test, so each has its own player and clock, and no
/// offer is carried over to the next.
/// </summary>
public sealed class OfferScreenTests : IDisposable
{
    private readonly TestClock _clock = new(new(2026, 3, 4, 12, 0, 0));
    private readonly Player _player;

    public OfferScreenTests() => _player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(_clock));

    public void Dispose() => _player.Dispose();

    [Fact]
    public void What_runs_stands_in_the_shop_and_can_be_taken_there()
    {
        // Gems to pay with; without them a purchase would lead to the shop, as the test of the
        // legends shows.
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 900)], "test");
        var (offers, config) = (_player.Get<OffersService>(), _player.Get<OffersConfig>());
        foreach (var id in new[] { "PackUltraBenefit", "PackStepToGreatness", "NoAds" }) offers.Begin(config.Offers.First(offer => offer.Id == id));
        _player.Tap("ShopScreen");
        _player.Wait(1.5f);
        _player.Tap("OFFERS");
        _player.Wait(1);
        _player.Picture("offers-tab");
        _player.Tap("Open PackStepToGreatness");
        _player.Wait(1.5f);
        _player.Tap("Take PackStepToGreatness");
        _player.Wait(2);

        // Three offers run and one was taken, so there must be exactly one purchase. Its card has
        // to leave the shop as well.
        Assert.Equal("PackStepToGreatness", Assert.Single(_player.Get<OffersStorageIndexData>().Purchases).Id);
        Assert.True(_player.Sees("YOU RECEIVED"));
        Assert.False(_player.Sees("Open PackStepToGreatness"));
    }

    [Fact]
    public void After_a_battle_an_offer_comes_by_itself_and_the_next_one_waits()
    {
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.RatingPoints, 100)], "test");
        _player.Get<BattleResultsData>().CompletedBattlesInSession.Value = 1;
        ComeBack();
        // Other news of the menu come before the offer.
        _player.WaitUntil(() =>
        {
            var shown = _player.Open.LastOrDefault();
            // Closes whatever news lies on top, one at each look, until the offer is there. The
            // two screens of the menu itself are left open, as there would be nothing to come back
            // to without them.
            if (shown is not (MainScreen or MainBattleScreen or OfferScreen)) shown?.Close();
            return shown is OfferScreen;
        }, most: 30);
        _player.Wait(1.5f);
        _player.Tap("Close");
        _player.Wait(2);
        // Closing the popup does not end the offer, which goes on running. The second return is
        // there to show that no other offer follows so soon.
        Assert.Single(_player.Get<OffersService>().GetActive());
        ComeBack();
        _player.Wait(2);
        Assert.DoesNotContain(_player.Open, static screen => screen is OfferScreen);
    }

    [Fact]
    public void The_pass_of_a_new_season_is_advertised_also_while_the_player_looks_at_the_offers()
    {
        _player.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
        // Whoever has the premium pass of this season sees no advertisement for it, which the
        // check before the clock moves makes sure of.
        _player.Get<BattlePassData>().IsPremiumBP.Value = true;
        _player.Tap("ShopScreen");
        _player.Wait(1.5f);
        _player.Tap("OFFERS");
        _player.Wait(1);
        Assert.False(_player.Sees(nameof(BattlePassItemView)));

        // One minute past the end of the season. The player taps nothing from here on, so the open
        // page has to notice the change by itself.
        _clock.Now = _player.Get<BattlePassController>().EndTime.AddMinutes(1);
        _player.Wait(15);
        // Between 1 and 60 days left means that the countdown belongs to the new season; for the
        // old one it would have run out.
        Assert.InRange(_player.Find(nameof(BattlePassItemView)).Find("Ends")!.Get<Countdown>()!.Left, TimeSpan.FromDays(1), TimeSpan.FromDays(60));
    }

    [Fact]
    public void A_money_box_tells_how_much_it_has_grown()
    {
        Open("CrystalsMoneyBox");
        Assert.False(_player.Sees("100%"));
        Assert.True(_player.Sees("TAKE 30"));
        _player.Open.Last().Close();
        _player.Wait(1);
        // One more win lets the box grow to 106%. At the start no percentage of 100 was shown.
        _player.Get<BattleResultsData>().CommonWinsCount.Value += 1;
        _player.Tap("ShopScreen");
        _player.Wait(1.5f);
        _player.Tap("OFFERS");
        _player.Wait(1);
        Assert.True(_player.Sees("106%"));
        _player.Tap("Open CrystalsMoneyBox");
        _player.Wait(2);
        _player.Tap("Info");
        _player.Wait(1);
        Assert.True(_player.CanTap("OK"));
    }

    /// <summary>
    /// Leaves the battle tab and enters it again, which makes the menu look for news. It does not
    /// wait after the last tap, so the caller has to.
    /// </summary>
    private void ComeBack()
    {
        _player.Tap("CardsScreen");
        _player.Wait(1);
        _player.Tap("MainBattleScreen");
    }

    [Fact]
    public void A_step_that_costs_a_break_is_given_only_after_a_whole_one()
    {
        var offer = Open("Labyrinth");
        // Counts the steps taken so far. It reads the offer's own state at each call, so it can be
        // used while waiting.
        int Taken() => ((RewardsStateContext)offer.Context!).RewardsState.State.Sum();
        _player.Tap("Take");
        _player.Wait(1);
        Assert.Equal(1, Taken());
        _player.Open.Last().Close();
        _player.Wait(1);

        // The first step was free, this one costs a break. Closing it after 2 s gives nothing and
        // Taken stays 1; the third try is left to run to its end and makes it 2.
        _player.Tap("Take");
        _player.Wait(2);
        _player.Tap("Close");
        _player.Wait(1);
        Assert.Equal(1, Taken());
        _player.Tap("Take");
        _player.WaitUntil(() => Taken() == 2);
    }

    [Fact]
    public void The_legend_in_the_middle_is_the_one_that_is_received()
    {
        var states = _player.Get<CharactersStateData>();
        foreach (var tower in new[] { 17, 27, 51, 55 }) states.AddCharacter(new() { Id = tower });
        // All the legends are made found and unblocked, so that a card can be given for whichever
        // stands in the middle.
        foreach (var state in states.CharacterStates) (state.Blocked, state.Found) = (false, true);
        Open("LegendaryChoiceV1");
        _player.Tap("Next");
        _player.Wait(0.6f);
        // Of the legends in sight the middle one is drawn largest, so the greatest scale finds it.
        // This comes after the 0.6 s that the row needs to move on.
        var middle = states.CharacterStates
            .Where(state => _player.Sees($"Legend {state.Id}"))
            .MaxBy(state => _player.Find($"Legend {state.Id}").Transform.Scale)!;
        // The sum over all the characters is kept too: if both grow by 1, the card went to the
        // middle one and to nobody else.
        var (before, all) = (middle.Cards, states.CharacterStates.Sum(static state => state.Cards));
        _player.Tap("Take LegendaryChoiceV1");
        _player.Wait(1);
        // The player has too few gems, and gets some in the shop.
        _player.Tap("TO THE SHOP");
        _player.Wait(1);
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 900)], "test");
        _player.Tap("BACK");
        _player.Wait(1.5f);
        _player.Tap("Take LegendaryChoiceV1");
        _player.Wait(0.5f);
        Assert.Equal((before + 1, all + 1), (middle.Cards, states.CharacterStates.Sum(static state => state.Cards)));
    }

    /// <summary>
    /// Starts the offer and opens its screen directly, without the way through the shop. An id that
    /// is not in the config makes First throw. The offer returned is the running one, whose Context
    /// changes as steps are taken.
    /// </summary>
    private IdleOfferInfo Open(string id)
    {
        var offers = _player.Get<OffersService>();
        var offer = offers.Begin(_player.Get<OffersConfig>().Offers.First(offer => offer.Id == id));
        _player.Get<OfferScreens>().Open(offer);
        _player.Wait(1.5f);
        return offer;
    }

    [Fact]
    public void What_ends_before_the_players_eyes_closes_but_not_under_his_finger()
    {
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 900)], "test");
        Open("PackUltraBenefit");
        Assert.True(_player.CanTap("Take PackUltraBenefit"));
        var place = Player.PlaceOf(_player.Find("Take PackUltraBenefit"));
        _player.Loop.PointerDown(place);
        // Time runs out while the finger is down. The button must stay until it is lifted, and
        // then the screen closes. The 900 gems are all still there, so lifting the finger bought
        // nothing.
        _clock.Now += TimeSpan.FromHours(49);
        _player.Wait(0.5f);
        Assert.True(_player.Sees("Take PackUltraBenefit"));
        _player.Loop.PointerUp(place);
        _player.Wait(1);
        Assert.False(_player.Sees("Take PackUltraBenefit"));
        Assert.Equal(900, _player.Get<PlayerCurrencyData>().HardCurrency.Value);
    }

    [Fact]
    public void Its_button_on_the_battle_tab_opens_it_again()
    {
        var (offers, config) = (_player.Get<OffersService>(), _player.Get<OffersConfig>());
        offers.Begin(config.Offers.First(static offer => offer.Id == "PackUltraBenefit"));
        // The offer began while the battle tab was already open, so the tab is left and entered
        // again before its button is looked for.
        _player.Tap("CardsScreen");
        _player.Wait(1);
        _player.Tap("MainBattleScreen");
        _player.Wait(1);
        _player.Picture("offers-widget");
        _player.Tap("Offer 1");
        _player.Wait(1.5f);
        _player.Picture("offers-popup");
        Assert.True(_player.CanTap("Take PackUltraBenefit"));
    }
}
