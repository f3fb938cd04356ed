/*
 * Checks what rewards, purchases and prices do to the things a player owns. Several tests take a
 * snapshot with Wealth before and after a call to InventoryItemsService and compare the difference
 * as a text, such as "gold +80, Chip +10", so an unexpected side effect fails them too. Start
 * opens a game on the folder of the test instance. A second game that starts there after the first
 * was disposed therefore shows what was really saved.
 */
using Corvane.Config.Chests;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Tests.Playing;
using Xunit;
using static Corvane.Data.EInventoryType;

namespace Corvane.Tests.Meta;

public sealed class InventoryItemsTests
{
    /// <summary>
    /// xUnit makes an instance for each case, so the games of one case share this folder, while
    /// another case makes its own call to Create.
    /// </summary>
    private readonly string _folder = TestFolder.Create();

    /// <summary>
    /// Each row holds the rule for the failure message, the reward, and the expected change of
    /// wealth, where an empty text means that nothing changes. Items of a reward work on each
    /// other: 50 and 30 gold are reported as +80, and of three cards for the newly unlocked tower
    /// 57 only two are counted, since the first becomes the tower itself.
    /// </summary>
    public static TheoryData<string, InventoryItem[], string> Rewards => new()
    {
        { "equal items are added up", [new(SoftCurrency, 50), new(CustomCurrency, 10), new(SoftCurrency, 30)], "gold +80, Chip +10" },
        {
            "the first card is the tower, which brings its avatar",
            [new(UnblockCharacterCard, 1, 57), new(CharacterCard, 3, 57)],
            "avatars +1, tower 57 cards +2, tower 57 level +7, tower 57 found +1, tower 57 open +1"
        },
        { "a closed tower gets no cards", [new(CharacterCard, 3, 60)], "" },
        { "cards open no hero", [new(HeroCard, 5, 2)], "hero 2 cards +5" },
        { "each piece of equipment is its own", [new(Equipment, 3, 10), new(Equipment, 3, 10)], "equipment +2" },
        { "random pieces fill the backpack first", [new(EquipmentPiece, 120, -1)], "random pieces +120, Backpack pieces +120" },
        { "points never fall below nothing", [new(BPPoint, 4), new(Medal, -5)], "pass +4" },
        { "an avatar is owned once", [new(Avatar, 1, 777), new(Avatar, 1, 777)], "avatars +1" },
        { "premium days begin at once", [new(PremiumStatus, 7)], "avatars +1, free defeats +3, premium days +7, emojis +2" },
        { "an emoji is found", [new(Emoji, 1, 99)], "emojis +1" },
        { "the first floor is far away", [new(RatingPoints, 30), new(RatingPoints, -50)], "" },
    };

    [Theory]
    [MemberData(nameof(Rewards))]
    public void A_reward_is_paid_and_stays_paid(string rule, InventoryItem[] reward, string expected)
    {
        // Declared outside the first game's block, because the second game is measured against the
        // same snapshot.
        Dictionary<string, int> before;
        using (var game = Start())
        {
            before = Wealth.Of(game);
            game.Get<InventoryItemsService>().PipelineApplyReward(reward, "test");
            Assert.True(expected == Wealth.Difference(before, Wealth.Of(game)), $"{rule}: {Wealth.Difference(before, Wealth.Of(game))}");
        }
        // The first game is disposed by now, so this one has only the save to go by. The full
        // difference must show again: a smaller one means that something was not saved, a larger
        // one that it was paid twice.
        using var next = Start();
        Assert.Equal(expected, Wealth.Difference(before, Wealth.Of(next)));
    }

    [Fact]
    public void Whoever_shows_cards_hears_of_a_whole_reward_once()
    {
        using var game = Start();
        var (towers, heard) = (game.Get<CharactersStateData>(), new List<int>());
        var before = towers.FindById(21).Cards;
        towers.Changed.Listen(() => heard.Add(towers.FindById(21).Cards - before));
        game.Get<InventoryItemsService>().PipelineApplyReward([new(CharacterCard, 2, 1), new(SoftCurrency, 5), new(CharacterCard, 3, 21)], "test");
        // One entry means one notification, and its value of 3 means that it came after the whole
        // reward. A notification for each item would give 0 first, because the cards of tower 1
        // are paid before those of tower 21.
        Assert.Equal([3], heard);
    }

    /// <summary>A reward has to add to what the player already has, not replace it.</summary>
    [Fact]
    public void The_same_reward_again_is_as_much_again()
    {
        using var game = Start();
        // The snapshot is taken after the first payment, so what comes only once is already in it.
        // Premium status, for example, also brings an avatar, emojis and free defeats the first
        // time, but the second payment may add nothing except its days.
        var before = Pay();
        Assert.Equal(
            "gold +50, gems +5, pass +4, medals +6, equipment +1, premium days +3, Backpack pieces +7, Battery +2, tower 21 cards +3, hero 2 cards +9",
            Wealth.Difference(before, Pay()));

        Dictionary<string, int> Pay()
        {
            game.Get<InventoryItemsService>().PipelineApplyReward(
                [
                    new(SoftCurrency, 50), new(HardCurrency, 5), new(ECustomCurrency.Battery, 2), new(BPPoint, 4), new(Medal, 6), new(PremiumStatus, 3),
                    new(CharacterCard, 3, 21), new(HeroCard, 9, 2), new(Equipment, 1, 10), new(EquipmentPiece, 7, (int)EPieceEquipmentType.Backpack),
                ],
                "test");
            return Wealth.Of(game);
        }
    }

    [Fact]
    public void Of_three_chests_each_is_opened()
    {
        using var game = Start();
        // One item with an amount of 3, not three items. The row gives the range of gold for a
        // single chest.
        var (chests, row) = (new InventoryItem(Chest, 3, 1), game.Get<ChestsConfig>().GetChestConfig(1).GetRow(1).SoftCurrency);
        var (gold, gems) = (game.Get<PlayerCurrencyData>().SoftCurrency, game.Get<PlayerCurrencyData>().HardCurrency);
        // Exactly the price of the purchase below, so the final 0 shows that it was paid in full.
        gems.Value = 70;
        foreach (var open in (Action[])[
            () => game.Get<InventoryItemsService>().PipelineApplyReward(chests, "test"),
            () => game.Get<PurchaseService>().Buy(new("test", chests) { Price = new(HardCurrency, 70) })])
        {
            // Clears the gold of the round before, so the range measures this opening alone. If a
            // chest gave 10 to 20 gold, three would have to give 30 to 60.
            gold.Value = 0;
            open();
            Assert.InRange(gold.Value, 3 * row.MinInt, 3 * row.MaxInt);
        }
        Assert.Equal(0, gems.Value);
    }

    [Fact]
    public void A_new_tower_makes_critical_hits_stronger_at_once()
    {
        using var game = Start();
        // The same object is read before and after the reward, so its value has to follow the new
        // tower without a restart.
        var crit = game.Get<GlobalCrit>();
        var before = crit.Value;

        game.Get<InventoryItemsService>().PipelineApplyReward([new(UnblockCharacterCard, 1, 57), new(CharacterCard, 1, 57)], "test");

        Assert.True(crit.Value > before);
    }

    [Fact]
    public void Random_cards_reach_towers_that_the_player_can_use()
    {
        using var game = Start();
        var cards = game.Get<CharactersStateData>().CharacterStates;
        var before = Count();

        var received = game.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(CharacterCardRarity, 45), "test");

        Assert.All(received, item => Assert.Equal(CharacterCard, item.InventoryType));
        Assert.Equal(before + 45, Count());

        // A found tower counts as one card, because its first card turns into the tower. A tower
        // that is found through 4 cards holds 3, and 3 + 1 is 4 again. Cards that went to a closed
        // tower would be lost and leave the sum below 45.
        int Count() => cards.Sum(state => state.Cards + (state.Found ? 1 : 0));
    }

    /// <summary>
    /// In the first case the gold is enough and one gem is missing. In the second the gems are
    /// enough, but 60 gold covers only one of the two parts of 50. This needs a new game to hold no
    /// gems and less than 40 gold.
    /// </summary>
    [Theory]
    [InlineData(100, 4)]
    [InlineData(60, 5)]
    public void A_price_is_paid_whole_or_not_at_all(int gold, int gems)
    {
        using var game = Start();
        var items = game.Get<InventoryItemsService>();
        items.PipelineApplyReward([new(SoftCurrency, gold), new(HardCurrency, gems)], "test");
        var before = Wealth.Of(game);

        // The same currency twice: each part alone could be paid.
        Assert.False(items.Spend([new(SoftCurrency, 50), new(HardCurrency, 5), new(SoftCurrency, 50)], "test"));
        // The first 50 gold could be paid on its own, so this catches a price that is taken piece
        // by piece before the refusal.
        Assert.Equal("", Wealth.Difference(before, Wealth.Of(game)));

        Assert.True(items.Spend([new(SoftCurrency, 50), new(HardCurrency, 4)], "test"));
        Assert.Equal("gold -50, gems -4", Wealth.Difference(before, Wealth.Of(game)));
    }

    private StartedGame Start() => new(_folder);
}
