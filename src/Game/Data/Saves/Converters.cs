using System.Collections.ObjectModel;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Corvane.Data.Saves;

/// <summary>A date with its kind as one number: a local time stays the same moment in another time zone.</summary>
internal sealed class BinaryDateConverter : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        DateTime.FromBinary(long.Parse(reader.GetString()!, CultureInfo.InvariantCulture));

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToBinary().ToString(CultureInfo.InvariantCulture));
}

/// <summary>A date to the second, without a time zone: 01/31/2025 13:05:00.</summary>
internal sealed class InvariantDateConverter : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        DateTime.Parse(reader.GetString()!, CultureInfo.InvariantCulture);

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToString(CultureInfo.InvariantCulture));
}

internal sealed class TicksConverter : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => new(reader.GetInt64());

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteNumberValue(value.Ticks);
}

/// <summary>An observable list of numbers as one text: 3,1,20. What is no number is skipped.</summary>
internal sealed class IdListConverter : JsonConverter<ObservableCollection<int>>
{
    public override ObservableCollection<int> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var list = new ObservableCollection<int>();
        foreach (var part in reader.GetString()!.Split(','))
            if (int.TryParse(part, CultureInfo.InvariantCulture, out var id)) list.Add(id);
        return list;
    }

    public override void Write(Utf8JsonWriter writer, ObservableCollection<int> value, JsonSerializerOptions options) =>
        writer.WriteStringValue(string.Join(',', value));
}

/// <summary>Numbers that keep their places: 4,x,9 is 4, 0, 9.</summary>
internal sealed class IdArrayConverter : JsonConverter<int[]>
{
    public override int[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var text = reader.GetString()!;
        return text.Length == 0
            ? []
            : [.. text.Split(',').Select(part => int.TryParse(part, CultureInfo.InvariantCulture, out var id) ? id : 0)];
    }

    public override void Write(Utf8JsonWriter writer, int[] value, JsonSerializerOptions options) =>
        writer.WriteStringValue(string.Join(',', value));
}
