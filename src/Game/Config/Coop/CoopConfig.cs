using System.Globalization;
using Corvane.Data;

namespace Corvane.Config.Coop;

/// <summary>The stages that two players hold together.</summary>
public sealed class CoopConfig : LookupConfig
{
    private CoopStageData[] _stages = [];

    public required IReadOnlyList<CoopStageRewardData> RewardData { get; init; }

    public required IReadOnlyList<CoopBotSettingsForClearedStages> BotSettingsForClearedStages { get; init; }

    public required CoopTicketsConfig TicketsConfig { get; init; }

    public required CoopUIConfig UIConfig { get; init; }

    /// <summary>Rows by "Stage_chapter_stage".</summary>
    public required IReadOnlyDictionary<string, CoopWaveRow[]> Stages { get; init; }

    public IReadOnlyList<CoopStageData> StageData => _stages;

    public CoopStageData GetStageData(int chapter, int stage) =>
        Found(_stages, data => data.ChapterIndex == chapter && data.StageIndex == stage, $"CoopStageData for {chapter} {stage}");

    public CoopStageRewardData GetCoopStageRewardData(int chapter, int stage) =>
        Found(RewardData, data => data.Chapter == chapter && data.Stage == stage, $"CoopStageRewardData for {chapter} {stage}");

    /// <summary>The first row for a stage without one.</summary>
    public CoopBotSettingsForClearedStages GetBotSettingsForStage(int stage) =>
        BotSettingsForClearedStages.FirstOrDefault(settings => settings.Stage == stage) ?? BotSettingsForClearedStages[0];

    internal void Initialize() => _stages = [.. Stages.Select(sheet => sheet.Key.Split('_') is [_, var chapter, var stage]
        ? new CoopStageData(int.Parse(chapter, CultureInfo.InvariantCulture), int.Parse(stage, CultureInfo.InvariantCulture), sheet.Value)
        : throw new InvalidDataException($"\"{sheet.Key}\" names no chapter and stage."))];

    private T Found<T>(IReadOnlyList<T> list, Func<T, bool> isWanted, string wanted)
    {
        if (list.FirstOrDefault(isWanted) is { } found) return found;
        Logger.PrintError($"CoopConfig -> Cant find {wanted}");
        return list[0];
    }
}

/// <summary>What a stage pays.</summary>
/// <param name="WaveSoft">Gold for each completed wave.</param>
/// <param name="FirstClearMultiplier">On the gold, until the stage is completed for the first time.</param>
/// <param name="GoldMultiplier">On the gold of a battle with a golden ticket.</param>
/// <param name="TicketMultiplier">On the gold of a battle with a silver ticket.</param>
/// <param name="PremSoftCoeff">The share of the gold that the premium status adds.</param>
/// <param name="PremBPPointsCoeff">The same for pass points.</param>
/// <param name="OpenStageCrit">The player's crit that opens the stage.</param>
public sealed record CoopStageRewardData(
    int Chapter,
    int Stage,
    [Limits(1)] int WaveSoft,
    int WaveCount,
    [Limits(1)] int FirstClearMultiplier,
    [Limits(1)] int GoldMultiplier,
    [Limits(1)] int TicketMultiplier,
    float PremSoftCoeff,
    float PremBPPointsCoeff,
    int ClearStageChest,
    int ClearChapterChest,
    int OpenStageCrit,
    int WaveBPPoints);

/// <summary>The partner on a stage that was completed before. A range that ends below 0 stands for the player's own value.</summary>
public sealed record CoopBotSettingsForClearedStages(
    int Stage,
    [Limits(-1)] IntRange CritDamage,
    [Limits(-1)] IntRange PawnLevel,
    [Limits(-1)] IntRange HeroLevel,
    [Limits(-1)] IntRange Rating,
    IntRange CheatMultiplierDamage);
