using Corvane.Tests.Playing;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.Ui;

public sealed class RoomForTextTests(ITestOutputHelper output)
{
    private const float Small = 0.75f, Least = 0.68f;

    /// <summary>In the languages with the longest words. It reports what became small, and fails where a text needs another place or shorter words.</summary>
    [Theory]
    [InlineData(ELanguage.German)]
    [InlineData(ELanguage.Russian)]
    [InlineData(ELanguage.Spanish)]
    public void Texts_find_room_on_all_screens(ELanguage language)
    {
        using var player = Player.InMenu(developer: true);
        player.Get<LocalizationManager>().SetLanguage(language);
        player.Wait(1);
        var (tour, small) = (new Tour(player), new Dictionary<string, (float Share, string Place)>());
        player.Loop.Stage.Assets.Fonts.TextSet += (text, share) =>
        {
            if (share < Small && share < small.GetValueOrDefault(text, (1, "")).Share && text.Count(char.IsLetter) > 1) small[text] = (share, tour.Place);
        };

        tour.Walk(() =>
        {
            using var canvas = new Canvas(540, 960);
            player.Loop.Draw(canvas.Surface);
        });

        foreach (var (text, (share, place)) in small.OrderBy(static entry => entry.Value.Share)) output.WriteLine($"{share:P0} {text} ({place})");
        Assert.DoesNotContain(small, static entry => entry.Value.Share < Least);
        Assert.DoesNotContain(player.Log.Lines, static line => line.StartsWith("error", StringComparison.Ordinal));
    }
}
