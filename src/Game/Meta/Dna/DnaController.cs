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

/// <summary>The DNA lab: each sample raises one of twelve bonuses by a level, drawn at random. All bonuses are lost when the season ends.</summary>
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

    /// <summary>How many samples the player has for experiments.</summary>
    public int Samples => _currencies.GetCurrencyCount(ECustomCurrency.XDna);

    /// <summary>The number of experiments until all bonuses have reached their last level.</summary>
    public int Most => _config.DnaList.Count() * DnaConfig.MaxLevel;

    /// <summary>Whether a bonus is left that hasn't reached its last level.</summary>
    public bool CanDoExperiment => _config.DnaList.Any(id => GetLevel(id) < DnaConfig.MaxLevel);

    /// <summary>The number of rewards that can be claimed, plus one if an experiment is possible.</summary>
    public int Ready => !Access.IsAccessible ? 0 : GetEarned().Count() + (Samples > 0 && CanDoExperiment ? 1 : 0);

    public int New => 0;

    public void Start()
    {
        _events.OnStartedNewSeason.Listen(BeginAnew);
        _currencies.GetReactiveCurrency(ECustomCurrency.XDna).Skip(1).Subscribe(_ => Changed.Raise());
        Access.WaitForAccess(() => Changed.Raise());
    }

    /// <summary>Returns the level of a bonus. 0 if it is still secret.</summary>
    public int GetLevel(int id) => _data.ItemsLevels.GetValueOrDefault(id);

    /// <summary>Uses up a sample and raises a random bonus by one level.</summary>
    /// <returns>The id of the raised bonus. Null if the player has no sample, or if all bonuses have reached their last level.</returns>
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

    /// <summary>Raises a bonus without using up a sample, for developers.</summary>
    public void ForceUpgradeItem(int id)
    {
        _data.ItemsLevels[id] = Math.Min(GetLevel(id) + 1, DnaConfig.MaxLevel);
        Save();
    }

    public bool IsTaken(int reward) => _data.TakenRewards.Contains(reward);

    public bool CanTakeReward(int reward) => !IsTaken(reward) && _data.SpendCount >= _config.Rewards[reward].SpendingCount;

    /// <summary>Gives the player a reward of the track.</summary>
    /// <returns>The items that he received. Empty if he can't claim the reward or has already done so.</returns>
    public IReadOnlyList<InventoryItem> TakeReward(int reward)
    {
        if (!CanTakeReward(reward)) return [];
        return _purchases.Buy(new(Placement, _config.Rewards[reward].RewardItem) { Grant = () => MarkTaken(reward) }).Received;
    }

    public IEnumerable<InventoryItem> TakeUnclaimed()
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

    /// <summary>Resets the lab for a new season, including the samples.</summary>
    private void BeginAnew()
    {
        _data.ItemsLevels.Clear();
        _data.DnaOpenedIds.Clear();
        _data.TakenRewards.Clear();
        _data.SpendCount = 0;
        _currencies.ChangeCount(ECustomCurrency.XDna, -Samples, "");
        Save();
    }

    /// <summary>Returns the indices of the rewards that can be claimed.</summary>
    private IEnumerable<int> GetEarned() => Enumerable.Range(0, _config.Rewards.Count).Where(CanTakeReward);

    private void Save()
    {
        _storage.Save(_data);
        Changed.Raise();
    }
}
