using System.Text.Json.Nodes;
using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Tests.Playing;

namespace Corvane.Tests;

/// <summary>The game's real content, as it is copied beside the tests.</summary>
public static class Content
{
    // Rows note down which of their values were read, and tests play battles side by side.
    private static readonly ThreadLocal<GameConfig> Loaded = new(() => Load());

    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    public static GameConfig Config => Loaded.Value!;

    /// <param name="released">By default the cards that players have.</param>
    public static GameConfig Load(ReleasedCards? released = null) => GameConfig.Load(Folder, new TestLog(), released ?? ContentFiles.All.Released);

    /// <summary>With another table instead of the game's own.</summary>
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

    /// <summary>For a test that changes a file of it.</summary>
    public static void Copy(string part, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(Path.Combine(Folder, part))) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }
}
