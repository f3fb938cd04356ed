using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Ranks;

/// <summary>Shows once in a player's life how a gift of the track is taken.</summary>
public sealed class GiftRatingFinger(UIData ui, LocalStorage storage) : FingerGuide(waitSeconds: 2)
{
    protected override bool CanPoint => !ui.ShowedGiftItemRatingFinger.Value;

    protected override void OnPointing()
    {
        ui.ShowedGiftItemRatingFinger.Value = true;
        storage.Save(ui);
    }
}

/// <summary>Shows on the first visits how to leave the track, once there is nothing left to take.</summary>
public sealed class CloseScreenRatingFinger(UIData ui, RatingTrack track, LocalStorage storage) : FingerGuide(waitSeconds: 5)
{
    private const int Visits = 3;

    private bool _wasShown;

    protected override bool CanPoint => track.Next is null && (_wasShown || ui.CloseScreenRatingFingerRepeatedCount.Value < Visits);

    protected override void OnPointing()
    {
        if (_wasShown) return;
        _wasShown = true;
        ui.CloseScreenRatingFingerRepeatedCount.Value++;
        storage.Save(ui);
    }
}
