using NVorbis;

namespace Corvane.Engine.Sound;

/// <summary>A short sound of one channel. It is decoded when it is first heard, and then kept.</summary>
public sealed class Clip
{
    private readonly string _file;
    private readonly Lazy<short[]> _samples;

    public Clip(string file)
    {
        using var reader = new VorbisReader(file);
        if (reader.Channels != 1) throw new InvalidDataException($"{file} must have one channel.");
        _file = file;
        _samples = new(Decode);
        SampleRate = reader.SampleRate;
        Length = (float)reader.TotalTime.TotalSeconds;
    }

    public int SampleRate { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    public short[] Samples => _samples.Value;

    private short[] Decode()
    {
        using var reader = new VorbisReader(_file);
        var decoded = new float[reader.TotalSamples];
        var read = 0;
        for (int count; (count = reader.ReadSamples(decoded, read, decoded.Length - read)) > 0;) read += count;
        return Array.ConvertAll(decoded, sample => (short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }
}
