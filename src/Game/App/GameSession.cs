using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.App;

/// <summary>Counts play sessions: one for each start, and one more after half an hour away.</summary>
public sealed class GameSession(DateTimeService dateTime, BattleResultsData battles, GameSessionData data, LocalStorage storage)
{
    private const int MinutesAway = 30;

    public void Increase()
    {
        data.NumberSession++;
        battles.ResetSessionData();
        UpdateLastDate();
    }

    public void UpdateLastDate()
    {
        data.LastSessionDate = dateTime.Now;
        storage.Save(data);
    }

    /// <summary>The player is back.</summary>
    public void Update()
    {
        if ((int)(dateTime.Now - data.LastSessionDate).TotalMinutes > MinutesAway) Increase();
        else UpdateLastDate();
    }
}
