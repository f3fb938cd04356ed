using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization;
using Corvane.Data;

namespace Corvane.Config.Reading;

/// <summary>
/// How to create records of one type from JSON: the values of its constructor's parameters come first, then those of all other properties.
/// </summary>
internal sealed class RecordShape
{
    private readonly Type _type;
    private readonly ConstructorInfo? _constructor;
    private readonly ParameterInfo[] _parameters;
    private readonly object?[] _defaults;
    private readonly Dictionary<string, int> _parametersByName = [];
    private readonly Dictionary<string, FieldInfo> _fields = [];
    private readonly List<string> _required = [];
    private readonly List<(string Name, PropertyInfo Property)> _properties = [];

    public RecordShape(Type type)
    {
        _type = type;
        var constructors = type.GetConstructors();
        _constructor = constructors.FirstOrDefault(constructor => constructor.GetParameters().Length == 0)
            ?? constructors.MaxBy(constructor => constructor.GetParameters().Length);
        _parameters = _constructor?.GetParameters() ?? [];
        _defaults = [.. _parameters.Select(GetDefault)];

        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance))
        {
            if (property.IsDefined(typeof(JsonIgnoreAttribute))) continue;
            var name = property.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name ?? property.Name;
            if (Array.FindIndex(_parameters, parameter => parameter.Name == property.Name) is >= 0 and var i) _parametersByName[name] = i;
            else if (property.CanWrite && GetField(property) is { } field) _fields[name] = field;
            else continue;
            _properties.Add((name, property));
            if (property.IsDefined(typeof(RequiredMemberAttribute))) _required.Add(name);
        }
    }

    /// <summary>Returns the fields that a table can have for this type, for the linter.</summary>
    public TableField[] DescribeFields() => [.. _properties.Select(written =>
    {
        var parameter = _parametersByName.TryGetValue(written.Name, out var i) ? _parameters[i] : null;
        return new TableField(
            written.Name,
            written.Property,
            parameter is null ? _required.Contains(written.Name) : !parameter.HasDefaultValue,
            Find<LimitsAttribute>() ?? LimitsAttribute.Usual,
            Find<IdOfAttribute>()?.Type);

        T? Find<T>()
            where T : Attribute => written.Property.GetCustomAttribute<T>() ?? parameter?.GetCustomAttribute<T>();
    })];

    /// <summary>Creates a record from JSON.</summary>
    /// <exception cref="JsonException">A field is missing, unknown, or has a wrong value.</exception>
    public object Create(JsonElement json)
    {
        // A list of values is shorter: [1, 2] is a record whose parameters are 1 and 2.
        if (json.ValueKind == JsonValueKind.Array)
            return Construct([.. json.EnumerateArray().Select((value, i) => (_parameters.ElementAtOrDefault(i)?.Name ?? $"[{i}]", value, i))]);

        var isSheet = json.IsSheetRow();
        var record = Construct([.. json.EnumerateObject()
            .Where(property => _parametersByName.ContainsKey(property.Name))
            .Select(property => (property.Name, property.Value, _parametersByName[property.Name]))], isSheet);
        foreach (var property in json.EnumerateObject())
        {
            if (_fields.TryGetValue(property.Name, out var field)) field.SetValue(record, Read(property.Name, property.Value, field.FieldType, isSheet));
            else if (!_parametersByName.ContainsKey(property.Name)) throw new JsonException($"{_type.Name} has no {property.Name}.");
        }
        if (_required.Find(name => !json.TryGetProperty(name, out _)) is { } lacking) throw new JsonException($"{_type.Name} lacks {lacking}.");
        return record;
    }

    private object Construct(List<(string Name, JsonElement Value, int Parameter)> values, bool isSheet = false)
    {
        if (values.Count > _parameters.Length) throw new JsonException($"{_type.Name} has only {_parameters.Length} values.");
        var arguments = (object?[])_defaults.Clone();
        foreach (var (name, value, i) in values) arguments[i] = Read(name, value, _parameters[i].ParameterType, isSheet);
        if (Array.IndexOf(arguments, Missing.Value) is >= 0 and var missing)
            throw new JsonException($"{_type.Name} lacks {_parametersByName.First(written => written.Value == missing).Key}.");
        return _constructor?.Invoke(arguments) ?? Activator.CreateInstance(_type)!;
    }

    /// <summary>Reads a value. It can be null if the property is nullable, which a reference type alone doesn't tell.</summary>
    private object? Read(string name, JsonElement value, Type type, bool isSheet) =>
        value.ValueKind == JsonValueKind.Null && _properties.Find(written => written.Name == name).Property is { } property
        && new NullabilityInfoContext().Create(property).ReadState == NullabilityState.Nullable ? null : RecordReader.ReadAt(name, value, type, isSheet);

    private static object? GetDefault(ParameterInfo parameter)
    {
        if (!parameter.HasDefaultValue) return Missing.Value;
        return parameter.DefaultValue ?? (parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType) : null);
    }

    /// <summary>
    /// Returns the field behind a property. Setting it is faster than calling the property, for which the runtime would have to compile
    /// code.
    /// </summary>
    private static FieldInfo? GetField(PropertyInfo property) =>
        property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.NonPublic | BindingFlags.Instance);
}

/// <summary>A field that a table can have for a record.</summary>
/// <param name="Name">The name of the field in the table.</param>
/// <param name="IdOf">If the field holds ids of items, the kind of these items; otherwise null.</param>
internal sealed record TableField(string Name, PropertyInfo Property, bool IsRequired, LimitsAttribute Limits, EInventoryType? IdOf);
