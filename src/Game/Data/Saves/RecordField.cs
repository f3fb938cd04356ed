using System.Collections;
using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Globalization;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using R3;

namespace Corvane.Data.Saves;

/// <summary>One saved property of a record. Observable ones keep their object, and with it their subscribers.</summary>
internal sealed class RecordField
{
    private static readonly JsonSerializerOptions Plain = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new IdListConverter() },
    };

    private static readonly ConcurrentDictionary<Type, JsonSerializerOptions> Special = [];
    private static readonly ConcurrentDictionary<Type, RecordField[]> Tables = [];

    private readonly PropertyInfo _property;
    private readonly PropertyInfo? _observed;
    private readonly Type _type;
    private readonly JsonSerializerOptions _options;

    private RecordField(PropertyInfo property)
    {
        _property = property;
        if (property.PropertyType.IsGenericType && property.PropertyType.GetGenericTypeDefinition() == typeof(ReactiveProperty<>))
            _observed = property.PropertyType.GetProperty(nameof(ReactiveProperty<int>.Value));
        _type = (_observed ?? property).PropertyType;
        Name = property.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name ?? property.Name;
        _options = property.GetCustomAttribute<JsonConverterAttribute>()?.ConverterType is { } converter
            ? Special.GetOrAdd(converter, type => new(Plain) { Converters = { (JsonConverter)Activator.CreateInstance(type)! } })
            : Plain;
    }

    public string Name { get; }

    public string Property => _property.Name;

    public static RecordField[] Of(Type record) => Tables.GetOrAdd(record, static type =>
    [
        .. type.GetProperties(BindingFlags.Instance | BindingFlags.Public)
            .Where(property => property.GetCustomAttribute<JsonIgnoreAttribute>() is null)
            .OrderBy(property => property.DeclaringType == type) // what records share comes first
            .Select(property => new RecordField(property)),
    ]);

    public void Write(Utf8JsonWriter writer, ISaveData record)
    {
        writer.WritePropertyName(Name);
        JsonSerializer.Serialize(writer, Get(record), _type, _options);
    }

    /// <summary>Throws when the text is no value of this field, which then keeps what it held.</summary>
    public void Read(JsonElement text, ISaveData record)
    {
        var value = text.Deserialize(_type, _options);
        if (value is null && !MayBeNull()) throw new JsonException("A value is missing.");
        if (value is IList { IsFixedSize: false } items) RemoveHoles(items);

        if (Get(record) is ObservableCollection<int> list)
        {
            list.Clear();
            foreach (var id in (ObservableCollection<int>)value!) list.Add(id);
        }
        else if (_observed is not null)
        {
            _observed.SetValue(_property.GetValue(record), value);
        }
        else
        {
            _property.SetValue(record, value);
        }
    }

    /// <summary>Reads a value as the earliest saves wrote it.</summary>
    public void ReadLegacy(string text, ISaveData record)
    {
        if (_type == typeof(bool)) Read(JsonSerializer.SerializeToElement(text == "1"), record);
        else if (_type == typeof(int)) Read(JsonSerializer.SerializeToElement(int.Parse(text, CultureInfo.InvariantCulture)), record);
        else if (_type == typeof(int[]) && _options == Plain)
            Read(JsonSerializer.SerializeToElement(text.Split(',').Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out var id) ? id : 0)), record);
        else Read(JsonSerializer.SerializeToElement(text), record);
    }

    private object? Get(ISaveData record)
    {
        var value = _property.GetValue(record);
        return _observed is null ? value : _observed.GetValue(value);
    }

    /// <summary>Nobody who walks a list expects them.</summary>
    private static void RemoveHoles(IList items)
    {
        for (var i = items.Count - 1; i >= 0; i--)
            if (items[i] is null) items.RemoveAt(i);
    }

    private bool MayBeNull()
    {
        var info = new NullabilityInfoContext().Create(_property);
        return (_observed is null ? info : info.GenericTypeArguments[0]).ReadState == NullabilityState.Nullable;
    }
}
