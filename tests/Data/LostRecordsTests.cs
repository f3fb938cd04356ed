using System.Text.Json.Nodes;
using Autofac;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Offers;
using Corvane.Meta.Offers.Season;
using Corvane.Meta.Passes;
using Corvane.Meta.Quests;
using Corvane.Meta.Shop.Trading;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Data;

public sealed class LostRecordsTests
{
    /// <summary>When the player claims everything. All features are open then, including those that close for a part of the week.</summary>
    private static readonly DateTime Wednesday = new(2025, 3, 12, 14, 0, 0);

    /// <summary>
    /// Takes one record at a time out of the save of an experienced player who has claimed everything. In the following month, he has to get all
    /// kinds of rewards that he gets with the whole save.
    /// </summary>
    [Fact]
    public void A_record_that_begins_anew_locks_nothing_for_ever()
    {
        var (folder, clock) = (TestFolder.Create(), new TestClock(Wednesday));
        using (var game = Start())
        {
            Veteran.Play(game);
            Veteran.TakeAll(game);
            game.Get<DataSaver>().SaveAllData();
        }
        var file = Path.Combine(folder, "save.json");
        var whole = File.ReadAllText(file);
        var all = GoOn("");
        Faults.MustBeNone(SavedRecords.Keys.SelectMany(record => all.Except(GoOn(record)).Select(locked => $"{locked}, without {record}")));

        StartedGame Start() => new(folder, builder => builder.RegisterInstance<TimeProvider>(clock));

        HashSet<string> GoOn(string lost)
        {
            var save = JsonNode.Parse(whole)!.AsObject();
            save.Remove(lost);
            File.WriteAllText(file, save.ToJsonString());
            clock.Now = Wednesday.AddDays(1);
            using var game = Start();
            Veteran.Rise(game);
            var seen = new HashSet<string>();
            foreach (var days in new[] { 28, 30, 33 })
            {
                clock.Now = Wednesday.AddDays(days);
                game.Get<GameCalendar>().BringUpToDate();
                // The player also completes the next quest of the career.
                game.Get<CareerQuestController>().ActiveSubQuest?.Add(1_000_000);
                (string Name, bool IsThere)[] others =
                [
                    ("co-op tickets", game.Get<CoopPlayerData>().SilverTickets > 0),
                    ("pass points", game.Get<BPPointsBufferController>().Points > 0),
                    ("saved rating", game.Get<UIData>().SaveLoseRatingWithAdsTries > 0),
                    ("an offer", game.Get<OffersService>().GetNext() is not null),
                    ("season offers", game.Get<SeasonOffersController>().Offers.Any()),
                    ("the trader", game.Get<Trader>().CallsLeft > 0),
                ];
                seen.UnionWith(others.Where(static one => one.IsThere).Select(static one => one.Name));
                seen.UnionWith(Veteran.TakeAll(game));
            }
            return seen;
        }
    }
}
