/*
 * Plays the pass through its screens by tapping, waiting and reading what is shown, and checks
 * some of the results against BattlePassController. The constructor starts a game twice on one
 * folder, so the tests begin in the menu with saved records that say the pass is known and the
 * quests are open. From there they hand out points or gems through InventoryItemsService and
 * follow the path a player takes, finding objects by name or by place. The waits between the steps
 * belong to these paths, because screens open and close over game time.
 */
using Corvane.Ui.Kit;
using Corvane.Data.Saves;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Engine.Layout;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.View;
using Corvane.Tests.Playing;
using Corvane.Ui.Items;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class PassScreenTests : IDisposable
{
    /// <summary>
    /// Both games of the constructor use this folder. That is how the second one finds what the
    /// first has saved.
    /// </summary>
    private readonly string _folder = TestFolder.Create();
    private readonly Player _player;

    public PassScreenTests()
    {
        // A player who knows the pass was already offered the golden one. Otherwise, that offer would open by itself.
        using (var game = Player.InMenu(_folder))
        {
            // These records have to come from the same game as the storage that writes them.
            var (quests, pass, storage) = (game.Get<QuestsData>(), game.Get<BattlePassData>(), game.Get<LocalStorage>());
            quests.LastCompletedCareerId = CareerQuestController.OpensQuests;
            (pass.ShowedCommonBpBuyScreen.Value, pass.ShowedOfferBpBuyScreen.Value) = (true, true);
            storage.Save(quests);
            storage.Save(pass);
            // The save is forced while the first game still runs, since the next one reads the
            // folder as soon as this block ends.
            storage.ForceSave();
        }
        _player = Player.InMenu(_folder);
    }

    private BattlePassController Pass => _player.Get<BattlePassController>();

    /// <summary>
    /// Only the second game is left to close here. The first one ended with its block in the
    /// constructor.
    /// </summary>
    public void Dispose() => _player.Dispose();

    [Fact]
    public void Fingers_lead_to_the_pass_and_then_to_the_quests()
    {
        // Reaches a second level, so there is a reward for the finger to point at.
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.BPPoint, 160)], "test");
        var seen = new List<string>();
        // Each round is one second of the game, 40 at most. If a finger doesn't come, the loop
        // still ends, and the comparison below shows which ones were seen.
        for (var seconds = 0; seconds < 40 && seen.Count < 3; seconds++)
        {
            _player.Wait(1);
            // The finger goes first: its target is noted and tapped where it is. Only without a
            // finger are the rewards tapped away, and the page is closed only after two fingers,
            // so that the third can appear in the menu.
            if (_player.PointedAt is { } target)
            {
                seen.Add(target.Name);
                var place = Player.PlaceOf(target);
                _player.Tap(place.X, place.Y);
            }
            else if (_player.Sees("YOU RECEIVED")) _player.Tap(540, 1880);
            else if (seen.Count == 2 && _player.Sees("Close")) _player.Tap("Close");
        }

        Assert.Equal([nameof(BattlePassBarController), "Claim", nameof(QuestsButton)], seen);
        _player.Wait(2);
        Assert.Contains(_player.Open, static screen => screen is QuestsScreen);
    }

    [Fact]
    public void A_season_that_ends_before_the_player_s_eyes_makes_room_for_the_next()
    {
        _player.Tap("Pass");
        _player.Wait(1);
        Assert.Contains(_player.Open, static screen => screen is BattlePassScreen);

        // A season has 28 days, so 30 days lead past its end from any day in it.
        _player.Get<DateTimeService>().ChangeDateTimeDiff(TimeSpan.FromDays(30));

        _player.WaitUntil(() => _player.Open.Any(static screen => screen is NewSeasonScreen));
        Assert.DoesNotContain(_player.Open, static screen => screen is BattlePassScreen);
    }

    [Fact]
    public void From_the_points_of_a_battle_to_the_golden_side()
    {
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 1000), new(EInventoryType.BPPoint, 160)], "test");
        // The points are already the player's. This only tells the menu that they come from a
        // battle, so that the bar can start at its old state and fill up.
        _player.Get<BattleSpoils>().Add(EInventoryType.BPPoint, 160);
        _player.Tap("ShopScreen");
        _player.Wait(1);
        _player.Tap("MainBattleScreen");
        var bar = _player.Find(nameof(BattlePassBarController)).Find("Bar")!.Get<Bar>()!;
        // The bar must still show the state before the battle here, although the 160 points are
        // already given.
        Assert.Equal("0 / 150", bar.Text);
        // The first level takes 150 of the 160 points, which leaves 10 towards the next.
        _player.WaitUntil(() => bar.Text == "10 / 150" && _player.CanTap(nameof(BattlePassBarController)));

        _player.Tap(nameof(BattlePassBarController));
        _player.Wait(1);
        _player.Tap("CLAIM");
        _player.WaitUntil(() => _player.Sees("YOU RECEIVED"));
        Skip();
        // A new season starts with one level reached, and 160 points reach the second. One of
        // these two rewards has been claimed, so one is left.
        Assert.Single(Pass.Waiting);

        _player.Tap("Skip levels");
        _player.Wait(1);
        _player.Tap("Buy 1");
        _player.Wait(1);
        _player.Tap("OK");
        _player.Wait(1);
        // Two levels came from the points, and one was bought.
        Assert.Equal(3, Pass.ReachedCount);

        _player.Tap("Golden side");
        _player.Wait(1.5f);
        _player.Tap("Get");
        _player.WaitUntil(() => _player.Sees("GOLDEN PASS!"));
        Skip();
        // Three levels with two sides make six rewards. One was claimed before, so five wait.
        Assert.Equal(5, Pass.Waiting.Count());
        // Comes to 570. The amount covers the whole path, so a changed price or reward on the way
        // changes it, too.
        Assert.Equal(1000 - 30 - 450 + 50, _player.Get<PlayerCurrencyData>().HardCurrency.Value);

        // Taps the shown rewards away until the pass is on top again. It stops there, because one
        // more tap would land on the pass itself. Ten taps are the limit, so a screen that stays
        // can't hold the test for ever.
        void Skip()
        {
            for (var taps = 0; taps < 10 && _player.Open.Last() is not BattlePassScreen; taps++)
            {
                _player.Tap(540, 300);
                _player.Wait(0.7f);
            }
        }
    }

    [Fact]
    public void However_fast_the_track_is_scrolled_each_row_shows_its_own_rewards()
    {
        _player.Tap(nameof(BattlePassBarController));
        _player.Wait(1);
        var list = _player.Find("Levels").Get<VirtualList>()!;
        for (var step = 0; step < 60; step++)
        {
            // Jumps by 1777 and begins again from the top when the end is passed, so the rows have
            // to be filled anew at many different places.
            list.Offset = step * 1777 % list.MaxOffset;
            // Just one frame passes. A row that got its picture later than that would be caught
            // with the reward of another level.
            _player.Wait(1 / 60f);
            var rows = list.Content.Children.Where(static row => row is { Active: true } && row.Get<PassLevelCell>() is not null).ToArray();
            // Without any rows, the loop below would check nothing and the test would pass.
            Assert.NotEmpty(rows);
            foreach (var row in rows)
            {
                // The names count from one and the places from zero: "Level 7" is row 6. False
                // stands for the free side.
                var reward = Pass.RewardAt(new(int.Parse(row.Name["Level ".Length..], System.Globalization.CultureInfo.InvariantCulture) - 1, false));
                Assert.Equal(_player.Get<ItemPictures>().Of(reward), row.Find("Free")!.Find("Reward")!.Get<Picture>()!.Name);
            }
        }
    }

    [Fact]
    public void The_track_announces_the_next_great_reward_and_shows_the_bought_levels()
    {
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 1000), new(EInventoryType.BPPoint, 1200)], "test");
        _player.Tap(nameof(BattlePassBarController));
        _player.Wait(1);
        Assert.True(_player.Sees("LEVEL 10"));
        _player.Tap("Great reward");
        _player.Wait(2);
        // After the tap, the track must have moved on to announce the next great reward.
        Assert.True(_player.Sees("LEVEL 15"));

        _player.Tap("Skip levels");
        _player.Wait(1);
        _player.Tap("Buy 5");
        _player.Wait(1);
        _player.Tap("OK");
        _player.Wait(3);
        // The button answers again only when nothing covers it any more. How many levels were
        // reached isn't checked here.
        Assert.True(_player.CanTap("Skip levels"));
    }

    /// <summary>
    /// The great reward is tested by its flag and the quests by their gifts. With neither, the
    /// plain screen must come. No row has both, so which of them would win isn't fixed here.
    /// </summary>
    [Theory]
    [InlineData(true, false, typeof(GridBpBuyScreen))]
    [InlineData(false, true, typeof(OfferBpBuyScreen))]
    [InlineData(false, false, typeof(BattlePassBuyScreen))]
    public void The_golden_side_is_offered_with_what_says_most(bool hasGreatReward, bool hasDoneAllQuests, Type expected)
    {
        // The constructor has saved that the offer was already shown. That is taken back, so that
        // the second case can get its screen.
        var data = _player.Get<BattlePassData>();
        (data.GridBpBuyScreenFlag, data.ShowedOfferBpBuyScreen.Value) = (hasGreatReward, false);
        if (hasDoneAllQuests) foreach (var quest in _player.Get<QuestController>().DayQuests) quest.Record.RewardState = EGiftState.Open;
        // Pays for the golden pass that is bought at the end.
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 500)], "test");
        _player.Tap("ShopScreen");
        _player.Wait(1.5f);
        _player.Tap("OFFERS");
        _player.Wait(0.5f);
        _player.Tap("GOLDEN PASS");
        _player.Wait(1.5f);
        // Compares the exact type, so a screen derived from the expected one doesn't count.
        Assert.Contains(_player.Open, screen => screen.GetType() == expected);

        _player.Tap("Get");
        _player.WaitUntil(() => _player.Sees("GOLDEN PASS!"));
        _player.Wait(2);
        _player.Tap(540, 300);
        _player.WaitUntil(() => _player.Open.Any(static screen => screen is BattlePassScreen));
        // Who has bought the golden side mustn't be offered it again.
        Assert.False(_player.Get<OpenBattlePassBuyHandler>().IsDue);
    }
}
