using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;
using Corvane.Engine.Animation;

namespace Corvane.Config.Reading;

/// <summary>
/// Makes records out of JSON. The library's serializer first compiles a reader for each of a hundred types,
/// which would take longer than the rest of the game's start. This one only looks at them.
/// </summary>
internal static class RecordReader
{
    private static readonly ConcurrentDictionary<Type, RecordShape> Shapes = [];

    public static object? Read(JsonElement json, Type type)
    {
        if (json.ValueKind == JsonValueKind.Null) return null;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return json.GetString();
        if (type == typeof(int)) return json.GetInt32();
        if (type == typeof(float)) return json.GetSingle();
        if (type == typeof(bool)) return json.GetBoolean();
        if (type == typeof(char)) return json.GetString()!.Single();
        if (type == typeof(DateTime)) return json.GetDateTime();
        if (type == typeof(Curve)) return Curves.Linear((float[][])Read(json, typeof(float[][]))!);
        if (type == typeof(RowValues)) return new RowValues(json);
        if (type.IsEnum) return json.ValueKind == JsonValueKind.Number ? Enum.ToObject(type, json.GetInt32()) : Enum.Parse(type, json.GetString()!);
        if (type.IsArray) return ReadList(json, type.GetElementType()!);
        if (IsGeneric(type, typeof(IReadOnlyList<>))) return ReadList(json, type.GenericTypeArguments[0]);
        if (IsGeneric(type, typeof(IReadOnlyDictionary<,>)) || IsGeneric(type, typeof(Dictionary<,>)))
            return ReadDictionary(json, type.GenericTypeArguments[0], type.GenericTypeArguments[1]);
        return Shapes.GetOrAdd(type, type => new RecordShape(type)).Create(json);
    }

    /// <summary>One that fails tells where it stands.</summary>
    public static object? ReadField(JsonProperty property, Type type)
    {
        try
        {
            return Read(property.Value, type);
        }
        catch (Exception fault)
        {
            throw TableFault.At(property.Name, fault);
        }
    }

    private static bool IsGeneric(Type type, Type definition) => type.IsGenericType && type.GetGenericTypeDefinition() == definition;

    private static Array ReadList(JsonElement json, Type item)
    {
        var list = Array.CreateInstance(item, json.GetArrayLength());
        var i = 0;
        foreach (var element in json.EnumerateArray())
        {
            try
            {
                list.SetValue(Read(element, item), i);
            }
            catch (Exception fault)
            {
                throw TableFault.At($"[{i}]", fault);
            }
            i++;
        }
        return list;
    }

    private static IDictionary ReadDictionary(JsonElement json, Type key, Type value)
    {
        var dictionary = (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(key, value))!;
        foreach (var property in json.EnumerateObject()) dictionary.Add(ReadKey(property.Name, key), ReadField(property, value));
        return dictionary;
    }

    private static object ReadKey(string name, Type key) =>
        key == typeof(string) ? name : key == typeof(int) ? int.Parse(name, CultureInfo.InvariantCulture) : Enum.Parse(key, name);
}
