/*
 * Compares two day counters from the launch record with the last days kept in the session record,
 * and renews limits when one has grown. Watch repeats Check while the game runs, and a single
 * Check can start either kind of day or both. Each start stores its day number, so later checks on
 * the same day do nothing.
 */
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Frame;
using Corvane.Meta.Economy;

namespace Corvane.App;

/// <summary>
/// Renews what the player gets each day: 24 hours after his first start and again, or at midnight.
/// </summary>
public sealed class NewGameDay(
    ApplicationLaunchData launch,
    GameSessionData session,
    UIData ui,
    BattlePassData battlePass,
    PlayerRatingData rating,
    BattleResultsData battles,
    NetworkData network,
    PremiumStatusData premiumData,
    PremiumStatusController premium,
    DateTimeService dateTime,
    LocalStorage storage,
    Waits waits)
{
    private const float SecondsBetweenChecks = 60;
    private const int SaveLoseRatingTries = 3;
    private const int BattlePassBufferTries = 5;

    /// <summary>
    /// Checks at once, then after each wait, until a wait returns true.
    /// </summary>
    public async Task Watch()
    {
        do Check();
        while (!await waits.RealSeconds(SecondsBetweenChecks));
    }

    public void Check()
    {
        var now = dateTime.Now;
        // Skipped days aren't made up for: going from day 3 to day 6 causes one start. The flag
        // forces a start even if the number hasn't grown.
        if (launch.GameDay(now) > session.PreviousActiveGameDay || launch.FirstLaunchFlag) StartGameDay(launch.GameDay(now));
        if (launch.GameDayByDate(now) > session.PreviousActiveGameCalendarDay) StartCalendarDay(launch.GameDayByDate(now));
    }

    private void StartGameDay(int day)
    {
        session.PreviousActiveGameDay = day;
        launch.FirstLaunchFlag = false;
        ui.SaveLoseRatingWithAdsTries = SaveLoseRatingTries;
        battlePass.BPBufferRefreshTries = BattlePassBufferTries;
        premium.UpdateGameDay();
        ClearRatingLimit();
        battles.ClearDayData();
        Save(session, ui, battlePass, premiumData, rating, battles);
    }

    private void StartCalendarDay(int day)
    {
        session.PreviousActiveGameCalendarDay = day;
        ClearRatingLimit();
        network.NoInternetCountInDay = 0;
        Save(session, rating, network);
    }

    /// <summary>
    /// Lowers only a positive value: 12 becomes 0, while -5 stays -5.
    /// </summary>
    private void ClearRatingLimit() => rating.LimitRatingPoints.Value = Math.Min(rating.LimitRatingPoints.Value, 0);

    private void Save(params ReadOnlySpan<ISaveData> records)
    {
        foreach (var record in records) storage.Save(record);
    }
}
