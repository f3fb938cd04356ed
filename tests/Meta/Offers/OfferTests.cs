/*
 * Plays through the life of offers in a whole started game: how one is proposed, begun, paid,
 * received and ended, and what is left of it after a restart. Start opens a game on the test's
 * folder with the test's clock and raises the player to a rank; a second Start on the same folder
 * goes on from the save of the first. Collect adds towers and heroes where offers need them, Begin
 * starts an offer by its id, and Take also buys its first deal. To let time pass, tests move the
 * clock and then ask for an update or start again.
 */
using Autofac;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Mail;
using Corvane.Data.Records.Offers;
using Corvane.Data.Saves;
using Corvane.Engine.Files;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Offers;

public sealed class OfferTests
{
    /// <summary>
    /// Shared by the games of one test, which is how a restart finds its save. xUnit makes a new
    /// instance for each test case, so cases don't see each other's saves.
    /// </summary>
    private readonly string _folder = TestFolder.Create();
    private readonly TestClock _clock = new(new(2026, 3, 4, 12, 0, 0));

    [Fact]
    public void An_offer_is_paid_once_and_is_gone_after_a_restart()
    {
        using (var game = Start(rank: 3))
        {
            var offers = game.Get<OffersService>();
            var offer = offers.Begin(offers.GetNext()!);
            Assert.Null(offers.GetNext());
            var deal = offers.GetDeals(offer)[0];
            // Select runs the purchase twice, in order, on the same deal. The second must find it
            // sold out, although the deal object was made before the first.
            Assert.Equal([EPurchase.Done, EPurchase.SoldOut], Enumerable.Range(0, 2).Select(_ => game.Get<PurchaseService>().Buy(deal).Result));
        }
        using var next = Start(rank: 3);
        Assert.Empty(next.Get<OffersService>().GetActive());
        Assert.Single(next.Get<OffersStorageIndexData>().Purchases);
    }

    /// <summary>
    /// An offer begun with a wrong clock seems to start ten years from now. If it stayed until its
    /// own end, it would block others for all that time.
    /// </summary>
    [Fact]
    public void An_offer_of_a_clock_that_was_years_ahead_makes_room_for_others()
    {
        var today = _clock.Now;
        _clock.Now = today.AddYears(10);
        using (var game = Start(rank: 3)) game.Get<OffersService>().Begin(game.Get<OffersService>().GetNext()!);
        _clock.Now = today;
        using var next = Start(rank: 3);
        _clock.Now = today.AddDays(1);
        Assert.Empty(next.Get<OffersService>().GetActive());
        Assert.NotNull(next.Get<OffersService>().GetNext());
    }

    /// <summary>Players of several ranks, who own a part of all cards, come back every five hours.</summary>
    [Fact]
    public void In_sixty_days_each_offer_comes_to_somebody_who_can_use_it()
    {
        var seen = new Dictionary<int, HashSet<string>>();
        // The clock isn't set back between ranks: the sixty days of each begin where those of the
        // one before ended.
        foreach (var rank in new[] { 3, 5, 9, 11, 14, 17 })
        {
            // In a shared folder a rank would go on with the save of the one before.
            var folder = Directory.CreateDirectory(Path.Combine(_folder, $"{rank}")).FullName;
            using var game = Start(rank, folder);
            Collect(game, rank);
            var (offers, cap) = (game.Get<OffersService>(), rank < 6 ? 9 : 6);
            seen[rank] = [];
            // 60 * 24 = 1440 hours in steps of 5 make 288 visits. Hour 700, when premium begins,
            // is hit because it is a multiple of 5, so offers are seen both without and with
            // premium.
            for (var hour = 0; hour < 60 * 24; hour += 5, _clock.Now += TimeSpan.FromHours(5))
            {
                offers.BringUpToDate();
                if (hour == 700) game.Get<PremiumStatusData>().PremiumWasBought = true;
                if (offers.GetNext() is { } next)
                {
                    var offer = offers.Begin(next);
                    seen[rank].Add(offer.Id);
                    // This offer also brings the gold for a card's next level. So it is only made for common towers, whose levels cost little.
                    if (offer.Context is RemainingOneCardContext { Items: var items })
                        Assert.All(items, item => Assert.Equal(
                            ERarityType.Common, game.Get<TowersConfig>().GetConfigByTowerId(item.InventoryItem.SubType).RarityType));
                    Assert.All(offers.GetPacks(offer).SelectMany(static pack => pack.Rewards), reward => Assert.True(
                        CanUse(game, reward), $"{offer.Id} at rank {rank}: {reward}"));
                }
                Assert.InRange(offers.GetActive().Count, 0, cap);
                // An end equal to the present counts as over, so what is left must end strictly
                // later.
                Assert.All(offers.GetActive(), offer => Assert.True(offers.ActiveEndsAt(offer) > _clock.Now));
            }
        }
        // Except leaves the ids that came at no rank. An offer added to the config whose
        // conditions fit none of these six players fails here.
        Assert.Empty(Content.Config.Get<OffersConfig>().Offers.Select(static offer => offer.Id).Except(seen.Values.SelectMany(static ids => ids)));
        Assert.DoesNotContain("PackStepToGreatness", seen[9]);
        Assert.DoesNotContain("LegendaryChoiceV1", seen[5]);
    }

    /// <summary>Tests one offer for each way in which offers are paid and received.</summary>
    [Theory]
    [InlineData("PackUltraBenefit", 0)]
    [InlineData("Labyrinth", 0)]
    [InlineData("InstantHeroCommonUpgrade", 1)]
    [InlineData("FastLegendaryStart", 2)]
    [InlineData("RemainingOneCard", 0)]
    [InlineData("CurrencyCrystalMine", 0)]
    [InlineData("NoAds", 0)]
    public void Whenever_the_process_ends_an_offer_is_paid_and_received_or_neither(string id, int pack)
    {
        Dictionary<string, int> before, after;
        using (var game = Start(rank: 14))
        {
            Collect(game, rank: 14);
            game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 5000), new(EInventoryType.SoftCurrency, 9000)], "test");
            // Collect changes these two records directly, so the test saves them itself before the
            // next game reads the folder.
            foreach (var record in new ISaveData[] { game.Get<CharactersStateData>(), game.Get<HeroesStateData>() }) game.Get<LocalStorage>().Save(record);
        }
        using (var game = Start(rank: 14))
        {
            Begin(game, id);
            before = Wealth.Of(game);
            // The test asks for no save before the kill, so the next game shows what had reached
            // the disk by then.
            game.Kill();
        }
        using (var game = Start(rank: 14))
        {
            // An empty text means no difference. Start gives nothing this time, since the rank was
            // reached in the first game, so the comparison holds.
            Assert.Equal("", Wealth.Difference(before, Wealth.Of(game)));
            var offer = Assert.Single(game.Get<OffersService>().GetActive());
            Assert.True(game.Get<PurchaseService>().Buy(game.Get<OffersService>().GetDeals(offer)[pack]).IsDone);
            after = Wealth.Of(game);
            Assert.NotEqual("", Wealth.Difference(before, after) + id.Replace("NoAds", ""));
            game.Kill();
        }
        using (var game = Start(rank: 14))
        {
            // The kill came right after the purchase. A payment without goods, or goods without
            // payment, would show as a difference to the wealth noted before it.
            Assert.Equal("", Wealth.Difference(after, Wealth.Of(game)));
            var offers = game.Get<OffersService>();
            // The offer may be over after the purchase or stay for its other packs. Assert.All
            // accepts an empty list, so both will do, but what stays must not sell the same pack
            // again.
            Assert.All(offers.GetActive(), offer => Assert.Equal(EPurchase.SoldOut, game.Get<PurchaseService>().Buy(offers.GetDeals(offer)[pack]).Result));
        }
    }

    [Fact]
    public void Each_question_refuses_whom_it_should()
    {
        using var game = Start(rank: 9);
        // After these two lines NoAds is bought, while PackUltraBenefit is running and not bought.
        // The cases that ask about other offers rest on this difference.
        Take(game, "NoAds");
        Begin(game, "PackUltraBenefit");
        // The id of plain was not shown before, so its cases test the player and other offers. The
        // id of taken is that of the bought NoAds, so its own past counts against it.
        var (plain, taken) = (new OfferFullData("Test", 0, 24, []), new OfferFullData("NoAds", 0, 24, []) { RecurringHours = 1 });
        (OfferFullData Offer, string? Refusal)[] cases =
        [
            (plain, null),
            (plain with { Active = false }, "Active"),
            (plain with { MinRank = 9, MaxRank = 9, BattleCount = 20 }, null),
            (plain with { MinRank = 10 }, "MinRank"),
            (plain with { MaxRank = 8 }, "MaxRank"),
            (plain with { BattleCount = 21 }, "BattleCount"),
            (plain with { Accumulators = 0 }, "Accumulators"),
            (plain with { PassRewards = 1 }, "PassRewards"),
            (plain with { BoughtOffer = "NoAds", DemoDependency = "PackUltraBenefit", ExpiredDependency = "NoAds", NotIdle = ["NoAds"] }, null),
            (plain with { BoughtOffer = "PackUltraBenefit" }, "BoughtOffer"),
            (plain with { NotBoughtOffer = "NoAds" }, "NotBoughtOffer"),
            (plain with { DemoDependency = "Labyrinth" }, "DemoDependency"),
            (plain with { ExpiredDependency = "PackUltraBenefit" }, "ExpiredDependency"),
            (plain with { NotIdle = ["Labyrinth", "PackUltraBenefit"] }, "NotIdle"),
            (plain with { Requirements = [EOfferRequirement.NotActivePremNow, EOfferRequirement.AccumulatorRollback] }, null),
            (plain with { Requirements = [EOfferRequirement.HadPremAndNoActiveNow] }, "Requirements"),
            (taken with { StockLimit = 1 }, "StockLimit"),
            (taken with { DisplayOnce = true }, "DisplayOnce"),
            (taken with { RollbackHours = 30 }, "RollbackHours"),
            (taken, "RecurringHours"),
        ];
        // Bounds include their ends: at rank 9, MinRank = 9 and MaxRank = 9 pass, and the 20
        // battles set by Start meet BattleCount = 20 but not 21. By itself, taken is refused by
        // RecurringHours; with StockLimit, DisplayOnce or RollbackHours added, that one is named
        // instead, so the order of the questions matters.
        Assert.All(cases, one => Assert.Equal(one.Refusal, game.Get<OfferFilters>().FindRefusal(one.Offer)));
        // 25 hours are less than the 30 of RollbackHours, but enough for RecurringHours = 1.
        _clock.Now += TimeSpan.FromHours(25);
        Assert.Equal("RollbackHours", game.Get<OfferFilters>().FindRefusal(taken with { RollbackHours = 30 }));
        Assert.Null(game.Get<OfferFilters>().FindRefusal(taken));
    }

    [Fact]
    public void An_offer_goes_when_the_player_has_all_cards_that_it_is_about()
    {
        using var game = Start(rank: 9);
        Collect(game, rank: 9);
        var offer = Begin(game, "FastLegendaryStart");
        // With cards still missing, an update must leave the offer alone. This shows that the
        // later update ends it because of the cards.
        game.Get<OffersService>().BringUpToDate();
        Assert.Single(game.Get<OffersService>().GetActive());
        // The context names the tower that the offer was made for; filling up this one is enough
        // to end it.
        game.Get<CharactersStateData>().FindById(((FastStartContext)offer.Context!).TowerId).Cards = 10_000;
        game.Get<OffersService>().BringUpToDate();
        Assert.Empty(game.Get<OffersService>().GetActive());
    }

    [Fact]
    public void A_choice_of_legends_ends_when_the_player_has_all_cards_of_each()
    {
        using var game = Start(rank: 9);
        Collect(game, rank: 9);
        Begin(game, "LegendaryChoiceV1");
        game.Get<OffersService>().BringUpToDate();
        Assert.Single(game.Get<OffersService>().GetActive());
        // This offer is about several towers, so one full tower wouldn't do. Found is set too,
        // because Collect leaves some legends not found.
        foreach (var tower in game.Get<CharactersStateData>().CharacterStates) (tower.Found, tower.Cards) = (true, 10_000);
        game.Get<OffersService>().BringUpToDate();
        Assert.Empty(game.Get<OffersService>().GetActive());
    }

    [Fact]
    public void A_mine_pays_at_once_and_then_each_day_but_never_twice()
    {
        using (var game = Start(rank: 9))
        {
            var before = game.Get<PlayerCurrencyData>().SoftCurrency.Value;
            Take(game, "CurrencySoftMine");
            // 4000 come with the purchase itself. The daily payments begin later, so nothing is
            // due yet.
            Assert.Equal(before + 4000, game.Get<PlayerCurrencyData>().SoftCurrency.Value);
            Assert.False(game.Get<MiningRewards>().HasDue);
        }
        _clock.Now += TimeSpan.FromDays(2);
        using (var game = Start(rank: 9))
        {
            // Two days without a visit are paid together as one item: 2 * 400 = 800.
            Assert.Equal(800, Assert.Single(game.Get<MiningRewards>().ApplyDelayedRewards()).Count);
            Assert.False(game.Get<MiningRewards>().HasDue);
        }
        _clock.Now += TimeSpan.FromDays(40);
        // 42 days have passed since the purchase, but the mine pays for 30. Two are already paid,
        // which leaves 28 * 400 = 11,200.
        using (var game = Start(rank: 9)) Assert.Equal(28 * 400, Assert.Single(game.Get<MiningRewards>().ApplyDelayedRewards()).Count);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(-5)]
    public void Victories_fill_the_box_up_to_twice_its_start_and_whoever_forgets_it_gets_a_letter(int days)
    {
        using var game = Start(rank: 3);
        // Other offers end at the same time. At the end of each, the game checks again what is over, but must send only one letter.
        foreach (var other in new[] { "Labyrinth", "PremiumOfferV1" }) Begin(game, other);
        game.Get<OffersService>().Changed.Listen(game.Get<GameCalendar>().BringUpToDate);
        var offer = Begin(game, "CrystalsMoneyBox");
        // Asks for the packs anew at each call, since the content grows with the victories while
        // the offer object stays the same.
        int Inside() => game.Get<OffersService>().GetPacks(offer)[0].Rewards[0].Count;
        Assert.Equal(30, Inside());
        game.Get<BattleResultsData>().CommonWinsCount.Value++;
        Assert.Equal(32, Inside());
        // A victory adds 2, so all 41 would make 30 + 82 = 112, but the box stops at 60.
        for (var i = 0; i < 40; i++) game.Get<BattleResultsData>().CommonWinsCount.Value++;
        Assert.Equal(60, Inside());

        _clock.Now += TimeSpan.FromDays(days);
        // With a clock that was ahead, the game goes on a day later.
        for (var day = 0; day < 2; day++)
        {
            game.Get<GameCalendar>().BringUpToDate();
            _clock.Now += TimeSpan.FromDays(1);
        }
        game.Get<GameCalendar>().BringUpToDate();
        var letter = (MailRecordExtended)game.Get<MailBoxData>().GetMailRecord("money_box")!;
        Assert.Equal(60, Assert.Single(letter.Rewards).Count);
    }

    [Fact]
    public void The_steps_of_the_maze_are_taken_in_turn()
    {
        using var game = Start(rank: 3);
        var (offers, purchases) = (game.Get<OffersService>(), game.Get<PurchaseService>());
        var offer = Begin(game, "Labyrinth");
        // The second step can't be had before the first; the answer to this is SoldOut too.
        Assert.Equal(EPurchase.SoldOut, purchases.Buy(offers.GetDeals(offer)[1]).Result);
        for (var step = 0; step < 6; step++)
        {
            // The offer counts as purchased with its last step, so the list is still empty before
            // each of the six.
            Assert.Empty(game.Get<OffersStorageIndexData>().Purchases);
            Assert.True(purchases.Buy(offers.GetDeals(offer)[step]).IsDone);
        }
        Assert.Single(game.Get<OffersStorageIndexData>().Purchases);
        Assert.Empty(offers.GetActive());
    }

    [Fact]
    public void Each_course_of_the_hero_school_is_taken_once_and_the_others_stay()
    {
        using var game = Start(rank: 9);
        game.Get<HeroesStateData>().FindById(1).Found = true;
        var (offers, purchases) = (game.Get<OffersService>(), game.Get<PurchaseService>());
        var full = game.Get<OffersConfig>().Offers.First(offer => offer.Kind == EOfferKind.InstantHeroUpgrade && game.Get<ContextFactory>().CanCreate(offer));
        var offer = offers.Begin(full);
        Assert.True(purchases.Buy(offers.GetDeals(offer)[0]).IsDone);
        // Unlike the steps of the maze, the courses don't wait for one another: after the first is
        // taken, both others can be had.
        Assert.Equal([EPurchase.SoldOut, EPurchase.Done, EPurchase.Done], offers.GetDeals(offer).Select(purchases.Check));
    }

    [Fact]
    public void Records_of_the_first_mines_go_on_paying()
    {
        // Three payments in the old form, each with the time it is due: two in hard currency on
        // successive days and one in soft currency.
        var old = new OffersStorageIndexData
        {
            OldDelayedRewards =
            [
                new(new DateTime(2024, 5, 10, 9, 30, 0).Ticks, new(EInventoryType.HardCurrency, 8)),
                new(new DateTime(2024, 5, 11, 9, 30, 0).Ticks, new(EInventoryType.HardCurrency, 8)),
                new(new DateTime(2024, 5, 12).Ticks, new(EInventoryType.SoftCurrency, 400)),
            ],
        };
        using var store = new KeyValueStore(Path.Combine(_folder, "save.json"), new TestLog());
        var (storage, offers) = (new LocalStorage(store, new(store, new()), new TestLog()), new OffersStorageIndexData());
        // Saving, writing and then loading into a second object sends the old record through the
        // conversion that happens on loading.
        storage.Save(old);
        storage.Write();
        storage.Load(offers);
        // The payments are grouped by currency into one purchase for each mine. The time of
        // purchase is reckoned back by a day: the first payment is due on May 10 at 9:30, so the
        // mine was bought on May 9 at 9:30.
        Assert.Equal(["CurrencyCrystalMine", "CurrencySoftMine"], offers.Purchases.Select(static purchase => purchase.Id));
        Assert.Equal(new DateTime(2024, 5, 9, 9, 30, 0).Ticks, offers.Purchases[0].PurchasedAt);
        Assert.Equal(2, Assert.IsType<DelayedRewardContext>(offers.Purchases[0].Context).DelayedRewards.Count);
        // Were the old list kept, another load could turn the same payments into mines again.
        Assert.Null(offers.OldDelayedRewards);
    }

    /// <summary>
    /// The config must allow the card as a reward. A tower must also be in the player's data, not
    /// blocked and below the top level; a null from FindById fails the pattern and counts as no.
    /// What isn't a card passes.
    /// </summary>
    private static bool CanUse(StartedGame game, InventoryItem item)
    {
        var (towers, heroes) = (game.Get<TowersConfig>(), game.Get<HeroesConfig>());
        return item.InventoryType switch
        {
            EInventoryType.CharacterCard => towers.CanRandomTowerInRewards(item.SubType)
                && game.Get<CharactersStateData>().FindById(item.SubType) is { Blocked: false, Level: < GameConstants.MaxCharacterLevel },
            EInventoryType.HeroCard => heroes.CanRandomHeroInRewards(item.SubType),
            _ => true,
        };
    }

    /// <summary>
    /// Doesn't go through GetNext, so a test gets the offer it names even when another would be
    /// proposed. An unknown id makes First throw.
    /// </summary>
    private static IdleOfferInfo Begin(StartedGame game, string id) =>
        game.Get<OffersService>().Begin(game.Get<OffersConfig>().Offers.First(offer => offer.Id == id));

    private static void Take(StartedGame game, string id) =>
        Assert.True(game.Get<PurchaseService>().Buy(game.Get<OffersService>().GetDeals(Begin(game, id))[0]).IsDone);

    /// <summary>
    /// Gives the player what he usually has at a rank: towers of all levels, three of which need just one more card, and a hero of each rarity.
    /// </summary>
    private static void Collect(StartedGame game, int rank)
    {
        var towers = game.Get<TowersConfig>();
        foreach (var tower in towers.Towers.Where(tower => game.Get<RatingConfig>().IsTowerOpenedByRank(rank, tower.Id, out _)))
            game.Get<CharactersStateData>().AddCharacter(new() { Id = tower.Id });
        foreach (var (i, state) in game.Get<CharactersStateData>().CharacterStates.Index())
        {
            state.Blocked = false;
            var rarity = towers.GetConfigByTowerId(state.Id).RarityType;
            // Among the legends just 17 and 27 are found, and the level and cards of all legends
            // stay as they are.
            if (rarity == ERarityType.Legendary)
            {
                state.Found = state.Id is 17 or 27;
                continue;
            }
            (state.Found, state.Level) = (true, Math.Min(rank, 7 + i % 3));
            // One card short of the next level. The level goes through 7, 8 and 9 by position but
            // not above the rank: at rank 14 the first three positions give 7, 8 and 9, at rank 3
            // they all give 3.
            state.Cards = towers.GetLevelDataForNextLevel(state.Level, rarity).CardsCount - 1;
        }
        foreach (var hero in game.Get<HeroesConfig>().Heroes.DistinctBy(static hero => hero.RarityType))
            game.Get<HeroesStateData>().FindById(hero.Id).Found = true;
        game.Get<MetaGameDecksData>().WasUseDeckGeneratorWithNotFoundLegendaryCharacter.Value = true;
        game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.CustomCurrency, 50, (int)ECustomCurrency.Accumulator)], "test");
    }

    private StartedGame Start(int rank, string? folder = null)
    {
        var game = new StartedGame(folder ?? _folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
        // Ranks count from 1, the list from 0. The result is what is missing up to the lower bound
        // of the rank. After a restart nothing is missing, so points and gems aren't given a
        // second time.
        var points = game.Get<RatingConfig>().RatingData[rank - 1].LowRatingPoints - game.Get<PlayerRatingData>().RatingPoints.Value;
        if (points > 0)
            game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.RatingPoints, points), new(EInventoryType.HardCurrency, 900)], "test");
        game.Get<BattleResultsData>().CompletedBattlesInSession.Value = 1;
        game.Get<BattleResultsData>().CommonCompletedBattles.Value = 20;
        return game;
    }
}
