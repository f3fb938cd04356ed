using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Chance;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Mail;
using Corvane.Meta.Passes;
using Corvane.Meta.Ranks;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Dna;

/// <summary>The lab: each sample raises one of twelve bonuses by chance, until the season ends and all begins anew.</summary>
public sealed class DnaController : IEventsNews, ITimedRewards, IStartStep
{
    private const int Rank = 8;
    private const string Placement = "dna_booster_screen";

    private readonly DnaData _data;
    private readonly DnaConfig _config;
    private readonly PurchaseService _purchases;
    private readonly CurrencyService _currencies;
    private readonly SeasonCalendar _seasons;
    private readonly GameEventsController _events;
    private readonly LocalStorage _storage;
    private readonly Random _random;

    public DnaController(
        DnaData data,
        DnaConfig config,
        PurchaseService purchases,
        CurrencyService currencies,
        SeasonCalendar seasons,
        PlayerRatingData rating,
        PlayerRank ratings,
        GameEventsController events,
        LocalStorage storage,
        LocalizationManager texts,
        Random random)
    {
        (_data, _config, _purchases, _currencies, _seasons, _events, _storage, _random) =
            (data, config, purchases, currencies, seasons, events, storage, random);
        Access = new(rating, Rank, ratings, texts);
    }

    public Signal Changed { get; } = new();

    public ByRank Access { get; }

    public string Letter => "dna";

    public bool AreOver => _seasons.HasEnded;

    public int Samples => _currencies.GetCurrencyCount(ECustomCurrency.XDna);

    /// <summary>Experiments that the season has room for.</summary>
    public int Most => _config.DnaList.Count() * DnaConfig.MaxLevel;

    public bool CanDoExperiment => _config.DnaList.Any(id => GetLevel(id) < DnaConfig.MaxLevel);

    public int Ready => !Access.IsAccessible ? 0 : GetEarned().Count() + (Samples > 0 && CanDoExperiment ? 1 : 0);

    public int New => 0;

    public void Start()
    {
        _events.OnStartedNewSeason.Listen(BeginAnew);
        _currencies.GetReactiveCurrency(ECustomCurrency.XDna).Skip(1).Subscribe(_ => Changed.Raise());
        Access.WaitForAccess(() => Changed.Raise());
    }

    public int GetLevel(int id) => _data.ItemsLevels.GetValueOrDefault(id);

    /// <summary>Gives a sample and raises one of the bonuses that can still rise. Both are saved together.</summary>
    /// <returns>The bonus that has risen; nothing without a sample, or when all are at their best.</returns>
    public int? TryExperiment()
    {
        int[] open = [.. _config.DnaList.Where(id => GetLevel(id) < DnaConfig.MaxLevel)];
        if (open.Length == 0) return null;
        var risen = _random.RandomElement(open);
        return _purchases.Buy(new(Placement) { Price = new(ECustomCurrency.XDna, 1), Grant = Raise }).IsDone ? risen : null;

        void Raise()
        {
            _data.ItemsLevels[risen] = GetLevel(risen) + 1;
            _data.DnaOpenedIds.Add(risen);
            _data.SpendCount++;
            Save();
        }
    }

    /// <summary>Raises a bonus without a sample.</summary>
    public void ForceUpgradeItem(int id)
    {
        _data.ItemsLevels[id] = Math.Min(GetLevel(id) + 1, DnaConfig.MaxLevel);
        Save();
    }

    public bool IsTaken(int reward) => _data.TakenRewards.Contains(reward);

    public bool CanTakeReward(int reward) => !IsTaken(reward) && _data.SpendCount >= _config.Rewards[reward].SpendingCount;

    /// <returns>What the player got; nothing the second time.</returns>
    public IReadOnlyList<InventoryItem> TakeReward(int reward)
    {
        if (!CanTakeReward(reward)) return [];
        return _purchases.Buy(new(Placement, _config.Rewards[reward].RewardItem) { Grant = () => MarkTaken(reward) }).Received;
    }

    public IEnumerable<InventoryItem> TakeLeft()
    {
        foreach (var reward in GetEarned().ToArray())
        {
            var item = _config.Rewards[reward].RewardItem;
            MarkTaken(reward);
            yield return item;
        }
    }

    private void MarkTaken(int reward)
    {
        _data.TakenRewards.Add(reward);
        Save();
    }

    private void BeginAnew()
    {
        _data.ItemsLevels.Clear();
        _data.DnaOpenedIds.Clear();
        _data.TakenRewards.Clear();
        _data.SpendCount = 0;
        _currencies.ChangeCount(ECustomCurrency.XDna, -Samples, "");
        Save();
    }

    private IEnumerable<int> GetEarned() => Enumerable.Range(0, _config.Rewards.Count).Where(CanTakeReward);

    private void Save()
    {
        _storage.Save(_data);
        Changed.Raise();
    }
}
