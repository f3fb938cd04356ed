using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Meta.Quests;

namespace Corvane.Dev.Methods;

/// <summary>All quests that are saved, in one flat list to look at.</summary>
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

    /// <param name="Progress">Nothing as long as nothing was counted.</param>
    /// <param name="IsRefreshed">It came in exchange for another one.</param>
    public sealed record DebugQuestItem(int Id, EQuestType Type, EQuestSectionType Section, bool Completed, int? Progress, EGiftState Reward, bool IsRefreshed)
    {
        public override string ToString() =>
            $"{Id} {Section} {Type}: {Progress?.ToString() ?? "−"}{(Completed ? $", done, {Reward}" : "")}{(IsRefreshed ? ", exchanged" : "")}";
    }
}
