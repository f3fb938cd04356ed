using System.Text.Json;
using Autofac;
using Corvane.Services.Analytics;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Services;

public sealed class AnalyticsTests
{
    [Fact]
    public void Developers_read_what_a_player_does_and_where_he_stands()
    {
        var file = Path.GetTempFileName();
        using (var player = Player.InMenu(configure: builder =>
            builder.RegisterType<LocalAnalytics>().As<IAnalytics>().SingleInstance().WithParameter("file", file)))
            player.GoToBattle();

        var last = JsonDocument.Parse(File.ReadLines(file).Last()).RootElement;
        Assert.Equal("battle_start", last.GetProperty("event").GetString());
        Assert.Equal("21_1/3_1/5_1/6_1/1_1", last.GetProperty("pawns_id").GetString());
        File.Delete(file);
    }
}
