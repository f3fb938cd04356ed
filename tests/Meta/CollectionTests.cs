/*
 * Plays through the collection by tapping on texts and reading the screen, and checks towers,
 * heroes and decks afterwards. OpenCollection starts a game in the test's folder, gives the wanted
 * rewards and opens the page of the cards; Wealth then reads gold, cards and level from the
 * records. Waits stand between the taps so that a popup or an animation can finish before the next
 * one. Two tests dispose the first player and open a second one on the same folder, to see what
 * was saved.
 */
using System.Numerics;
using Autofac;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Collection;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Texts;
using Xunit;
using static Corvane.Data.EInventoryType;

namespace Corvane.Tests.Meta;

public sealed class CollectionTests
{
    /// <summary>
    /// A new folder for each test, shared by the players that one test opens in turn.
    /// </summary>
    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void The_crit_of_a_new_legend_is_written_as_its_language_does()
    {
        using var player = Player.InMenu();
        var tower = player.Get<GameConfig>().TowersConfig.GetConfigByTowerId(TowerIds.Sheriff);
        player.Get<LocalizationManager>().SetLanguage(ELanguage.Turkish);
        player.Wait(1);

        player.Get<Screens>().ShowScreenOnMainLayer<LegendaryCardConvertedFromChipScreen>(screen => screen.Initialize(tower));
        // Turkish puts the percent sign before the number, so a gain of 5 would read "+%5".
        player.WaitUntil(() => player.Sees($"+%{GlobalCrit.GetGainPerLevel(tower.RarityType)}"));
    }

    [Theory]
    [InlineData(0, "A NEW LEGEND!")]
    [InlineData(3, "YOU RECEIVED")]
    public void Chips_call_only_him_new_who_is(int cards, string title)
    {
        using var player = Player.InMenu();
        var tower = player.Get<GameConfig>().TowersConfig.GetConfigByTowerId(TowerIds.Iceman);
        // The count is set before the screen opens: with 0 cards the tower is new, with 3 it is
        // already known. A known one gets no line about the crit either.
        player.Get<CharactersStateData>().FindById(tower.Id).Cards = cards;
        player.Get<Screens>().ShowScreenOnMainLayer<LegendaryCardConvertedFromChipScreen>(screen => screen.Initialize(tower));
        player.WaitUntil(() => player.Sees(title));
        player.Wait(1);
        Assert.Equal(cards == 0, player.Sees("CRIT OF ALL TOWERS"));
    }

    [Fact]
    public void A_tower_rises_and_comes_into_the_deck_for_good()
    {
        using (var player = OpenCollection([new(SoftCurrency, 60), new(CharacterCard, 5, TowerIds.Iceman)]))
        {
            player.Tap("Iceman");
            player.Wait(1.2f);
            player.Tap("Upgrade");
            player.Wait(1);
            // 60 gold and 5 cards went in; the first level took 50 and 4, which leaves 10 and 1 at
            // level 2.
            Assert.Equal((10, 1, 2), Wealth(player, TowerIds.Iceman));

            // The next level costs a short break, and nothing else.
            player.Picture("one-more-level");
            player.Tap("More");
            player.WaitUntil(() => player.Sees("SHORT BREAK"));
            player.Wait(6);
            // Gold and cards are unchanged, while the level went from 2 to 3.
            Assert.Equal((10, 1, 3), Wealth(player, TowerIds.Iceman));

            // The first tap shows the end at once, the second one closes.
            player.Tap(500, 1850);
            Assert.True(player.Sees("205%"));
            player.Tap(500, 1850);
            player.Wait(0.6f);
            Assert.True(player.Sees("CARDS: 1/14"));
            player.Tap("Close");
            player.Wait(0.8f);

            player.Tap("Deck 2");
            player.Tap("Cop");
            player.Wait(1.2f);
            player.Tap("Choose");
            player.Wait(1);
            // The fourth place of the second deck goes to the Cop. The first deck must keep the
            // Iceman there, which shows that the decks are changed separately.
            player.Tap("Slot 4");
            player.Wait(0.5f);
        }

        // Opened without gifts, so gold, cards and level can't have been topped up.
        using var next = OpenCollection();
        var decks = next.Get<DeckStateData>().Decks;
        Assert.Equal([TowerIds.Electrician, TowerIds.Welder, TowerIds.GreenSnake, TowerIds.Iceman, TowerIds.Boy], decks[0].TowerIds);
        Assert.Equal([TowerIds.Electrician, TowerIds.Welder, TowerIds.GreenSnake, TowerIds.Cop, TowerIds.Boy], decks[1].TowerIds);
        Assert.Equal((10, 1, 3), Wealth(next, TowerIds.Iceman));
        Assert.True(next.Sees("205%"));
    }

    [Fact]
    public void Cards_keep_their_places_while_the_player_upgrades_them()
    {
        using var player = OpenCollection([new(SoftCurrency, 500), new(CharacterCard, 5, TowerIds.Iceman), new(CharacterCard, 5, TowerIds.Boy)]);
        player.Wait(1);
        // Noted while both towers can still rise. After the upgrade the Iceman no longer can, and
        // a page that sorted itself again would move him.
        var place = Player.PlaceOf(player.Find("Iceman"));
        player.Tap("Iceman");
        player.Wait(1.2f);
        player.Tap("Upgrade");
        player.Wait(1);
        player.Wait(3);
        player.Tap("Enough");
        player.Wait(0.6f);
        player.Tap("Close");
        player.Wait(0.8f);
        // Makes sure that the upgrade took place; without one, an unchanged place would prove
        // nothing.
        Assert.Equal(2, Wealth(player, TowerIds.Iceman).Level);
        Assert.Equal(place, Player.PlaceOf(player.Find("Iceman")));
    }

    [Fact]
    public void What_a_tower_is_compared_with_stays_when_a_note_over_it_closes()
    {
        using var player = OpenCollection([new(CharacterCard, 5, TowerIds.Iceman)]);
        player.Tap("Iceman");
        player.Wait(1.2f);
        // Two taps move the comparison on to level 3. Closing the note about the crit must not set
        // it back.
        player.Tap("LEVEL");
        player.Tap("LEVEL");
        player.Tap("Crit gain");
        player.Wait(1);
        player.Tap("OK");
        player.Wait(1);
        Assert.True(player.Sees("LEVEL 3"));
    }

    /// <summary>The first levels of a Mana Flask only change what higher tiers bring, so its page begins with one of those.</summary>
    [Fact]
    public void Every_tier_of_a_tower_can_be_looked_at()
    {
        using var player = OpenCollection([new(UnblockCharacterCard, 1, TowerIds.Lab), new(CharacterCard, 1, TowerIds.Lab)]);
        player.Tap("Lab");
        player.Wait(1.2f);
        Assert.False(player.Sees("TIER 1"));
        // Stops after as many taps as there are tiers, so a tier that can't be reached ends in a
        // failed check and not in an endless loop.
        for (var tap = 0; tap < GameConstants.MaxTierTower && !player.Sees("TIER 1"); tap++) player.Tap("TIER");
        Assert.True(player.Sees("TIER 1"));
    }

    [Fact]
    public void Whoever_lacks_gold_keeps_his_cards()
    {
        // One gold short of the 50 that the first level costs, with enough cards. Cards taken
        // before the gold is checked would show up as fewer than 5.
        using var player = OpenCollection([new(SoftCurrency, 49), new(CharacterCard, 5, TowerIds.Iceman)]);
        player.Tap("Iceman");
        player.Wait(1.2f);
        player.Tap("Upgrade");
        player.Wait(1.2f);

        player.Tap("Close");
        player.Wait(0.8f);

        Assert.Equal((49, 5, 1), Wealth(player, TowerIds.Iceman));
        Assert.True(player.Sees("UPGRADE"));
    }

    [Fact]
    public void Survival_notes_lift_a_tower_without_cards_or_gold()
    {
        // The 70 gold would pay for the level, but there are no cards, so it has to come from the
        // notes. One of the two notes is spent on it and the gold stays.
        using var player = OpenCollection([new(SoftCurrency, 70), new(CustomCurrency, 2, (int)ECustomCurrency.SurvivalNote)]);
        player.Tap("Iceman");
        player.Wait(1.2f);
        player.Tap("Survival notes");
        player.Wait(1);
        player.Tap("OK");
        player.Wait(1);
        player.Tap("Enough");
        player.Wait(0.6f);
        Assert.Equal((70, 0, 2), Wealth(player, TowerIds.Iceman));

        // One note is left, and the next level costs two.
        player.Tap("Survival notes");
        player.Wait(1);
        // With too few notes, the popup shows ways to get more, and neither the level nor the last
        // note changes.
        Assert.True(player.Sees("Ways"));
        player.Tap("Close");
        player.Wait(1);
        Assert.Equal((70, 0, 2), Wealth(player, TowerIds.Iceman));
        Assert.Equal(1, player.Get<CurrencyService>().GetCurrencyCount(ECustomCurrency.SurvivalNote));
    }

    [Fact]
    public void A_second_hero_is_called_and_leads_the_deck()
    {
        using (var player = OpenCollection([new(UnblockHeroCard, 1, HeroIds.Racketeer), new(HeroCard, 10, HeroIds.Racketeer), new(SoftCurrency, 120)]))
        {
            player.Tap("SWAP");
            player.Wait(1);
            player.Tap("Racketeer");
            player.Wait(1.2f);
            // A hero who hasn't been called can't be chosen yet, although his cards are there.
            Assert.False(player.Sees("CHOOSE"));
            player.Tap("CALL");
            Continue(player);
            player.Tap("UPGRADE");
            Continue(player);
            player.Tap("CHOOSE");
            player.Wait(1);
        }

        using var next = OpenCollection();
        var hero = next.Get<HeroesStateData>().FindById(HeroIds.Racketeer);
        // Calling and the upgrade together use 9 of the 10 cards and all of the 120 gold. A new
        // game has to find the same.
        Assert.Equal((2, 1, true, 0), (hero.Level, hero.Cards, hero.Found, next.Get<PlayerCurrencyData>().SoftCurrency.Value));
        Assert.Equal(HeroIds.Racketeer, next.Get<DeckStateData>().CurrentHeroId);

        static void Continue(Player player)
        {
            // The first tap skips to the end of the animation, the second one closes it. The wait
            // lets the popup beneath come back.
            player.Wait(1);
            player.Tap(500, 1850);
            player.Tap(500, 1850);
            player.Wait(0.6f);
        }
    }

    /// <summary>Until the player's rank opens the hero, the hero's cards are of no use. So his popup doesn't tell where they come from.</summary>
    [Theory]
    [InlineData(false, "opens this card")]
    [InlineData(true, "the shop, the passes and gifts")]
    public void A_hero_waits_for_his_rank_first(bool isOpen, string source)
    {
        // Without the card that unlocks him, the popup names what opens the hero; with it, the
        // places where his cards are found.
        using var player = OpenCollection(isOpen ? [new(UnblockHeroCard, 1, HeroIds.Franklinstone)] : []);
        player.Tap("SWAP");
        player.Wait(1);
        player.Tap("Franklinstone");
        player.Wait(1.2f);
        Assert.Contains(player.Texts, text => text.Contains(source));
    }

    [Fact]
    public void Towers_that_cannot_be_played_yet_are_only_looked_at()
    {
        // Releases the starting towers and one hero. The counter still sets the found ones against
        // all towers in the config, not against the released ones.
        using var player = OpenCollection(released: new(GameConstants.StartFoundCharacterId.ToHashSet(), new HashSet<int> { 1 }));
        player.Wait(2);
        Assert.True(player.Sees($"6/{Content.Config.TowersConfig.Towers.Count}"));

        // Dragging up by 400 scrolls the page, so that the Sheriff can be tapped.
        player.Drag(new Vector2(540, 1400), new Vector2(540, 1000));
        player.Wait(1);
        player.Tap("Sheriff");
        player.Wait(1);

        // The tap finds him but must not open his popup.
        Assert.Empty(player.Open.OfType<CharacterScreen>());
    }

    private static (int Gold, int Cards, int Level) Wealth(Player player, int tower)
    {
        var state = player.Get<CharactersStateData>().FindById(tower);
        return (player.Get<PlayerCurrencyData>().SoftCurrency.Value, state.Cards, state.Level);
    }

    private Player OpenCollection(InventoryItem[]? gifts = null, ReleasedCards? released = null)
    {
        // This registration comes on top of the game's own and decides which content the player
        // gets. Without a list of released cards, null is passed on to Content.Load.
        var player = Player.InMenu(_folder, builder => builder.Register(_ => Content.Load(released)).SingleInstance());
        // The gifts are booked before the page opens, so it is built with them and needs no
        // refresh.
        player.Get<InventoryItemsService>().ApplyReward(gifts ?? [], "test");
        player.Tap(nameof(CardsScreen));
        player.Wait(1);
        return player;
    }
}
