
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
    public const string FormKey = "form";

    /// <summary>
    /// Rises with an update whose saves an older game would spoil, as it forgets what it doesn't know: a property, a kind of letter, an item.
    /// </summary>
    public const int Form = 2;

    private static readonly Dictionary<Type, string> KeysByType = GameTypes.MarkedBy<SavedAttribute>()
        .OrderBy(static record => record.Mark.Key, StringComparer.Ordinal).ToDictionary(static record => record.Type, static record => record.Mark.Key);

    public static IEnumerable<Type> Types => KeysByType.Keys;

    public static IEnumerable<string> Keys => KeysByType.Values;

    public static string KeyOf(ISaveData record) => KeysByType[record.GetType()];
}
