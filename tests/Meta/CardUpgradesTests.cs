/*
 * Checks what a level of a tower or hero card costs and brings, using the real configs. The first
 * two tests give a player the cards and gold he needs and let CardUpgrades raise the card, once
 * watching the price and the crit, once the count of CollectionNews. The last one walks through
 * all levels of all cards and collects those without a visible gain.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Collection;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;
using Corvane.Ui.Items;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class CardUpgradesTests
{
    [Theory]
    [InlineData(EInventoryType.CharacterCard, 21)]
    [InlineData(EInventoryType.HeroCard, 1)]
    public void The_last_card_and_the_last_coin_are_enough_for_a_level_which_makes_critical_hits_stronger(EInventoryType kind, int id)
    {
        using var game = new StartedGame(TestFolder.Create());
        var (upgrades, crit, gold) = (game.Get<CardUpgrades>(), game.Get<GlobalCrit>(), game.Get<PlayerCurrencyData>().SoftCurrency);
        ICardConfig card = kind == EInventoryType.HeroCard ? game.Get<HeroesConfig>().GetConfigByHeroId(id) : game.Get<TowersConfig>().GetConfigByTowerId(id);
        // Read before the upgrade, because all three change with the level.
        var (level, before, price) = (upgrades.GetState(card).Level, crit.Value, upgrades.GetPrice(card));
        game.Get<InventoryItemsService>().ApplyReward([new(kind, price.CardsCount, id)], "test");
        gold.Value = price.SoftCurrency;

        // Cards and gold match the price exactly, so the first try succeeds and the second finds
        // nothing left to pay with.
        Assert.Equal([true, false], [upgrades.TryUpgrade(card), upgrades.TryUpgrade(card)]);
        Assert.Equal((level + 1, 0, 0), (upgrades.GetState(card).Level, upgrades.GetState(card).Cards, gold.Value));
        Assert.True(crit.Value > before);
    }

    [Theory]
    [InlineData(EInventoryType.CharacterCard, 21)]
    [InlineData(EInventoryType.HeroCard, 1)]
    public void A_card_that_has_its_level_calls_no_more(EInventoryType kind, int id)
    {
        using var game = new StartedGame(TestFolder.Create());
        var (upgrades, news, calls) = (game.Get<CardUpgrades>(), game.Get<CollectionNews>(), 0);
        ICardConfig card = kind == EInventoryType.HeroCard ? game.Get<HeroesConfig>().GetConfigByHeroId(id) : game.Get<TowersConfig>().GetConfigByTowerId(id);
        // Keeps the latest count that was announced. The 0 after the upgrade therefore needs a
        // second announcement, not just a changed count.
        news.Changed.Listen(() => calls = news.Ready);
        game.Get<PlayerCurrencyData>().SoftCurrency.Value = 100_000;
        game.Get<InventoryItemsService>().ApplyReward([new(kind, upgrades.GetPrice(card).CardsCount, id)], "test");
        Assert.Equal(1, calls);

        Assert.True(upgrades.TryUpgrade(card));
        Assert.Equal(0, calls);
    }

    [Fact]
    public void Every_level_shows_what_it_brings_and_how_far_it_goes()
    {
        using var player = new Player();
        var (stats, towers, heroes) = (player.Get<CardStats>(), player.Get<TowersConfig>().Towers, player.Get<HeroesConfig>().Heroes);
        // Range takes a start and a count: with a maximum of 10 it yields nine levels, 2 to 10,
        // each compared with the one before. A growth whose share is zero counts as a fault too,
        // since its bar would stay empty.
        var empty =
            from card in towers.Concat<ICardConfig>(heroes)
            from level in Enumerable.Range(2, (card is TowerConfig ? GameConstants.MaxCharacterLevel : GameConstants.MaxHeroUpgradeLevel) - 1)
            let growths = stats.OfLevelUp(card, level - 1, level)
            where growths.Count == 0 || growths.Any(static growth => growth.GetShare(growth.After) == 0)
            select $"{card.NameKey}, level {level}";

        Faults.MustBeNone(empty);
    }
}
