/*
 * Tests the rules of the season offers without their screens: from which rank they come, how they
 * replace one another by time and by purchase, what a choice contains and what a save keeps. Start
 * opens a game on the test's folder, raises the rank and then updates the offers, so a second
 * Start acts as a restart. Look instead starts a game on a copy of the save, to see what a crash
 * at that moment would leave.
 */
using Autofac;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers.Season;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Offers;

public sealed class SeasonOffersTests
{
    private readonly string _folder = TestFolder.Create();
    private readonly TestClock _clock = new(new(2026, 3, 4, 12, 0, 0));

    /// <summary>
    /// Start has already asked for an update, so the empty list comes from the rank and not from
    /// offers that weren't made yet.
    /// </summary>
    [Fact]
    public void Nobody_sees_them_before_his_rank()
    {
        using var game = Start(rank: 5);
        Assert.Empty(game.Get<SeasonOffersController>().Offers);
    }

    [Theory]
    [InlineData(2026)]
    [InlineData(2020)]
    public void In_twelve_days_each_slot_has_had_every_kind_and_nothing_outlives_its_time(int year)
    {
        // Set before Start, because the first offers are made there for the present time.
        _clock.Now = new(year, 3, 4, 12, 0, 0);
        using var game = Start(rank: 9);
        var (offers, seen) = (game.Get<SeasonOffersController>(), new HashSet<string>());
        for (var hour = 0; hour < 12 * 24; hour += 6, _clock.Now += TimeSpan.FromHours(6))
        {
            var before = offers.Offers.Select(static offer => offer.Id).ToArray();
            // Must be read before the update, which moves EndsAt on. The offers have to change
            // exactly when their time was over: neither earlier nor too late.
            var ended = offers.EndsAt <= _clock.Now;
            offers.BringUpToDate();
            Assert.Equal(ended, !before.SequenceEqual(offers.Offers.Select(static offer => offer.Id)));
            Assert.All(offers.Slots, static slot => Assert.NotNull(slot.Offer));
            // One tick is the smallest step of time, so this range means more than nothing and at
            // most three days.
            Assert.InRange(offers.EndsAt - _clock.Now, TimeSpan.FromTicks(1), TimeSpan.FromDays(3));
            seen.UnionWith(offers.Slots.Select(static slot => $"{slot.Type} {slot.PriceSector}"));
        }
        // 12 different pairs of type and price sector, gathered over 48 visits of six hours each.
        Assert.Equal(12, seen.Count);
    }

    [Fact]
    public void What_is_bought_makes_way_for_a_better_one_until_there_is_none()
    {
        var bought = new List<string>();
        // Each pass is a new game on the same save, so the next offer must also survive a restart.
        // The loop ends when the slot is empty, since left is then false.
        for (var left = true; left;)
        {
            using var game = Start(rank: 9);
            var (offers, purchases) = (game.Get<SeasonOffersController>(), game.Get<PurchaseService>());
            var slot = offers.Slots[0];
            left = slot.Offer is not null;
            if (slot.Offer is not { } offer) continue;
            var deal = offers.GetDeal(offer);
            // The same deal is bought twice; the second time it must be sold out, even though a
            // better offer follows.
            Assert.Equal([EPurchase.Done, EPurchase.SoldOut], Enumerable.Range(0, 2).Select(_ => purchases.Buy(deal).Result));
            bought.Add(offer.GeneratorConfigId);
        }
        Assert.Equal(3, bought.Count);
        // The last character of the config id is its step, as the 2 in "Gear2", so the steps must
        // come in rising order.
        Assert.Equal(["1", "2", "3"], bought.Select(static id => id[^1..]));
    }

    [Fact]
    public void A_game_killed_at_the_purchase_has_both_or_neither()
    {
        using var game = Start(rank: 9);
        var offer = game.Get<SeasonOffersController>().Slots[0].Offer!;
        var gems = game.Get<PlayerCurrencyData>().HardCurrency.Value;
        // Puts the state before the purchase on the disk, to have something definite to compare
        // with.
        game.Get<LocalStorage>().ForceSave();
        game.Get<PurchaseService>().Buy(game.Get<SeasonOffersController>().GetDeal(offer));

        // The purchase has changed the running game but not yet the file: gems and offer are both
        // the old ones. After the next save both are new. Either one without the other would mean
        // a payment or an offer lost.
        Assert.Equal((gems, offer.Id), Look());
        game.Get<LocalStorage>().ForceSave();
        var (left, next) = Look();
        Assert.True(left < gems && next != offer.Id);
    }

    [Fact]
    public void Whoever_chooses_gets_that_and_what_comes_along()
    {
        using var game = Start(rank: 9);
        var offers = game.Get<SeasonOffersController>();
        // GetConfig finds the config by the id, so an offer with empty rewards and no date is
        // enough to ask for it. Draw then makes the real rewards.
        var offer = new SeasonOfferTimeAt("Gear2", new(game.Get<SeasonRewards>().Draw(offers.GetConfig(new("Gear2", new([]), default)))), _clock.Now);
        var deal = offers.GetDeal(offer, choice: 2);

        Assert.Equal([EInventoryType.Equipment, EInventoryType.EquipmentPiece], deal.Rewards.Select(static item => item.InventoryType));
        Assert.InRange(deal.Rewards[0].SubType, 30, 32);
        // The shop promises no more than that, whatever else he could choose.
        Assert.Equal(
            [EInventoryType.Equipment, EInventoryType.EquipmentPiece],
            game.Get<SeasonRewards>().GetPromised(offer).Select(static item => item.InventoryType));
    }

    [Fact]
    public void A_legend_is_chosen_among_those_that_can_still_grow()
    {
        using var game = Start(rank: 9);
        var (rewards, offers) = (game.Get<SeasonRewards>(), game.Get<SeasonOffersController>());
        var offer = new SeasonOfferTimeAt(
            "ChoiceLegendaryPawn03",
            new([new(EInventoryType.CharacterCardRarity, 2, (int)ERarityType.Legendary), new(EInventoryType.SoftCurrency, 9000)]),
            _clock.Now);
        var cards = game.Get<CharactersStateData>();
        // Takes away the legends that could be chosen, so that the test decides which ones there
        // are.
        cards.CharacterStates.RemoveAll(static state => state.Id is 17 or 27 or 51);
        Assert.False(rewards.CanMake(offers.GetConfig(offer)));

        // Legend 17 is at level 15 and can't grow, 51 isn't found, so 27 is the one left.
        cards.CharacterStates.AddRange([new() { Id = 17, Found = true, Level = 15 }, new() { Id = 27, Found = true, Level = 7 }, new() { Id = 51 }]);
        // One card is no choice.
        Assert.False(rewards.CanMake(offers.GetConfig(offer)));

        cards.FindById(51).Found = true;
        Assert.True(rewards.CanMake(offers.GetConfig(offer)));
        // The reward names just a rarity; Of turns it into one card for each legend that can grow,
        // with the count of 2 kept for each.
        Assert.Equal(["CharacterCard/27 x2", "CharacterCard/51 x2"], rewards.Of(offer).Main.Select(static item => item.ToString()));
    }

    [Fact]
    public void A_choice_of_legends_ends_when_only_one_can_still_grow()
    {
        using var game = Start(rank: 9);
        var (offers, data, legend) =
            (game.Get<SeasonOffersController>(), game.Get<SeasonOffersData>(), new CharacterState { Id = 27, Found = true, Level = 14 });
        // Waits for a period in which a slot has the type of this offer. Each step needs its
        // update, as that is what changes the slots.
        for (; offers.Slots.All(static slot => slot.Type != ESeasonOfferType.Character); offers.BringUpToDate()) _clock.Now += TimeSpan.FromDays(3);
        data.TimeAt.Clear();
        data.TimeAt.Add(new("ChoiceLegendaryPawn01", new([new(EInventoryType.CharacterCardRarity, 2, (int)ERarityType.Legendary)]), _clock.Now));
        var cards = game.Get<CharactersStateData>().CharacterStates;
        cards.RemoveAll(static state => state.Id is 17 or 27 or 51);
        // The test keeps hold of legend, so raising its level later changes the state that the
        // game itself reads.
        cards.AddRange([legend, new() { Id = 51, Found = true, Level = 7 }]);
        Assert.Equal("CharacterCard/27 x2", Assert.Single(offers.GetDeal(Assert.Single(offers.Offers)).Rewards).ToString());

        // From 14 to 15 legend 27 stops growing, which leaves 51 alone. No update is asked for in
        // between, so Offers must notice this when it is read.
        legend.Level++;
        Assert.Empty(offers.Offers);
    }

    [Fact]
    public void Nothing_is_offered_that_the_game_no_longer_has()
    {
        using (var game = Start(rank: 9))
        {
            // No equipment has the subtype -5, so this entry is like one from a save whose item
            // was since removed.
            game.Get<SeasonOffersData>().TimeAt.Add(new("Gear2", new([new(EInventoryType.Equipment, 5, -5)]), _clock.Now));
            game.Get<DataSaver>().SaveAllData();
        }
        using var next = Start(rank: 9);
        // The bad entry must be gone after loading, without taking a place from the usual offers.
        Assert.Equal(SeasonOffersController.OfferCount, next.Get<SeasonOffersData>().TimeAt.Count);
    }

    /// <summary>Starts another game with what is on the disk now, as after a crash. Returns its gems and the id of its first offer.</summary>
    private (int Gems, string? Offer) Look()
    {
        // A copy leaves the folder of the running game untouched, so Look can be called several
        // times during one test.
        var copy = TestFolder.Create();
        File.Copy(Path.Combine(_folder, "save.json"), Path.Combine(copy, "save.json"));
        // Doesn't use Start, which could give points and gems and so hide what the save really
        // holds.
        using var next = new StartedGame(copy, builder => builder.RegisterInstance<TimeProvider>(_clock));
        return (next.Get<PlayerCurrencyData>().HardCurrency.Value, next.Get<SeasonOffersController>().Slots[0].Offer?.Id);
    }

    private StartedGame Start(int rank)
    {
        var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
        var points = game.Get<RatingConfig>().RatingData[rank - 1].LowRatingPoints - game.Get<PlayerRatingData>().RatingPoints.Value;
        if (points > 0)
            game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.RatingPoints, points), new(EInventoryType.HardCurrency, 2000)], "test");
        // Comes after the points, since the rank decides whether there are offers at all.
        game.Get<SeasonOffersController>().BringUpToDate();
        return game;
    }
}
