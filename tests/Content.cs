using System.Text.Json.Nodes;
using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Tests.Playing;

namespace Corvane.Tests;

/// <summary>The game's real content. Reads the copy that the build puts beside the tests.</summary>
public static class Content
{
    // One for each thread: the linter listens to which values of a row are read, and must not hear the battles of other tests.
    private static readonly ThreadLocal<GameConfig> Loaded = new(() => Load());

    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    public static GameConfig Config => Loaded.Value!;

    /// <summary>Reads all tables anew, for a test that changes them or needs other cards.</summary>
    /// <param name="released">The cards that can be played. By default, those of the real game.</param>
    public static GameConfig Load(ReleasedCards? released = null) => GameConfig.Load(Folder, new TestLog(), released ?? ContentFiles.All.Released);

    /// <summary>Reads all tables, with a change in the file of one of them.</summary>
    /// <param name="table">The name of the file in the folder of the tables.</param>
    public static GameConfig Load(string table, Action<JsonNode> change)
    {
        var folder = TestFolder.Create();
        Copy("tables", Path.Combine(folder, "tables"));
        var path = Path.Combine(folder, "tables", table);
        var changed = JsonNode.Parse(File.ReadAllText(path))!;
        change(changed);
        File.WriteAllText(path, changed.ToJsonString());
        return GameConfig.Load(folder, new TestLog(), ContentFiles.All.Released);
    }

    /// <summary>Copies the files of one content folder, so that a test can change them.</summary>
    /// <param name="part">The path of the folder inside the content, such as <c>tables</c>.</param>
    public static void Copy(string part, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(Path.Combine(Folder, part))) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }
}
