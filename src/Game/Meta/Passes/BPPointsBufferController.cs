using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Passes;

/// <summary>
/// The reserve of pass points: battles only pay pass points as long as there are some in it. It fills up by itself over time, and a little more for a
/// short break.
/// </summary>
public sealed class BPPointsBufferController(
    BattlePassData data, BattlePassController pass, PremiumStatusController premium, DateTimeService dateTime, LocalStorage storage) : IUpToDate, IGameDay
{
    /// <summary>The points that a short break adds to the reserve.</summary>
    public const int PointsForAds = 30;

    private const int TriesPerDay = 5;

    /// <summary>How often the reserve gains points by itself.</summary>
    public static readonly TimeSpan RefreshTime = TimeSpan.FromMinutes(30);

    /// <summary>The most points that the reserve can hold.</summary>
    public int BufferLimit => premium.Active ? 200 : 100;

    /// <summary>The points that the reserve gains by itself, once each <see cref="RefreshTime"/>.</summary>
    public int OneTimeRecoveryPoints => premium.Active ? 20 : 10;

    /// <summary>The points in the reserve. Without the premium status, it holds less, and any points above that don't count.</summary>
    public int Points => Math.Min(data.CurrentBPBufferPoints.Value, BufferLimit);

    public int PointTillFull => BufferLimit - Points;

    /// <summary>
    /// Whether the player can take a short break for more points: he has breaks left today, and the reserve has room for the points.
    /// </summary>
    public bool CanRecoverWithAds => data.BPBufferRefreshTries > 0 && PointTillFull >= PointsForAds;

    /// <summary>When the reserve gains points by itself the next time.</summary>
    public DateTime NextRecovery => data.LastTimeBPBufferUpdated.Value + RefreshTime;

    DateTime IUpToDate.Next => NextRecovery;

    public void StartGameDay()
    {
        data.BPBufferRefreshTries = TriesPerDay;
        storage.Save(data);
    }

    public void BringUpToDate()
    {
        var now = dateTime.Now;
        var steps = (int)Math.Clamp((now - data.LastTimeBPBufferUpdated.Value) / RefreshTime, 0, BufferLimit);
        data.LastTimeBPBufferUpdated.Value = now.Date.AddMinutes((int)(now.TimeOfDay / RefreshTime) * RefreshTime.TotalMinutes);
        AddBP(steps * OneTimeRecoveryPoints);
    }

    /// <summary>Adds points to the reserve. A negative number takes them out.</summary>
    public void AddBP(int points)
    {
        data.CurrentBPBufferPoints.Value = Math.Clamp(Points + points, 0, BufferLimit);
        storage.Save(data);
    }

    /// <summary>Adds the points for a short break that the player has taken.</summary>
    public void AddBPWithAds()
    {
        if (!CanRecoverWithAds) return;
        data.BPBufferRefreshTries--;
        AddBP(PointsForAds);
    }

    /// <summary>Returns the rewards of a battle, with only as many pass points as the reserve has, and takes these out of it.</summary>
    public IEnumerable<InventoryItem> Pay(IEnumerable<InventoryItem> rewards)
    {
        foreach (var reward in rewards)
        {
            if (reward.InventoryType != EInventoryType.BPPoint)
            {
                yield return reward;
                continue;
            }
            var count = pass.IsAccessBattlePass ? Math.Min(reward.Count, Points) : 0;
            if (count <= 0) continue;
            AddBP(-count);
            yield return new(reward) { Count = count };
        }
    }
}
