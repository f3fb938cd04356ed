/*
 * Plays the game with random input from a fixed seed: each round touches the middle of one
 * touchable area, then lets a random time pass. The log and the currency are checked only after
 * the last round.
 */
using System.Numerics;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Playing;

/// <summary>Plays like a curious child: taps and drags whatever is there at random, sometimes twice, and never waits for long.</summary>
public sealed class CuriousPlayerTests
{
    private const int Taps = 500;

    [Theory]
    [Trait("takes", "long")]
    [InlineData(1)]
    [InlineData(6)]
    [InlineData(14)]
    public void Nothing_breaks_whatever_is_tapped(int seed)
    {
        var random = new Random(seed);
        using var player = Player.InMenu();
        // Gives 100, 3600 and 19600 for the three seeds, so the runs differ in what they can
        // afford.
        player.Get<PlayerCurrencyData>().SoftCurrency.Value = 100 * seed * seed;
        for (var i = 0; i < Taps; i++)
        {
            // Covered areas count too, so a touch may reach whatever lies on top.
            if (player.Areas.ToArray() is { Length: > 0 } areas) Touch(player, areas[random.Next(areas.Length)].Object.Rect!, random);
            // The shortest wait, 0.02 s, runs two frames.
            player.Wait(random.Next(3) switch { 0 => 0.02f, 1 => 0.3f, _ => 1.5f });
        }
        Assert.DoesNotContain(player.Log.Lines, static line => line.StartsWith("error", StringComparison.Ordinal));
        Assert.True(player.Get<PlayerCurrencyData>().SoftCurrency.Value >= 0);
    }

    private static void Touch(Player player, Rect rect, Random random)
    {
        var place = Vector2.Transform(rect.Size / 2, rect.ToRoot);
        // The root's y grows upwards, but Tap and Drag count from the top.
        place.Y = Stage.CanvasSize.Y - place.Y;
        if (random.Next(12) == 0) player.Drag(place, place + new Vector2(random.Next(-300, 300), random.Next(-600, 600)));
        else player.Tap(place.X, place.Y);
        if (random.Next(12) == 0) player.Tap(place.X, place.Y);
    }
}
