using System.Collections.ObjectModel;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Corvane.Data.Saves;

/// <summary>
/// Saves a date as one number, which also tells whether it is local time. A local time stays the same moment if the time zone changes.
/// </summary>
internal sealed class BinaryDateConverter : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        DateTime.FromBinary(long.Parse(reader.GetString()!, CultureInfo.InvariantCulture));

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToBinary().ToString(CultureInfo.InvariantCulture));
}

/// <summary>Saves a date as text, as in 01/31/2025 13:05:00. Fractions of a second and the time zone are lost.</summary>
internal sealed class InvariantDateConverter : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        DateTime.Parse(reader.GetString()!, CultureInfo.InvariantCulture);

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToString(CultureInfo.InvariantCulture));
}

/// <summary>Saves a date as its number of ticks.</summary>
internal sealed class TicksConverter : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => new(reader.GetInt64());

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteNumberValue(value.Ticks);
}

/// <summary>Saves an observable list of numbers as text, as in 3,1,20. Parts that are no numbers are skipped when it is read.</summary>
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

/// <summary>Saves an array of numbers as text, as in 4,0,9. Parts that are no numbers are read as 0, so that all others keep their index.</summary>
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
