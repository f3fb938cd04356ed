using System.Text.Json;
using System.Text.Json.Serialization;
using Corvane.Engine.Chance;

namespace Corvane.Config;

/// <summary>Whole numbers between two bounds, both included. Tables write it as a list of the two.</summary>
[JsonConverter(typeof(IntRangeConverter))]
public readonly record struct IntRange(int Min, int Max)
{
    public bool Contains(int value) => value >= Min && value <= Max;

    public int Draw(Random random) => random.Next(Min, Max + 1);
}

[JsonConverter(typeof(FloatRangeConverter))]
public readonly record struct FloatRange(float Min, float Max)
{
    public float Draw(Random random) => random.Range(Min, Max);
}

public sealed class IntRangeConverter : JsonConverter<IntRange>
{
    public override IntRange Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        JsonSerializer.Deserialize<int[]>(ref reader, options) is [var min, var max] ? new(min, max) : throw new JsonException("A range has two ends.");

    public override void Write(Utf8JsonWriter writer, IntRange value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, new[] { value.Min, value.Max }, options);
}

public sealed class FloatRangeConverter : JsonConverter<FloatRange>
{
    public override FloatRange Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        JsonSerializer.Deserialize<float[]>(ref reader, options) is [var min, var max] ? new(min, max) : throw new JsonException("A range has two ends.");

    public override void Write(Utf8JsonWriter writer, FloatRange value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, new[] { value.Min, value.Max }, options);
}
