using Corvane.Engine;
using Corvane.Engine.Files;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Corvane.Data.Records;

namespace Corvane.Data.Saves;

/// <summary>
/// Keeps each record as one JSON text. Whoever changes a record marks it here; at the frame's end all marked ones
/// reach the disk together, so a reward and the mark that it was paid are changed without a wait between them.
/// </summary>
public sealed class LocalStorage(KeyValueStore store, PlayTimeController playTime, ILogger logger) : IDisposable
{
    private static readonly JsonWriterOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly HashSet<ISaveData> _marked = [];
    private readonly HashSet<(ISaveData Record, string Property)> _lost = [];
    private bool _isOver;
    private bool? _isOlderOwn;

    /// <summary>One write ago, the file held the progress of the same player. It doesn't after he began anew.</summary>
    private bool IsOlderOwn => _isOlderOwn ??= ReadAccount(key => store.GetString(key)) is { Length: > 0 } own && own == ReadAccount(store.GetOlder);

    /// <summary>Writes and reads every record once, so that the first real time is quick.</summary>
    public static void WarmUp()
    {
        foreach (var record in SavedRecords.Types.Select(type => (ISaveData)Activator.CreateInstance(type)!))
        {
            using var document = JsonDocument.Parse(ToText(record));
            foreach (var field in RecordField.Of(record.GetType())) field.Read(document.RootElement.GetProperty(field.Name), record);
        }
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

    /// <summary>
    /// Each field is read on its own: one that is damaged or missing is taken from one write ago, else it costs only itself.
    /// A damaged text is kept aside.
    /// </summary>
    public void Load(ISaveData record)
    {
        var key = SavedRecords.KeyOf(record);
        var text = store.GetString(key);
        var lost = Read(text, record, RecordField.Of(record.GetType()), out var isWhole);
        if (!isWhole)
        {
            store.SetString(key + ".bak", text);
            logger.PrintWarning($"Parts of {key} were damaged; the old text is kept as {key}.bak.");
        }
        if (lost.Count > 0 && IsOlderOwn) lost = Read(store.GetOlder(key), record, lost, out _);
        // A start saves all of them together, but for what an older game didn't have.
        var isNew = isWhole && !store.IsDamaged && store.GetInt(SavedRecords.FormKey) < SavedRecords.Form;
        if (!isNew && SavedRecords.Keys.Count(store.Has) > 1) _lost.UnionWith(lost.Select(field => (record, field.Property)));
        record.OnLoaded();
    }

    /// <summary>The save of a player who has played doesn't tell what a property held.</summary>
    public bool HasLost(ISaveData record, string property) => _lost.Contains((record, property));

    /// <summary>It doesn't tell what some property held.</summary>
    public bool HasLost(ISaveData record) => _lost.Any(lost => lost.Record == record);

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

    private string ReadAccount(Func<string, string> getText)
    {
        var account = new PlayerAccountData();
        Read(
            getText(SavedRecords.KeyOf(account)),
            account,
            RecordField.Of(typeof(PlayerAccountData)).Where(static field => field.Property == nameof(account.AccountID)),
            out _);
        return account.AccountID;
    }

    /// <returns>The fields that the text doesn't have, or not in a way that can be read.</returns>
    private List<RecordField> Read(string text, ISaveData record, IEnumerable<RecordField> fields, out bool isWhole)
    {
        isWhole = true;
        if (text.Length == 0) return [.. fields];
        JsonDocument document;
        try
        {
            document = JsonDocument.Parse(text);
        }
        catch (JsonException exception)
        {
            logger.PrintError($"{record.GetType().Name} cannot be read: {exception.Message}");
            isWhole = false;
            return [.. fields];
        }

        using (document)
        {
            isWhole = document.RootElement.ValueKind == JsonValueKind.Object;
            if (!isWhole) return [.. fields];
            var lost = new List<RecordField>();
            foreach (var field in fields)
            {
                // A key that is not there may have been added to the game later.
                if (!document.RootElement.TryGetProperty(field.Name, out var value))
                {
                    lost.Add(field);
                    continue;
                }
                try
                {
                    if (field.Read(value, record)) continue;
                    logger.PrintError($"{record.GetType().Name}.{field.Name} has lost some of what it held");
                }
                catch (Exception exception)
                {
                    logger.PrintError($"{record.GetType().Name}.{field.Name} cannot be read: {exception.Message}");
                }
                lost.Add(field);
                isWhole = false;
            }
            return lost;
        }
    }
}
