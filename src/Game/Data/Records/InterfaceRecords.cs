using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

/// <summary>A record of the save: how far the player has got in the tutorial, and whether he gets help in battle.</summary>
[Saved("tutorial_data")]
public sealed class TutorialData : ISaveData
{
    public ReactiveProperty<bool> FinishedTutorial { get; } = new();

    /// <summary>
    /// Whether the player has finished the lesson in battle, with which the tutorial begins. The rest of it takes place in the menu.
    /// </summary>
    public ReactiveProperty<bool> FinishedGameTutorial { get; } = new();

    /// <summary>Whether hints tell the player what to do next in battle.</summary>
    public ReactiveProperty<bool> ShowGameHelp { get; } = new(true);

    /// <summary>Whether the player still has to learn how to use his hero's skill.</summary>
    public ReactiveProperty<bool> ShowHeroSkillHelp { get; } = new(true);

    /// <summary>Whether the player hasn't finished the tutorial yet.</summary>
    [JsonIgnore]
    public bool IsActive => !FinishedTutorial.Value;

    /// <summary>Whether the next battle is the lesson of the tutorial.</summary>
    [JsonIgnore]
    public bool IsGameTutorial => IsActive && !FinishedGameTutorial.Value;
}

/// <summary>A record of the save: which hints and tips the player has seen.</summary>
[Saved("ui_data")]
public sealed class UIData : ISaveData
{
    public ReactiveProperty<int> CountOpenedQuestsScreen { get; } = new();

    /// <summary>The id of the tip that was last shown while a battle was loading, so that the next one is another; −1 for none.</summary>
    public ReactiveProperty<int> LastShowedAdviceId { get; } = new(-1);

    /// <summary>How many tips the player has seen of those that come in a fixed order.</summary>
    public ReactiveProperty<int> ShowedFixedAdvice { get; } = new();

    /// <summary>How often the player got general advice after a defeat.</summary>
    public ReactiveProperty<int> ShowedAdviceItemOfLoseScreen { get; } = new();

    /// <summary>How many result screens in a row haven't offered a chest.</summary>
    public ReactiveProperty<int> ResultScreenWithoutReward { get; } = new();

    /// <summary>Whether the player took the last chest that a result screen has offered.</summary>
    public ReactiveProperty<bool> IsClaimLastHelperChest { get; } = new();

    /// <summary>How often a finger has shown the player how to close the rating screen.</summary>
    public ReactiveProperty<int> CloseScreenRatingFingerRepeatedCount { get; } = new();

    /// <summary>Whether a finger has shown the player how to claim a reward of the rating track.</summary>
    public ReactiveProperty<bool> ShowedGiftItemRatingFinger { get; } = new();

    /// <summary>Whether the player knows that he can read about towers in battle.</summary>
    public ReactiveProperty<bool> ShowedPostTutorWikiTower { get; } = new();

    /// <summary>Whether the player knows that he can read about the next boss in battle.</summary>
    public ReactiveProperty<bool> ShowedPostTutorWikiBoss { get; } = new();

    /// <summary>When the player last saw the draw of the week's faction, in ticks; −1 for never.</summary>
    public ReactiveProperty<long> FactionFakeGenerationOpenedTime { get; } = new(-1);

    /// <summary>Whether the player was told that his hero has empty slots for gear that he owns.</summary>
    public ReactiveProperty<bool> ShowedInfoEquippedScreen { get; } = new();

    /// <summary>Whether the list of daily quests has scrolled by itself to show the player all of them. It does so once.</summary>
    public ReactiveProperty<bool> ShowedDailyQuestTabAutoScroll { get; } = new();

    /// <summary>How many times today the player can still get back the rating of a defeat for a short break.</summary>
    public int SaveLoseRatingWithAdsTries { get; set; }
}

/// <summary>A record of the save: when the player was asked to rate the game, and his answer.</summary>
[Saved("rate_us_data")]
public sealed class RateUsData : ISaveData
{
    public ReactiveProperty<bool> AcceptedRateUs { get; } = new();

    public ReactiveProperty<int> RateUsShowCount { get; } = new();

    public ReactiveProperty<int> LastGameDayRateUsShowed { get; } = new(-3);

    /// <summary>The number of stars that the player has given.</summary>
    public int ResultRating { get; set; }
}
