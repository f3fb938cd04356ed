namespace Corvane.Data;

/// <summary>What may differ from one start of the game to the next.</summary>
/// <param name="DataFolder">Where the player's data is kept.</param>
public sealed record GameOptions(string DataFolder)
{
    /// <summary>The tables, texts, pictures and sounds lie beside the program.</summary>
    public static string ContentFolder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Draws the same chances in every run.</summary>
    public int? Seed { get; init; }

    /// <summary>What the device speaks, as in "de_DE", the preferred language first.</summary>
    public IReadOnlyList<string> Languages { get; init; } = [];

    public bool Developer { get; init; }

    /// <summary>What draws the game, for developers to read. The window tells it when it is open.</summary>
    public string Graphics { get; set; } = "";

    /// <summary>Connects this folder for the player, where he can't choose one himself.</summary>
    public string? CloudFolder { get; init; }
}
