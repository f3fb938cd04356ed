using Corvane.Tests.Playing;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine.Drawing;

public sealed class KeptFramesTests
{
    private const int Width = 270, Height = 480, Few = 25;

    /// <summary>Where a frame is drawn only at the places that changed, all others must be right, too.</summary>
    [Fact]
    public void Nothing_that_left_is_still_seen_anywhere_in_the_game()
    {
        using var player = Player.InMenu(developer: true);
        using var canvas = new Canvas(Width, Height);
        player.Resize(Width, Height);
        new Tour(player).Walk(() =>
        {
            for (var frame = 0; frame < 3; frame++)
            {
                player.Wait(1 / 60f);
                player.Loop.Draw(canvas.Surface, isKept: true);
            }
            var whole = DrawWhole(player);
            // What was asked for as the last of an atlas is seen a frame later.
            player.Loop.Draw(canvas.Surface, isKept: true);
            var wrong = whole.Zip(canvas.Pixels).Count(static pixel => !AreAlike(pixel.First, pixel.Second));
            Assert.True(wrong < Few, $"{wrong} pixels are older than the frame: {string.Join(" > ", player.Open.Select(static screen => screen.GetType().Name))}");
        });
    }

    private static SKColor[] DrawWhole(Player player)
    {
        using var picture = player.Loop.Stage.Painter.TakePicture()!;
        using var bitmap = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Black);
        canvas.DrawImage(picture, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        return bitmap.Pixels;
    }

    private static bool AreAlike(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) < 12;
}
