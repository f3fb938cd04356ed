/*
 * Presents unseen quest progress one banner at a time, when the menu flow calls Show. Each change
 * in the quest engine asks the flow again. A banner that isn't tapped gives way to the next one,
 * while a tap ends the loop and opens a screen.
 */
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Week;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Quests.View;

/// <summary>A banner on the battle tab that shows quests with new progress, at most two in a row. A tap opens the screen of the quest.</summary>
public sealed class QuestProgressController(
    UnseenQuestProgress quests,
    MetaGameQuestController week,
    QuestEngine engine,
    Func<Quest, QuestProgressView> createView,
    MenuFlow flow,
    Screens screens) : BattleTabBanner, IMenuNews
{
    private const int Most = 2;
    private const float Rest = 0.8f;

    public int Order => 21;

    public bool IsDue => quests.All.Any();

    public override Rect Place => Rect.At(190, 460, 680, 208);

    public async Task Show()
    {
        for (var shown = 0; IsAlive && shown < Most && quests.All.FirstOrDefault() is { } quest; shown++)
        {
            var view = createView(quest);
            // The view copies ShownCount when it is created, so it has to exist before the quest
            // is marked. Otherwise the bar could lose its starting point.
            quests.MarkShown(quest);
            if (!await Present("Quest progress", QuestProgressView.GrowingSeconds + Rest, new SceneObject("Quest", Rect.Fill(0, 0, 44)) { view })) continue;
            if (!IsAlive) return;
            // The player is about to see the quests anyway, so the rest need no banner.
            foreach (var other in quests.All.ToArray()) quests.MarkShown(other);
            await (quest.Section == EQuestSectionType.EventQuest_01
                ? week.Open(screens)
                : screens.ShowScreenOnMainLayer<QuestsScreen>(screen => screen.Initialize(quest)));
            return;
        }
    }

    protected override void OnAwake() => Keep(engine.Changed.Listen(flow.Ask));
}
