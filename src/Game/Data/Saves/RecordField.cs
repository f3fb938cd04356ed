using System.Collections;
using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Globalization;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using R3;

namespace Corvane.Data.Saves;

/// <summary>One saved property of a record. Observable ones keep their object, and with it their subscribers.</summary>
internal sealed class RecordField
{
    private static readonly JsonSerializerOptions Plain = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new IdListConverter(), new DateConverter() },
    };

    private static readonly ConcurrentDictionary<Type, JsonSerializerOptions> Special = [];

    /// <summary>What is written is never refused, whatever is in it; what is read may be damaged.</summary>
    private static readonly ConcurrentDictionary<JsonSerializerOptions, JsonSerializerOptions> Strict = [];

    private static readonly ConcurrentDictionary<Type, RecordField[]> Tables = [];

    private readonly PropertyInfo _property;
    private readonly PropertyInfo? _observed;
    private readonly Type _type;
    private readonly JsonSerializerOptions _options, _strict;

    private RecordField(PropertyInfo property)
    {
        _property = property;
        if (property.PropertyType.IsGenericType && property.PropertyType.GetGenericTypeDefinition() == typeof(ReactiveProperty<>))
            _observed = property.PropertyType.GetProperty(nameof(ReactiveProperty<int>.Value));
        _type = (_observed ?? property).PropertyType;
        Name = property.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name ?? property.Name;
        _options = property.GetCustomAttribute<JsonConverterAttribute>()?.ConverterType is { } converter
            ? Special.GetOrAdd(converter, CreateSpecial)
            : Plain;
        _strict = Strict.GetOrAdd(_options, static options => new(options)
        {
            RespectNullableAnnotations = true,
            RespectRequiredConstructorParameters = true,
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { RefuseHoles } },
        });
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
    /// <returns>Whether nothing in it was damaged.</returns>
    public bool Read(JsonElement text, ISaveData record)
    {
        var isWhole = true;
        object? value;
        try
        {
            value = text.Deserialize(_type, _strict);
        }
        catch (JsonException) when (HoldsThings(text))
        {
            (value, isWhole) = (ReadEach(text), false);
        }
        if (value is null && !MayBeNull()) throw new JsonException("A value is missing.");

        if (Get(record) is ObservableCollection<int> list)
        {
            list.Clear();
            foreach (var id in (ObservableCollection<int>)value!) list.Add(id);
            // What is no number was skipped.
            isWhole = text.GetString()!.Split(',', StringSplitOptions.RemoveEmptyEntries).Length == list.Count;
        }
        else if (_observed is not null)
        {
            _observed.SetValue(_property.GetValue(record), value);
        }
        else
        {
            _property.SetValue(record, value);
        }
        return isWhole;
    }

    /// <summary>Reads a value as the earliest saves wrote it.</summary>
    public void ReadLegacy(string text, ISaveData record)
    {
        if (_type == typeof(bool)) Read(JsonSerializer.SerializeToElement(text == "1"), record);
        else if (_type == typeof(int)) Read(JsonSerializer.SerializeToElement(int.Parse(text, CultureInfo.InvariantCulture)), record);
        else if (_type == typeof(int[]) && _options == Plain)
            Read(
                JsonSerializer.SerializeToElement(text.Split(',').Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out var id) ? id : 0)),
                record);
        else Read(JsonSerializer.SerializeToElement(text), record);
    }

    private static JsonSerializerOptions CreateSpecial(Type converter)
    {
        var options = new JsonSerializerOptions(Plain);
        // The first one that fits is taken.
        options.Converters.Insert(0, (JsonConverter)Activator.CreateInstance(converter)!);
        return options;
    }

    private object? Get(ISaveData record)
    {
        var value = _property.GetValue(record);
        return _observed is null ? value : _observed.GetValue(value);
    }

    /// <summary>Nobody expects to find nothing where a thing should be. Where its place or its name counts, all of it is damaged.</summary>
    private static void RefuseHoles(JsonTypeInfo type)
    {
        if (type.Kind is not (JsonTypeInfoKind.Enumerable or JsonTypeInfoKind.Dictionary) || type.ElementType!.IsValueType) return;
        type.OnDeserialized = static value =>
        {
            if (value is IList { IsFixedSize: false } list)
                for (var i = list.Count - 1; i >= 0; i--)
                    if (list[i] is null) list.RemoveAt(i);
            if ((value is IDictionary names ? names.Values : (IEnumerable)value).Cast<object?>().Contains(null)) throw new JsonException("A value is missing.");
        };
    }

    /// <summary>Things that stand for themselves, not numbers whose places count.</summary>
    private bool HoldsThings(JsonElement text) => _type.IsGenericType && (text.ValueKind, _type.GetGenericTypeDefinition()) switch
    {
        (JsonValueKind.Object, var type) => type == typeof(Dictionary<,>),
        (JsonValueKind.Array, var type) => type == typeof(List<>) && _type.GenericTypeArguments[0].IsClass,
        _ => false,
    };

    /// <summary>A damaged thing costs only itself.</summary>
    private object ReadEach(JsonElement text)
    {
        var all = Activator.CreateInstance(_type)!;
        foreach (var part in text.ValueKind == JsonValueKind.Object
            ? text.EnumerateObject().Select(static item => (JsonNode)new JsonObject { [item.Name] = JsonSerializer.SerializeToNode(item.Value) })
            : text.EnumerateArray().Select(static item => new JsonArray(JsonSerializer.SerializeToNode(item))))
        {
            try
            {
                var one = part.Deserialize(_type, _strict);
                if (one is IDictionary named) foreach (DictionaryEntry item in named) ((IDictionary)all)[item.Key] = item.Value;
                else foreach (var item in (IList)one!) ((IList)all).Add(item);
            }
            catch (JsonException)
            {
                // It is lost. Its record says so.
            }
        }
        return all;
    }

    private bool MayBeNull()
    {
        var info = new NullabilityInfoContext().Create(_property);
        return (_observed is null ? info : info.GenericTypeArguments[0]).ReadState == NullabilityState.Nullable;
    }
}
