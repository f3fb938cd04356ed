using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.App;

/// <summary>Counts the player's sessions. One begins at each start, and when he comes back after more than half an hour.</summary>
public sealed class GameSession(DateTimeService dateTime, BattleResultsData battles, GameSessionData data, LocalStorage storage)
{
    private const int MinutesAway = 30;

    /// <summary>Begins a new session.</summary>
    public void Increase()
    {
        data.NumberSession++;
        battles.ResetSessionData();
        UpdateLastDate();
    }

    /// <summary>Saves that the player is in the game now.</summary>
    public void UpdateLastDate()
    {
        data.LastSessionDate = dateTime.Now;
        storage.Save(data);
    }

    /// <summary>Called when the player is back. Begins a new session if he was away for long.</summary>
    public void Update()
    {
        if ((int)(dateTime.Now - data.LastSessionDate).TotalMinutes > MinutesAway) Increase();
        else UpdateLastDate();
    }
}
