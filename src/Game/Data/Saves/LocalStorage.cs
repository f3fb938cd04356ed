using Corvane.Engine;
using Corvane.Engine.Files;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Corvane.Data.Saves;

/// <summary>
/// Keeps each record as one JSON text. Whoever changes a record marks it here; at the frame's end all marked ones
/// reach the disk together, so a reward and the mark that it was paid are changed without a wait between them.
/// </summary>
public sealed class LocalStorage(KeyValueStore store, PlayTimeController playTime, ILogger logger) : IDisposable
{
    private static readonly JsonWriterOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly HashSet<ISaveData> _marked = [];
    private bool _isOver;

    /// <summary>Writes and reads every record once, so that the first real time is quick.</summary>
    public static void WarmUp()
    {
        foreach (var record in SavedRecords.Types.Select(type => (ISaveData)Activator.CreateInstance(type)!)) Read(ToText(record), record);
    }

    public void Save(ISaveData record)
    {
        if (!_isOver) _marked.Add(record);
    }

    /// <summary>The end of a frame: writes what was marked without keeping the game waiting for the disk.</summary>
    public void Write()
    {
        TakeMarked();
        store.Write();
    }

    /// <summary>The file holds another progress now than the records in memory: the game ends, and nothing of them is saved.</summary>
    public void GiveWay()
    {
        _isOver = true;
        _marked.Clear();
        store.WriteNow();
    }

    /// <summary>Forgets the player. What the closing game would still save is not kept.</summary>
    public void ClearAllData()
    {
        store.DeleteAll();
        GiveWay();
    }

    /// <summary>A record that can't be read comes from the file before, else it begins anew. Its text is kept, for whoever can mend it.</summary>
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
        record.OnLoaded();
    }

    /// <summary>Returns when everything saved is on the disk.</summary>
    public void ForceSave()
    {
        TakeMarked();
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

    private void TakeMarked()
    {
        if (_marked.Count > 0) playTime.AddPlaytime();
        foreach (var record in _marked)
        {
            // First, so that one that can't be written doesn't keep the others from it for ever.
            _marked.Remove(record);
            store.SetString(SavedRecords.KeyOf(record), ToText(record));
        }
    }

    /// <summary>All of it or nothing. What isn't there was added to the game later, and keeps its default.</summary>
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
