using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Services;

namespace Corvane.Meta.Profile;

/// <summary>When the player may be asked how he likes the game: after a win, and seldom.</summary>
public sealed class RateUsController(
    RateUsData data, SceneDataTransfer scene, DateTimeService clock, BattleResultsData battles, ServiceSettings settings, LocalStorage storage)
{
    private const int FirstGameDay = 9999, DaysBetween = 3, NeededBattles = 4;

    public bool CanShow =>
        settings.RateAddress is not null && !data.AcceptedRateUs.Value
        && (data.RateUsShowCount.Value == 0 ? clock.GameDay >= FirstGameDay : clock.GameDay - data.LastGameDayRateUsShowed.Value >= DaysBetween)
        && battles.CommonCompletedBattles.Value >= NeededBattles
        && scene.LastBattleResult == EBattleResultType.WON;

    public void Showed()
    {
        data.LastGameDayRateUsShowed.Value = clock.GameDay;
        data.RateUsShowCount.Value++;
        storage.Save(data);
    }

    public void Answered(int stars)
    {
        data.AcceptedRateUs.Value = true;
        data.ResultRating = stars;
        storage.Save(data);
    }
}
