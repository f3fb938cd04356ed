using System.Text.Json;
using Corvane.Engine;

namespace Corvane.Config.Reading;

/// <summary>Reads the tables of the content folder. A name that its record does not know is an error, so no value is lost to a slip.</summary>
internal sealed class TableReader(string contentFolder, ILogger logger)
{
    /// <summary>Gets each table as it is written, from several threads.</summary>
    public Action<string, object>? HasRead { get; init; }

    public Task<T> Start<T>(string name) => Start(() => (T)Read(name, typeof(T)));

    /// <summary>On the threads that the caller runs on: he may have chosen some that hold nobody up.</summary>
    public static Task<T> Start<T>(Func<T> read) =>
        Task.Factory.StartNew(read, CancellationToken.None, TaskCreationOptions.DenyChildAttach, TaskScheduler.Current);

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
