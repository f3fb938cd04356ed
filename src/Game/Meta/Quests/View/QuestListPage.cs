using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Animation;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Quests.View;

/// <summary>A page of the quests screen. It lists the season quests, or the daily quests between their chest and the test quests.</summary>
public sealed class QuestListPage(
    QuestController days,
    TestQuestController tests,
    Func<Quest, bool, QuestCell> createCell,
    Func<Quest, QuestChestCell> createChest,
    Func<Quest, int, TestQuestColumn> createColumn,
    UIData ui,
    LocalStorage storage,
    LocalizationManager texts) : Behaviour
{
    private const float Width = 980, Between = 0.04f;

    private readonly SceneObject _list = new("List", Rect.Top(0)) { new Column { FitsContent = true, Spacing = 20, Padding = new(0, 24, 0, 40) } };
    private readonly ScrollView _scroll = new();

    public event Action<Quest>? Claimed;

    public event Action<QuestCell>? BreakWanted, Replaced, PassWanted;

    public event Action<InventoryItem>? Asked;

    /// <param name="isAnother">Whether the player has just turned to this page. Then the quests appear one after the other, from the top.</param>
    public void Show(EQuestSectionType page, bool isAnother)
    {
        _list.Clear();
        var quests = (page == EQuestSectionType.Day ? days.DayQuests : days.SeasonQuests)
            .OrderByDescending(static quest => quest.Config.Id == QuestLoader.BreakQuest).ThenByDescending(static quest => quest.Share).ToArray();
        if (quests.FirstOrDefault(static quest => quest.Config.Id == QuestLoader.ChestQuest) is { } chest) AddChest(chest);
        foreach (var quest in quests)
            if (quest.Config.Id != QuestLoader.ChestQuest) AddCell(quest);
        if (page == EQuestSectionType.Day) AddTests();
        if (_list.Children.All(static cell => !cell.IsAlive))
            _list.Add(Parts.Sentence(Rect.At(0, 0, Width, 400), texts.GetLocalization("QUESTS_ALL_DONE", "Ui"), Lettering.Loud(52)));
        if (!isAnother) return;
        _scroll.JumpTo(0);
        // No scrolling while a reward can be claimed: its button would move away from the finger.
        if (page == EQuestSectionType.Day && !quests.Any(static quest => quest.IsReady) && !ui.ShowedDailyQuestTabAutoScroll.Value) Forget(ShowAll());
        foreach (var (i, cell) in _list.Children.Where(static cell => cell.IsAlive).Index())
        {
            (cell.Alpha, cell.Transform.Scale) = (0, 0.9f);
            cell.Play(new Sequence().Wait(i * Between).Then(cell.FadeTo(1, 0.12f), cell.ScaleTo(1, 0.22f, Ease.Back)));
        }
    }

    /// <summary>Scrolls to a quest in the next frame, because the layout places the cells only at the end of this one.</summary>
    public async Task GoTo(Quest quest)
    {
        await Stage.Waits.NextFrame(this);
        if (IsAlive && _list.Find($"Quest {quest.Config.Id}") is { IsAlive: true } cell) _scroll.Centre(cell, seconds: 0.4f);
    }

    protected override void OnAwake() => Object.Add(new SceneObject("Scroll", Rect.Fill()) { _list, _scroll });

    /// <summary>Scrolls the list to its end and back, to show that it is longer than the screen. Each player sees this only once.</summary>
    private async Task ShowAll()
    {
        // Whoever has scrolled already knows that, and whoever came to see a quest wants to stay there.
        if (await Stage.Waits.Seconds(0.5f, this) || _scroll.Offset > 0) return;
        ui.ShowedDailyQuestTabAutoScroll.Value = true;
        storage.Save(ui);
        await _scroll.JumpTo(_scroll.MaxOffset, 0.9f).WhenDone();
        if (IsAlive && _scroll.Offset == _scroll.MaxOffset) _scroll.JumpTo(0, 0.6f);
    }

    private void AddChest(Quest quest)
    {
        var cell = createChest(quest);
        var item = new SceneObject($"Quest {quest.Config.Id}", Rect.At(0, 0, Width, QuestChestCell.Height)) { cell };
        cell.Claimed += () => Claimed?.Invoke(quest);
        cell.Asked += () => Asked?.Invoke(quest.Config.Rewards[0]);
        _list.Add(item);
    }

    private void AddCell(Quest quest)
    {
        var cell = createCell(quest, false);
        cell.Claimed += claimed => Claimed?.Invoke(quest);
        cell.BreakWanted += wanted => BreakWanted?.Invoke(wanted);
        cell.Replaced += replaced => Replaced?.Invoke(replaced);
        cell.PassWanted += wanted => PassWanted?.Invoke(wanted);
        cell.Asked += item => Asked?.Invoke(item);
        _list.Add(new SceneObject($"Quest {quest.Config.Id}", Rect.At(0, 0, Width, QuestCell.Height)) { cell });
    }

    private void AddTests()
    {
        const float gap = 16;
        var columns = tests.ColumnQuests.ToArray();
        if (columns.Length == 0) return;
        var width = (Width - gap * (columns.Length - 1)) / columns.Length;
        var row = new SceneObject("Test quests", Rect.At(0, 0, Width, TestQuestColumn.Height));
        foreach (var (i, quest) in columns.Index())
        {
            var column = createColumn(quest, i + 1);
            var item = new SceneObject($"Quest {quest.Config.Id}", Rect.At(i * (width + gap), 0, width, TestQuestColumn.Height)) { column };
            column.Claimed += () => Claimed?.Invoke(quest);
            column.Asked += reward => Asked?.Invoke(reward);
            row.Add(item);
        }
        _list.Add(row);
        if (tests.RowQuest is { } all) AddCell(all);
    }
}
