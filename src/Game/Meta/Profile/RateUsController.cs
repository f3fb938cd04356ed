using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Services;

namespace Corvane.Meta.Profile;

/// <summary>Decides when the player is asked to rate the game: after a victory, with some days between.</summary>
public sealed class RateUsController(
    RateUsData data, SceneDataTransfer scene, DateTimeService clock, BattleResultsData battles, ServiceSettings settings, LocalStorage storage)
{
    /// <summary>
    /// The first day of play on which the player can be asked (too high to be reached, so nobody is asked for now), the days until he can be asked
    /// again, and how many battles he must have played.
    /// </summary>
    private const int FirstGameDay = 9999, DaysBetween = 3, NeededBattles = 4;

    /// <summary>Whether the player can be asked now.</summary>
    public bool CanShow =>
        settings.RateAddress is not null && !data.AcceptedRateUs.Value
        && (data.RateUsShowCount.Value == 0 ? clock.GameDay >= FirstGameDay : clock.GameDay - data.LastGameDayRateUsShowed.Value >= DaysBetween)
        && battles.CommonCompletedBattles.Value >= NeededBattles
        && scene.LastBattleResult == EBattleResultType.WON;

    /// <summary>Notes that the player was asked.</summary>
    public void Showed()
    {
        data.LastGameDayRateUsShowed.Value = clock.GameDay;
        data.RateUsShowCount.Value++;
        storage.Save(data);
    }

    /// <summary>Saves the player's answer. He won't be asked again.</summary>
    public void Answered(int stars)
    {
        data.AcceptedRateUs.Value = true;
        data.ResultRating = stars;
        storage.Save(data);
    }
}
