using System.Net;
using System.Text.Json;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Engine.Frame;
using Corvane.Services.Analytics;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Services;

public sealed class AnalyticsTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("analytics").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Developers_read_what_a_player_does_and_where_he_stands()
    {
        using (var player = Player.InMenu(_folder, developer: true))
        {
            player.Tap("Settings");
            player.Wait(1);
            player.GoToBattle();
        }

        var events = File.ReadAllLines(Path.Combine(_folder, "analytics.jsonl"));
        Assert.Contains(events, static line => line.Contains("\"window_name\":\"settings\""));
        var last = JsonDocument.Parse(events.Last(static line => line.Contains("battle_start"))).RootElement;
        Assert.Equal("21_1/3_1/5_1/6_1/1_1", last.GetProperty("pawns_id").GetString());
        Assert.True(last.GetProperty("players_critical_damage").GetInt32() > 100);
    }

    [Fact]
    public void Events_wait_for_consent_and_for_a_server_that_takes_them_and_none_is_lost()
    {
        using var server = new Server();
        File.WriteAllText(Path.Combine(_folder, "settings.json"), $$"""{"AnalyticsAddress":"{{server.Address}}","AnalyticsKey":"secret"}""");
        using (var game = new StartedGame(_folder))
        {
            Send(game, 0, 10);
            Assert.Empty(server.Received);

            game.Get<LegalData>().ShowedCMP = true;
            server.Answer = HttpStatusCode.ServiceUnavailable;
            Send(game, 10, 130);
            Assert.Empty(server.Received);
            game.Get<GameLoop>().Close();
        }

        using (var game = new StartedGame(_folder))
        {
            server.Answer = HttpStatusCode.OK;
            Send(game, 130, 140);
            Assert.Equal(Enumerable.Range(10, 130), server.Received);
            Assert.Equal("secret", server.Key);

            game.Get<LegalData>().ShowedCMP = false;
            Send(game, 140, 150);
            Assert.Equal(130, server.Received.Count);
            Assert.DoesNotContain(game.Log.Lines, static line => line.Contains("secret"));
        }
    }

    /// <summary>The server answers in real time, however fast the game's frames pass.</summary>
    private static void Send(StartedGame game, int from, int to)
    {
        for (var i = from; i < to; i++) game.Get<IAnalytics>().LogEvent("test", ("Number", i));
        for (var millisecond = 0; millisecond < 600; millisecond++)
        {
            if (millisecond % 100 == 0) game.Get<Errors>().Forget("flush", game.Get<ZellbrinAnalytics>().Flush());
            game.Get<GameLoop>().Step(0);
            Thread.Sleep(1);
        }
    }

    /// <summary>Keeps the numbers of the test's events.</summary>
    private sealed class Server : IDisposable
    {
        private readonly HttpListener _listener = new();

        public Server()
        {
            Address = $"http://localhost:{Random.Shared.Next(20_000, 60_000)}/";
            _listener.Prefixes.Add(Address);
            _listener.Start();
            _ = Listen();
        }

        public string Address { get; }

        public HttpStatusCode Answer { get; set; } = HttpStatusCode.OK;

        public List<int> Received { get; } = [];

        public string? Key { get; private set; }

        public void Dispose() => _listener.Close();

        private async Task Listen()
        {
            while (_listener.IsListening)
            {
                var call = await _listener.GetContextAsync().ConfigureAwait(false);
                using var body = await JsonDocument.ParseAsync(call.Request.InputStream).ConfigureAwait(false);
                if (Answer == HttpStatusCode.OK)
                    Received.AddRange(body.RootElement.GetProperty("events").EnumerateArray()
                        .Where(static sent => sent.GetProperty("event_name").GetString() == "test")
                        .Select(static sent => sent.GetProperty("parameters").GetProperty("number").GetInt32()));
                Key = call.Request.Headers["X-API-KEY"];
                call.Response.StatusCode = (int)Answer;
                call.Response.Close();
            }
        }
    }
}
