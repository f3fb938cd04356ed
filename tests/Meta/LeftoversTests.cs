using Autofac;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Collection;
using Corvane.Meta.Mail;
using Corvane.Meta.Summon;
using Corvane.Tests.Playing;
using Corvane.Ui.Items;
using Xunit;

namespace Corvane.Tests.Meta;

/// <summary>Checks that a player gets everything he has earned, even if he never claims it or if something fails meanwhile.</summary>
public sealed class LeftoversTests
{
    /// <summary>
    /// The kinds of rewards that are lost if the player doesn't claim them in time, each with the reason why they may be. All others wait for ever or
    /// are sent by mail: see <see cref="ITimedRewards"/>.
    /// </summary>
    private static readonly Dictionary<string, string> Vanishing = new()
    {
        ["quests of the day"] = "The first letter tells to claim them before midnight.",
        ["free gems"] = "A gift of the day, for which he has done nothing.",
        ["daily power"] = "A gift of the day.",
        ["trader's gifts"] = "A gift of the day.",
        ["wheel"] = "Spins of the day.",
        ["summons"] = "Breaks of the day.",
    };

    private const string Fault = "on purpose";

    /// <summary>A time at which all features are open, including the last day of the week's quests.</summary>
    private static readonly DateTime Friday = new(2025, 3, 14, 14, 0, 0);

    /// <summary>
    /// If this fails for a new kind of reward, an <see cref="ITimedRewards"/> has to send what is left at the end of its time. If the reward may be
    /// lost, add it to <see cref="Vanishing"/>.
    /// </summary>
    /// <param name="isRunning">Whether the game stays open during these days.</param>
    [Theory]
    [InlineData(33, true)]
    [InlineData(33, false)]
    [InlineData(90, false)]
    public void Whoever_leaves_everything_gets_what_he_would_have_taken(int days, bool isRunning)
    {
        // Letters wait for ever, but medals count for the season in which they are read.
        string[] kinds = [.. Veteran.Kinds.Except(Vanishing.Keys).Except(["letters"])];
        var left = Play([]);
        if (Compare(kinds).Length > 0) Faults.MustBeNone(kinds.Select(kind => $"{kind}: {Compare([kind])}"));

        string Compare(string[] taken) => Wealth.Difference(Play(taken), left);

        Dictionary<string, int> Play(string[] taken)
        {
            var (folder, clock) = (TestFolder.Create(), new TestClock(Friday));
            using (var game = Start(folder, clock))
            {
                Prepare(game);
                game.Get<DataSaver>().SaveAllData();
                foreach (var kind in taken) Veteran.TakeAll(game, kind);
                for (var end = Friday.AddDays(days); isRunning && clock.Now < end; clock.Now += TimeSpan.FromHours(6))
                {
                    game.Get<GameCalendar>().BringUpToDate();
                    Veteran.WinRace(game);
                }
                game.Kill();
            }
            clock.Now = Friday.AddDays(days);
            using var later = Start(folder, clock);
            later.Get<GameCalendar>().BringUpToDate();
            // The reward of the next challenge is random.
            foreach (var kind in kinds.Except(["challenge"]).Append("letters")) Veteran.TakeAll(later, kind);
            return Sum(Wealth.Of(later));
        }
    }

    [Fact]
    public void Whatever_waits_is_known_here_and_leaves_once_with_a_letter()
    {
        using var game = Start(TestFolder.Create(), new(Friday));
        Veteran.Play(game);
        Veteran.Finish(game);
        foreach (var rewards in game.Get<IEnumerable<ITimedRewards>>())
        {
            Assert.NotNull(game.Get<MailBoxConfig>().GetConfig(rewards.Letter));
            _ = rewards.TakeUnclaimed().ToArray();
            Assert.Empty(rewards.TakeUnclaimed());
        }
        Veteran.TakeAll(game);
        // These count cards that can be upgraded and batteries that can be spent, which are no rewards.
        Faults.MustBeNone(game.Get<IEnumerable<INews>>()
            .Where(static news => news is not (CollectionNews or SummonNews or EventsNews) && news.Ready > 0)
            .Select(static news => $"{nameof(Veteran)} doesn't take what waits in {news.GetType().Name}"));
    }

    [Fact]
    public void What_was_taken_before_something_fails_is_sent_and_the_rest_comes_next_time()
    {
        using var game = new StartedGame(
            TestFolder.Create(), static builder => builder.RegisterInstance<ITimedRewards>(new Stumbling()), throwOnError: false);
        game.Get<GameCalendar>().BringUpToDate();
        Veteran.TakeAll(game, "letters");
        Assert.Equal(12, game.Get<PlayerCurrencyData>().SoftCurrency.Value);
    }

    /// <summary>
    /// If an error comes while random rewards are drawn, the player can claim them again: they are only marked as claimed when nothing can fail any
    /// more.
    /// </summary>
    [Fact]
    public void A_draw_that_fails_costs_nothing()
    {
        Assert.Equal("", Wealth.Difference(Take(fails: false), Take(fails: true)));

        static Dictionary<string, int> Take(bool fails)
        {
            var chance = new Fair();
            using var game = Start(TestFolder.Create(), new(Friday), chance);
            Prepare(game);
            foreach (var kind in Veteran.Kinds)
            {
                if (fails) chance.Fail(1, () => Veteran.TakeAll(game, kind));
                Veteran.TakeAll(game, kind);
            }
            return Sum(Wealth.Of(game));
        }
    }

    private static void Prepare(StartedGame game)
    {
        Veteran.Play(game);
        Veteran.Finish(game);
        // So all champions chests draw the same extra prize.
        game.Get<ChampionsBattlePassData>().ChestRewardPool = [.. Enumerable.Repeat(new InventoryItem(EInventoryType.HardCurrency, 0), 100)];
    }

    private static StartedGame Start(string folder, TestClock clock, Fair? chance = null, bool throwOnError = true) => new(
        folder,
        builder =>
        {
            builder.RegisterInstance<TimeProvider>(clock);
            builder.RegisterInstance<Random>(chance ?? new Fair());
        },
        throwOnError);

    /// <summary>
    /// Adds up the cards of all towers and heroes, and the pieces of all gear, since it is random which of them the player gets. Leaves out the
    /// samples of the lab, which end with the season in which they are claimed.
    /// </summary>
    private static Dictionary<string, int> Sum(Dictionary<string, int> wealth) =>
        wealth.Where(static one => one.Key != $"{ECustomCurrency.XDna}")
            .GroupBy(static one => one.Key.Split(' ') is [.., "cards" or "pieces"] kind ? kind[^1] : one.Key, static one => one.Value)
            .ToDictionary(static kind => kind.Key, static kind => kind.Sum());

    /// <summary>Rewards that fail half way: they are 10 gold, an error, and 2 gold.</summary>
    private sealed class Stumbling : ITimedRewards
    {
        private readonly Queue<int> _left = new([10, 0, 2]);

        public string Letter => "rating";

        public bool AreOver => _left.Count > 0;

        public IEnumerable<InventoryItem> TakeUnclaimed()
        {
            while (_left.TryDequeue(out var gold))
                yield return gold > 0 ? new(EInventoryType.SoftCurrency, gold) : throw new InvalidOperationException(Fault);
        }
    }

    /// <summary>Random numbers that decide which items a chest holds, but not how many: each range gives its middle.</summary>
    private sealed class Fair() : Random(1)
    {
        private int _left;

        /// <summary>Runs an action in which one draw of a random number throws an exception. This method catches it.</summary>
        /// <param name="draw">Which draw fails, counted from 1. If 0, none does.</param>
        public void Fail(int draw, Action action)
        {
            _left = draw;
            try
            {
                action();
            }
            catch (InvalidOperationException exception) when (exception.Message == Fault)
            {
                // The exception was thrown on purpose.
            }
            _left = 0;
        }

        public override int Next(int maxValue)
        {
            Begin();
            return base.Next(maxValue);
        }

        public override int Next(int minValue, int maxValue)
        {
            Begin();
            return (minValue + maxValue) / 2;
        }

        public override double NextDouble()
        {
            Begin();
            return 0.5;
        }

        public override float NextSingle()
        {
            Begin();
            return 0.5f;
        }

        private void Begin()
        {
            if (--_left == 0) throw new InvalidOperationException(Fault);
        }
    }
}
