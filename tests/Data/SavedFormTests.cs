using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Corvane.Data;
using Corvane.Data.Saves;
using Corvane.Engine.Files;
using Corvane.Meta.Mail;
using Corvane.Meta.Quests;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Data;

public sealed partial class SavedFormTests
{
    private const int MostIds = 1000;

    /// <summary>
    /// Compares what the game can load with <c>released.txt</c>, which lists all names that players' saves can hold since the last release. If the
    /// game doesn't know one of them any more, players lose what was saved under it.
    /// </summary>
    [Fact]
    public void Nothing_that_players_have_has_gone()
    {
        var file = Path.Combine(Path.GetDirectoryName(Here())!, "Saved", "released.txt");
        string[] now = [.. Properties().Concat(Items()).Concat(Ids()).Distinct().Order(StringComparer.Ordinal)];
        if (!File.Exists(file))
        {
            File.WriteAllLines(file, now);
            Assert.Fail("released.txt was missing. Now it tells what this game saves: commit it with the release.");
        }
        Faults.MustBeNone(File.ReadAllLines(file).Except(now)
            .Select(static name => $"{name} has gone, or has another name, and players lose it. If they may, take it out of released.txt"));
    }

    /// <summary>
    /// The paths of all properties in the save. The lists of new records are empty, so the properties of their items come from the examples in
    /// <c>Saved/</c>.
    /// </summary>
    private static IEnumerable<string> Properties()
    {
        using var store = new KeyValueStore(Path.Combine(TestFolder.Create(), "save.json"), new TestLog());
        var storage = new LocalStorage(store, new(store, new()), new TestLog());
        foreach (var type in SavedRecords.Types) storage.Save((ISaveData)Activator.CreateInstance(type)!);
        storage.Write();
        return
        [
            .. from record in SavedRecords.Keys.Select(key => (Key: key, Text: store.GetString(key)))
                .Concat(Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "Data", "Saved"), "*.json")
                    .Select(static file => (Key: Path.GetFileNameWithoutExtension(file), Text: File.ReadAllText(file))))
            from value in SavedState.Read(record.Key, record.Text)
            let name = NumberPattern().Replace(value.Key, "")
            select name.EndsWith("$type", StringComparison.Ordinal) ? $"{name} {value.Value}" : name,
        ];
    }

    /// <summary>All items that the game knows, each by its kind and its id below <see cref="MostIds"/>.</summary>
    private static IEnumerable<string> Items() =>
        from kind in Enum.GetValues<EInventoryType>()
        let hasIds = !Content.Config.Has(new InventoryItem(kind, 1, -1))
        from id in Enumerable.Range(0, hasIds ? MostIds : 1)
        where Content.Config.Has(new InventoryItem(kind, 1, id))
        select hasIds ? $"{kind} {id}" : $"{kind}";

    /// <summary>The ids of all letters and quests.</summary>
    private static IEnumerable<string> Ids() =>
    [
        .. Content.Config.Get<MailBoxConfig>().Mails.Select(static mail => $"letter {mail.Id}"),
        .. Content.Config.Get<QuestsConfig>().Quests.Select(static quest => $"quest {quest.Id}"),
    ];

    private static string Here([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"\.-?\d+")]
    private static partial Regex NumberPattern();
}
