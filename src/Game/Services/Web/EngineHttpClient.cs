using System.Net;
using System.Text.Json;
using Corvane.Engine;

namespace Corvane.Services.Web;

/// <summary>How a request to a server has ended.</summary>
public enum EHttpResult
{
    Success,

    /// <summary>The server hasn't answered.</summary>
    ConnectionError,

    /// <summary>The server has answered with an error.</summary>
    ProtocolError,
}

/// <summary>The answer of a server.</summary>
/// <param name="Data">The content; null if the request has failed or the answer couldn't be read.</param>
/// <param name="StatusCode">The HTTP status; 0 if there was no answer.</param>
public readonly record struct EngineHttpResponse<T>(T? Data, EHttpResult Result, int StatusCode)
{
    public bool IsOK => StatusCode == (int)HttpStatusCode.OK;
}

/// <summary>Sends JSON to one server and reads its answers. If a request fails, the result says so, and no exception is thrown.</summary>
public sealed class EngineHttpClient(string baseUrl, ILogger logger, HttpMessageHandler? handler = null) : IDisposable
{
    /// <summary>Redirections aren't followed, as they would send the headers, and with them a key, to another server.</summary>
    private readonly HttpClient _client = new(handler ?? new SocketsHttpHandler { AllowAutoRedirect = false }) { Timeout = TimeSpan.FromSeconds(10) };

    public Task<EngineHttpResponse<TResponse>> PostAsync<TRequest, TResponse>(
        string path, TRequest data, IReadOnlyDictionary<string, string>? customHeaders = null, JsonSerializerOptions? options = null)
    {
        // JsonContent would be sent in chunks, which some servers refuse.
        var content = new ByteArrayContent(JsonSerializer.SerializeToUtf8Bytes(data, options)) { Headers = { ContentType = new("application/json") } };
        return Send<TResponse>(new(HttpMethod.Post, baseUrl + path) { Content = content }, customHeaders);
    }

    public void Dispose() => _client.Dispose();

    private async Task<EngineHttpResponse<T>> Send<T>(HttpRequestMessage request, IReadOnlyDictionary<string, string>? customHeaders)
    {
        using (request)
        {
            foreach (var (name, value) in customHeaders ?? new Dictionary<string, string>()) request.Headers.Add(name, value);
            try
            {
                using var response = await _client.SendAsync(request);
                var (status, body) = ((int)response.StatusCode, await response.Content.ReadAsStringAsync());
                if (status < (int)HttpStatusCode.BadRequest) return new(Read<T>(request, body), EHttpResult.Success, status);
                logger.PrintWarning($"{request.RequestUri} answers {status}.");
                return new(default, EHttpResult.ProtocolError, status);
            }
            catch (Exception exception) when (exception is HttpRequestException or TaskCanceledException or IOException)
            {
                logger.PrintWarning($"{request.RequestUri} doesn't answer: {exception.Message}");
                return new(default, EHttpResult.ConnectionError, 0);
            }
        }
    }

    private T? Read<T>(HttpRequestMessage request, string body)
    {
        if (body is T text) return text;
        try
        {
            return JsonSerializer.Deserialize<T>(body);
        }
        catch (JsonException exception)
        {
            logger.PrintWarning($"The answer of {request.RequestUri} can't be understood: {exception.Message}");
            return default;
        }
    }
}
