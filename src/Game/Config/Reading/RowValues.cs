using System.Reflection;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Corvane.Config.Reading;

/// <summary>Numbers of a card or unit that no attribute fills. Its file in Content reads them while the trees are built.</summary>
public sealed partial class RowValues
{
    public RowValues()
    {
    }

    internal RowValues(JsonElement json) => Values = json.EnumerateObject().ToDictionary(value => value.Name, value => value.Value.Clone());

    /// <summary>For the linter: a value is read, and whether it may be below zero.</summary>
    internal event Action<string, bool>? Reading;

    internal Dictionary<string, JsonElement> Values { get; } = [];

    public float Float(string name) => As<float>(name);

    /// <summary>A number that may be below zero.</summary>
    public float Signed(string name) => (float)RecordReader.ReadAt(name, Read(name, maySink: true), typeof(float))!;

    public int Int(string name) => As<int>(name);

    /// <summary>Any other shape, as the class that is asked for.</summary>
    public T As<T>(string name) => (T)RecordReader.ReadAt(name, Read(name), typeof(T))!;

    /// <summary>Fills each field of the component that a value is named after.</summary>
    public T Fill<T>(T component) where T : struct
    {
        object filled = component;
        foreach (var field in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (Values.ContainsKey(field.Name)) field.SetValue(filled, RecordReader.ReadAt(field.Name, Read(field.Name), field.FieldType));
        return (T)filled;
    }

    /// <summary>All words of a value, however deep, for whoever checks them.</summary>
    public IEnumerable<string> WordsIn(string name) => Values.TryGetValue(name, out var value) ? WordsIn(value) : [];

    /// <summary>Puts numbers into a text whose places are named after them: "for {[seconds]} s".</summary>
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
