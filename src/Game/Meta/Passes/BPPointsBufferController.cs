using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Passes;

/// <summary>The reserve from which battles pay pass points. It fills by itself, and a little for a break.</summary>
public sealed class BPPointsBufferController(
    BattlePassData data, BattlePassController pass, PremiumStatusController premium, DateTimeService dateTime, LocalStorage storage) : IUpToDate, IGameDay
{
    public const int PointsForAds = 30;

    private const int TriesPerDay = 5;

    public static readonly TimeSpan RefreshTime = TimeSpan.FromMinutes(30);

    public int BufferLimit => premium.Active ? 200 : 100;

    public int OneTimeRecoveryPoints => premium.Active ? 20 : 10;

    /// <summary>Without the premium status, less has room in it.</summary>
    public int Points => Math.Min(data.CurrentBPBufferPoints.Value, BufferLimit);

    public int PointTillFull => BufferLimit - Points;

    public bool CanRecoverWithAds => data.BPBufferRefreshTries > 0 && PointTillFull >= PointsForAds;

    public DateTime NextRecovery => data.LastTimeBPBufferUpdated.Value + RefreshTime;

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

    public void AddBP(int points)
    {
        data.CurrentBPBufferPoints.Value = Math.Clamp(Points + points, 0, BufferLimit);
        storage.Save(data);
    }

    public void AddBPWithAds()
    {
        if (!CanRecoverWithAds) return;
        data.BPBufferRefreshTries--;
        AddBP(PointsForAds);
    }

    /// <summary>Leaves of a battle's rewards what the reserve can pay, and takes it out.</summary>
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
