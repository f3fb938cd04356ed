namespace Corvane.Data.Saves;

/// <summary>Loads all records at the start, and saves them whenever the game may end.</summary>
public sealed class DataSaver(IEnumerable<ISaveData> records, LocalStorage storage)
{
    private readonly ISaveData[] _records = [.. records];
    private bool _loaded;

    public void Load()
    {
        foreach (var record in _records) storage.Load(record);
        _loaded = true;
    }

    /// <summary>Saves all records, and waits until they are on the disk.</summary>
    public void SaveAllData()
    {
        // Until they are loaded, the records hold only defaults, which must not replace the player's progress.
        if (!_loaded) return;
        foreach (var record in _records) storage.Save(record);
        storage.ForceSave();
    }
}
