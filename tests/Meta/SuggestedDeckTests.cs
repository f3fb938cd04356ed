/*
 * Checks how a suggested deck is turned into one that the player can use, and which ranks have a
 * heading on the screen of suggestions. xUnit creates the class anew for each test, so the
 * constructor gives every test a fresh save and Dispose ends its game. The test of the headings
 * works on a player of its own, since it needs the screens.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Collection.Suggestions;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class SuggestedDeckTests : IDisposable
{
    private readonly string _folder = TestFolder.Create();
    private readonly StartedGame _game;

    public SuggestedDeckTests() => _game = new(_folder);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void What_the_player_lacks_is_replaced_by_the_closest_of_his_cards()
    {
        var (decks, towers) = (_game.Get<DeckStateData>(), _game.Get<GameConfig>().TowersConfig);
        // Of two that can take the missing tower's place, the higher level counts.
        foreach (var id in (int[])[TowerIds.Welder, TowerIds.Cop]) Assert.True(towers.GetConfigByTowerId(id).IsHasAnyClassesType(ETowerClassType.MainDamage));
        // This lifts Cop above Welder, so Cop must take the place of Sheriff, whom the player
        // doesn't have yet.
        _game.Get<CharactersStateData>().FindById(TowerIds.Cop).Level = 4;
        var deck = new InfoDeckGenerationConfig(1, 2, "", "", HeroIds.Racketeer,
        [
            new(TowerIds.Electrician, ETowerClassType.MainDamage), new(TowerIds.Sheriff, ETowerClassType.MainDamage),
            new(TowerIds.Iceman, ETowerClassType.Support),
            new(TowerIds.GreenSnake, ETowerClassType.SupportDamage), new(TowerIds.Boy, ETowerClassType.MainDamage),
        ]);
        // Apply writes to the current deck. With index 2 chosen, the first deck can show below
        // that the others aren't overwritten.
        decks.CurrentDeckIndex = 2;

        _game.Get<DeckGenerationHelper>().Apply(deck);

        Assert.Equal([TowerIds.Electrician, TowerIds.Cop, TowerIds.Iceman, TowerIds.GreenSnake, TowerIds.Boy], decks.CurrentDeck.TowerIds);
        // Single also demands that the player has just one hero. The deck must get that one,
        // whichever hero the suggestion names.
        Assert.Equal(_game.Get<HeroesStateData>().States.Single(hero => hero.Found).Id, decks.CurrentHeroId);
        Assert.Equal(21, decks.Decks[0].TowerIds[0]);

        // With all cards, the deck is what was suggested.
        _game.Get<InventoryItemsService>().ApplyReward(
            [new(EInventoryType.UnblockCharacterCard, 1, TowerIds.Sheriff), new(EInventoryType.CharacterCard, 1, TowerIds.Sheriff)], "test");
        // The same suggestion is applied to the same deck again, so Cop has to make way for
        // Sheriff now that he is unlocked.
        _game.Get<DeckGenerationHelper>().Apply(deck);
        Assert.Equal(deck.SlotsData.Select(static slot => slot.PreferTowerId), decks.CurrentDeck.TowerIds);
    }

    [Fact]
    public void Only_a_rank_with_decks_has_its_heading()
    {
        using var player = Player.InMenu();
        var (screens, ranks) = (player.Get<Screens>(), player.Get<RatingConfig>().RatingData);
        // The highest rank with a deck is the edge: it must have its heading, and the rank above
        // it must not.
        var last = player.Get<InfoDecksGenerationConfig>().Configs.Max(static deck => deck.Rank);

        Assert.True(HasHeading(last));
        Assert.False(HasHeading(last + 1));

        bool HasHeading(int rank)
        {
            var rating = player.Get<PlayerRatingData>();
            // Whoever has lost all his rating keeps the decks of his best rank.
            (rating.RatingPoints.Value, rating.MaxRatingPoints.Value) = (0, ranks[rank - 1].LowRatingPoints);
            // The rank is set before the screen opens, so that the screen is built for it.
            screens.ShowScreenOnMainLayer<InfoDeckGenerationScreen>();
            player.Wait(1);
            var texts = player.Get<LocalizationManager>();
            // The heading is searched by its text as shown, in capitals. The result is kept before
            // the screen closes, because nothing could be found afterwards.
            var isThere = screens.Find<InfoDeckGenerationScreen>(texts.GetLocalization($"RANK_{rank}", "Ranks").ToUpper(texts)) is not null;
            screens.Screen<InfoDeckGenerationScreen>()!.Close();
            player.Wait(1);
            return isThere;
        }
    }

    [Fact]
    public void Every_suggested_deck_can_be_played_from_the_first_day()
    {
        var helper = _game.Get<DeckGenerationHelper>();
        Assert.All(_game.Get<InfoDecksGenerationConfig>().Configs, deck =>
        {
            // On a new save, most suggestions need replacements. Five different towers mean that
            // no card has filled two places, and HasTower that the player owns them.
            var towers = helper.GetAlternativeWholeDeck(deck);
            Assert.Equal(5, towers.Distinct().Count());
            Assert.All(towers, tower => Assert.True(helper.HasTower(tower)));
        });
    }
}
