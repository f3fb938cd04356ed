using System.Text.Json.Serialization;
using Corvane.Data;

namespace Corvane.Config.Chests;

/// <summary>One type of chest.</summary>
public sealed class ChestConfig
{
    public required int TypeID { get; init; }

    public required string NameKey { get; init; }

    /// <summary>The sheet with its rows.</summary>
    public required string Sheet { get; init; }

    public required string IconPreview { get; init; }

    /// <summary>The pictures of the opening begin with it.</summary>
    [JsonInclude]
    internal string Halves { get; init; } = "";

    public ChestSpriteData Sprites => new(IconPreview, $"{Halves}-body", $"{Halves}-lid", $"{Halves}-lid-open");

    /// <summary>The first row is for rank 1; higher ranks than the last row's take the last.</summary>
    public IReadOnlyList<ChestRow> Rows { get; internal set; } = [];

    public ChestRow GetRow(int rank) => Rows[Math.Clamp(rank - 1, 0, Rows.Count - 1)];
}
