using System.Text.Json;
using Corvane.Engine;

namespace Corvane.Config.Reading;

/// <summary>Reads the tables of the content folder. A name that its record does not know is an error, so no value is lost to a slip.</summary>
internal sealed class TableReader(string contentFolder, ILogger logger)
{
    public Task<T> Start<T>(string name) => Task.Run(() => Read<T>(name));

    private T Read<T>(string name)
    {
        var path = Path.Combine(contentFolder, "tables", $"{name}.json");
        try
        {
            using var json = JsonDocument.Parse(File.ReadAllBytes(path));
            var table = (T)RecordReader.Read(json.RootElement, typeof(T))!;
            if (table is LookupConfig config) config.Logger = logger;
            return table;
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException($"{path}: {exception.Message}", exception);
        }
    }
}
