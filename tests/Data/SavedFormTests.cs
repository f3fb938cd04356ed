using System.Globalization;
using System.Text.RegularExpressions;
using Corvane.Data.Saves;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Data;

/// <summary>An older game forgets what it doesn't know, and what a save of the same form lacks counts as lost.</summary>
public sealed partial class SavedFormTests
{
    /// <summary>released.txt holds the form of the last release and the names in its saves. Each release replaces it by now.txt, which this writes.</summary>
    [Fact]
    public void Whatever_is_new_in_a_save_raises_its_form()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "Data", "Saved");
        var released = File.ReadAllLines(Path.Combine(folder, "released.txt"));
        var names =
            from file in Directory.EnumerateFiles(folder, "*.json")
            from value in SavedState.Read(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file))
            select IndexPattern().Replace(value.Key, "");
        var towers = Content.Config.TowersConfig.Towers.Select(static tower => $"tower {tower.Id}");
        string[] now = [.. names.Concat(towers).Distinct().Order(StringComparer.Ordinal)];
        File.WriteAllLines(Path.Combine(folder, "now.txt"), [$"{SavedRecords.Form}", .. now]);
        if (SavedRecords.Form == int.Parse(released[0], CultureInfo.InvariantCulture))
            Faults.MustBeNone(now.Except(released).Select(static name => $"{name} is new: raise {nameof(SavedRecords)}.{nameof(SavedRecords.Form)}"));
    }

    [GeneratedRegex(@"\.\d+")]
    private static partial Regex IndexPattern();
}
