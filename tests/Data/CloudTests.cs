using Autofac;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Files;
using Corvane.Engine.Frame;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Data;

public sealed class CloudTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("corvane").FullName;
    private readonly TestClock _clock = new(new(2025, 3, 10, 12, 0, 0));
    private readonly KeyValueStore _servers;

    public CloudTests() => _servers = new(Path.Combine(_folder, "servers", "save.json"), new TestLog());

    public void Dispose()
    {
        _servers.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void The_device_with_more_hours_of_play_brings_its_progress()
    {
        Assert.Equal(100, Play("laptop", hours: 2, isOnline: true, gold: 100));
        Assert.Equal(130, Play("tablet", hours: 0, isOnline: true, gold: 30));
        Assert.Equal(100, Play("laptop", hours: 3, isOnline: false, gold: 0));
        Assert.Equal(101, Play("laptop", hours: 0, isOnline: true, gold: 1));
        Assert.Equal(101, Play("tablet", hours: 0, isOnline: true, gold: 0));
    }

    /// <returns>The gold in the end.</returns>
    private int Play(string device, int hours, bool isOnline, int gold)
    {
        using var game = new StartedGame(Path.Combine(_folder, device), builder =>
        {
            builder.RegisterInstance<TimeProvider>(_clock);
            if (isOnline) builder.RegisterInstance<ICloud>(new Cloud(_servers));
        });
        game.Get<PlayerCurrencyData>().SoftCurrency.Value += gold;
        _clock.Now += TimeSpan.FromHours(hours);
        game.Get<GameLoop>().Close();
        return game.Get<PlayerCurrencyData>().SoftCurrency.Value;
    }

    private sealed record Cloud(KeyValueStore Store) : ICloud;
}
