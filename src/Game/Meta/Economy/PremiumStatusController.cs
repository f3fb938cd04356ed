using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Chance;
using Corvane.Engine.Frame;
using R3;

namespace Corvane.Meta.Economy;

/// <summary>Manages the premium status, which rewards give for some days.</summary>
public sealed class PremiumStatusController : IGameDay, IUpToDate, IStartStep
{
    private const int FreeShopRefreshes = 2;
    private const int FreeLoses = 3;

    /// <summary>The chance in percent that a rival has the premium status, by the difficulty of the bot who plays him.</summary>
    private static readonly int[] OpponentChance = [5, 5, 5, 10, 20, 25, 30, 35, 40, 50];

    private readonly PremiumStatusData _data;
    private readonly DateTimeService _dateTime;
    private readonly LocalStorage _storage;
    private readonly Random _random;
    private readonly Waits _waits;
    private readonly Errors _errors;

    public PremiumStatusController(PremiumStatusData data, DateTimeService dateTime, LocalStorage storage, Random random, Waits waits, Errors errors)
    {
        (_data, _dateTime, _storage, _random, _waits, _errors) = (data, dateTime, storage, random, waits, errors);
        data.UnclaimedPremiumStatusDays.Subscribe(OnAddPremiumDays);
    }

    /// <summary>Raised when the premium status began, was extended or ended.</summary>
    public Signal ChangedPremiumStatusEvent { get; } = new();

    public bool Active => _data.PremiumAsRewardExpireDate > _dateTime.Now;

    public DateTime EndTime => _data.PremiumAsRewardExpireDate;

    public TimeSpan TimeTillSubscriptionExpires => EndTime - _dateTime.Now;

    /// <summary>How many more defeats today cost no rating.</summary>
    public int FreeLoseRemain => _data.PremiumStatusFreeLoseCount;

    void IStartStep.Start() => _errors.Forget("The end of the premium status", WatchEnd());

    /// <summary>Uses one of today's free defeats, which cost no rating. Returns false if none is left or the status isn't active.</summary>
    public bool TryUseFreeLose()
    {
        if (!Active || _data.PremiumStatusFreeLoseCount <= 0) return false;
        _data.PremiumStatusFreeLoseCount--;
        _storage.Save(_data);
        return true;
    }

    /// <summary>Ends the premium status now.</summary>
    public void ResetRewardPremium()
    {
        SetEnd(default);
        ChangedPremiumStatusEvent.Raise();
    }

    public void StartGameDay()
    {
        if (Active) RefillAllowances();
    }

    /// <summary>
    /// Repairs the end of the status if it was extended while the computer's clock was wrong, such as years ahead. The days left start now.
    /// </summary>
    public void BringUpToDate()
    {
        if (!_dateTime.IsWrong(_data.PremiumExtendedAt)) return;
        var left = EndTime - _data.PremiumExtendedAt;
        SetEnd(left > TimeSpan.Zero ? _dateTime.Now + left : _dateTime.Now);
    }

    /// <summary>Draws whether a rival is shown with the premium status.</summary>
    public bool RandomizeOpponentPremiumStatus(int botDifficulty) =>
        _random.Range(0, 100) < OpponentChance[botDifficulty >= 0 && botDifficulty < OpponentChance.Length ? botDifficulty : 0];

    private async Task WatchEnd()
    {
        for (var wasActive = Active; !await _waits.RealSeconds(1); wasActive = Active)
            if (wasActive && !Active) ChangedPremiumStatusEvent.Raise();
    }

    private void OnAddPremiumDays(int days)
    {
        if (days < 1) return;
        _data.PremiumWasBought = true;
        if (!Active) RefillAllowances();
        var start = Active ? _data.PremiumAsRewardExpireDate : _dateTime.Now;
        _data.UnclaimedPremiumStatusDays.Value = 0;
        SetEnd(start.AddDays(days));
        ChangedPremiumStatusEvent.Raise();
    }

    private void SetEnd(DateTime end)
    {
        (_data.PremiumAsRewardExpireDate, _data.PremiumExtendedAt) = (end, _dateTime.Now);
        _storage.Save(_data);
    }

    private void RefillAllowances()
    {
        (_data.PremiumStatusFreeShopRefreshTries, _data.PremiumStatusFreeLoseCount) = (FreeShopRefreshes, FreeLoses);
        _storage.Save(_data);
    }
}
