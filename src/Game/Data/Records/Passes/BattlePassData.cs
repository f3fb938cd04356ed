using System.Collections.ObjectModel;
using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records.Passes;

/// <summary>What both passes keep of their season.</summary>
public abstract class BattlePassRecord : ISaveData
{
    /// <summary>More than a season can bring.</summary>
    internal const int MostPoints = 100_000;

    public ReactiveProperty<int> BPPoints { get; } = new();

    public ReactiveProperty<int> CurrentBPSeason { get; } = new();

    public ReactiveProperty<bool> IsPremiumBP { get; } = new();

    public ReactiveProperty<bool> NewSeasonBpSkips { get; } = new();

    /// <summary>One entry for each level of the season: 1 when its reward was taken.</summary>
    public ObservableCollection<int> BPStandardRewardTaken { get; } = [];

    public ObservableCollection<int> BPPremiumRewardTaken { get; } = [];

    /// <summary>The reserve from which battles pay pass points.</summary>
    public ReactiveProperty<int> CurrentBPBufferPoints { get; } = new();

    [JsonConverter(typeof(BinaryDateConverter))]
    public ReactiveProperty<DateTime> LastTimeBPBufferUpdated { get; } = new();

    public int BPBufferRefreshTries { get; set; }

    public int LevelsSkipBoughtCount { get; set; }

    public ReactiveProperty<bool> ShowedCommonBpBuyScreen { get; } = new(true);

    public ReactiveProperty<bool> ShowedOfferBpBuyScreen { get; } = new();

    public bool GridBpBuyScreenFlag { get; set; }

    public int LastGridBpBuyNumber { get; set; }

    /// <summary>A season has begun that the player hasn't been told of.</summary>
    public bool NewBpSeasonToken { get; set; }

    /// <summary>Whether the player's season is over, now that it is another one.</summary>
    public bool HasEnded(int seasonNow) => CurrentBPSeason.Value > 0 && CurrentBPSeason.Value < seasonNow;

    /// <summary>Behind the last level, a number that was written by hand would stand for chests without end.</summary>
    public void OnLoaded() => BPPoints.Value = Math.Clamp(BPPoints.Value, 0, MostPoints);
}

[Saved("battle_pass_data")]
public sealed class BattlePassData : BattlePassRecord;

[Saved("champions_battle_pass_data")]
public sealed class ChampionsBattlePassData : BattlePassRecord
{
    /// <summary>The kinds of rewards that the pass's chest can still draw.</summary>
    public List<InventoryItem> ChestRewardPool { get; set; } = [];
}
