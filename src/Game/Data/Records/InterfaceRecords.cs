using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

[Saved("tutorial_data")]
public sealed class TutorialData : ISaveData
{
    public ReactiveProperty<bool> FinishedTutorial { get; } = new();

    /// <summary>The part in battle is done, the part in the menu may follow.</summary>
    public ReactiveProperty<bool> FinishedGameTutorial { get; } = new();

    public ReactiveProperty<bool> ShowGameHelp { get; } = new(true);

    public ReactiveProperty<bool> ShowHeroSkillHelp { get; } = new(true);

    [JsonIgnore]
    public bool IsActive => !FinishedTutorial.Value;

    /// <summary>Whether the next battle is the one that teaches the game.</summary>
    [JsonIgnore]
    public bool IsGameTutorial => IsActive && !FinishedGameTutorial.Value;
}

/// <summary>Hints, advice and guides that were shown.</summary>
[Saved("ui_data")]
public sealed class UIData : ISaveData
{
    public ReactiveProperty<int> CountOpenedQuestsScreen { get; } = new();

    public ReactiveProperty<int> LastShowedAdviceId { get; } = new(-1);

    public ReactiveProperty<int> ShowedFixedAdvice { get; } = new();

    public ReactiveProperty<int> ShowedAdviceItemOfLoseScreen { get; } = new();

    /// <summary>Result screens in a row without a chest.</summary>
    public ReactiveProperty<int> ResultScreenWithoutReward { get; } = new();

    public ReactiveProperty<bool> IsClaimLastHelperChest { get; } = new();

    public ReactiveProperty<int> CloseScreenRatingFingerRepeatedCount { get; } = new();

    public ReactiveProperty<bool> ShowedGiftItemRatingFinger { get; } = new();

    public ReactiveProperty<bool> ShowedPostTutorWikiTower { get; } = new();

    public ReactiveProperty<bool> ShowedPostTutorWikiBoss { get; } = new();

    public ReactiveProperty<long> FactionFakeGenerationOpenedTime { get; } = new(-1);

    public ReactiveProperty<bool> ShowedInfoEquippedScreen { get; } = new();

    public ReactiveProperty<bool> ShowedDailyQuestTabAutoScroll { get; } = new();

    /// <summary>How often today a break can still save the rating of a defeat.</summary>
    public int SaveLoseRatingWithAdsTries { get; set; }
}

[Saved("rate_us_data")]
public sealed class RateUsData : ISaveData
{
    public ReactiveProperty<bool> AcceptedRateUs { get; } = new();

    public ReactiveProperty<int> RateUsShowCount { get; } = new();

    public ReactiveProperty<int> LastGameDayRateUsShowed { get; } = new(-3);

    public int ResultRating { get; set; }
}
