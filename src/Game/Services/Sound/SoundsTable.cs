using Corvane.Config;

namespace Corvane.Services.Sound;

[Table("sounds")]
public sealed class SoundsTable
{
    /// <summary>The volume of each music group in each snapshot, by the names of the snapshots.</summary>
    public required IReadOnlyDictionary<string, IReadOnlyDictionary<string, float>> Snapshots { get; init; }

    public required IReadOnlyList<SoundRow> Sounds { get; init; }
}
