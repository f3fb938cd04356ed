/*
 * Turns the properties of a save record into JSON and back by reflection, with one RecordField for
 * each saved property. Of builds the fields of a record type and caches them, and Write puts one
 * field into the JSON of its record. Loading takes two steps: Read, or ReadLegacy for old texts,
 * makes a value without touching the record, and Set then stores it. A text that can't be read
 * therefore throws before the record has changed.
 */
using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Globalization;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using R3;

namespace Corvane.Data.Saves;

/// <summary>
/// A saved property of a record. If it is a <see cref="ReactiveProperty{T}"/> or an observable list, loading changes its value but keeps
/// the object, and with it the subscribers.
/// </summary>
internal sealed class RecordField
{
    private static readonly JsonSerializerOptions Plain = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Converters = { new IdListConverter() },
    };

    /// <summary>
    /// One set of options per converter type, shared by the fields that name it, because the
    /// serializer caches its metadata in each options object.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, JsonSerializerOptions> Special = [];

    private static readonly ConcurrentDictionary<Type, RecordField[]> Tables = [];

    private readonly PropertyInfo _property;
    /// <summary>
    /// The Value property of the ReactiveProperty; null if the property holds its value directly.
    /// </summary>
    private readonly PropertyInfo? _observed;
    private readonly Type _type;
    private readonly JsonSerializerOptions _options;
    private readonly bool _isOmittedIfNull;

    private RecordField(PropertyInfo property)
    {
        _property = property;
        if (property.PropertyType.IsGenericType && property.PropertyType.GetGenericTypeDefinition() == typeof(ReactiveProperty<>))
            _observed = property.PropertyType.GetProperty(nameof(ReactiveProperty<int>.Value));
        // The type of the value itself: int both for an int property and for a ReactiveProperty of
        // int.
        _type = (_observed ?? property).PropertyType;
        Name = property.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name ?? property.Name;
        // Of drops properties with the condition Always, so a JsonIgnore that gets here means
        // "omit if null". A 0 or false is still written, whatever the condition.
        _isOmittedIfNull = property.GetCustomAttribute<JsonIgnoreAttribute>() is not null;
        _options = property.GetCustomAttribute<JsonConverterAttribute>()?.ConverterType is { } converter
            ? Special.GetOrAdd(converter, CreateSpecial)
            : Plain;
    }

    public string Name { get; }

    public string Property => _property.Name;

    /// <summary>Returns the saved properties of a type of record. The list is cached.</summary>
    public static RecordField[] Of(Type record) => Tables.GetOrAdd(record, static type =>
    [
        .. type.GetProperties(BindingFlags.Instance | BindingFlags.Public)
            .Where(property => property.GetCustomAttribute<JsonIgnoreAttribute>()?.Condition != JsonIgnoreCondition.Always)
            .OrderBy(property => property.DeclaringType == type) // what records share comes first
            .Select(property => new RecordField(property)),
    ]);

    public void Write(Utf8JsonWriter writer, ISaveData record)
    {
        var value = Get(record);
        // Must return before the name is written, since a name without a value isn't valid JSON.
        if (value is null && _isOmittedIfNull) return;
        writer.WritePropertyName(Name);
        JsonSerializer.Serialize(writer, value, _type, _options);
    }

    /// <summary>Returns the value of the property that the JSON stands for.</summary>
    /// <exception cref="JsonException">The JSON is no value of this property.</exception>
    public object? Read(JsonElement text) =>
        text.Deserialize(_type, _options) ?? (MayBeNull() ? null : throw new JsonException($"{Name} is empty."));

    /// <summary>
    /// The value must have the type that Read of the same field returns. Subscribers of a list see
    /// one reset and then one addition per id, so three ids raise four changes.
    /// </summary>
    public void Set(ISaveData record, object? value)
    {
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

    /// <summary>Returns the value that a text of the earliest saves stands for.</summary>
    public object? ReadLegacy(string text) => Read(
        _type == typeof(bool) ? JsonSerializer.SerializeToElement(text == "1")
        : _type == typeof(int) ? JsonSerializer.SerializeToElement(int.Parse(text, CultureInfo.InvariantCulture))
        : _type == typeof(int[]) && _options == Plain
            ? JsonSerializer.SerializeToElement(text.Split(',').Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out var id) ? id : 0))
        : JsonSerializer.SerializeToElement(text));

    private static JsonSerializerOptions CreateSpecial(Type converter)
    {
        // A copy, because Plain is shared and becomes read-only once the serializer has used it.
        var options = new JsonSerializerOptions(Plain);
        // The serializer takes the first converter that fits.
        options.Converters.Insert(0, (JsonConverter)Activator.CreateInstance(converter)!);
        return options;
    }

    private object? Get(ISaveData record)
    {
        var value = _property.GetValue(record);
        return _observed is null ? value : _observed.GetValue(value);
    }

    private bool MayBeNull()
    {
        // Runtime types don't tell string? from string, so the annotation is read from the
        // property. For a ReactiveProperty it is that of the type argument.
        var info = new NullabilityInfoContext().Create(_property);
        return (_observed is null ? info : info.GenericTypeArguments[0]).ReadState == NullabilityState.Nullable;
    }
}
