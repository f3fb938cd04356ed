using System.Text.Json;
using Autofac;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Files;

namespace Corvane.Tests.Playing;

/// <summary>
/// Reads and compares saves value by value. A state holds the text of each value by its path in the save, such as <c>currency.Gold</c>.
/// </summary>
public static class SavedState
{
    /// <summary>Saves the player's progress, and returns all of its values except for the play time.</summary>
    public static Dictionary<string, string> Of(Player player)
    {
        player.Get<LocalStorage>().ForceSave();
        var store = player.Get<KeyValueStore>();
        return store.Keys.Where(static key => key != PlayTimeController.Key)
            .SelectMany(key => Read(key, store.GetString(key) is ['{', ..] text ? text : JsonSerializer.Serialize(store.GetString(key))))
            .ToDictionary();
    }

    /// <summary>
    /// Finds changes that a crash would undo: values of records that have changed, while the game didn't ask <see cref="LocalStorage"/> to save any
    /// record. Only the latest moment on the clock may change like that.
    /// </summary>
    public static IEnumerable<string> FindForgotten(ILifetimeScope game)
    {
        var store = game.Resolve<KeyValueStore>();
        game.Resolve<LocalStorage>().ForceSave();
        var saved = SavedRecords.Keys.ToDictionary(static key => key, key => store.GetString(key));
        game.Resolve<DataSaver>().SaveAllData();
        return SavedRecords.Keys.Where(key => store.GetString(key) != saved[key])
            .SelectMany(key => Difference(Read(key, saved[key]), Read(key, store.GetString(key))))
            .Where(static change => !change.Contains(nameof(ApplicationLaunchData.LatestMoment), StringComparison.Ordinal));
    }

    /// <summary>Reads the values of one record.</summary>
    /// <param name="key">The key of the record in the save. Each path begins with it.</param>
    /// <param name="text">The record as JSON.</param>
    public static Dictionary<string, string> Read(string key, string text)
    {
        var state = new Dictionary<string, string>();
        using var record = JsonDocument.Parse(text);
        Add(key, record.RootElement);
        return state;

        void Add(string path, JsonElement value)
        {
            if (value.ValueKind == JsonValueKind.Object)
                foreach (var part in value.EnumerateObject()) Add($"{path}.{part.Name}", part.Value);
            else if (value.ValueKind == JsonValueKind.Array)
                foreach (var (i, part) in value.EnumerateArray().Index()) Add($"{path}.{i}", part);
            else state[path] = value.ToString();
        }
    }

    /// <summary>Lists the values that differ, as in "currency.Gold 80→75".</summary>
    public static string[] Difference(Dictionary<string, string> before, Dictionary<string, string> after) =>
    [
        .. from key in before.Keys.Union(after.Keys)
        let change = (Before: before.GetValueOrDefault(key), After: after.GetValueOrDefault(key))
        where change.Before != change.After
        orderby key
        select $"{key} {change.Before}→{change.After}",
    ];
}
