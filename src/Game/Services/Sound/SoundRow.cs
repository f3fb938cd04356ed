using Corvane.Config;

namespace Corvane.Services.Sound;

public enum SoundPick
{
    /// <summary>The files take turns.</summary>
    Turn,

    /// <summary>Each tier of a tower, or rarity of a card, has its own file.</summary>
    Tier,
}

/// <param name="Files">In the folder of the sounds.</param>
/// <param name="Pitch">Drawn anew for each start.</param>
/// <param name="MinGap">The least seconds between two starts.</param>
/// <param name="Voices">How many may be heard at once.</param>
/// <param name="FirstTier">The tier that the first file belongs to.</param>
/// <param name="Delay">Seconds before it starts.</param>
/// <param name="Ticks">When something should be seen to change, in seconds from the start.</param>
/// <param name="Snapshot">The volumes of the music groups while it is the last music that was asked for.</param>
public sealed record SoundRow(
    ESound Id,
    IReadOnlyList<string> Files,
    ESoundGroup Group,
    float Volume,
    FloatRange Pitch,
    float MinGap,
    [Data.Limits(1)] int Voices,
    SoundPick Pick = SoundPick.Turn,
    int FirstTier = 0,
    float Delay = 0,
    IReadOnlyList<float>? Ticks = null,
    string? Snapshot = null);
