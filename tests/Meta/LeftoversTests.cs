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

/// <summary>Whatever a player has earned reaches him, also when he never claims it, or when something fails meanwhile.</summary>
public sealed class LeftoversTests
{
    /// <summary>These may vanish. Whatever else can be claimed waits for ever, or is sent: see <see cref="ITimedRewards"/>.</summary>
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

    /// <summary>Everything is open, also the last day of the week's quests.</summary>
    private static readonly DateTime Friday = new(2025, 3, 14, 14, 0, 0);

    /// <summary>A new kind of reward fails here until it is sent when its time is over, or stands above.</summary>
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
            // What the next challenge pays is up to chance.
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
            _ = rewards.TakeLeft().ToArray();
            Assert.Empty(rewards.TakeLeft());
        }
        Veteran.TakeAll(game);
        // Cards to improve and batteries to spend are no rewards.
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

    /// <summary>Whoever taps again has lost nothing, because whatever can fail comes before the mark.</summary>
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
        // What his champions chests draw is not up to chance.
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
    /// Of which tower his cards are, and which gear his pieces make, is up to chance. Samples of the lab end with the season in which he takes
    /// them.
    /// </summary>
    private static Dictionary<string, int> Sum(Dictionary<string, int> wealth) =>
        wealth.Where(static one => one.Key != $"{ECustomCurrency.XDna}")
            .GroupBy(static one => one.Key.Split(' ') is [.., "cards" or "pieces"] kind ? kind[^1] : one.Key, static one => one.Value)
            .ToDictionary(static kind => kind.Key, static kind => kind.Sum());

    /// <summary>Has ten and two gold, and fails between them.</summary>
    private sealed class Stumbling : ITimedRewards
    {
        private readonly Queue<int> _left = new([10, 0, 2]);

        public string Letter => "rating";

        public bool AreOver => _left.Count > 0;

        public IEnumerable<InventoryItem> TakeLeft()
        {
            while (_left.TryDequeue(out var gold))
                yield return gold > 0 ? new(EInventoryType.SoftCurrency, gold) : throw new InvalidOperationException(Fault);
        }
    }

    /// <summary>Chance decides what a chest brings, but not how much.</summary>
    private sealed class Fair() : Random(1)
    {
        private int _left;

        /// <summary>Fails once while something is done.</summary>
        /// <param name="draw">At which draw, from 1; 0 for none.</param>
        public void Fail(int draw, Action action)
        {
            _left = draw;
            try
            {
                action();
            }
            catch (InvalidOperationException exception) when (exception.Message == Fault)
            {
                // On purpose.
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
