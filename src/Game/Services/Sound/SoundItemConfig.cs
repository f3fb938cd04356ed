using Corvane.Config;

namespace Corvane.Services.Sound;

/// <summary>One file and how it is played.</summary>
/// <param name="Pitch">Drawn anew for each start.</param>
/// <param name="Snapshot">The volumes of the music groups while it is the last music that was asked for.</param>
public sealed record SoundItemConfig(string File, ESoundGroup SoundGroup, float Volume, FloatRange Pitch, string? Snapshot);
