using Corvane.Config;
using Corvane.Tests.Playing;

namespace Corvane.Tests;

/// <summary>The game's real content, as it is copied beside the tests.</summary>
public static class Content
{
    // Trees remember the battle that they were built for last, and tests play battles side by side.
    private static readonly ThreadLocal<GameConfig> Loaded = new(() => Load(AllCards));

    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>All tables, with every card released.</summary>
    public static GameConfig Config => Loaded.Value!;

    public static ReleasedCards AllCards { get; } = new(Enumerable.Range(1, 61).ToHashSet(), Enumerable.Range(1, 8).ToHashSet());

    public static GameConfig Load(ReleasedCards? released = null) => GameConfig.Load(Folder, new TestLog(), released);
}
