/*
 * Plays the menu blindly for 600 acts per seed and checks after each that no change was left
 * unsaved, and at the end that the log holds no error. Time comes from a TestClock that the acts
 * themselves move.
 */
using System.Numerics;
using Autofac;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Input;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta;

/// <summary>Taps at random in the menu, while hours and weeks pass and the computer's clock jumps forward and back.</summary>
public sealed class MenuMonkeyTests
{
    private const int Acts = 600;

    private static readonly int[] HoursPassed = [4, 4, 24, 200, -50, 9000, -9000];

    [Theory]
    [Trait("takes", "long")]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(39)]
    public void Nothing_breaks_whatever_is_touched(int seed)
    {
        // The seed fixes the whole run, so a failure can be repeated. One more call of random
        // anywhere shifts all that follows.
        var (random, clock) = (new Random(seed), new TestClock(new(2026, 3, 4, 12, 0, 0)));
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(clock));
        player.Get<PlayerRatingData>().MaxRatingPoints.Value = player.Get<PlayerRatingData>().RatingPoints.Value = 2000;
        player.Get<PlayerCurrencyData>().HardCurrency.Value = 5000;
        // The values set above are saved first, or the check in the loop could take them for
        // forgotten changes.
        player.Get<DataSaver>().SaveAllData();
        for (var act = 0; act < Acts; act++)
        {
            // Of 30 numbers one moves the clock, four press Escape and 25 tap.
            switch (random.Next(30))
            {
                case 0:
                    clock.Now += TimeSpan.FromHours(HoursPassed[random.Next(HoursPassed.Length)]);
                    break;
                case < 5:
                    player.Loop.KeyDown(Key.Escape);
                    break;
                default:
                    // Keeps the areas that are hit at their own middle, which leaves out those
                    // covered by something else.
                    PointerArea[] areas = [.. player.Areas.Where(area => player.Loop.Pointer.AreaAt(MiddleOf(area)) == area)];
                    if (areas.Length == 0) break;
                    var place = Player.PlaceOf(areas[random.Next(areas.Length)].Object);
                    player.Tap(place.X, place.Y);
                    break;
            }
            player.Wait(random.Next(1, 60) / 60f);
            Faults.MustBeNone(
                SavedState.FindForgotten(player.Get<ILifetimeScope>()).Select(change => $"{Explorer.PagesOf(player)} doesn't save {change}"));
        }
        Assert.DoesNotContain(player.Log.Lines, static line => line.StartsWith("error", StringComparison.Ordinal));
    }

    private static Vector2 MiddleOf(PointerArea area)
    {
        var place = Player.PlaceOf(area.Object);
        // Pointer.AreaAt counts Y from the opposite edge to PlaceOf, so it is turned round here.
        return place with { Y = Stage.CanvasSize.Y - place.Y };
    }
}
