/*
 * Uses the season offer screens as a player does, with taps, drags and waits, and then compares
 * what is seen with the game's data. Open puts an offer into the data and shows it, but returns
 * without waiting for its end, so a test can act on the screen and read the result after closing.
 * The waits give the screen time to follow; the clock, which decides when offers end, is moved
 * separately.
 */
using System.Numerics;
using Autofac;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Meta.Economy;
using Corvane.Meta.Offers.Season;
using Corvane.Meta.Offers.Season.Views;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta.Offers;

public sealed class SeasonOfferScreenTests : IDisposable
{
    private readonly TestClock _clock = new(new(2026, 3, 4, 12, 0, 0));
    private readonly Player _player;

    /// <summary>
    /// The clock is registered while the game is built, so its services take their time from the
    /// test. The gems are there to pay with.
    /// </summary>
    public SeasonOfferScreenTests()
    {
        _player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(_clock));
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 900)], "test");
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void One_of_several_is_picked_before_it_can_be_taken_and_a_better_offer_follows()
    {
        var closed = Open("Gear2");
        Assert.False(_player.Sees("TAKE IT"));
        Assert.True(_player.Sees("Tap one of the cards above."));
        _player.Picture("offer-choice");
        _player.Tap("Choice 2");
        // A second tap moves the choice, so the player isn't bound to the first one.
        _player.Tap("Choice 3");
        _player.Wait(0.5f);
        _player.Tap("TAKE IT");
        _player.Wait(2);
        Assert.InRange(Assert.Single(_player.Get<EquipmentsStateData>().States).EquipmentType, EEquipmentType.Helmet, EEquipmentType.Glass);

        while (!_player.Sees("WORKSHOP TREASURE")) TapOn();
        _player.Wait(1);
        _player.Tap("×");
        _player.Wait(1);
        // The task is finished by now, so Result doesn't block. It is Buy although the last tap
        // closed the better offer without taking it.
        Assert.Equal(ClosingResult.Buy, closed.Result);
    }

    [Fact]
    public void What_stands_in_the_middle_of_the_strip_is_taken()
    {
        Open("Bank2");
        var before = _player.Get<PlayerCurrencyData>().CustomCurrency[(int)ECustomCurrency.Accumulator];
        // Dragging 140 to the left brings the second reward to the middle, hence Rewards[1] in the
        // check.
        _player.Drag(new Vector2(700, 900), new Vector2(560, 900));
        _player.Wait(1);
        _player.Tap("TAKE IT");
        _player.Wait(1);
        Assert.Equal(
            _player.Get<SeasonOffersGeneratorConfig>().Find("Bank2")!.Rewards[1].Count,
            _player.Get<PlayerCurrencyData>().CustomCurrency[(int)ECustomCurrency.Accumulator] - before);
    }

    [Fact]
    public void What_has_ended_opens_nothing()
    {
        // The offer's time is over when it is opened, so the task ends with Close without a tap.
        _clock.Now += TimeSpan.FromDays(3);
        var closed = Open("Bank1", daysAgo: 3);
        Assert.Equal(ClosingResult.Close, closed.Result);
    }

    [Fact]
    public void On_the_battle_tab_they_take_turns_and_a_tap_opens_one()
    {
        // The offers appear when the player comes to the battle tab with this rank.
        _player.Get<PlayerRatingData>().MaxRatingPoints.Value = 900;
        _player.Get<GameCalendar>().BringUpToDate();
        _player.Tap("CardsScreen");
        _player.Wait(1);
        _player.Tap("MainBattleScreen");
        _player.Wait(1);
        var offers = _player.Get<SeasonOffersController>();
        Assert.Equal(3, offers.New);
        _player.Wait(6);
        if (_player.Sees("OK")) _player.Tap("×");
        _player.Wait(1);

        _player.Tap("Offer 1");
        _player.Wait(1.5f);
        Assert.Equal(2, offers.New);
        // The tap showed the offer of this slot. It is no longer new, while the other two still
        // are.
        Assert.False(offers.IsNew(offers.Slots[2].Offer!));
    }

    private void TapOn()
    {
        _player.Tap(540, 1700);
        _player.Wait(1);
    }

    /// <summary>Begins a season offer, as the only one that runs, and opens it. The task ends when the player closes it.</summary>
    /// <param name="daysAgo">How long the offer has already been running.</param>
    private Task<ClosingResult> Open(string id, int daysAgo = 0)
    {
        var (offers, data) = (_player.Get<SeasonOffersController>(), _player.Get<SeasonOffersData>());
        var config = _player.Get<SeasonOffersGeneratorConfig>().Find(id)!;
        data.LastReplaceDateTime = _clock.Now.AddDays(-daysAgo);
        // Which types the slots have depends on the date. The clock goes on by three days until
        // one has the type of this offer, and the start is set again each time so that it stays
        // daysAgo before the present.
        for (; offers.Slots.All(slot => slot.Type != config.Type); data.LastReplaceDateTime = _clock.Now.AddDays(-daysAgo)) _clock.Now += TimeSpan.FromDays(3);
        var offer = new SeasonOfferTimeAt(id, new(_player.Get<SeasonRewards>().Draw(config)), data.LastReplaceDateTime);
        data.TimeAt.Add(offer);
        // The screens come from the container of the present scene, not from that of the game.
        var closed = _player.Get<SceneLoader>().Services!.Resolve<SeasonOfferScreens>().Open(offer);
        _player.Wait(1.5f);
        return closed;
    }
}
