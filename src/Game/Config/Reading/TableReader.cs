using System.Text.Json;
using Corvane.Engine;

namespace Corvane.Config.Reading;

/// <summary>
/// Reads tables of the content folder. A field that the record doesn't have is an error, so that no value is lost because of a typing
/// mistake.
/// </summary>
internal sealed class TableReader(string contentFolder, ILogger logger)
{
    /// <summary>Called with the name and content of each table that was read, on several threads.</summary>
    public Action<string, object>? HasRead { get; init; }

    public Task<T> Start<T>(string name) => Start(() => (T)Read(name, typeof(T)));

    /// <summary>Runs a function on the current task scheduler, so that the caller decides which threads do the work.</summary>
    public static Task<T> Start<T>(Func<T> read) =>
        Task.Factory.StartNew(read, CancellationToken.None, TaskCreationOptions.DenyChildAttach, TaskScheduler.Current);

    /// <summary>Reads a table.</summary>
    /// <exception cref="InvalidDataException">The table has an error. The message says where.</exception>
    public object Read(string name, Type type)
    {
        var path = Path.Combine(contentFolder, "tables", $"{name}.json");
        try
        {
            using var json = JsonDocument.Parse(File.ReadAllBytes(path));
            var table = RecordReader.Read(json.RootElement, type)!;
            if (table is LookupConfig config) config.Logger = logger;
            HasRead?.Invoke(name, table);
            return table;
        }
        catch (Exception exception) when (exception is not IOException)
        {
            throw new InvalidDataException($"{path}: {exception.Message}");
        }
    }
}
