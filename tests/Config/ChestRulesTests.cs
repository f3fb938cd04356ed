/*
 * Checks what chests contain and how the cards in them are drawn. Create fills the player's state
 * held in the fields and builds a ChestGenerationService over it; a test then changes that state
 * and generates chests. AssertFits compares a chest with the ranges of its row, and AssertTold
 * with the contents announced to the player. Other tests use the card randomizer or
 * PackSizeDivider directly, and one runs a StartedGame because it has to open chests as well as
 * generate them.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Chests;
using Corvane.Config.Draws;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Config;

public class ChestRulesTests
{
    private const int ChestsOfEachTypeAndRank = 20;

    private readonly PlayerRatingData _rating = new();
    private readonly CharactersStateData _characters = new();
    private readonly HeroesStateData _heroes = new();
    private readonly ChampionsBattlePassData _pass = new();

    /// <summary>
    /// The last id of a set is the tower that the test blocks. In the third set that is 17, so no
    /// tower of its rarity may be left open and lower cards have to take its place.
    /// </summary>
    public static TheoryData<string, int[]> Released => new()
    {
        { "all towers but one that is closed", [.. Enumerable.Range(1, 57)] },
        { "the start deck", [21, 3, 5, 6, 1] },
        { "commons and one legend", [1, 2, 3, 4, 5, 6, 17] },
    };

    [Theory]
    [Trait("takes", "long")]
    [MemberData(nameof(Released))]
    public void Chests_keep_to_their_row_and_hold_only_cards_that_can_be_used(string set, int[] released)
    {
        var config = Content.Load(new ReleasedCards(released.ToHashSet(), new HashSet<int> { 1, 2, 7 }));
        var service = Create(config);
        var closed = released[^1];
        // Holds the rarities that still have an open tower once the last one is blocked. Only
        // these must reach the minimum of their row.
        var open = released[..^1].Select(id => config.TowersConfig.GetConfigByTowerId(id).RarityType).ToHashSet();
        // This has to come after Create, which adds the states that are searched here.
        _characters.FindById(closed).Blocked = true;

        foreach (var chest in config.ChestsConfig.Configs)
            for (var rank = 1; rank <= chest.Rows.Count; rank++)
                for (var i = 0; i < ChestsOfEachTypeAndRank; i++)
                {
                    var drawn = service.GenerateChest(chest.TypeID, rank);
                    var rewards = drawn.ActualRewards;
                    // The text names the set, chest, rank and contents, so a failure among the
                    // many random chests can be traced.
                    var place = $"{set}: chest {chest.TypeID} at rank {rank} held {string.Join(", ", rewards)}";
                    Assert.True(rewards.Count > 0 && rewards.TrueForAll(item => item.Count > 0), place);
                    // Rewards of the same type and subtype must be merged: two entries for one
                    // tower would make the distinct count smaller.
                    Assert.True(rewards.Count == rewards.DistinctBy(static item => (item.InventoryType, item.SubType)).Count(), place);
                    Assert.True(Towers(rewards).All(item => released.Contains(item.SubType) && item.SubType != closed), place);
                    AssertFits(chest.GetRow(rank), rewards, open, config.TowersConfig, place);
                    AssertTold(drawn, config.TowersConfig, place);
                }
    }

    [Fact]
    public void The_big_chip_prizes_come_only_so_often_in_a_season()
    {
        var service = Create(Content.Config);
        var season = _rating.GetSeasonPrizes(2);
        // The season's prizes are marked as already claimed, one of the biggest and two of the
        // middle, before any chest is generated.
        season.MaxClaimedCount = 1;
        season.MidClaimedCount = 2;
        var range = Content.Config.ChestsConfig.GetChestConfig(2).GetRow(1).LegendaryChipCurrency;

        for (var i = 0; i < 200; i++)
        {
            var chest = service.GenerateChest(2, 1);
            Assert.False(chest.ChipsMaxClaimed || chest.ChipsMidClaimed);
            // With the big prizes used up, the chips stay between the minimum and twice that, so a
            // minimum of 50 would allow 50 to 100.
            Assert.InRange(chest.ActualRewards.Single(IsChips).Count, range.MinInt, range.MinInt * 2);
        }
    }

    [Fact]
    public void The_biggest_chip_prize_comes_once_and_in_the_next_season_again()
    {
        using var game = new StartedGame(TestFolder.Create());
        // The first 300 chests bring the prize once and the next 300 not at all. The calls run
        // from left to right, so the order of the pair matters.
        Assert.Equal((1, 0), (Open(), Open()));
        game.Get<GameEventsController>().OnStartedNewSeason.Raise();
        Assert.Equal(1, Open());

        int Open()
        {
            // The query is lazy: Count below pulls one chest at a time, so each is opened before
            // the next is generated. Generating them all first would draw without the claims of
            // the earlier ones.
            var chests = Enumerable.Range(0, 300).Select(_ => game.Get<ChestGenerationService>().GenerateChest(2)).Select(chest =>
            {
                game.Get<PurchaseService>().Open(chest, "test");
                return chest;
            });
            return chests.Count(static chest => chest.ChipsMaxClaimed);
        }
    }

    [Fact]
    public void The_best_rank_of_the_season_says_what_is_in_a_chest()
    {
        var service = Create(Content.Config);
        foreach (var rank in new[] { 1, 12 })
        {
            // The points are set to the lowest of the rank, which has the index rank - 1.
            // GenerateChest is then called without a rank and has to find it from them.
            _rating.MaxRatingPoints.Value = Content.Config.RatingConfig.RatingData[rank - 1].LowRatingPoints;
            var gold = Content.Config.ChestsConfig.GetChestConfig(1).GetRow(rank).SoftCurrency;
            var found = service.GenerateChest(1).ActualRewards.Single(static item => item.InventoryType == EInventoryType.SoftCurrency);
            Assert.InRange(found.Count, gold.MinInt, gold.MaxInt);
        }
    }

    [Fact]
    public void Ten_champions_chests_empty_the_bag_exactly()
    {
        var service = Create(Content.Config);

        // A read-only look must leave the player's bag as it was, which is empty here.
        service.GenerateChest(ChestsConfig.ChampionsBattlePass, rewardsPoolReadOnly: true);
        Assert.Empty(_pass.ChestRewardPool);

        // The extra prize is the last reward of a chest. ToList makes all ten draws happen before
        // the bag is checked.
        var extras = Enumerable.Range(0, 10).Select(_ => service.GenerateChest(ChestsConfig.ChampionsBattlePass).ActualRewards[^1]).ToList();
        Assert.Empty(_pass.ChestRewardPool);
        // The bag holds four kinds, found 1, 2, 3 and 4 times, which makes the ten draws.
        Assert.Equal([1, 2, 3, 4], extras.CountBy(item => (item.InventoryType, item.SubType)).Select(kind => kind.Value).Order());
    }

    /// <summary>
    /// Full packs come first and the remainder last: 47 common cards give 20 + 20 + 7. The pack
    /// size depends on type and rarity, and soft currency stays in one piece.
    /// </summary>
    [Theory]
    [InlineData(EInventoryType.CharacterCardRarity, ERarityType.Common, 47, new[] { 20, 20, 7 })]
    [InlineData(EInventoryType.CharacterCardRarity, ERarityType.Rare, 5, new[] { 5 })]
    [InlineData(EInventoryType.HeroCardRarity, ERarityType.Epic, 3, new[] { 2, 1 })]
    [InlineData(EInventoryType.EquipmentPiece, ERarityType.Common, 101, new[] { 100, 1 })]
    [InlineData(EInventoryType.SoftCurrency, ERarityType.Common, 9999, new[] { 9999 })]
    public void Random_cards_come_in_packs(EInventoryType type, ERarityType rarity, int count, int[] packs) =>
        Assert.Equal(packs, PackSizeDivider.Divide(type, rarity, count));

    [Fact]
    public void The_card_of_which_there_are_many_comes_seldom()
    {
        // Create is called for the states it adds; the service is not needed.
        Create(Content.Config);
        foreach (var state in _characters.CharacterStates) state.Blocked = state.Id is not (1 or 2 or 3);
        _characters.FindById(2).Cards = 10;
        _characters.FindById(3).Cards = 50;
        var draw = new SmartRandomizerTowerId(Content.Config.TowersConfig, _characters, new Random(1));

        var drawn = Enumerable.Range(0, 7000).CountBy(_ => draw.RandomizeTowerId(ERarityType.Common)!.Value).ToDictionary();

        // The bounds fit weights of 3 : 3 : 1, which share 7000 draws as 3000, 3000 and 1000. Ten
        // cards in hand do not yet make a tower rarer, but fifty do.
        Assert.InRange(drawn[1], 2800, 3200);
        Assert.InRange(drawn[2], 2800, 3200);
        Assert.InRange(drawn[3], 850, 1150);
    }

    [Fact]
    public void A_completed_card_only_comes_when_no_other_is_needed()
    {
        Create(Content.Config);
        foreach (var state in _characters.CharacterStates) (state.Blocked, state.Found) = (state.Id is not (1 or 2 or 3), true);
        var draw = new SmartRandomizerTowerId(Content.Config.TowersConfig, _characters, new Random(1));
        foreach (var id in (int[])[1, 2]) _characters.FindById(id).Level = GameConstants.MaxCharacterLevel;
        Assert.Equal([3], Draw());
        // With the last unfinished tower excluded there is no draw at all; the completed ones do
        // not step in for it.
        Assert.Null(draw.RandomizeTowerId(ERarityType.Common, new HashSet<int> { 3 }));
        _characters.FindById(3).Level = GameConstants.MaxCharacterLevel;
        // Once all three are completed, none is preferred and they all come again.
        Assert.Equal([1, 2, 3], Draw());

        // Fifty draws are enough to show each possible tower, and sorting makes the result
        // independent of the order in which they came.
        IEnumerable<int> Draw() => Enumerable.Range(0, 50).Select(_ => draw.RandomizeTowerId(ERarityType.Common)!.Value).Distinct().Order();
    }

    private static IEnumerable<InventoryItem> Towers(List<InventoryItem> rewards) =>
        rewards.Where(item => item.InventoryType == EInventoryType.CharacterCard);

    /// <summary>
    /// The count of 0 plays no part, as only type and subtype are compared.
    /// </summary>
    private static bool IsChips(InventoryItem item) => item.SameTypeAndSubtype(new(EInventoryType.CustomCurrency, 0, (int)ECustomCurrency.Chip));

    private static void AssertFits(ChestRow row, List<InventoryItem> rewards, HashSet<ERarityType> open, TowersConfig towers, string place)
    {
        Check(row.SoftCurrency, rewards.Where(item => item.InventoryType == EInventoryType.SoftCurrency));
        // Rows with pills are those of the champions chest. It draws only one of its extra prizes, so there may be no gems.
        if (row.Pills.Max == 0) Check(row.HardCurrency, rewards.Where(item => item.InventoryType == EInventoryType.HardCurrency));
        Check(row.EquipmentPiece, rewards.Where(item => item.InventoryType == EInventoryType.EquipmentPiece));
        Check(row.LegendaryHero, rewards.Where(item => item.InventoryType == EInventoryType.HeroCard));
        // The index of the first four is the number of the rarity, which the loop below relies on.
        // The fifth range also holds legendary cards and, being last, is part of each sum taken
        // from a rarity upwards.
        ValueStepRange[] cards = [row.CommonCharacter, row.RareCharacter, row.EpicCharacter, row.LegendaryCharacter, row.TestSiteLegendaryCharacter];
        Assert.True(Towers(rewards).Sum(item => item.Count) <= cards.Sum(range => range.MaxInt), place);
        // If no card of a rarity is open, cards of lower rarities take its place, never of higher ones.
        for (var rarity = 0; rarity <= 3; rarity++)
        {
            // For rarity 2, the epic and legendary cards together may not exceed the maxima of the
            // last three ranges. Cards that moved down from a higher rarity do not break this, but
            // cards that moved up would.
            Assert.True(Towers(rewards).Where(item => RarityOf(item) >= rarity).Sum(item => item.Count) <= cards[rarity..].Sum(range => range.MaxInt), place);
            Assert.True(!open.Contains((ERarityType)rarity)
                || Towers(rewards).Where(item => RarityOf(item) == rarity).Sum(item => item.Count) >= cards[rarity].MinInt, place);
        }

        int RarityOf(InventoryItem item) => (int)towers.GetConfigByTowerId(item.SubType).RarityType;

        void Check(ValueStepRange range, IEnumerable<InventoryItem> items)
        {
            var amount = items.Sum(item => item.Count);
            // The amount may lie below the minimum by less than one step. With a minimum of 100
            // and a step of 10, 91 passes and 90 fails; with a step of 0, 100 is the least. No
            // items count as 0, which passes if the minimum is 0.
            Assert.True(amount <= range.MaxInt && amount > range.MinInt - Math.Max(range.StepInt, 1), place);
        }
    }

    /// <summary>
    /// Checks a chest against the list of its contents that the player can read before he opens it: everything that the list promises is in the
    /// chest, and each tower that is a reward of an event is on the list.
    /// </summary>
    private static void AssertTold(ChestData chest, TowersConfig towers, string place)
    {
        // Rewards and ranges belong together by their position. A minimum of 0 promises nothing,
        // and the subtype is compared for custom currencies alone, since for other types the
        // announced one may differ from what was drawn.
        foreach (var (item, range) in chest.TheoreticalRewards.Zip(chest.TheoreticalRanges))
            Assert.True(range.MinInt == 0 || chest.ActualRewards.Exists(reward => reward.InventoryType == item.InventoryType
                && (item.InventoryType != EInventoryType.CustomCurrency || reward.SubType == item.SubType)), place);
        Assert.All(Towers(chest.ActualRewards).Where(item => towers.GetConfigByTowerId(item.SubType).EventReward), item => Assert.Contains(
            chest.TheoreticalRewards, told => told.SameTypeAndSubtype(item)));
    }

    /// <summary>Creates the service for a player to whom all towers and heroes are open.</summary>
    private ChestGenerationService Create(GameConfig config)
    {
        var random = new Random(4);
        // The states are added to the fields and not replaced, so a second call in one test would
        // enter each tower twice. xUnit makes a new instance for each case, which starts with
        // empty ones.
        foreach (var tower in config.TowersConfig.Towers) _characters.CharacterStates.Add(new CharacterState { Id = tower.Id });
        foreach (var hero in config.HeroesConfig.Heroes) _heroes.States.Add(new HeroState { Id = hero.Id });
        // The randomizers, the equipment and the service share one seeded generator, so the
        // results depend on the order of the draws. There is no storage, so this service is used
        // for generating chests and not for saving.
        return new ChestGenerationService(
            config.ChestsConfig,
            config.RatingConfig,
            _rating,
            _pass,
            new SmartRandomizerTowerId(config.TowersConfig, _characters, random),
            new SmartRandomizerHeroId(config.HeroesConfig, _heroes, random),
            new EquipmentController(new InventoryItemsData(), new EquipmentsStateData(), new DeckStateData(), storage: null!, random),
            storage: null!,
            random);
    }
}
