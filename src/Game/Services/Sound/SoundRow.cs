using Corvane.Config;

namespace Corvane.Services.Sound;

/// <summary>How one of a sound's files is chosen.</summary>
public enum SoundPick
{
    /// <summary>The files take turns.</summary>
    Turn,

    /// <summary>Each tier of a tower, or rarity of a card, has its own file.</summary>
    Tier,
}

/// <summary>A row of the table of sounds.</summary>
/// <param name="Files">The sound's files, in the folder of the sounds.</param>
/// <param name="Pitch">The range from which the pitch is chosen by chance each time.</param>
/// <param name="MinGap">The least seconds between two starts of the sound.</param>
/// <param name="Voices">How many of this sound can be heard at the same time.</param>
/// <param name="FirstTier">The tier that the first file belongs to.</param>
/// <param name="Delay">Seconds before the sound starts.</param>
/// <param name="Ticks">The beats of the sound, in seconds from its start. Something on the screen changes with them.</param>
/// <param name="Snapshot">The snapshot that begins with this sound: it sets the volumes of the music groups. Null to keep them.</param>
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
