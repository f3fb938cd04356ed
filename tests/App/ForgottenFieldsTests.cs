/*
 * Builds the save of a veteran, damages it in one way after another, and starts the game on each
 * damaged file. The three tests ask whether anything is paid again, whether letters come again,
 * and whether something never returns. TakeAllThereIs has to run first, because DamageEachField
 * reads the whole save from the disk. That iterator writes the file just before it returns the
 * name of the damage, so a caller must start and end its game before asking for the next one.
 * Collecting the names beforehand would leave only the last damage on disk.
 */
using System.Text.Json.Nodes;
using Autofac;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Mail;
using Corvane.Data.Saves;
using Corvane.Meta.Mail;
using Corvane.Meta.Offers;
using Corvane.Meta.Offers.Season;
using Corvane.Meta.Passes;
using Corvane.Meta.Quests;
using Corvane.Meta.Shop.Trading;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.App;

/// <summary>Takes each field out of the save of somebody who has come far: nothing is paid again, and nothing is locked.</summary>
public sealed class ForgottenFieldsTests
{
    /// <summary>What is missing there was never put in.</summary>
    private static readonly string[] Dictionaries = ["/Counts", "/AdsSummonLastRefreshTime"];

    /// <summary>Everything is open.</summary>
    private static readonly DateTime Wednesday = new(2025, 3, 12, 14, 0, 0);

    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void What_a_damaged_save_has_forgotten_is_not_paid_again()
    {
        var clock = new TestClock(Wednesday);
        var wealth = TakeAllThereIs(clock);
        // A damage is a fault if something can be taken again, if any kind of wealth has grown, or
        // if the tutorial or its guidance is back. Having less than before is allowed.
        Faults.MustBeNone(DamageEachField().Where(_ =>
        {
            using var game = Start(clock);
            return Veteran.TakeAll(game).Length > 0 || Wealth.Of(game).Any(now => now.Value > wealth[now.Key]) || game.Get<TutorialData>().IsActive
                || !game.Get<CareerQuestController>().IsCompleted(CareerQuestController.EndsGuidance);
        }));
    }

    [Fact]
    public void What_a_damaged_save_has_forgotten_is_not_sent_when_its_time_is_over()
    {
        var clock = new TestClock(Wednesday);
        TakeAllThereIs(clock);
        clock.Now = Wednesday.AddDays(33);
        HashSet<string>? whole = null;
        Faults.MustBeNone(DamageEachField().Select(damage =>
        {
            using var game = Start(clock);
            game.Get<GameCalendar>().BringUpToDate();
            // Read only when it is enumerated, which happens below while the game still runs.
            // Letters with nothing left to claim don't count.
            var letters = game.Get<MailBoxData>().MailRecords.Where(static letter => MailController.WaitingIn(letter) > 0).Select(static letter => letter.Id);
            // The first damage is "nothing", so the first round gives the letters that an intact
            // save gets. Only letters beyond these are faults.
            whole ??= [.. letters];
            return string.Join(", ", letters.Except(whole)) is { Length: > 0 } twice ? $"{twice}: {damage}" : "";
        }).Where(static fault => fault.Length > 0));
    }

    [Fact]
    public void What_a_damaged_save_has_forgotten_locks_nothing_for_ever()
    {
        var clock = new TestClock(Wednesday);
        TakeAllThereIs(clock);
        clock.Now = Wednesday.AddDays(1);
        // New quests wait in the save.
        using (var game = Start(clock)) game.Get<GameCalendar>().BringUpToDate();

        HashSet<string>? whole = null;
        var locked = new List<string>();
        foreach (var damage in DamageEachField())
        {
            // Set back each time, because GoOn leaves the clock 33 days after the start.
            clock.Now = Wednesday.AddDays(1);
            using var game = Start(clock);
            var seen = GoOn(game);
            whole ??= seen;
            // The other way round than for the letters: what the intact save brought back and the
            // damaged one did not.
            if (string.Join(", ", whole.Except(seen)) is { Length: > 0 } lost) locked.Add($"{lost}: {damage}");
        }
        Faults.MustBeNone(locked);

        // A season later, whatever comes back has done so.
        HashSet<string> GoOn(StartedGame game)
        {
            Veteran.Rise(game);
            var seen = new HashSet<string>();
            // Listens before the days pass, so a chest finished on any of them counts.
            game.Get<GameEventsController>().OnDoneQuest.Listen(done =>
            {
                if (done.ConfigId == QuestLoader.ChestQuest) seen.Add("the day's chest");
            });
            // These are a Wednesday, a Friday and a Monday. A thing counts as back if it is there
            // on any of the three.
            foreach (var days in new[] { 28, 30, 33 })
            {
                clock.Now = Wednesday.AddDays(days);
                game.Get<GameCalendar>().BringUpToDate();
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
                // Noted before TakeAll, which may use up what is there.
                seen.UnionWith(others.Where(static one => one.IsThere).Select(static one => one.Name));
                seen.UnionWith(Veteran.TakeAll(game));
            }
            return seen;
        }
    }

    /// <summary>
    /// First takes nothing out of the save, then each record, then each field, one of each record at a time. In between, the caller looks.
    /// </summary>
    private IEnumerable<string> DamageEachField()
    {
        var path = Path.Combine(_folder, "save.json");
        // Read once, at the caller's first step. Each damage starts from this text, so damages
        // never add up.
        var whole = File.ReadAllText(path);
        // Fields are numbered within their record, and those with the same number are removed
        // together. Records with 3 and 5 fields thus need 5 starts instead of 8. Distinct is
        // needed because each item of a list gives the same paths again.
        var fields =
            Parse().SelectMany(static record => FindFields(record.Value).Distinct().Select((field, i) => (i, Record: record.Key, Field: field))).ToArray();
        // Must stay first, since callers take the first round as their measure.
        yield return Write("nothing", static _ => { });
        foreach (var record in SavedRecords.Keys) yield return Write(record, save => save.Remove(record));
        foreach (var rest in new[] { 0.5, 0.75, 0.99 })
        {
            var name = Write($"cut at {rest}", static _ => { });
            // Cuts the end off the file just written: of 1000 bytes, 500, 750 or 990 stay.
            using (var file = File.OpenWrite(path)) file.SetLength((long)(file.Length * rest));
            yield return name;
        }
        foreach (var list in new[] { "1,x,1", "1" }) yield return Write($"marks {list}", save => save["battle_pass_data"]["BPStandardRewardTaken"] = list);
        foreach (var group in fields.GroupBy(static field => field.i))
            yield return Write(string.Join(", ", group.Select(static one => $"{one.Record} {one.Field}")), save =>
            {
                foreach (var (_, record, field) in group) Remove(save[record], field);
            });

        // Each record is a string of JSON within the JSON of the save, so it is parsed twice. A
        // record missing from the save would throw here.
        Dictionary<string, JsonObject> Parse() =>
            SavedRecords.Keys.ToDictionary(static key => key, key => JsonNode.Parse(JsonNode.Parse(whole)![key]!.GetValue<string>())!.AsObject());

        string Write(string name, Action<Dictionary<string, JsonObject>> damage)
        {
            var save = Parse();
            damage(save);
            File.WriteAllText(
                path,
                new JsonObject(save.Select(static record => KeyValuePair.Create<string, JsonNode?>(record.Key, record.Value.ToJsonString())))
                {
                    [SavedRecords.FormKey] = $"{SavedRecords.Form}",
                }.ToJsonString());
            // Without this, the game could find an undamaged copy beside the damaged file.
            // Deleting a file that isn't there does nothing.
            File.Delete(path + ".old");
            return name;
        }
    }

    /// <returns>What he has then.</returns>
    private Dictionary<string, int> TakeAllThereIs(TimeProvider clock)
    {
        using var game = Start(clock);
        Veteran.Play(game);
        // If the veteran had missed a kind of reward here, finding nothing to take later would
        // prove little.
        Assert.Equal(Veteran.Kinds, Veteran.TakeAll(game));
        game.Get<DataSaver>().SaveAllData();
        return Wealth.Of(game);
    }

    private StartedGame Start(TimeProvider clock) => new(_folder, builder => builder.RegisterInstance(clock));

    /// <summary>The names of all fields, also of those in things and lists. Keys of dictionaries are none.</summary>
    private static IEnumerable<string> FindFields(JsonNode? node, string path = "") => node switch
    {
        JsonObject thing =>
            thing.Where(_ => !Dictionaries.Contains(path)).SelectMany(field => FindFields(field.Value, $"{path}/{field.Key}").Prepend($"{path}/{field.Key}")),
        JsonArray list => list.SelectMany(item => FindFields(item, path)),
        _ => [],
    };

    /// <summary>
    /// Removes the field from each item when the path leads through a list, as paths hold no
    /// indexes. For "/Decks/TowerIds" it steps into "Decks", goes through the list, and removes
    /// "TowerIds" from each deck. Where a part of the path is missing, nothing happens.
    /// </summary>
    private static void Remove(JsonNode? node, string path)
    {
        if (node is JsonArray list) foreach (var item in list) Remove(item, path);
        if (node is not JsonObject thing) return;
        if (path.IndexOf('/', 1) is > 0 and var end) Remove(thing[path[1..end]], path[end..]);
        else thing.Remove(path[1..]);
    }
}
