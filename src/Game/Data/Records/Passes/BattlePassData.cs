using System.Collections.ObjectModel;
using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records.Passes;

/// <summary>What both passes save: the player's points in the season, and the rewards that he has claimed.</summary>
public abstract class BattlePassRecord : ISaveData
{
    /// <summary>The most points that a save can hold. No season brings as many.</summary>
    internal const int MostPoints = 100_000;

    public ReactiveProperty<int> BPPoints { get; } = new();

    /// <summary>The number of the season to which the points and claimed rewards belong.</summary>
    public ReactiveProperty<int> CurrentBPSeason { get; } = new();

    /// <summary>Whether the player can claim the golden rewards of the season.</summary>
    public ReactiveProperty<bool> IsPremiumBP { get; } = new();

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public ReactiveProperty<bool> NewSeasonBpSkips { get; } = new();

    /// <summary>
    /// For each level of the season, 1 if its free reward was claimed and 0 if not. The last entry is the number of chests claimed after
    /// the last level.
    /// </summary>
    public ObservableCollection<int> BPStandardRewardTaken { get; } = [];

    /// <summary>For each level of the season, 1 if its golden reward was claimed and 0 if not.</summary>
    public ObservableCollection<int> BPPremiumRewardTaken { get; } = [];

    /// <summary>How many pass points battles can still pay. More come back with time.</summary>
    public ReactiveProperty<int> CurrentBPBufferPoints { get; } = new();

    /// <summary>When points last came back to <see cref="CurrentBPBufferPoints"/>.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public ReactiveProperty<DateTime> LastTimeBPBufferUpdated { get; } = new();

    /// <summary>How many times today the player can still fill up <see cref="CurrentBPBufferPoints"/> for a short break.</summary>
    public int BPBufferRefreshTries { get; set; }

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public int LevelsSkipBoughtCount { get; set; }

    /// <summary>Whether the player was offered the golden rewards this season.</summary>
    public ReactiveProperty<bool> ShowedCommonBpBuyScreen { get; } = new(true);

    /// <summary>Whether the player was offered the golden rewards together with the golden quests this season.</summary>
    public ReactiveProperty<bool> ShowedOfferBpBuyScreen { get; } = new();

    /// <summary>Whether to offer the golden rewards once more, because the player has reached a level with a great one.</summary>
    public bool GridBpBuyScreenFlag { get; set; }

    /// <summary>The last level with a great golden reward that the player has reached.</summary>
    public int LastGridBpBuyNumber { get; set; }

    /// <summary>Whether the player still has to be told that a new season has begun.</summary>
    public bool NewBpSeasonToken { get; set; }

    /// <summary>Whether the record belongs to a season that is over.</summary>
    /// <param name="seasonNow">The number of the present season.</param>
    public bool HasEnded(int seasonNow) => CurrentBPSeason.Value > 0 && CurrentBPSeason.Value < seasonNow;

    /// <summary>
    /// Limits the points. After the last level, each further number of points gives a chest, so that a save changed by hand could hold
    /// chests without end.
    /// </summary>
    public void OnLoaded() => BPPoints.Value = Math.Clamp(BPPoints.Value, 0, MostPoints);
}

/// <summary>A record of the save: the player's progress in the battle pass.</summary>
[Saved("battle_pass_data")]
public sealed class BattlePassData : BattlePassRecord;

/// <summary>A record of the save: the player's progress in the champions pass.</summary>
[Saved("champions_battle_pass_data")]
public sealed class ChampionsBattlePassData : BattlePassRecord
{
    /// <summary>
    /// The kinds of extra rewards that are left for the pass's next chests. Each chest takes one of them, and an empty list is filled anew.
    /// </summary>
    public List<InventoryItem> ChestRewardPool { get; set; } = [];
}
