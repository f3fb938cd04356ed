using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Corvane.Data;
using Corvane.Data.Saves;
using Corvane.Meta.Mail;
using Corvane.Meta.Quests;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Data;

public sealed partial class SavedFormTests
{
    private const int MostIds = 1000;

    /// <summary>An older game forgets what it doesn't know, and what a save of the same form lacks counts as lost.</summary>
    [Fact]
    public void Whatever_is_new_in_a_save_raises_its_form()
    {
        var file = Path.Combine(Path.GetDirectoryName(Here())!, "Saved", "released.txt");
        string[] now = [$"{SavedRecords.Form}", .. Properties().Concat(Items()).Concat(Ids()).Distinct().Order(StringComparer.Ordinal)];
        if (!File.Exists(file))
        {
            File.WriteAllLines(file, now);
            Assert.Fail("released.txt was missing. Now it tells what this game saves: commit it with the release.");
        }
        var released = File.ReadAllLines(file);
        if (now[0] != released[0]) return;
        Faults.MustBeNone(now.Except(released).Select(static name => $"{name} is new since the last release: raise SavedRecords.Form"));
    }

    private static IEnumerable<string> Properties() =>
        from file in Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "Data", "Saved"), "*.json")
        from value in SavedState.Read(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file))
        let name = NumberPattern().Replace(value.Key, "")
        select name.EndsWith("$type", StringComparison.Ordinal) ? $"{name} {value.Value}" : name;

    private static IEnumerable<string> Items() =>
        from kind in Enum.GetValues<EInventoryType>()
        let hasIds = !Content.Config.Has(new InventoryItem(kind, 1, -1))
        from id in Enumerable.Range(0, hasIds ? MostIds : 1)
        where Content.Config.Has(new InventoryItem(kind, 1, id))
        select hasIds ? $"{kind} {id}" : $"{kind}";

    private static IEnumerable<string> Ids() =>
    [
        .. Content.Config.Get<MailBoxConfig>().Mails.Select(static mail => $"letter {mail.Id}"),
        .. Content.Config.Get<QuestsConfig>().Quests.Select(static quest => $"quest {quest.Id}"),
    ];

    private static string Here([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"\.-?\d+")]
    private static partial Regex NumberPattern();
}
