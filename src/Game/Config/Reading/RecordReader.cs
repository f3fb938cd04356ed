using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;
using Corvane.Engine.Animation;

namespace Corvane.Config.Reading;

/// <summary>
/// Creates records from JSON by reflection. The serializer of .NET would first compile a reader for each of a hundred types, which takes
/// longer than the rest of the game's start.
/// </summary>
internal static class RecordReader
{
    private static readonly ConcurrentDictionary<Type, RecordShape> Shapes = [];

    /// <summary>
    /// Creates an object of a type from JSON. Only a nullable value type can be null here: <see cref="RecordShape"/> handles properties
    /// that can be null.
    /// </summary>
    /// <param name="isCell">
    /// Whether the JSON is a cell of an exported sheet, where numbers are written as text. Anywhere else, that is an error.
    /// </param>
    public static object? Read(JsonElement json, Type type, bool isCell = false)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            if (json.ValueKind == JsonValueKind.Null) return null;
            type = inner;
        }
        if (json.ValueKind == JsonValueKind.Null) throw new JsonException("It is empty.");
        if (!isCell && json.ValueKind == JsonValueKind.String && IsWrittenPlain(json.GetString()!, type)) throw new JsonException($"\"{json}\" is a text");
        if (type == typeof(string)) return json.GetString() is { Length: > 0 } text ? text : throw new JsonException("It is empty.");
        if (type == typeof(int))
            return json.TryReadText(out var whole) ? Cell.Int(whole) : json.TryGetInt32(out var n) ? n : throw new JsonException($"{json} is no whole number");
        if (type == typeof(float)) return json.TryReadText(out var number) ? Cell.Float(number) : json.GetSingle();
        if (type == typeof(bool)) return json.TryReadText(out var answer) ? bool.Parse(answer) : json.GetBoolean();
        if (type == typeof(char)) return json.GetString()!.Single();
        if (type == typeof(DateTime)) return json.TryGetDateTime(out var date) ? date : throw new JsonException($"{json} is no date");
        if (type == typeof(Curve)) return Curves.Linear((float[][])Read(json, typeof(float[][]))!);
        if (type == typeof(RowValues)) return new RowValues(json);
        if (type.IsEnum) return ReadEnum(json.ValueKind == JsonValueKind.Number ? json.GetRawText() : json.GetString()!, type);
        if (type.IsArray) return ReadList(json, type.GetElementType()!);
        if (IsGeneric(type, typeof(IReadOnlyList<>))) return ReadList(json, type.GenericTypeArguments[0]);
        if (IsGeneric(type, typeof(IReadOnlyDictionary<,>)) || IsGeneric(type, typeof(Dictionary<,>)))
            return ReadDictionary(json, type.GenericTypeArguments[0], type.GenericTypeArguments[1]);
        return GetShape(type).Create(json);
    }

    /// <summary>Returns how to fill records of a type. The answer is cached.</summary>
    public static RecordShape GetShape(Type type) => Shapes.GetOrAdd(type, static type => new RecordShape(type));

    /// <summary>Whether an object is a row of an exported sheet: all its values are written as text.</summary>
    public static bool IsSheetRow(this JsonElement row) => row.EnumerateObject().All(static cell => cell.Value.ValueKind == JsonValueKind.String);

    /// <summary>Does the same as <see cref="Read"/>, but an error says where in the table it happened.</summary>
    public static object? ReadAt(string place, JsonElement json, Type type, bool isCell = false)
    {
        try
        {
            return Read(json, type, isCell);
        }
        catch (Exception fault)
        {
            throw TableFault.At(place, fault);
        }
    }

    /// <summary>
    /// Whether a text stands for something that is written without quotes: a number, true or false, or the number of an enum's value.
    /// </summary>
    private static bool IsWrittenPlain(string text, Type type) =>
        type == typeof(int) || type == typeof(float) || type == typeof(bool) || type.IsEnum && text.Length > 0 && !char.IsLetter(text[0]);

    private static bool TryReadText(this JsonElement json, out string text)
    {
        text = json.ValueKind == JsonValueKind.String ? json.GetString()! : "";
        return json.ValueKind == JsonValueKind.String;
    }

    private static object ReadEnum(string text, Type type)
    {
        var value = Enum.Parse(type, text);
        return Enum.IsDefined(type, value) || type.IsDefined(typeof(FlagsAttribute), false) ? value : throw new JsonException($"{type.Name} has no {text}");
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
        var isSheet = json.IsSheetRow();
        foreach (var property in json.EnumerateObject()) dictionary.Add(ReadKey(property.Name, key), ReadAt(property.Name, property.Value, value, isSheet));
        return dictionary;
    }

    private static object ReadKey(string name, Type key) =>
        key == typeof(string) ? name : key == typeof(int) ? int.Parse(name, CultureInfo.InvariantCulture) : ReadEnum(name, key);
}
