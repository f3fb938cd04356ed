using System.Collections.ObjectModel;
using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records.Activities;

/// <summary>A record of the save: the rewards and the ticket of the quest week.</summary>
[Saved("meta_game_quests_data")]
public sealed class MetaGameQuestsData : ISaveData
{
    /// <summary>
    /// Has a 1 for each reward of the quest week's track that the player has claimed. The length of the list is the index of the next
    /// reward.
    /// </summary>
    public ObservableCollection<int> MetaGameQuestActivityRewardTaken { get; } = [];

    /// <summary>Whether the player has the ticket with which golden quests of the week pay their rewards.</summary>
    public ReactiveProperty<bool> IsPremiumMetaGameQuest { get; } = new();
}

/// <summary>The tabs of the summon screen: one for each of the week's two legendary towers, and one for common summons.</summary>
public enum ESummonTabCode
{
    FirstLegend = 0,
    SecondLegend = 1,
    Common = 2,
}

/// <summary>A record of the save: what the player has summoned, and the legendary towers of the week.</summary>
[Saved("meta_game_summon_data")]
public sealed class MetaGameSummonData : ISaveData
{
    /// <summary>How many summons the player has made on the common tab.</summary>
    public ReactiveProperty<int> CommonSummonGenerationCount { get; } = new();

    /// <summary>How many cards of each tower the common tab has given, as in 21:3,5:1.</summary>
    public ReactiveProperty<string> CommonSummonGenerationHistory { get; } = new("");

    /// <summary>
    /// The ids of the legendary towers that were offered so far. The last two are those of this week. When all towers have had their turn,
    /// the list begins again.
    /// </summary>
    [JsonConverter(typeof(IdArrayConverter))]
    public ReactiveProperty<int[]> LegendCardsForSummon { get; } = new([]);

    /// <summary>How many summons the player has made on the tabs of legendary towers.</summary>
    public ReactiveProperty<int> LegendSummonGenerationCount { get; } = new();

    /// <summary>How many cards of each tower the tabs of legendary towers have given, as in 21:3,5:1.</summary>
    public ReactiveProperty<string> LegendSummonGenerationHistory { get; } = new("");

    /// <summary>The Monday of the week for which the last two legendary towers were drawn.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime LastLegendCardForSummonGenerated { get; set; }

    /// <summary>How many summons for a short break are left on each tab.</summary>
    public Dictionary<ESummonTabCode, int> AdsSummonCount { get; set; } =
        Enum.GetValues<ESummonTabCode>().ToDictionary(tab => tab, _ => 3);

    /// <summary>When the player last summoned for a short break on each tab, in ticks. A day later, all of these summons are back.</summary>
    public Dictionary<ESummonTabCode, long> AdsSummonLastRefreshTime { get; set; } =
        Enum.GetValues<ESummonTabCode>().ToDictionary(tab => tab, _ => 0L);
}

/// <summary>A record of the save about suggested decks.</summary>
[Saved("meta_game_decks_data")]
public sealed class MetaGameDecksData : ISaveData
{
    /// <summary>Whether the player has chosen a suggested deck with a legendary tower that he doesn't have. The shop then offers him one.</summary>
    public ReactiveProperty<bool> WasUseDeckGeneratorWithNotFoundLegendaryCharacter { get; } = new();
}
