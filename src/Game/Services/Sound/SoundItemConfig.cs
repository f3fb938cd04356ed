using Corvane.Config;

namespace Corvane.Services.Sound;

/// <summary>A file of a sound, and how it is played.</summary>
/// <param name="Pitch">The range from which the pitch is chosen by chance each time.</param>
/// <param name="Snapshot">The snapshot that begins with this sound: it sets the volumes of the music groups. Null to keep them.</param>
public sealed record SoundItemConfig(string File, ESoundGroup SoundGroup, float Volume, FloatRange Pitch, string? Snapshot);
