/*
 * Compares the game after a change of window size with a painter that has never known another
 * size. For each size, LookAt draws at the old size until Prepare reports that the next one is
 * ready, then resizes and looks at the very first frame. It does so in the menu and in a battle.
 */
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine.Drawing;

public sealed class ResizeTests
{
    /// <summary>
    /// The first size comes back at the end, so returning to an earlier size is covered too.
    /// </summary>
    private static readonly (int Width, int Height)[] Sizes = [(270, 480), (540, 960), (360, 640), (270, 480)];

    [Fact]
    public void After_other_window_sizes_the_game_looks_as_if_it_had_always_had_this_one()
    {
        using var player = Player.InMenu();
        var loop = player.Loop;
        loop.Stage.Painter.HasHelpers = true;
        LookAt("the menu");
        player.GoToBattle();
        player.Wait(5);
        LookAt("a battle");

        void LookAt(string what)
        {
            var (width, height) = Sizes[0];
            loop.Resize(width, height);
            foreach (var next in Sizes)
            {
                using (var old = new Canvas(width, height))
                {
                    var isReady = false;
                    // Prepare is asked again after each frame until it is done. The limit turns
                    // endless waiting into a failed test.
                    for (var frames = 0; frames < 5000 && !isReady; frames++)
                    {
                        loop.Draw(old.Surface);
                        isReady = loop.Prepare(next.Width, next.Height);
                    }
                    Assert.True(isReady);
                }
                (width, height) = next;
                loop.Resize(width, height);
                using var canvas = new Canvas(width, height);
                // The first frame after the change already has to be complete.
                loop.Draw(canvas.Surface);
                using var fresh = new StagePainter(loop.Stage);
                using var expected = new Canvas(width, height);
                fresh.Resize(width, height);
                fresh.Draw(expected.Surface);
                // A few pixels at edges may differ: large backgrounds are painted in strips, and moving things share an image with others.
                var others = canvas.Pixels.Zip(expected.Pixels).Count(static pair => Distance(pair.First, pair.Second) > 24);
                // Whole numbers: at 270 x 480 the limit is 129, so up to 128 pixels may differ.
                Assert.True(others < width * height / 1000, $"{what} at {width} x {height}: {others} pixels differ");
            }
        }
    }

    private static int Distance(SKColor a, SKColor b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue);
}
