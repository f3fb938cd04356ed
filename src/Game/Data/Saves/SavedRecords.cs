
namespace Corvane.Data.Saves;

/// <summary>The record is kept in the store under this key, for ever.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SavedAttribute(string key) : Attribute
{
    public string Key => key;
}

/// <summary>All records with their keys in the store.</summary>
public static class SavedRecords
{
    private static readonly Dictionary<Type, string> KeysByType = GameTypes.MarkedBy<SavedAttribute>()
        .OrderBy(static record => record.Mark.Key, StringComparer.Ordinal).ToDictionary(static record => record.Type, static record => record.Mark.Key);

    public static IEnumerable<Type> Types => KeysByType.Keys;

    public static IEnumerable<string> Keys => KeysByType.Values;

    public static string KeyOf(ISaveData record) => KeysByType[record.GetType()];
}
