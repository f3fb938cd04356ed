using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Meta.Quests;

namespace Corvane.Dev.Methods;

/// <summary>Lists all quests in the save, for the developer panel.</summary>
public sealed class DebugQuestsSave(QuestsData data, QuestsConfig config)
{
    public IEnumerable<DebugQuestItem> Items =>
        new[] { data.CareerMainQuestProgress, data.CareerSubQuestProgress, data.ChallengeQuest }.OfType<QuestProgressData>()
            .Concat(data.SavedQuests).Concat(data.TestQuests).Concat(data.MetaGameQuestActivityProgress.Values.SelectMany(static day => day))
            .Select(record => config.GetQuestByID(record.ConfigId) is { } quest
                ? new DebugQuestItem(
                    record.ConfigId,
                    quest.Type,
                    quest.SectionType,
                    record.Completed,
                    record.Progress1,
                    record.RewardState,
                    data.Refreshed.Contains(record.ConfigId))
                : null)
            .OfType<DebugQuestItem>();

    /// <summary>A quest in the save, as the developer panel shows it.</summary>
    /// <param name="Progress">Null if nothing was counted yet.</param>
    /// <param name="IsRefreshed">Whether the player has got the quest in exchange for another one.</param>
    public sealed record DebugQuestItem(int Id, EQuestType Type, EQuestSectionType Section, bool Completed, int? Progress, EGiftState Reward, bool IsRefreshed)
    {
        public override string ToString() =>
            $"{Id} {Section} {Type}: {Progress?.ToString() ?? "−"}{(Completed ? $", done, {Reward}" : "")}{(IsRefreshed ? ", exchanged" : "")}";
    }
}
