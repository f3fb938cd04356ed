using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine.Drawing;

public sealed class KeptFramesTests
{
    // The size of the window in pixels, and how many of them may differ.
    private const int Width = 270, Height = 480, Few = 25;

    /// <summary>
    /// The game draws only those places of a frame that have changed, with images that other threads have painted. During a whole
    /// <see cref="Tour"/>, that has to look like a frame that a second painter draws completely and without help.
    /// </summary>
    [Fact]
    [Trait("takes", "long")]
    public void Nothing_is_missing_and_nothing_that_left_is_still_seen_anywhere_in_the_game()
    {
        using var player = Player.InMenu(developer: true);
        using var canvas = new Canvas(Width, Height);
        using var wanted = new Canvas(Width, Height);
        using var patient = new StagePainter(player.Loop.Stage);
        player.Resize(Width, Height);
        patient.Resize(Width, Height);
        player.Loop.Stage.Painter.HasHelpers = true;
        new Tour(player).Walk(() =>
        {
            for (var frame = 0; frame < 3; frame++)
            {
                player.Wait(1 / 60f);
                player.Loop.Draw(canvas.Surface, isKept: true);
            }
            patient.Draw(wanted.Surface);
            var wrong = wanted.Pixels.Zip(canvas.Pixels).Count(static pixel => !AreAlike(pixel.First, pixel.Second));
            Assert.True(wrong < Few, $"{wrong} pixels are wrong: {string.Join(" > ", player.Open.Select(static screen => screen.GetType().Name))}");
        });
    }

    private static bool AreAlike(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) < 12;
}
