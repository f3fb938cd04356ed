/*
 * Checks the summon of cards in a started game: the promised rarities, what is saved, the mark for
 * free summons and the weekly legends. Start builds the game on the folder and the clock of the
 * test, so a second Start in the same test reads what the first game has saved, and moving the
 * clock moves the time of the game. Call Open on a new save before any summon, since it brings the
 * rank that the summon needs.
 */
using Autofac;
using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Summon;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Shop;

public sealed class SummonTests
{
    private readonly string _folder = TestFolder.Create();
    private readonly TestClock _clock = new(new(2026, 3, 4, 12, 0, 0));

    [Theory]
    [InlineData(ESummonTabCode.Common, ERarityType.Common, ERarityType.Rare, ERarityType.Epic)]
    [InlineData(ESummonTabCode.FirstLegend, ERarityType.Rare, ERarityType.Epic, ERarityType.Legendary)]
    public void Ten_thousand_summons_keep_every_promise(ESummonTabCode tab, ERarityType usual, ERarityType better, ERarityType best)
    {
        using var game = Start();
        Open(game);
        var (summon, towers, featured) = (game.Get<CardSummon>(), game.Get<TowersConfig>(), game.Get<LegendCardGenerationForMetaActivitySummon>().Of(tab).Id);
        // The loop spends exactly this, one unit for each summon, which is why the summon after it
        // must be refused as too dear.
        game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.CustomCurrency, 10_000, (int)CardSummon.CurrencyOf(tab))], "test");

        var drawn = new List<InventoryItem>();
        for (var number = 1; number <= 10_000; number++)
        {
            var card = Assert.Single(summon.Summon(tab, 1).Cards);
            var rarity = towers.GetConfigByTowerId(card.SubType).RarityType;
            // The number of the summon decides: 1 to 4 give the usual rarity, 5 the better one,
            // and 50 the best, although it is a multiple of 5 too. At 50, a card above the best
            // rarity is compared with itself and passes. A lower one is compared with the best and
            // fails.
            Assert.Equal(number % 50 != 0 ? number % 5 == 0 ? better : usual : rarity >= best ? rarity : best, rarity);
            // This keeps 10,000 / 50 = 200 cards. For the legend tabs, the middle of 92 to 148 is
            // 120, a share of 60%. Its standard deviation is the root of 200 * 0.6 * 0.4, about
            // 6.9, and four of them are about 28.
            if (number % 50 == 0) drawn.Add(card);
        }
        Assert.Equal(EPurchase.TooDear, summon.Summon(tab, 1).Receipt.Result);

        // Of the 200 best cards, the share of each kind is within four standard deviations of what the player is told.
        if (tab == ESummonTabCode.Common)
            Assert.InRange(drawn.Count(card => towers.GetConfigByTowerId(card.SubType).RarityType == ERarityType.Legendary), 0, 8);
        else Assert.InRange(drawn.Count(card => card.SubType == featured), 92, 148);
    }

    [Fact]
    public void A_game_that_ends_during_the_show_has_given_everything()
    {
        using (var game = Start())
        {
            Open(game);
            game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.CustomCurrency, 10, (int)ECustomCurrency.Accumulator)], "test");
            var before = game.Get<CharactersStateData>().CharacterStates.Sum(Cards);
            var cards = game.Get<CardSummon>().Summon(ESummonTabCode.FirstLegend, 10).Cards.Sum(static card => card.Count);
            game.Get<CardSummon>().SummonForBreak(ESummonTabCode.SecondLegend);
            // The cards of the summon for a break aren't part of the sum on the right, so the
            // player may have more than that, but not less.
            Assert.True(game.Get<CharactersStateData>().CharacterStates.Sum(Cards) >= before + cards);
        }
        using var next = Start();
        var summon = next.Get<CardSummon>();
        // Ten paid summons bring the first tab to 11. A single summon for a break brings the
        // second one there too and takes one of its three ads, while the ads of the first tab stay
        // untouched.
        Assert.Equal(
            (11, 11, 2, 3),
            (
                summon.GetProgress(ESummonTabCode.FirstLegend),
                summon.GetProgress(ESummonTabCode.SecondLegend),
                summon.GetAdsLeft(ESummonTabCode.SecondLegend),
                summon.GetAdsLeft(ESummonTabCode.FirstLegend)));
        Assert.Equal(0, next.Get<CurrencyService>().GetCurrencyCount(ECustomCurrency.Accumulator));
        Assert.NotEmpty(summon.GetHistory(ESummonTabCode.FirstLegend));

        // A found character counts as one card more, so that a summon which unlocks a character
        // isn't missing from the sum.
        static int Cards(CharacterState state) => state.Cards + (state.Found ? 1 : 0);
    }

    [Fact]
    public void The_mark_for_a_break_goes_with_the_last_summon_of_the_day()
    {
        using var game = Start();
        Open(game);
        var (news, marks) = (game.Get<SummonNews>(), new List<int>());
        news.Changed.Listen(() => marks.Add(news.ForBreak));

        for (var i = 0; i < 4; i++) game.Get<CardSummon>().SummonForBreak(ESummonTabCode.FirstLegend);
        // The first tab has three summons for a break. The mark stays at 2 while one of them is
        // left and falls to 1 with the third. The fourth call finds none and raises no change,
        // hence three entries for four calls.
        Assert.Equal([2, 2, 1], marks);

        _clock.Now = _clock.Now.AddDays(1);
        // Nothing is called after the clock has moved, so ForBreak has to notice the new day when
        // it is read.
        Assert.Equal(2, news.ForBreak);
    }

    [Fact]
    public void Each_week_has_two_other_legends()
    {
        using var game = Start();
        Open(game);
        foreach (var tower in (int[])[51, 55]) game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.UnblockCharacterCard, 1, tower)], "test");
        var legends = game.Get<LegendCardGenerationForMetaActivitySummon>();
        var weeks = new List<HashSet<int>>();
        for (var week = 0; week < 6; week++)
        {
            legends.BringUpToDate();
            weeks.Add([legends.Of(ESummonTabCode.FirstLegend).Id, legends.Of(ESummonTabCode.SecondLegend).Id]);
            Assert.Equal((2, DayOfWeek.Monday), (weeks[^1].Count, legends.End.DayOfWeek));
            // Only neighbouring weeks are compared. A legend may come back after a week's pause.
            if (week > 0) Assert.False(weeks[^1].Overlaps(weeks[^2]));
            _clock.Now += TimeSpan.FromDays(7);
        }
    }

    /// <summary>Gives the player rank 4, which opens the summon, and unlocks some cards.</summary>
    private static void Open(StartedGame game)
    {
        // The list starts with rank 1, so index 3 is rank 4.
        game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.RatingPoints, game.Get<RatingConfig>().RatingData[3].LowRatingPoints)], "test");
        foreach (var tower in (int[])[28, 30, 13, 22, 17, 27])
            game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.UnblockCharacterCard, 1, tower)], "test");
    }

    private StartedGame Start() => new(_folder, builder => builder.RegisterInstance(_clock).As<TimeProvider>());
}
