
namespace Corvane.Data.Saves;

/// <summary>Marks a class as a record of the save, and sets its key there. The key must never change.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SavedAttribute(string key) : Attribute
{
    public string Key => key;
}

/// <summary>Lists all types of records, with their keys in the save.</summary>
public static class SavedRecords
{
    private static readonly Dictionary<Type, string> KeysByType = GameTypes.MarkedBy<SavedAttribute>()
        .OrderBy(static record => record.Mark.Key, StringComparer.Ordinal).ToDictionary(static record => record.Type, static record => record.Mark.Key);

    public static IEnumerable<Type> Types => KeysByType.Keys;

    public static IEnumerable<string> Keys => KeysByType.Values;

    public static string KeyOf(ISaveData record) => KeysByType[record.GetType()];
}
