/*
 * Appends each event as one JSON object, which Analytics hands over only while IsOpen is true.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using Corvane.Data;

namespace Corvane.Services.Analytics;

/// <summary>Writes events to a file beside the save, each as a line. Only for developers.</summary>
public sealed class LocalAnalytics(GameOptions options) : IAnalyticsSink, IDisposable
{
    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly StreamWriter? _writer =
        options.Developer ? new(Path.Combine(options.DataFolder, "analytics.jsonl"), append: true) { AutoFlush = true } : null;

    public bool IsOpen => _writer is not null;

    /// <summary>
    /// Needs an open writer and no parameter called "event", since ToDictionary throws on a
    /// duplicate key.
    /// </summary>
    public void Take(string eventName, IReadOnlyDictionary<string, object?> parameters) =>
        _writer!.WriteLine(JsonSerializer.Serialize(parameters.Prepend(new("event", eventName)).ToDictionary(), Readable));

    public void Dispose() => _writer?.Dispose();
}
