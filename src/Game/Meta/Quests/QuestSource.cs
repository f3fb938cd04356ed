using Corvane.Meta.Quests.View;
using Corvane.Meta.Rewards.Sources;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Quests;

/// <summary>Lists the player's daily and season quests as places where the items that they pay can be had.</summary>
public sealed class QuestSource(QuestController quests, QuestEngine engine, LocalizationManager texts) : IItemSource
{
    public int Order => 30;

    public IEnumerable<ItemPlace> FindPlaces() =>
        quests.DayQuests.Concat(quests.SeasonQuests).Where(engine.IsRewardUnlocked).Select(quest => new ItemPlace(
            texts.GetLocalization("BUTTON_QUESTS", "Ui"),
            "ui/quests",
            Palette.Purple,
            engine.GetRewards(quest.Config),
            screens => screens.ShowOnce<QuestsScreen>(screen => screen.Initialize(quest))));
}
