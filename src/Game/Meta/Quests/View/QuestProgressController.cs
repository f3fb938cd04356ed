using System.Numerics;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Week;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Quests.View;

/// <summary>Shows on the battle tab which quests have moved, at most two in a row. A tap leads to them.</summary>
public sealed class QuestProgressController(
    QuestsInMotion quests,
    MetaGameQuestController week,
    QuestEngine engine,
    Func<Quest, QuestProgressView> createView,
    MenuFlow flow,
    Screens screens) : BattleTabWidget, IMenuNews
{
    private const int Most = 2;
    private const float Width = 700, Height = 208, Rest = 0.8f, SlideSeconds = 0.25f;

    private bool _isDismissed;

    public int Order => 21;

    public bool IsDue => quests.All.Any();

    public override Rect Place => Rect.At(190, 460, Width, Height);

    public async Task Show()
    {
        for (var shown = 0; IsAlive && shown < Most && quests.All.FirstOrDefault() is { } quest; shown++)
        {
            if (await Show(quest)) continue;
            if (!IsAlive) return;
            foreach (var other in quests.All.ToArray()) quests.MarkShown(other);
            await (quest.Section == EQuestSectionType.EventQuest_01
                ? week.Open(screens)
                : screens.ShowScreenOnMainLayer<QuestsScreen>(screen => screen.Initialize(quest)));
            return;
        }
    }

    protected override void OnAwake() => Keep(engine.Changed.Listen(flow.Ask));

    /// <returns>Whether the next one may come: the player didn't tap.</returns>
    private async Task<bool> Show(Quest quest)
    {
        var (isTapped, area) = (false, new PointerArea());
        _isDismissed = false;
        area.Clicked += () => isTapped = true;
        var panel = new SceneObject("Quest progress", Rect.At(0, 0, Width, Height))
        {
            area,
            new Visual(new PanelLook { Radius = 34 }),
            new SceneObject("Quest", Rect.Fill(0, 0, 44)) { createView(quest) },
            Parts.Button(Rect.At(Width - 70, -26, 76, 70), new("×") { Tones = Palette.Red, Lip = 7, TextSize = 70 }, () => _isDismissed = true),
        };
        Object.Add(panel);
        Object.MoveToFront();
        quests.MarkShown(quest);
        var place = panel.Rect!.Position;
        (panel.Alpha, panel.Rect.Position) = (0, place + new Vector2(0, 60));
        panel.Play(new Sequence().Then(panel.FadeTo(1, SlideSeconds), panel.MoveTo(place, SlideSeconds, Ease.Back)));
        var end = Stage.Clock.RealTime + QuestProgressView.GrowingSeconds + Rest;
        await Stage.Waits.Until(() => isTapped || _isDismissed || Stage.Clock.RealTime >= end, this);
        panel.Destroy();
        return !isTapped;
    }
}
