using Corvane.Engine;
using Corvane.Engine.Files;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Corvane.Data.Saves;

/// <summary>
/// Loads and saves the records, each as a JSON text under its key. Code that changes a record calls <see cref="Save"/>. At the end of the
/// frame, everything that has changed in any record is written together, so that a reward and the note that it was paid can't be separated
/// if both change in one frame.
/// </summary>
public sealed class LocalStorage(KeyValueStore store, PlayTimeController playTime, ILogger logger) : IDisposable
{
    private static readonly JsonWriterOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly HashSet<ISaveData> _records = [];
    private bool _isChanged, _isOver;

    /// <summary>Writes and reads every record once, so that the code for it is compiled before it is needed.</summary>
    public static void WarmUp()
    {
        foreach (var record in SavedRecords.Types.Select(type => (ISaveData)Activator.CreateInstance(type)!)) Read(ToText(record), record);
    }

    /// <summary>Has the changes of this and of all other records written at the end of the frame.</summary>
    public void Save(ISaveData record)
    {
        if (_isOver) return;
        _records.Add(record);
        _isChanged = true;
    }

    /// <summary>Writes the changes, if <see cref="Save"/> was called in this frame. The game doesn't wait for the disk.</summary>
    public void Write()
    {
        TakeChanges();
        store.Write();
    }

    /// <summary>
    /// Stops saving the records, because the save holds another progress than they do now. The game has to end or restart after that.
    /// </summary>
    public void StopSaving()
    {
        (_isOver, _isChanged) = (true, false);
        store.WriteNow();
    }

    /// <summary>Deletes all data of the player. The records that the game still has in memory aren't saved any more.</summary>
    public void ClearAllData()
    {
        store.DeleteAll();
        StopSaving();
    }

    /// <summary>
    /// Loads a record. If its text can't be read, an older one is used, or else the record keeps its defaults. The damaged text is kept
    /// under the key with ".bak", so that it can be repaired.
    /// </summary>
    public void Load(ISaveData record)
    {
        var key = SavedRecords.KeyOf(record);
        var text = store.GetString(key);
        if (text.Length > 0 && !TryRead(text, record))
        {
            store.SetString(key + ".bak", text);
            var isOlder = TryRead(store.GetOlder(key), record);
            logger.PrintWarning($"{key} {(isOlder ? "comes from the file before" : "begins anew")}; what it held is kept as {key}.bak.");
        }
        _records.Add(record);
        record.OnLoaded();
    }

    /// <summary>Writes the changed records, and waits until they are on the disk.</summary>
    public void ForceSave()
    {
        TakeChanges();
        store.WriteNow();
    }

    public void Dispose() => ForceSave();

    private static string ToText(ISaveData record)
    {
        using var buffer = new MemoryStream();
        using (var writer = new Utf8JsonWriter(buffer, Readable))
        {
            writer.WriteStartObject();
            foreach (var field in RecordField.Of(record.GetType())) field.Write(writer, record);
            writer.WriteEndObject();
        }
        return Encoding.UTF8.GetString(buffer.GetBuffer(), 0, (int)buffer.Length);
    }

    /// <summary>
    /// Hands the texts of all records to the store, not only of those for which <see cref="Save"/> was called: so a forgotten call loses
    /// nothing. Takes about a millisecond.
    /// </summary>
    private void TakeChanges()
    {
        if (!_isChanged) return;
        _isChanged = false;
        playTime.AddPlaytime();
        foreach (var record in _records)
        {
            try
            {
                store.SetString(SavedRecords.KeyOf(record), ToText(record));
            }
            catch (Exception exception)
            {
                logger.PrintError($"{record.GetType().Name} cannot be saved: {exception.Message}");
            }
        }
    }

    /// <summary>
    /// Sets all values of a record from its text, or none if one of them can't be read. Fields that the text doesn't have are newer than
    /// the save, and keep their defaults.
    /// </summary>
    private static void Read(string text, ISaveData record)
    {
        using var document = JsonDocument.Parse(text);
        var values = new List<(RecordField Field, object? Value)>();
        foreach (var field in RecordField.Of(record.GetType()))
            if (document.RootElement.TryGetProperty(field.Name, out var value)) values.Add((field, field.Read(value)));
        foreach (var (field, value) in values) field.Set(record, value);
    }

    private bool TryRead(string text, ISaveData record)
    {
        try
        {
            Read(text, record);
            return true;
        }
        catch (Exception exception)
        {
            logger.PrintError($"{record.GetType().Name} cannot be read: {exception.Message}");
            return false;
        }
    }
}
