using Corvane.Ui;
using Corvane.Ui.Guides;

namespace Corvane.Tests.Playing;

/// <summary>Does just what the coach asks him for.</summary>
public static class Newcomer
{
    /// <summary>What the coach shows now, if he is there.</summary>
    public static Guidance? FindGuidance(this Player player) => player.Loop.Stage.Root.GetInChildren<GuideUI>().FirstOrDefault()?.Shown;

    /// <returns>False when nobody asks him for anything.</returns>
    public static bool TryFollowCoach(this Player player)
    {
        if (player.FindGuidance() is not { } shown) return false;
        if (shown.WaitsForTap) player.Tap(540, 300);
        else if (shown.ShowsDrag) player.Drag(Player.PlaceOf(shown.Holes[0].Target), Player.PlaceOf(shown.Holes[1].Target));
        else if (player.Sees("YOUR NAME"))
        {
            if (player.CanTap("OK")) player.Tap("OK");
        }
        else if (shown.Finger is not null && Player.PlaceOf(shown.Holes[0].Target) is var place) player.Tap(place.X, place.Y);
        return true;
    }

    /// <summary>Does the next thing of his first steps.</summary>
    public static void GoOn(this Player player)
    {
        // He has touched the flag, or the key that leads back.
        if (player.Sees("Question"))
        {
            if (player.CanTap("×")) player.Tap("×");
            return;
        }
        if (player.TryFollowCoach()) return;
        // Pages of results and rewards want a tap.
        if (player.Sees("CONTINUE") && player.CanTap("CONTINUE")) player.Tap("CONTINUE");
        else if (player.Get<SceneLoader>().Current == EScene.Menu) player.Tap(540, 300);
    }
}
