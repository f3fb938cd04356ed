using System.Reflection;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Corvane.Config.Reading;

/// <summary>Named numbers and other values of a tower, hero or unit. The files in <c>Content</c> read them when they build its abilities.</summary>
public sealed partial class RowValues
{
    public RowValues()
    {
    }

    internal RowValues(JsonElement json) => Values = json.EnumerateObject().ToDictionary(value => value.Name, value => value.Value.Clone());

    /// <summary>Raised when a value is read, with its name and whether it can be below 0. The linter finds values by it that nothing reads.</summary>
    internal event Action<string, bool>? Reading;

    internal Dictionary<string, JsonElement> Values { get; } = [];

    /// <summary>Returns a number that is 0 or above.</summary>
    public float Float(string name) => As<float>(name);

    /// <summary>Returns a number that can be below 0.</summary>
    public float Signed(string name) => (float)RecordReader.ReadAt(name, Read(name, maySink: true), typeof(float))!;

    public int Int(string name) => As<int>(name);

    /// <summary>Returns a value of any other type, such as a record or a list.</summary>
    public T As<T>(string name) => (T)RecordReader.ReadAt(name, Read(name), typeof(T))!;

    /// <summary>Returns a copy of the component in which each field has the value of the same name, if there is one.</summary>
    public T Fill<T>(T component) where T : struct
    {
        object filled = component;
        foreach (var field in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (Values.ContainsKey(field.Name)) field.SetValue(filled, RecordReader.ReadAt(field.Name, Read(field.Name), field.FieldType));
        return (T)filled;
    }

    /// <summary>Returns all texts in a value, including those in lists, so that the linter can check them.</summary>
    public IEnumerable<string> WordsIn(string name) => Values.TryGetValue(name, out var value) ? WordsIn(value) : [];

    /// <summary>Replaces each name in double brackets by the number of that name, as in "for {[seconds]} s".</summary>
    public string WriteInto(string text, IFormatProvider language) => Place.Replace(text, place => Float(place.Groups[1].Value).ToString(language));

    [GeneratedRegex(@"\{\[(\w+)\]\}")]
    private static partial Regex Place { get; }

    private static IEnumerable<string> WordsIn(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => [value.GetString()!],
        JsonValueKind.Array => value.EnumerateArray().SelectMany(WordsIn),
        _ => [],
    };

    private JsonElement Read(string name, bool maySink = false)
    {
        if (!Values.TryGetValue(name, out var value)) throw new KeyNotFoundException($"The row has no value \"{name}\".");
        Reading?.Invoke(name, maySink);
        return value;
    }
}
