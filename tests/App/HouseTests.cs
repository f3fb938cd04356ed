/*
 * Reads the source of the game as text and reports each file that names a folder later in the
 * order than its own.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Xunit;

namespace Corvane.Tests.App;

public sealed partial class HouseTests
{
    /// <summary>
    /// The order is the rule: Ui may name Services, but not Battle. Names not listed here get the
    /// index -1 and pass.
    /// </summary>
    private static readonly string[] Folders = ["Data", "Config", "Services", "Ui", "Battle", "Content", "Meta", "Dev", "App"];

    [Fact]
    public void Each_folder_of_the_game_knows_only_those_before_it()
    {
        var game = Path.Combine(Path.GetDirectoryName(Here())!, "..", "..", "src", "Game");
        var wrong =
            from folder in Folders.Index()
            from file in Directory.EnumerateFiles(Path.Combine(game, folder.Item), "*.cs", SearchOption.AllDirectories)
            from Match name in RoomPattern().Matches(File.ReadAllText(file))
            where Array.IndexOf(Folders, name.Groups[1].Value) > folder.Index
            select $"{Path.GetRelativePath(game, file)} knows {name.Value}";

        Faults.MustBeNone(wrong.Distinct());
    }

    /// <summary>
    /// The compiler fills in the path of this source file, from which the game's folder is found.
    /// </summary>
    private static string Here([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"\bCorvane\.([A-Z]\w+)")]
    private static partial Regex RoomPattern();
}
