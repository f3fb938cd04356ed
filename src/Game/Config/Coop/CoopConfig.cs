using System.Globalization;
using Corvane.Data;

namespace Corvane.Config.Coop;

/// <summary>The stages of co-op, in which a player and a partner hold out together, and their rewards.</summary>
public sealed class CoopConfig : LookupConfig
{
    private CoopStageData[] _stages = [];

    public required IReadOnlyList<CoopStageRewardData> RewardData { get; init; }

    public required IReadOnlyList<CoopBotSettingsForClearedStages> BotSettingsForClearedStages { get; init; }

    public required CoopTicketsConfig TicketsConfig { get; init; }

    public required CoopUIConfig UIConfig { get; init; }

    /// <summary>The waves of each stage. The keys have the form "Stage_chapter_stage", as in "Stage_1_3".</summary>
    public required IReadOnlyDictionary<string, CoopWaveRow[]> Stages { get; init; }

    /// <summary>The waves of all stages.</summary>
    public IReadOnlyList<CoopStageData> StageData => _stages;

    /// <summary>Returns the waves of a stage. If there is no such stage, logs an error and returns the first one.</summary>
    public CoopStageData GetStageData(int chapter, int stage) =>
        Found(_stages, data => data.ChapterIndex == chapter && data.StageIndex == stage, $"CoopStageData for {chapter} {stage}");

    /// <summary>Returns the rewards of a stage. If there is no such stage, logs an error and returns those of the first one.</summary>
    public CoopStageRewardData GetCoopStageRewardData(int chapter, int stage) =>
        Found(RewardData, data => data.Chapter == chapter && data.Stage == stage, $"CoopStageRewardData for {chapter} {stage}");

    /// <summary>
    /// Returns the settings of the partner on a stage that the player has completed before. A stage without settings has those of the first
    /// one.
    /// </summary>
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

/// <summary>The rewards of a co-op stage, and the crit that a player needs for it.</summary>
/// <param name="WaveSoft">The gold for each completed wave.</param>
/// <param name="FirstClearMultiplier">The factor on the gold until the player has completed the stage for the first time.</param>
/// <param name="GoldMultiplier">The factor on the gold of a battle with a golden ticket.</param>
/// <param name="TicketMultiplier">The factor on the gold of a battle with a silver ticket.</param>
/// <param name="PremSoftCoeff">How much more gold the player gets with the premium status, as a share.</param>
/// <param name="PremBPPointsCoeff">How many more pass points the player gets with the premium status, as a share.</param>
/// <param name="ClearStageChest">The id of the chest for completing the stage.</param>
/// <param name="ClearChapterChest">The id of the chest for completing the chapter. Only that of the chapter's last stage counts.</param>
/// <param name="OpenStageCrit">The crit that the player needs to open the stage, in percent.</param>
/// <param name="WaveBPPoints">The pass points for each completed wave.</param>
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

/// <summary>
/// How strong the partner is on a co-op stage that the player has completed before. A range whose upper bound is below 0 stands for the
/// player's own value.
/// </summary>
public sealed record CoopBotSettingsForClearedStages(
    int Stage,
    [Limits(-1)] IntRange CritDamage,
    [Limits(-1)] IntRange PawnLevel,
    [Limits(-1)] IntRange HeroLevel,
    [Limits(-1)] IntRange Rating,
    IntRange CheatMultiplierDamage);
