using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Tests.Playing;

namespace Corvane.Tests;

/// <summary>The game's real content, as it is copied beside the tests.</summary>
public static class Content
{
    // Rows note down which of their values were read, and tests play battles side by side.
    private static readonly ThreadLocal<GameConfig> Loaded = new(() => Load(Released));

    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>All tables, with every card released unless <see cref="Released"/> says otherwise.</summary>
    public static GameConfig Config => Loaded.Value!;

    public static ReleasedCards AllCards { get; } = new(Enumerable.Range(1, 61).ToHashSet(), Enumerable.Range(1, 8).ToHashSet());

    /// <summary>Null for those that players have. Set it before the first use.</summary>
    public static ReleasedCards? Released { get; set; } = AllCards;

    public static GameConfig Load(ReleasedCards? released = null) => GameConfig.Load(Folder, new TestLog(), released ?? ContentFiles.All.Released);
}
