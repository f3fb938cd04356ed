using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records;

/// <summary>A record of the save: the player's progress and tickets in co-op.</summary>
[Saved("coop_player_data")]
public sealed class CoopPlayerData : ISaveData
{
    public int GoldenTickets { get; set; }

    public int SilverTickets { get; set; }

    /// <summary>How many battles against rivals the player has won since one of them brought golden tickets.</summary>
    public int PvpWithoutRewardStreak { get; set; }

    /// <summary>How many wins against rivals have brought golden tickets since the daily tickets came back.</summary>
    public int GotPvpRewardCount { get; set; }

    public List<CoopChapterData> Chapters { get; set; } = [];

    /// <summary>When the next daily tickets come.</summary>
    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime RestoreTicketsDate { get; set; }

    /// <summary>Whether the menu has invited the player to his first co-op battle.</summary>
    public bool ShowedCoopInvite { get; set; }

    public CoopChapterData? GetChapter(int number) => Chapters.Find(chapter => chapter.Number == number);

    /// <summary>Returns the record of a stage, and adds it if there is none.</summary>
    public CoopStageData GetOrAddStage(int chapter, int stage)
    {
        if (GetChapter(chapter) is not { } chapterData) Chapters.Add(chapterData = new() { Number = chapter });
        if (chapterData.GetStage(stage) is not { } stageData) chapterData.Stages.Add(stageData = new() { Number = stage });
        return stageData;
    }
}

/// <summary>What the save knows of a co-op chapter.</summary>
public sealed class CoopChapterData
{
    public int Number { get; set; }

    public List<CoopStageData> Stages { get; set; } = [];

    /// <summary>Whether the player has claimed the chapter's chest.</summary>
    public bool HasRewardClaimed { get; set; }

    public bool IsCompleted => Stages.TrueForAll(stage => stage.IsCompleted);

    public CoopStageData? GetStage(int number) => Stages.Find(stage => stage.Number == number);
}

/// <summary>What the save knows of a co-op stage.</summary>
public sealed class CoopStageData
{
    public int Number { get; set; }

    public bool IsCompleted { get; set; }

    /// <summary>Whether the player has claimed the stage's chest.</summary>
    public bool HasRewardClaimed { get; set; }

    /// <summary>The number of the game day on which the player last played the stage.</summary>
    public int LastGameDayPlayed { get; set; }

    /// <summary>The difficulty of the bot that plays the partner. The higher it is, the stronger the partner.</summary>
    public int BotDifficulty { get; set; }

    public int StagePlayedCount { get; set; }

    /// <summary>Counts a battle on the stage. A win completes the stage, and a defeat changes the partner's difficulty.</summary>
    public void HandleStageFinish(EBattleResultType result, int additionalDifficulty)
    {
        if (result == EBattleResultType.LOSE) BotDifficulty += additionalDifficulty;
        if (result == EBattleResultType.WON) IsCompleted = true;
        StagePlayedCount++;
    }
}
