using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records;

[Saved("coop_player_data")]
public sealed class CoopPlayerData : ISaveData
{
    public int GoldenTickets { get; set; }

    public int SilverTickets { get; set; }

    public int PvpWithoutRewardStreak { get; set; }

    public int GotPvpRewardCount { get; set; }

    public List<CoopChapterData> Chapters { get; set; } = [];

    /// <summary>From when on the next daily tickets are due.</summary>
    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime RestoreTicketsDate { get; set; }

    public bool ShowedCoopInvite { get; set; }

    public CoopChapterData? GetChapter(int number) => Chapters.Find(chapter => chapter.Number == number);

    /// <summary>The record of a stage that was perhaps never played.</summary>
    public CoopStageData GetOrAddStage(int chapter, int stage)
    {
        if (GetChapter(chapter) is not { } chapterData) Chapters.Add(chapterData = new() { Number = chapter });
        if (chapterData.GetStage(stage) is not { } stageData) chapterData.Stages.Add(stageData = new() { Number = stage });
        return stageData;
    }
}

public sealed class CoopChapterData
{
    public int Number { get; set; }

    public List<CoopStageData> Stages { get; set; } = [];

    public bool HasRewardClaimed { get; set; }

    public bool IsCompleted => Stages.TrueForAll(stage => stage.IsCompleted);

    public CoopStageData? GetStage(int number) => Stages.Find(stage => stage.Number == number);
}

public sealed class CoopStageData
{
    public int Number { get; set; }

    public bool IsCompleted { get; set; }

    public bool HasRewardClaimed { get; set; }

    public int LastGameDayPlayed { get; set; }

    public int BotDifficulty { get; set; }

    public int StagePlayedCount { get; set; }

    public void HandleStageFinish(EBattleResultType result, int additionalDifficulty)
    {
        if (result == EBattleResultType.LOSE) BotDifficulty += additionalDifficulty;
        if (result == EBattleResultType.WON) IsCompleted = true;
        StagePlayedCount++;
    }
}
