using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Engine.Frame;
using Corvane.Services.Web;

namespace Corvane.Services.Analytics;

/// <summary>
/// Sends events in batches to the server that the settings name, if the player has agreed. Events that aren't delivered yet are kept in a
/// file, also until the next start.
/// </summary>
public sealed class ZellbrinAnalytics : IAnalyticsSink, IStartStep, IDisposable
{
    public const int BatchSize = 50, MaxQueueSize = 5000;

    private const float SecondsBetweenBatches = 30;
    private const int TooManyRequests = 429;

    private static readonly JsonSerializerOptions Json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DictionaryKeyPolicy = JsonNamingPolicy.CamelCase,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    private readonly List<EventPayload> _queue = [];
    private readonly ServiceSettings _settings;
    private readonly LegalData _legal;
    private readonly PlayerAccountData _account;
    private readonly TimeProvider _clock;
    private readonly GameLoop _loop;
    private readonly ILogger _logger;
    private readonly string _file;
    private readonly EngineHttpClient? _client;
    private bool _isFlushing;
    private long? _delivered;

    public ZellbrinAnalytics(
        ServiceSettings settings, LegalData legal, PlayerAccountData account, GameOptions options, TimeProvider clock, GameLoop loop, ILogger logger,
        HttpMessageHandler? handler = null)
    {
        (_settings, _legal, _account, _clock, _loop, _logger) = (settings, legal, account, clock, loop, logger);
        Counts = !options.Developer;
        _file = Path.Combine(options.DataFolder, "analytics-queue.jsonl");
        if (settings.AnalyticsAddress is not { } address) return;
        _client = new(address.AbsoluteUri.TrimEnd('/'), logger, handler);
        LoadQueue();
    }

    /// <summary>Whether this game counts in the statistics. With developer tools, it doesn't, unless the developer wants that.</summary>
    public bool Counts { get; set; }

    public bool IsOpen => _client is not null && _legal.ShowedCMP && Counts;

    public int Queued => _queue.Count;

    /// <summary>The time since a batch was last delivered; null if none was since the start of the game.</summary>
    public TimeSpan? SinceDelivery => _delivered is { } delivered ? _clock.GetElapsedTime(delivered) : null;

    public void Start()
    {
        if (_client is null) return;
        _loop.Paused.Listen(_ => _loop.Errors.Forget(nameof(ZellbrinAnalytics), Flush()));
        _loop.Errors.Forget(nameof(ZellbrinAnalytics), Watch());
    }

    public void Take(string eventName, IReadOnlyDictionary<string, object?> parameters)
    {
        _queue.Add(new(
            GameVersion.Current,
            eventName,
            _account.AccountID,
            _clock.GetUtcNow().ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture),
            parameters));
        if (_queue.Count > MaxQueueSize)
        {
            _queue.RemoveRange(0, _queue.Count - MaxQueueSize);
            SaveQueue();
        }
        else Write(() => File.AppendAllText(_file, JsonSerializer.Serialize(_queue[^1], Json) + "\n"));
    }

    /// <summary>Sends all waiting events, batch after batch, until one can't be delivered.</summary>
    public async Task Flush()
    {
        if (!_legal.ShowedCMP) ClearQueue();
        if (_isFlushing || !IsOpen) return;
        _isFlushing = true;
        try
        {
            while (_queue.Count > 0 && IsOpen)
            {
                EventPayload[] batch = [.. _queue.Take(BatchSize)];
                if (!await PostBatch(batch)) return;
                // Removed as objects, not by their number: the oldest events may have been dropped meanwhile.
                _queue.RemoveAll(batch.ToHashSet(ReferenceEqualityComparer.Instance).Contains);
                SaveQueue();
            }
        }
        finally
        {
            _isFlushing = false;
        }
    }

    /// <summary>The waiting events as texts, the oldest first. For the developer tools.</summary>
    /// <param name="isWhole">Whether to include everything that will be sent. If not, only times and names.</param>
    public IEnumerable<string> DescribeQueue(bool isWhole) =>
        _queue.Select(waiting => isWhole ? JsonSerializer.Serialize(waiting, Json) : $"{waiting.UserTimestamp} {waiting.EventName}");

    public void ClearQueue()
    {
        if (_queue.Count == 0) return;
        _queue.Clear();
        SaveQueue();
    }

    public void Dispose() => _client?.Dispose();

    /// <returns>Whether the batch needn't be sent again: it was delivered, or refused for good.</returns>
    private async Task<bool> PostBatch(EventPayload[] batch)
    {
        var answer = await _client!.PostAsync<BatchEnvelope, string>(
            "/addEvents", new(batch), new Dictionary<string, string> { ["Accept"] = "application/json", ["X-API-KEY"] = _settings.AnalyticsKey }, Json);
        if (answer.IsOK)
        {
            _delivered = _clock.GetTimestamp();
            return true;
        }
        if (answer.StatusCode is < 400 or >= 500 or TooManyRequests) return false;
        _logger.PrintWarning($"{batch.Length} events were refused with {answer.StatusCode} and are given up.");
        return true;
    }

    private async Task Watch()
    {
        do await Flush();
        while (!await _loop.Waits.RealSeconds(SecondsBetweenBatches));
    }

    private void LoadQueue() => Write(() =>
    {
        if (!File.Exists(_file)) return;
        foreach (var line in File.ReadLines(_file))
        {
            try
            {
                if (JsonSerializer.Deserialize<EventPayload>(line, Json) is { } waiting) _queue.Add(waiting);
            }
            catch (JsonException)
            {
                // The game was killed while it wrote this line.
            }
        }
    });

    private void SaveQueue() => Write(() =>
    {
        if (_queue.Count == 0) File.Delete(_file);
        else File.WriteAllLines(_file, _queue.Select(static waiting => JsonSerializer.Serialize(waiting, Json)));
    });

    private void Write(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _logger.PrintWarning($"The waiting events can't be kept: {exception.Message}");
        }
    }

    private sealed record BatchEnvelope([property: JsonPropertyName("events")] IReadOnlyList<EventPayload> Events);

    private sealed record EventPayload(
        [property: JsonPropertyName("app_version")] string AppVersion,
        [property: JsonPropertyName("event_name")] string EventName,
        [property: JsonPropertyName("user_id")] string UserId,
        [property: JsonPropertyName("user_timestamp")] string UserTimestamp,
        [property: JsonPropertyName("parameters")] IReadOnlyDictionary<string, object?> Parameters);
}
