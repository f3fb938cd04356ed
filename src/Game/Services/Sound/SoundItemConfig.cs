namespace Corvane.Services.Sound;

/// <summary>One file and how it is played.</summary>
/// <param name="Snapshot">The volumes of the music groups while it is the last music that was asked for.</param>
public sealed record SoundItemConfig(
    string File, ESoundGroup SoundGroup, float Volume, (float Low, float High) PitchRandom, string? Snapshot)
{
    public float GetPitch(Random random) => PitchRandom.Low + (PitchRandom.High - PitchRandom.Low) * random.NextSingle();
}
