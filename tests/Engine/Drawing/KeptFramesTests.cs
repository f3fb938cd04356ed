using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine.Drawing;

public sealed class KeptFramesTests
{
    private const int Width = 270, Height = 480, Few = 25;

    /// <summary>
    /// A frame is drawn only at the places that changed, with what others have painted. Another painter, who takes his time
    /// for all of it, must come to the same picture.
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
