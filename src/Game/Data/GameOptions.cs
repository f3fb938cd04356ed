namespace Corvane.Data;

/// <summary>Settings that can differ from one start of the game to the next, such as those of the command line.</summary>
/// <param name="DataFolder">The path of the folder with the player's save.</param>
public sealed record GameOptions(string DataFolder)
{
    /// <summary>The path of the folder with the tables, texts, pictures and sounds.</summary>
    public static string ContentFolder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>If set, random numbers are the same in every run.</summary>
    public int? Seed { get; init; }

    /// <summary>The languages of the device, as in "de_DE", the preferred one first.</summary>
    public IReadOnlyList<string> Languages { get; init; } = [];

    /// <summary>Whether the developer tools are available.</summary>
    public bool Developer { get; init; }

    /// <summary>The name of the graphics system that draws the game, for developers to read. Empty until the window is open.</summary>
    public string Graphics { get; set; } = "";

    /// <summary>The path of a folder that is connected as the player's cloud at the start. Null leaves the choice to the player.</summary>
    public string? CloudFolder { get; init; }
}
