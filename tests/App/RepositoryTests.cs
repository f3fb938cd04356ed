using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Corvane.App;
using Corvane.Engine.Drawing;
using Xunit;

namespace Corvane.Tests.App;

public sealed partial class RepositoryTests
{
    /// <summary>The folders of the game, in their order: code may only use its own folder and those before it.</summary>
    private static readonly string[] Folders = ["Data", "Config", "Services", "Ui", "Battle", "Content", "Meta", "Dev", "App"];

    /// <summary>
    /// The folders of <c>Meta/</c> that all features use, in their order. They must not use any feature, while the features may use each other.
    /// </summary>
    private static readonly string[] Foundations = ["Economy", "Players", "Rewards"];

    /// <summary>The folders of the repository in which a file that a guide names has to be.</summary>
    private static readonly string[] Top = ["src", "tests", "bench", "content", "docs", "tools"];

    private static readonly string Root = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "..", ".."));

    [Fact]
    public void Each_folder_of_the_game_knows_only_those_before_it()
    {
        var game = Path.Combine(Root, "src", "Game");
        var wrong =
            from folder in Folders.Index()
            from file in Directory.EnumerateFiles(Path.Combine(game, folder.Item), "*.cs", SearchOption.AllDirectories)
            from Match name in RoomPattern().Matches(File.ReadAllText(file))
            where Array.IndexOf(Folders, name.Groups[1].Value) > folder.Index
            select $"{Path.GetRelativePath(game, file)} knows {name.Value}";

        Faults.MustBeNone(wrong.Distinct());
    }

    [Fact]
    public void What_all_features_stand_on_knows_none_of_them()
    {
        var meta = Path.Combine(Root, "src", "Game", "Meta");
        var wrong =
            from folder in Foundations.Index()
            from file in Directory.EnumerateFiles(Path.Combine(meta, folder.Item), "*.cs", SearchOption.AllDirectories)
            from Match name in FeaturePattern().Matches(File.ReadAllText(file))
            where !Foundations.Take(folder.Index + 1).Contains(name.Groups[1].Value)
            select $"{Path.GetRelativePath(meta, file)} knows {name.Value}";

        Faults.MustBeNone(wrong.Distinct());
    }

    /// <summary>The folder <c>Setup/</c> puts all systems of the battle in order, so no system may use it.</summary>
    [Fact]
    public void No_part_of_the_battle_knows_their_order()
    {
        var battle = Path.Combine(Root, "src", "Game", "Battle");
        var wrong =
            from file in Directory.EnumerateFiles(battle, "*.cs", SearchOption.AllDirectories)
            where !file.StartsWith(Path.Combine(battle, "Setup"), StringComparison.Ordinal)
                && File.ReadAllText(file).Contains("Corvane.Battle.Setup", StringComparison.Ordinal)
            select Path.GetRelativePath(battle, file);

        Faults.MustBeNone(wrong);
    }

    /// <summary>
    /// After a window has been open for weeks, a <see cref="float"/> can't tell one frame's time from the next, so a movement that uses it would
    /// jerk. <see cref="Corvane.Engine.Animation.Rhythm"/> avoids that.
    /// </summary>
    [Fact]
    public void Nothing_moves_by_the_whole_time_in_a_float()
    {
        var game = Path.Combine(Root, "src", "Game");
        var wrong =
            from file in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
            where File.ReadAllText(file).Contains("(float)Stage.Clock.", StringComparison.Ordinal)
            select Path.GetRelativePath(game, file);

        Faults.MustBeNone(wrong);
    }

    /// <summary>Lines with raw strings are left out, so that tests can hold saved texts just as the game wrote them.</summary>
    [Fact]
    public void No_line_is_longer_than_the_editor_shows()
    {
        var wrong =
            from folder in (string[])["src", "tests", "bench"]
            from file in Directory.EnumerateFiles(Path.Combine(Root, folder), "*.cs", SearchOption.AllDirectories)
            where !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal)
            from line in File.ReadLines(file).Index()
            where line.Item.Length > 160 && !line.Item.Contains("\"\"\"", StringComparison.Ordinal)
            select $"{Path.GetRelativePath(Root, file)}:{line.Index + 1} has {line.Item.Length} characters";

        Faults.MustBeNone(wrong);
    }

    /// <summary>
    /// Finds names of files and of code in the guides that don't exist. Names that are introduced in a code example of the same guide are allowed.
    /// </summary>
    [Fact]
    public void Whatever_the_guides_name_is_there()
    {
        string[] files =
        [
            .. from folder in Top
               from file in Directory.EnumerateFiles(Path.Combine(Root, folder), "*", SearchOption.AllDirectories)
               select file.Replace('\\', '/'),
        ];
        var words =
            files.Where(static file => file.EndsWith(".cs", StringComparison.Ordinal)).SelectMany(static file => Words(File.ReadAllText(file))).ToHashSet();
        var wrong =
            from guide in Directory.EnumerateFiles(Path.Combine(Root, "docs"), "*.md")
            let text = File.ReadAllText(guide)
            let own = ExamplePattern().Matches(text).SelectMany(static example => Words(example.Value)).ToHashSet()
            from Match name in NamePattern().Matches(ExamplePattern().Replace(text, ""))
            where PathPattern().IsMatch(name.Value)
                ? !Array.Exists(files, file => file.Contains('/' + name.Value.Trim('`'), StringComparison.Ordinal))
                : Words(name.Value).Any(word => !words.Contains(word) && !own.Contains(word))
            select $"{Path.GetFileName(guide)}: {name.Value}";

        Faults.MustBeNone(wrong.Distinct());
    }

    /// <summary>
    /// An <see cref="Artwork"/> is the key of its painted image. If it changed, that image would never be found again, and a new one would be painted
    /// in each frame.
    /// </summary>
    [Fact]
    public void No_artwork_changes_once_it_is_made()
    {
        var wrong =
            from assembly in (Assembly[])[typeof(Artwork).Assembly, typeof(GameApplication).Assembly]
            from type in assembly.GetTypes()
            where type.IsAssignableTo(typeof(Artwork))
            from field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsInitOnly
            select $"{type.Name}: {field.Name}";

        Faults.MustBeNone(wrong);
    }

    private static IEnumerable<string> Words(string text) => WordPattern().Matches(text).Select(static word => word.Value);

    private static string Here([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"\bCorvane\.([A-Z]\w+)")]
    private static partial Regex RoomPattern();

    [GeneratedRegex(@"\bCorvane\.Meta\.(\w+)")]
    private static partial Regex FeaturePattern();

    [GeneratedRegex("```.*?```", RegexOptions.Singleline)]
    private static partial Regex ExamplePattern();

    [GeneratedRegex("`[^`\n]+`")]
    private static partial Regex NamePattern();

    [GeneratedRegex(@"^`[\w./-]+(/|/[\w-]+\.json|\.(cs|md|sh|targets))`$")]
    private static partial Regex PathPattern();

    [GeneratedRegex(@"\b[A-Z][a-z]\w+")]
    private static partial Regex WordPattern();
}
