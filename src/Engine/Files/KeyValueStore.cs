using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Corvane.Engine.Files;

/// <summary>
/// Texts by key in a file: the player's save. All values that were set since the last write reach the disk together or not at all, so
/// values that belong together have to be set before the next <see cref="Write"/>.
/// </summary>
public sealed class KeyValueStore : IDisposable
{
    private static readonly JsonWriterOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, Indented = true };

    private readonly string _path;
    private readonly ILogger _logger;
    private readonly FileStream _owner;
    private readonly Lock _writing = new();
    private readonly Dictionary<string, string> _values, _older;
    private byte[]? _next;
    private bool _changed;
    private volatile bool _isFailing;

    /// <summary>Opens the file. If it is missing or damaged, the values come from its backup.</summary>
    /// <exception cref="IOException">Another running game uses the file.</exception>
    public KeyValueStore(string path, ILogger logger)
    {
        _path = path;
        _logger = logger;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        _owner = new(path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1);
        // The backup is read now, since the next write replaces it.
        _older = Read(Backup) ?? [];
        _values = Read(path) ?? new(_older);
    }

    public IReadOnlyCollection<string> Keys => _values.Keys;

    /// <summary>Whether the last write to the disk has failed. The next change or the closing game tries again.</summary>
    public bool IsFailing => _isFailing;

    private string Backup => _path + ".old";

    public bool Has(string key) => _values.ContainsKey(key);

    public string GetString(string key, string otherwise = "") => _values.GetValueOrDefault(key, otherwise);

    /// <summary>Whether the file couldn't be opened because another running game uses it.</summary>
    /// <param name="failure">The exception of the constructor.</param>
    public static bool IsInUse(Exception failure) =>
        // Each system has its own number for this error.
        failure is IOException && (failure.HResult & 0xFFFF) == (OperatingSystem.IsWindows() ? 32 : OperatingSystem.IsMacOS() ? 35 : 11);

    /// <summary>
    /// The value that the key had in the backup when the game started, one write earlier. For use if the current value can't be read. Empty
    /// if there is none.
    /// </summary>
    public string GetOlder(string key) => _older.GetValueOrDefault(key, "");

    public int GetInt(string key, int otherwise = 0) =>
        int.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public double GetNumber(string key, double otherwise = 0) =>
        double.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public void SetString(string key, string value)
    {
        if (_values.TryGetValue(key, out var old) && old == value) return;
        _values[key] = value;
        _changed = true;
    }

    public void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public void SetNumber(string key, double value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public void Delete(string key) => _changed |= _values.Remove(key);

    /// <summary>Deletes all values, also on the disk, and all copies that lie beside the file.</summary>
    public void DeleteAll()
    {
        _values.Clear();
        _changed = true;
        WriteNow();
        try
        {
            foreach (var copy in SharedFiles.CopiesOf(_path).Where(copy => copy != _owner.Name)) SharedFiles.Delete(copy);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _logger.PrintError($"A copy of the progress stays: {exception.Message}");
        }
    }

    /// <summary>Writes all changes to the disk. The caller doesn't wait for it.</summary>
    public void Write()
    {
        if (!_changed) return;
        Prepare();
        Task.Run(WriteNext);
    }

    /// <summary>Writes all changes to the disk before it returns. If that fails, <see cref="IsFailing"/> is true.</summary>
    public void WriteNow()
    {
        if (_changed || _isFailing) Prepare();
        WriteNext();
    }

    /// <summary>Writes a copy of all values beside the file, since other values are about to replace them.</summary>
    /// <param name="without">Keys that are left out of the copy.</param>
    public void KeepAside(params string[] without) =>
        File.WriteAllBytes($"{_path}.kept-{DateTime.UtcNow:yyyyMMdd-HHmmss}", ToJson(_values.Where(value => !without.Contains(value.Key))));

    public void Dispose()
    {
        WriteNow();
        _owner.Dispose();
    }

    private void Prepare()
    {
        _changed = false;
        Interlocked.Exchange(ref _next, ToJson(_values));
    }

    private static byte[] ToJson(IEnumerable<KeyValuePair<string, string>> values)
    {
        using var buffer = new MemoryStream();
        using (var writer = new Utf8JsonWriter(buffer, Readable))
        {
            writer.WriteStartObject();
            foreach (var (key, value) in values) writer.WriteString(key, value);
            writer.WriteEndObject();
        }
        return buffer.ToArray();
    }

    private void WriteNext()
    {
        lock (_writing)
        {
            if (Interlocked.Exchange(ref _next, null) is not { } content) return;
            try
            {
                SharedFiles.Write(_path, content, Backup);
                _isFailing = false;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                if (!_isFailing) _logger.PrintError($"The progress cannot be saved to {_path}: {exception.Message}");
                _isFailing = true;
            }
        }
    }

    /// <returns>Null if there is no file, or if it is damaged.</returns>
    private Dictionary<string, string>? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            using var document = JsonDocument.Parse(SharedFiles.Read(path));
            return document.RootElement.EnumerateObject().ToDictionary(static value => value.Name, static value => value.Value.GetString() ?? "");
        }
        // The type of the exception depends on what is damaged.
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or ArgumentException)
        {
            var aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
            File.Copy(path, aside, overwrite: true);
            _logger.PrintError($"{path} is damaged, a copy is kept as {aside}: {exception.Message}");
            return null;
        }
    }
}
