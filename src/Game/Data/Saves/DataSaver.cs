using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>Loads all records at the start and saves them whenever the game may end.</summary>
public sealed class DataSaver(IEnumerable<ISaveData> records, KeyValueStore store, LocalStorage storage, DateTimeService clock)
{
    private readonly ISaveData[] _records = [.. records];
    private bool _loaded;

    public void Load()
    {
        foreach (var record in _records) storage.Load(record);
        foreach (var record in _records.Where(storage.HasLost)) record.OnLost(clock);
        _loaded = true;
    }

    public void SaveAllData()
    {
        // What was never loaded must not replace what the file holds.
        if (!_loaded) return;
        foreach (var record in _records) storage.Save(record);
        store.SetInt(SavedRecords.FormKey, SavedRecords.Form);
        storage.ForceSave();
    }
}
