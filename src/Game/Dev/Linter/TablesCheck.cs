using System.Collections;
using System.Reflection;
using Corvane.Config;
using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine.Chance;
using Corvane.Meta.Shop.Trading;

namespace Corvane.Dev.Linter;

/// <summary>The records that were read from the tables, by the names of the tables.</summary>
internal sealed record WrittenTables(IReadOnlyDictionary<string, object> Records);

/// <summary>
/// Checks every cell of the tables, and what the game makes of them: the texts, pictures and items that they name have to exist, weights have to be
/// above zero, ranges must go upwards, numbers have to keep their <see cref="LimitsAttribute"/>, no rarity may be missing, and required cells must
/// not be empty. New tables are checked without any change here.
/// </summary>
internal sealed class TablesCheck(WrittenTables tables, GameConfig config, ContentNames names) : IContentCheck
{
    private const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance;

    private static readonly string[] Ids = ["Id", "ID", "TypeID", "NameID", "TalentId", "QuestId", "Key", "Rank", "RatingNumber"];

    private readonly Dictionary<Type, TypeFields> _types = [];
    private readonly HashSet<object> _visited = new(ReferenceEqualityComparer.Instance);
    private readonly List<string> _faults = [];

    /// <summary>For each field: in how many rows it names a text or a picture, and a fault for each row with another word there.</summary>
    private readonly Dictionary<PropertyInfo, (int Names, List<string> Others)> _words = [];

    public IEnumerable<string> FindFaults()
    {
        foreach (var (name, table) in tables.Records.OrderBy(static table => table.Key, StringComparer.Ordinal))
            Visit(table, $"{name}.json: ", LimitsAttribute.Usual);
        _faults.AddRange(_words.Values.Where(static field => field.Names > field.Others.Count).SelectMany(static field => field.Others));
        Visit(config, nameof(GameConfig));
        return _faults;
    }

    /// <param name="limits">The limits of numbers that are written in a table. Null for what the game makes of the tables, which is checked less
    /// strictly.</param>
    private void Visit(object? value, string place, LimitsAttribute? limits = null)
    {
        switch (value)
        {
            case null: return;
            case string text:
                if (names.FindFault(text) is { } fault) _faults.Add($"{place}: {fault}");
                return;
            case int or float: CheckNumber(Convert.ToDouble(value), place, limits); return;
            case InventoryItem item:
                Require(Exists(item), place, $"there is no {item}");
                Require(item.Count > 0 || InventoryItem.IsUnblockReward(item), place, "it is none");
                return;
            case IntRange range: CheckRange(range.Min, range.Max, place, limits); return;
            case FloatRange range: CheckRange(range.Min, range.Max, place, limits); return;
            case ValueStepRange range: CheckRange(range.Min, range.Max, place, limits); return;
            // This gift stands for a card of any tower, so that it needs no id.
            case TraderGift { Item: { InventoryType: EInventoryType.CharacterCard, SubType: 0 } }: return;
            case IDictionary entries:
                if (limits is not null && entries.Keys is ICollection<ERarityType>)
                    foreach (var rarity in Enum.GetValues<ERarityType>()) Require(entries.Contains(rarity), place, $"it lacks {rarity}");
                foreach (DictionaryEntry entry in entries) VisitEntry(entry.Value, Join(place, $"{entry.Key}"), limits);
                return;
            case IEnumerable list:
                if (limits is not null) CheckTwins(list.Cast<object>(), place);
                foreach (var (i, item) in list.Cast<object>().Index()) VisitEntry(item, $"{place}[{i}]", limits);
                return;
            case IWeightedRandom item: Require(item.Weight > 0, place, "it has no weight"); break;
        }
        if (IsDesignData(value.GetType()) && (value is ValueType || _visited.Add(value))) VisitFields(value, place, limits is not null);
    }

    private void VisitEntry(object? entry, string place, LimitsAttribute? limits)
    {
        if (limits is not null) Require(entry is not ICollection { Count: 0 }, place, "it is empty");
        Visit(entry, place, limits);
    }

    private void VisitFields(object record, string place, bool isWritten)
    {
        var fields = GetFields(record.GetType());
        foreach (var field in fields.Written)
        {
            var (value, here) = (field.Property.GetValue(record), Join(place, field.Name));
            if (isWritten && field.IsRequired) Require(value is not ("" or ICollection { Count: 0 }), here, "it is empty");
            if (isWritten && value is string { Length: > 0 } word) Note(field.Property, word, here);
            if (isWritten && field.IdOf is { } type) CheckIds(type, value, here, field.IsRequired);
            // A word that only the record itself reads may be a part of a name.
            if (value is not string || field.Property.GetMethod!.IsPublic) Visit(value, here, isWritten ? field.Limits : null);
        }
        foreach (var property in fields.Others) Visit(property.GetValue(record), Join(place, property.Name));
    }

    private void Note(PropertyInfo field, string word, string place)
    {
        var (names, others) = _words.GetValueOrDefault(field, (0, []));
        if (!word.Contains('/')) others.Add($"{place}: {word} is no text or picture, as in the other rows");
        _words[field] = (names + (word.Contains('/') ? 1 : 0), others);
    }

    /// <summary>Checks that no two rows of a list have the same id, or the same id and level if they have levels.</summary>
    private void CheckTwins(IEnumerable<object> rows, string place)
    {
        if (rows.FirstOrDefault() is not { } first || !IsDesignData(first.GetType())) return;
        var written = GetFields(first.GetType()).Written;
        if (Array.Find(written, static field => Ids.Contains(field.Name)) is not { } id) return;
        var level = Array.Find(written, static field => field.Name == "Level");
        foreach (var twin in rows.CountBy(row => (Id: id.Property.GetValue(row), Level: level?.Property.GetValue(row))).Where(static row => row.Value > 1))
            _faults.Add($"{place.TrimEnd(' ', ':')}: {twin.Value} rows have the {id.Name} "
                + $"{twin.Key.Id}{(level is null ? "" : $" and the Level {twin.Key.Level}")}");
    }

    private TypeFields GetFields(Type type) => _types.TryGetValue(type, out var fields) ? fields : _types[type] = Describe(type);

    private static TypeFields Describe(Type type)
    {
        var written = RecordReader.GetShape(type).DescribeFields();
        // The other properties may name texts and pictures that follow from what is written. Plain numbers, bools and enums aren't read, as they need
        // not make sense for each record.
        var others = type.GetProperties(Public)
            .Where(static property => property.PropertyType is { IsPrimitive: false, IsEnum: false } && property.GetIndexParameters().Length == 0)
            .Except(written.Select(static field => field.Property));
        return new(written, [.. others]);
    }

    private static string Join(string place, string name) => place.EndsWith(' ') ? place + name : $"{place}.{name}";

    private static bool IsDesignData(Type type) =>
        type.Namespace is { } name && name.StartsWith("Corvane.", StringComparison.Ordinal) && !name.StartsWith("Corvane.Engine", StringComparison.Ordinal);

    private void CheckNumber(double number, string place, LimitsAttribute? limits)
    {
        if (limits is null) return;
        Require(number >= limits.Least, place, $"{number:0.###} is less than {limits.Least}");
        Require(number <= limits.Most, place, $"{number:0.###} is more than {limits.Most}");
    }

    private void CheckIds(EInventoryType type, object? ids, string place, bool isRequired)
    {
        foreach (var id in ids switch
        {
            int one => [one],
            IEnumerable<int> many => many,
            IReadOnlyDictionary<int, int> levels => levels.Keys,
            _ => [],
        }) Require(id == 0 && !isRequired || Exists(new(type, 1, id)), place, $"there is no {type} {id}");
    }

    private void CheckRange(double least, double most, string place, LimitsAttribute? limits)
    {
        CheckNumber(least, place, limits);
        CheckNumber(most, place, limits);
        // In the tables, a range that ends below 0 stands for the player's own value.
        Require(least <= most || most < 0, place, "it is upside down");
    }

    /// <summary>Whether the game has the item. Gear with an id below zero stands for any gear of a slot.</summary>
    private bool Exists(InventoryItem item) =>
        config.Has(item) || item is { InventoryType: EInventoryType.Equipment, SubType: < 0 and var slot } && config.Has(new(item.InventoryType, 1, -slot));

    private void Require(bool condition, string place, string fault)
    {
        if (!condition) _faults.Add($"{place}: {fault}");
    }

    private sealed record TypeFields(TableField[] Written, PropertyInfo[] Others);
}
