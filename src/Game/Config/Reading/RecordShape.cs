using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Corvane.Config.Reading;

/// <summary>How a record is filled: first the parameters of its constructor, then its other properties.</summary>
internal sealed class RecordShape
{
    private readonly Type _type;
    private readonly ConstructorInfo? _constructor;
    private readonly ParameterInfo[] _parameters;
    private readonly object?[] _defaults;
    private readonly Dictionary<string, int> _parametersByName = [];
    private readonly Dictionary<string, FieldInfo> _fields = [];
    private readonly List<string> _required = [];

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
            if (property.IsDefined(typeof(RequiredMemberAttribute))) _required.Add(name);
        }
    }

    public object Create(JsonElement json)
    {
        // A short record may be written as a list.
        if (json.ValueKind == JsonValueKind.Array) return Construct([.. json.EnumerateArray().Select((value, i) => (value, i))]);

        var record = Construct([.. json.EnumerateObject()
            .Where(property => _parametersByName.ContainsKey(property.Name))
            .Select(property => (property.Value, _parametersByName[property.Name]))]);
        foreach (var property in json.EnumerateObject())
        {
            if (_fields.TryGetValue(property.Name, out var field)) field.SetValue(record, RecordReader.ReadField(property, field.FieldType));
            else if (!_parametersByName.ContainsKey(property.Name)) throw new JsonException($"{_type.Name} has no {property.Name}.");
        }
        if (_required.Find(name => !json.TryGetProperty(name, out _)) is { } lacking) throw new JsonException($"{_type.Name} lacks {lacking}.");
        return record;
    }

    private object Construct(List<(JsonElement Value, int Parameter)> values)
    {
        if (values.Count > _parameters.Length) throw new JsonException($"{_type.Name} has only {_parameters.Length} values.");
        var arguments = (object?[])_defaults.Clone();
        foreach (var (value, i) in values)
        {
            try
            {
                arguments[i] = RecordReader.Read(value, _parameters[i].ParameterType);
            }
            catch (Exception fault)
            {
                throw TableFault.At(_parameters[i].Name!, fault);
            }
        }
        if (Array.IndexOf(arguments, Missing.Value) is >= 0 and var missing) throw new JsonException($"{_type.Name} lacks {_parameters[missing].Name}.");
        return _constructor?.Invoke(arguments) ?? Activator.CreateInstance(_type)!;
    }

    private static object? GetDefault(ParameterInfo parameter)
    {
        if (!parameter.HasDefaultValue) return Missing.Value;
        return parameter.DefaultValue ?? (parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType) : null);
    }

    /// <summary>Filling the field itself spares the runtime the compilation of a call for each property.</summary>
    private static FieldInfo? GetField(PropertyInfo property) =>
        property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.NonPublic | BindingFlags.Instance);
}
