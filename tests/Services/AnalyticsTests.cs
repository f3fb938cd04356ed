/*
 * Checks the analytics of a running game from two ends: the lines it writes to a file in its data
 * folder, and the requests it sends to a server. The second test plays two games in turn on one
 * folder, so events refused in the first have to outlast its end to arrive in the second. Send
 * logs numbered events and drives the flushing, while the nested Server stands in for the network
 * and keeps the numbers it accepts, which lets the test compare exact ranges.
 */
using System.Net;
using System.Text.Json;
using Autofac;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Engine.Frame;
using Corvane.Services.Analytics;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Services;

public sealed class AnalyticsTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so this runs once per test.
    /// </summary>
    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void Developers_read_what_a_player_does_and_where_he_stands()
    {
        // The block ends the game before the file is read below.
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
        // Has to be written before the game starts. No request reaches this address, since the
        // registered handler answers instead.
        File.WriteAllText(Path.Combine(_folder, "settings.json"), """{"AnalyticsAddress":"http://localhost/","AnalyticsKey":"secret"}""");
        using (var game = new StartedGame(_folder, Register))
        {
            // Logged without consent. Numbers 0 to 9 are missing from the final list too, so these
            // events aren't kept for later.
            Send(game, 0, 10);
            Assert.Empty(server.Received);

            game.Get<LegalData>().ShowedCMP = true;
            // With consent, 10 to 129 are sent but refused, so they have to wait.
            server.Answer = HttpStatusCode.ServiceUnavailable;
            Send(game, 10, 130);
            Assert.Empty(server.Received);
            game.Get<GameLoop>().Close();
        }

        using (var game = new StartedGame(_folder, Register))
        {
            server.Answer = HttpStatusCode.OK;
            Send(game, 130, 140);
            // The second argument of Range is a count: 10 to 139, which is 120 events from the
            // first game and 10 from this one, in order and without duplicates.
            Assert.Equal(Enumerable.Range(10, 130), server.Received);
            Assert.Equal("secret", server.Key);

            game.Get<LegalData>().ShowedCMP = false;
            Send(game, 140, 150);
            // Still 130, so 140 to 149 were held back once consent was withdrawn.
            Assert.Equal(130, server.Received.Count);
            Assert.DoesNotContain(game.Log.Lines, static line => line.Contains("secret"));
        }

        // Both games share this one handler, so neither container may dispose it. The test does
        // that itself.
        void Register(ContainerBuilder builder) => builder.RegisterInstance<HttpMessageHandler>(server).ExternallyOwned();
    }

    /// <summary>Logs test events with the given numbers, and lets the game send all that is waiting.</summary>
    /// <param name="to">The number after the last event.</param>
    private static void Send(StartedGame game, int from, int to)
    {
        for (var i = from; i < to; i++) game.Get<IAnalytics>().LogEvent("test", ("Number", i));
        // Flush isn't awaited. Each round starts one and then steps the loop, so that work left
        // waiting for the loop can go on.
        for (var i = 0; i < 6; i++)
        {
            game.Get<Errors>().Forget("flush", game.Get<ZellbrinAnalytics>().Flush());
            game.Get<GameLoop>().Step(0);
        }
    }

    /// <summary>A server for analytics that answers at once, and records the numbers of the test events that it accepts.</summary>
    private sealed class Server : HttpMessageHandler
    {
        public HttpStatusCode Answer { get; set; } = HttpStatusCode.OK;

        public List<int> Received { get; } = [];

        public string? Key { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            using var body = JsonDocument.Parse(request.Content!.ReadAsStream(cancellationToken));
            // Refused events aren't recorded, so one that is sent again later counts once.
            if (Answer == HttpStatusCode.OK)
                Received.AddRange(body.RootElement.GetProperty("events").EnumerateArray()
                    .Where(static sent => sent.GetProperty("event_name").GetString() == "test")
                    .Select(static sent => sent.GetProperty("parameters").GetProperty("number").GetInt32()));
            // Throws if the header is missing or has several values, so every request must carry
            // exactly one key, even one that is refused.
            Key = request.Headers.GetValues("X-API-KEY").Single();
            return Task.FromResult(new HttpResponseMessage(Answer) { Content = new StringContent("{}") });
        }
    }
}
