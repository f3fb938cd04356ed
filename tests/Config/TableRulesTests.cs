using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Config.Ranks;
using Corvane.Config.Reading;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Luck;
using Corvane.Meta.Passes;
using Xunit;

namespace Corvane.Tests.Config;

/// <summary>Tests how the game looks up values in its design tables, mostly at the first and the last row.</summary>
public class TableRulesTests
{
    [Theory]
    [InlineData(0, 100)]
    [InlineData(7.4f, 100)]
    [InlineData(7.5f, 200)]
    [InlineData(29.9f, 400)]
    [InlineData(35, 400)]
    public void Unit_health_grows_in_equal_slices_and_is_full_early(float seconds, float health) =>
        Assert.Equal(health, new HealthConfig([100, 200, 300, 400], [], TimePress: 10).GetUnitHpAtTime(seconds, 40));

    [Fact]
    public void A_wave_shorter_than_its_head_start_has_full_health() =>
        Assert.Equal(400, new HealthConfig([100, 400], [], TimePress: 10).GetUnitHpAtTime(1, 8));

    [Fact]
    public void A_pack_saves_what_it_says_beside_the_smallest()
    {
        var shop = Content.Config.Get<ShopConfig>();
        foreach (var packs in new[] { shop.ConvertSoftItems, shop.AccumsItems })
            Assert.All(packs, pack => Assert.Equal(
                packs[0].PriceItem.Count * (pack.RewardItem.Count / packs[0].RewardItem.Count), pack.FakePriceItem.Count));
    }

    [Theory]
    [InlineData(0, "1: 0 of 100")]
    [InlineData(120, "2: 20 of 150")]
    [InlineData(399, "3: 149 of 150")]
    [InlineData(400, "4: 0 of 150, over")]
    [InlineData(699, "5: 149 of 150, over")]
    [InlineData(700, "6: 0 of 150, over")]
    public void A_pass_goes_on_after_its_last_level(int points, string expected)
    {
        int[] levels = [0, 100, 250, 400, 150];
        var gift = new InventoryItem();
        var season = new BattlePassConfig
        {
            Id = 1,
            DescriptionTextKey = "",
            PreviewSprite = "",
            SoftRewardFactorWithRank = 0,
            BPLevels = [.. levels.Select((size, i) => new BattlePassLevelData(i + 1, gift, gift, size))],
        };

        var progress = season.GetCurrentBbLevel(points);

        Assert.Equal(expected, $"{progress.Level}: {progress.PointsForThisLevel} of {progress.PointsTillNextLevel}{(progress.IsOverLevel ? ", over" : "")}");
    }

    [Fact]
    public void Seasons_come_round_again()
    {
        var pass = Content.Config.Get<BattlePassConfigs>();

        Assert.Equal(pass.Configs[0].BPLevels, pass.GetConfig(5).BPLevels);
        Assert.Equal((26, pass.Configs[1].DescriptionTextKey), (pass.GetConfig(26).Id, pass.GetConfig(26).DescriptionTextKey));
    }

    [Fact]
    public void Points_belong_to_the_rank_that_they_reach()
    {
        var rating = Content.Config.RatingConfig;
        var second = rating.RatingData[1];

        Assert.Equal(2, rating.GetRatingDataByPoints(second.LowRatingPoints).RatingNumber);
        Assert.Equal(1, rating.GetRatingDataByPoints(second.LowRatingPoints - 1).RatingNumber);
        Assert.Equal(1, rating.GetRatingDataByPoints(-5).RatingNumber);
        Assert.Equal(rating.RatingData.Count, rating.GetRatingDataByPoints(1_000_000).RatingNumber);
        var opened = second.OpenedCards.First();
        Assert.False(rating.IsTowerOpenedByRank(1, opened, out _));
        Assert.True(rating.IsTowerOpenedByRank(3, opened, out var rank));
        Assert.Equal(2, rank);
    }

    [Fact]
    public void Without_released_cards_the_ranks_pay_gold_and_the_start_hero_stays()
    {
        var config = Content.Load(new ReleasedCards(new HashSet<int>(), new HashSet<int>()));
        var steps = config.RatingConfig.GetRatings().Select(step => step.Data.InventoryItems).ToList();

        Assert.Equal(EInventoryType.UnblockHeroCard, Assert.Single(steps[0]).InventoryType);
        Assert.Equal((EInventoryType.SoftCurrency, 100), (Assert.Single(steps[2]).InventoryType, steps[2][0].Count));
        Assert.DoesNotContain(steps.Skip(1).SelectMany(items => items), InventoryItem.IsCardsReward);
        Assert.NotNull(config.TowersConfig.GetRandomTowerWithRank(1, config.RatingConfig, canSelectLegendary: true, new Random(1)));
    }

    [Fact]
    public void Every_rank_fills_a_rivals_deck_with_towers_that_are_open_there()
    {
        var released = new HashSet<int> { 1, 2, 3, 4, 5, 6, 10, 12, 16, 20, 21, 24 };
        var config = Content.Load(new ReleasedCards(released, new HashSet<int> { 1 }));
        var random = new Random(1);

        for (var rank = 1; rank <= config.RatingConfig.RatingData.Count; rank++)
            for (var difficulty = 1; difficulty <= 10; difficulty++)
                foreach (var place in config.ResourcesConfig.BotDecksConfig.GetRandomDeck(new IntRange(0, 5), difficulty, rank, random).PlacesData)
                {
                    Assert.All(place.TowersIds, id => Assert.Contains(id, released));
                    Assert.NotEqual(0, place.TowersIds.Count + place.TowersClasses.Count);
                    foreach (var wanted in place.TowersClasses)
                    {
                        var tower = config.TowersConfig.GetRandomTowerByClassWithRankWeight(
                            wanted, rank, config.RatingConfig, tryGetLegendary: false, _ => true, random);
                        Assert.Contains(tower.Id, released);
                    }
                }
    }

    [Theory]
    [InlineData(1, 1, 100)]
    [InlineData(3, 0.75f, 300)]
    [InlineData(4, 0.65f, 455)]
    [InlineData(0, 1, 100)]
    [InlineData(9, 1, 700)]
    public void Upgrades_have_a_price_at_every_level(int level, float discount, int price) =>
        Assert.Equal(price, Content.Config.TowersConfig.GetNextUpgradePriceForLevel(level, discount));

    [Fact]
    public void Four_towers_cost_the_mana_of_the_start() =>
        Assert.Equal([10, 20, 30, 40], Enumerable.Range(0, 4).Select(GameConstants.GetNextTowerPrice));

    [Fact]
    public void Equipment_stops_at_the_end_of_a_rarity()
    {
        var equipment = Content.Config.EquipmentsConfig;

        Assert.Equal([5, 15, 30, 50], Enumerable.Range(1, 50).Where(level => equipment.GetUpgrade(level) is null));
        Assert.Equal(10, equipment.GetUpgrade(1)!.Value.Pieces);
        Assert.Equal(80, equipment.GetReturnsPieces(1));
    }

    [Fact]
    public void A_row_of_a_coop_stage_without_health_has_that_of_the_row_before()
    {
        int[] health = [50, 0, 0, 80, 0];
        var stage = new CoopStageData(1, 1, health.Select((hp, i) => new CoopWaveRow(i < 2 ? 1 : 2, i + 1, "walker, sprinter", 4, 2, 1.5f, hp, 0, 10)));

        Assert.Equal([50, 50, 50, 80, 80], stage.WaveUnits.Select(row => row.HP));
        Assert.Equal((8, 2, 5), (stage.GetWaveDuration(1), stage.GetLastWaveInRound(1), stage.GetLastWave()));
        Assert.Equal(["walker", "sprinter"], stage.GetBossesOfRound(2));
        Assert.Equal((0, 1, 0), (stage.GetWaveDuration(9), stage.GetWaveRound(9), stage.GetBossesOfRound(9).Count));
    }

    [Fact]
    public void Wins_in_a_row_pay_the_written_percentage()
    {
        var reward = Content.Config.Get<PvpRewardConfig>().GetRewardByRank(1);

        Assert.Equal((0.1f, 0.5f), (reward.WinStreakNormalizePercent, reward.MaxWinStreakNormalizePercent));
        Assert.Equal(60, reward.WinRewards[0].Count);
        Assert.Equal(10, Content.Config.Get<PvpRewardConfig>().GetRewardByRank(99).WinRewards[0].Count);
    }

    [Theory]
    [InlineData("1.5", 1.5f)]
    [InlineData("1,5", 1.5f)]
    [InlineData("N", 0)]
    [InlineData(null, 0)]
    public void Cells_hold_numbers_of_every_country(string? cell, float number) => Assert.Equal(number, Cell.Float(cell));

    [Fact]
    public void The_wheel_of_luck_follows_the_rank()
    {
        var luck = Content.Config.Get<SurvivorsLuckConfig>();

        Assert.Null(luck.GetConfig(0));
        var wheel = luck.GetConfig(1)!;
        Assert.Equal(1, wheel.Small.Concat(wheel.Large).Sum(place => place.Probability), 0.001f);
        Assert.Equal(Enumerable.Range(0, wheel.Small.Count + wheel.Large.Count), wheel.Small.Concat(wheel.Large).Select(place => place.Index));
    }
}
