using System.Text.Json.Serialization;
using Corvane.Data;

namespace Corvane.Config.Chests;

/// <summary>One type of chest.</summary>
public sealed class ChestConfig
{
    public required int TypeID { get; init; }

    public required string NameKey { get; init; }

    /// <summary>The name of the sheet in the table of chests that becomes <see cref="Rows"/>.</summary>
    public required string Sheet { get; init; }

    public required string IconPreview { get; init; }

    /// <summary>The first part of the names of the pictures that show the chest opening.</summary>
    [JsonInclude]
    internal string Halves { get; init; } = "";

    public ChestSpriteData Sprites => new(IconPreview, $"{Halves}-body", $"{Halves}-lid", $"{Halves}-lid-open");

    /// <summary>What the chest can hold at each rank, from rank 1 on. The last row also counts for all higher ranks.</summary>
    public IReadOnlyList<ChestRow> Rows { get; internal set; } = [];

    /// <summary>Returns what the chest can hold at a rank.</summary>
    public ChestRow GetRow(int rank) => Rows[Math.Clamp(rank - 1, 0, Rows.Count - 1)];
}
