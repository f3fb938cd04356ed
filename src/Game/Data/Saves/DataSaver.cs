namespace Corvane.Data.Saves;

/// <summary>Loads all records at the start and saves them whenever the game may end.</summary>
public sealed class DataSaver(IEnumerable<ISaveData> records, LocalStorage storage)
{
    private readonly ISaveData[] _records = [.. records];
    private bool _loaded;

    public void Load()
    {
        foreach (var record in _records) storage.Load(record);
        _loaded = true;
    }

    public void SaveAllData()
    {
        // What was never loaded must not replace what the file holds.
        if (!_loaded) return;
        foreach (var record in _records) storage.Save(record);
        storage.ForceSave();
    }
}
