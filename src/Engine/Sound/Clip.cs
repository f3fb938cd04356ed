using NVorbis;

namespace Corvane.Engine.Sound;

/// <summary>A short sound in a file of one channel. It is decoded when it is first played, and then kept in memory.</summary>
public sealed class Clip(string file)
{
    private readonly Lazy<Recording> _recording = new(() => Decode(file));

    public sealed record Recording(short[] Samples, int SampleRate);

    public Recording Sound => _recording.Value;

    private static Recording Decode(string file)
    {
        using var reader = new VorbisReader(file);
        if (reader.Channels != 1) throw new InvalidDataException($"{file} must have one channel.");
        var decoded = new float[reader.TotalSamples];
        var read = 0;
        for (int count; (count = reader.ReadSamples(decoded, read, decoded.Length - read)) > 0;) read += count;
        return new(Array.ConvertAll(decoded, sample => (short)(Math.Clamp(sample, -1, 1) * short.MaxValue)), reader.SampleRate);
    }
}
