using Corvane.Config;

namespace Corvane.Services.Sound;

[Table("sounds")]
public sealed class SoundsTable
{
    /// <summary>By their names, the volume of each music group.</summary>
    public required IReadOnlyDictionary<string, IReadOnlyDictionary<string, float>> Snapshots { get; init; }

    public required IReadOnlyList<SoundRow> Sounds { get; init; }
}
