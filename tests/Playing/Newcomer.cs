using Corvane.Ui;
using Corvane.Ui.Guides;

namespace Corvane.Tests.Playing;

/// <summary>Lets a player play the tutorial, by doing what the coach asks for.</summary>
public static class Newcomer
{
    /// <summary>The step of the tutorial that the coach shows now. Null if he isn't there.</summary>
    public static Guidance? FindGuidance(this Player player) => player.Loop.Stage.Root.GetInChildren<GuideUI>().FirstOrDefault()?.Shown;

    /// <summary>Taps or drags what the coach asks for. Returns false if he isn't there.</summary>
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

    /// <summary>Does whatever leads on in the tutorial: follows the coach, or taps away the pages of results and rewards.</summary>
    public static void GoOn(this Player player)
    {
        // A tap on the flag or the back key has opened a question.
        if (player.Sees("Question"))
        {
            if (player.CanTap("×")) player.Tap("×");
            return;
        }
        if (player.TryFollowCoach()) return;
        // Pages of results and rewards are left with a button or a tap anywhere.
        if (player.Sees("CONTINUE") && player.CanTap("CONTINUE")) player.Tap("CONTINUE");
        else if (player.Get<SceneLoader>().Current == EScene.Menu) player.Tap(540, 300);
    }
}
