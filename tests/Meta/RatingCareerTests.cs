/*
 * Checks what the rating track pays and where the rating stops falling, with real saves and
 * restarts in between. Win and Lose both go through Change, which books the points, opens the
 * gifts that were reached and takes them, each twice. Ranks and Step build the track, and
 * GiftsUpTo computes from the same rules how much gold must have been paid. Restart disposes of
 * the game before it starts the next one on the same folder, so each check after it reads saved
 * state.
 */
using Autofac;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Ranks;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta;

/// <summary>
/// Tests the gifts along the rating track, with a track of its own: fourteen ranks of 100 points, leagues from 1000 points on, and the next floor at
/// 1200. Each gift pays another power of two in gold, so that the sum tells which gifts were paid, and whether one was paid twice.
/// </summary>
public sealed class RatingCareerTests : IDisposable
{
    private readonly string _folder = TestFolder.Create();
    /// <summary>
    /// Restart replaces the game, so state must be read through this field. An object that was
    /// fetched before a restart belongs to the disposed game.
    /// </summary>
    private StartedGame _game;

    public RatingCareerTests() => _game = Start();

    private int Gold => _game.Get<PlayerCurrencyData>().SoftCurrency.Value;

    private int Rating => _game.Get<PlayerRatingData>().RatingPoints.Value;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_career_pays_each_gift_once_a_season_and_respects_the_floors()
    {
        Win(450);
        // Steps 0 to 9 lie at 0 to 450 points, so the gold is 1 + 2 + 4 and so on up to 512, which
        // makes 1023.
        Assert.Equal(GiftsUpTo(450), Gold);
        Lose(100);
        Restart();
        Win(800);
        // From 350 the rating climbs to 1150 and passes the steps at 350, 400 and 450 again. A
        // second payment for any of them would change the sum.
        Assert.Equal((1150, GiftsUpTo(1150)), (Rating, Gold));

        Lose(500);
        Restart();
        // 1150 less 500 would be 650, but the floor at 1000 holds.
        Assert.Equal((1000, GiftsUpTo(1150)), (Rating, Gold));
        Win(390);
        Lose(500);
        Restart();
        // At 1390 the floor at 1200 has been passed, so the fall to 890 ends there. The gold still
        // counts the gifts up to 1390.
        Assert.Equal((1200, GiftsUpTo(1390)), (Rating, Gold));

        _game.Get<GameEventsController>().OnStartedNewSeason.Raise();
        // The new season begins at the first floor, and the highest rating of the old one is kept
        // beside it.
        Assert.Equal((1000, 1390), (Rating, _game.Get<PlayerRatingData>().GoneSeasonMaxRating.Value));
        Assert.Equal(1390, _game.Get<ProfileStatisticData>().PreviousSeasonStatisticData!.Rating);
        Restart();
        var earned = Gold;
        Win(100);
        // The league's gifts can be earned again. Between 1000 and 1100 that is step 21 alone, so
        // 2097152 gold, while the gifts below the league stay paid.
        Assert.Equal(GiftsUpTo(1100) - GiftsUpTo(999), Gold - earned);
    }

    [Fact]
    public void A_tower_that_a_league_has_opened_is_no_news_in_the_next_season()
    {
        var (rating, gifts) = (_game.Get<PlayerRatingData>(), _game.Get<RatingScreenStateData>());
        rating.MaxRatingPoints.Value = rating.RatingPoints.Value = 1850;
        // Numbered before the filter, so each index is the place on the whole track, which the
        // gifts and their states are addressed by.
        var steps = _game.Get<RatingConfig>().GetRatings().Index()
            .Where(static step => step.Item is { LeagueNumber: > 0, Data.RatingPoints: <= 1850 }).ToArray();
        foreach (var (index, _) in steps) _game.Get<RatingGifts>().Take(index);

        _game.Get<GameEventsController>().OnStartedNewSeason.Raise();

        // Steps above the season's starting rating are closed again, to be earned anew. One whose
        // items count as an unlock must stay Got instead.
        Assert.All(steps.Where(step => step.Item.Data.RatingPoints > rating.RatingPoints.Value), step => Assert.Equal(
            InventoryItem.IsUnblockReward(step.Item.Data.InventoryItems) ? EGiftState.Got : EGiftState.Close, gifts.GetStateAtIndex(step.Index)));
    }

    [Fact]
    public void A_gift_waits_for_whoever_has_fallen_below_it()
    {
        var (rating, gifts) = (_game.Get<PlayerRatingData>(), _game.Get<RatingGifts>());
        rating.MaxRatingPoints.Value = 1150;
        rating.RatingPoints.Value = 1149;
        // The highest rating alone doesn't open a gift: at 1149 the one at 1150 is still out of
        // reach. The step at 1100 is the first of a rank in a league and has no gift, so the last
        // open one is at 1050.
        Assert.Equal(1050, gifts.Open.Last().RatingPoints);
        rating.RatingPoints.Value = 1150;
        Assert.Equal(1150, gifts.Open.Last().RatingPoints);
    }

    [Theory]
    [InlineData(EBattleMode.Pvp, 1, 0)]
    [InlineData(EBattleMode.Coop, 0, 1)]
    public void A_battle_that_was_left_costs_a_defeat_once(EBattleMode mode, int rivals, int partners)
    {
        // A rating above 0 leaves room for the loss of 20.
        Win(450);
        var rating = _game.Get<PlayerRatingData>();
        (rating.RatingOnLoanForLose.Value, rating.ModeOnLoan) = (-20, mode);
        _game.Get<LocalStorage>().Save(rating);
        // The first start settles the battle that was left: 450 less 20 makes 430. The second must
        // find it settled, and neither take points nor count a defeat again.
        for (var start = 0; start < 2; start++)
        {
            Restart();
            Assert.Equal((430, -20), (Rating, _game.Get<PlayerRatingData>().CostOfLeaving));
        }
        var battles = _game.Get<BattleResultsData>();
        Assert.Equal((rivals, partners, 1), (battles.PVPCompletedBattles, battles.COOPCompletedBattles, battles.LoseStreak.Value));
    }

    /// <summary>The gold of all gifts up to a rating.</summary>
    private static int GiftsUpTo(int rating) => Enumerable.Range(0, 28).Where(i => i * 50 <= rating && HasGift(i)).Sum(i => 1 << i);

    /// <summary>Whether a step of the track has a gift. The first step of each rank in a league has none: it is only celebrated.</summary>
    private static bool HasGift(int step) => step % 2 == 1 || step < 20;

    /// <summary>
    /// Rank r, counted from 0, has the steps 2r and 2r + 1, so a step comes every 50 points. Ranks
    /// from index 10 on belong to the league, which begins at step 20 with 1000 points.
    /// </summary>
    private static RatingConfig Ranks() => new()
    {
        Leagues = [],
        UnblockActivityData = new Dictionary<int, UnblockActivityData[]>(),
        RatingData =
        [
            .. Enumerable.Range(0, 14).Select(rank => new RatingPositionData
            {
                RatingNumber = rank + 1,
                LeagueNumber = rank < 10 ? 0 : 1,
                NameRating = "",
                Icon = "",
                VictoryRatingPoints = 30,
                WinStreakExtraRatingPoints = 0,
                MaxWinStreakExtraRatingPoints = 0,
                DefeatRatingPoints = -20,
                SubRatingDatas = [Step(rank * 2), Step((rank * 2) + 1)],
            }),
        ],
    };

    /// <summary>
    /// Steps 20 and 24 are the floors at 1000 and 1200 points. The highest step is 27, so the sum
    /// of all gifts stays below 2 to the power of 28 and fits an int.
    /// </summary>
    private static SubRatingData Step(int index) => new()
    {
        RatingPoints = index * 50,
        Irreducible = index is 20 or 24,
        InventoryItems = HasGift(index) ? [new(EInventoryType.SoftCurrency, 1 << index)] : [],
    };

    /// <summary>
    /// Registers the test's own track in each game, so that the expected sums don't depend on the
    /// game's content.
    /// </summary>
    private StartedGame Start() => new(_folder, builder => builder.RegisterInstance(Ranks()));

    private void Restart()
    {
        _game.Dispose();
        _game = Start();
    }

    private void Win(int points) => Change(points);

    private void Lose(int points) => Change(-points);

    /// <summary>
    /// The points take the same way as a reward, with a negative amount for a loss. The loop ends
    /// when no open gift is left, which shows as a negative index, so Take must move each gift out
    /// of the open state.
    /// </summary>
    private void Change(int points)
    {
        _game.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, points), "test");
        var gifts = _game.Get<RatingGifts>();
        gifts.OpenReached();
        while (_game.Get<RatingScreenStateData>().GetFirstOpenIndex() is >= 0 and var gift)
        {
            gifts.Take(gift);
            // A double tap.
            gifts.Take(gift);
        }
    }
}
