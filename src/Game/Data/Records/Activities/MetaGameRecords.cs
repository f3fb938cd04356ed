using System.Collections.ObjectModel;
using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records.Activities;

[Saved("meta_game_quests_data")]
public sealed class MetaGameQuestsData : ISaveData
{
    /// <summary>One entry for each step of the quest event: 1 when its reward was taken.</summary>
    public ObservableCollection<int> MetaGameQuestActivityRewardTaken { get; } = [];

    public ReactiveProperty<bool> IsPremiumMetaGameQuest { get; } = new();
}

public enum ESummonTabCode
{
    FirstLegend = 0,
    SecondLegend = 1,
    Common = 2,
}

[Saved("meta_game_summon_data")]
public sealed class MetaGameSummonData : ISaveData
{
    public ReactiveProperty<int> CommonSummonGenerationCount { get; } = new();

    /// <summary>Cards drawn so far: tower and count as 21:3,5:1.</summary>
    public ReactiveProperty<string> CommonSummonGenerationHistory { get; } = new("");

    /// <summary>The legends on offer so far, the week's pair at the end.</summary>
    [JsonConverter(typeof(IdArrayConverter))]
    public ReactiveProperty<int[]> LegendCardsForSummon { get; } = new([]);

    public ReactiveProperty<int> LegendSummonGenerationCount { get; } = new();

    public ReactiveProperty<string> LegendSummonGenerationHistory { get; } = new("");

    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime LastLegendCardForSummonGenerated { get; set; }

    /// <summary>Summons for a break that are left today.</summary>
    public Dictionary<ESummonTabCode, int> AdsSummonCount { get; set; } =
        Enum.GetValues<ESummonTabCode>().ToDictionary(tab => tab, _ => 3);

    public Dictionary<ESummonTabCode, long> AdsSummonLastRefreshTime { get; set; } =
        Enum.GetValues<ESummonTabCode>().ToDictionary(tab => tab, _ => 0L);
}

[Saved("meta_game_decks_data")]
public sealed class MetaGameDecksData : ISaveData
{
    public ReactiveProperty<bool> WasUseDeckGeneratorWithNotFoundLegendaryCharacter { get; } = new();
}
