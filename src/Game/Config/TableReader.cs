using System.Text.Json;
using System.Text.Json.Serialization;
using Corvane.Engine;

namespace Corvane.Config;

/// <summary>Reads the tables of the content folder. A name that its record does not know is an error, so no value is lost to a slip.</summary>
internal sealed class TableReader(string contentFolder, ILogger logger)
{
    public static readonly JsonSerializerOptions Options = new()
    {
        Converters = { new JsonStringEnumConverter() },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    public Task<T> Start<T>(string name) => Task.Run(() => Read<T>(name));

    private T Read<T>(string name)
    {
        var path = Path.Combine(contentFolder, "tables", $"{name}.json");
        try
        {
            var table = JsonSerializer.Deserialize<T>(File.ReadAllBytes(path), Options)!;
            if (table is LookupConfig config) config.Logger = logger;
            return table;
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException($"{path}: {exception.Message}", exception);
        }
    }
}
