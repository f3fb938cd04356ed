using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Menu.Fingers;
using Corvane.Ui;

namespace Corvane.Meta.Ranks;

/// <summary>
/// Shows the player once with a finger how he claims a gift on the rating screen. On his first visits, the finger also shows how to leave when
/// nothing is left to claim.
/// </summary>
public sealed class RatingFingers(UIData ui, RatingTrack track, Screens screens, LocalStorage storage) : IFingerGuide
{
    private const int Visits = 3;

    private RatingScreen? _leaving;

    public int Order => 0;

    public FingerHint? Choose()
    {
        if (screens.Screen<RatingScreen>() is not { } screen) return null;
        if (track.Next is { } next)
            return ui.ShowedGiftItemRatingFinger.Value || screen.Object.Find($"Gift {next.Points}")?.Find("Claim") is not { } claim
                ? null
                : new(claim, RememberGift) { Delay = 2 };
        return screen != _leaving && ui.CloseScreenRatingFingerRepeatedCount.Value >= Visits || screen.Object.Find("Close") is not { } close
            ? null
            : new(close, () => CountVisit(screen)) { Delay = 5 };
    }

    private void RememberGift()
    {
        ui.ShowedGiftItemRatingFinger.Value = true;
        storage.Save(ui);
    }

    private void CountVisit(RatingScreen screen)
    {
        if (screen == _leaving) return;
        _leaving = screen;
        ui.CloseScreenRatingFingerRepeatedCount.Value++;
        storage.Save(ui);
    }
}
