using System.Text.Json.Serialization;

namespace Corvane.Services.Sound;

internal enum SoundPick
{
    /// <summary>The files take turns.</summary>
    Turn,

    /// <summary>Each tier of a tower, or rarity of a card, has its own file.</summary>
    Tier,
}

/// <summary>An entry of <c>sounds.json</c>.</summary>
/// <param name="FirstTier">The tier that the first file belongs to.</param>
/// <param name="Rise">How many semitones each file is played higher than the one before.</param>
/// <param name="MinGap">The least seconds between two starts.</param>
/// <param name="Voices">How many may be heard at once.</param>
/// <param name="Ticks">When something should be seen to change, in seconds from the start.</param>
internal sealed record SoundRow(
    [property: JsonRequired] ESound Id,
    [property: JsonRequired] string[] Files,
    [property: JsonRequired] ESoundGroup Group,
    SoundPick Pick,
    int FirstTier,
    float Rise,
    float Volume,
    float Delay,
    float[] Pitch,
    float MinGap,
    int Voices,
    float[]? Ticks,
    string? Snapshot);
