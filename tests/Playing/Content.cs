namespace Corvane.Tests.Playing;

/// <summary>The game's real content, as it is copied beside the tests.</summary>
public static class Content
{
    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");
}
