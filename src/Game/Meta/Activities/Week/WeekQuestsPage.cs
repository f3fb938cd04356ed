using Corvane.Data;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.View;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Activities.Week;

/// <summary>The quests of the weekly event: a tab for each day, and the quests of the selected one.</summary>
public sealed class WeekQuestsPage(
    MetaGameQuestController week, QuestEngine engine, Func<Quest, bool, QuestCell> createCell, LocalizationManager texts) : Behaviour
{
    private const float Width = 980, TabHeight = 116, OpenTab = 268, Gap = 12;

    private readonly SceneObject _days = new("Days", Rect.Top(TabHeight + 20));
    private readonly SceneObject _list = new("List", Rect.Top(0)) { new Column { FitsContent = true, Spacing = 20, Padding = new(20, 34, 20, 40) } };
    private readonly ScrollView _scroll = new();
    private readonly InfoPanel _note = new();
    private int _day = week.Today;

    /// <summary>Raised when the player taps a quest's button, to claim its reward or to take its short break.</summary>
    public event Action<QuestCell>? Claimed, BreakWanted;

    /// <summary>Raised when the player taps the button of a golden quest without having the ticket.</summary>
    public event Action? TicketWanted;

    /// <summary>Raised when the player taps a reward to learn what it is.</summary>
    public event Action<InventoryItem>? Asked;

    /// <summary>Shows the days and the quests as they are now.</summary>
    public void Show()
    {
        foreach (var place in (SceneObject[])[_days, _list])
            place.Clear();
        var x = 0f;
        for (var day = 0; day < MetaGameQuestController.Days; day++) x += AddDay(day, x) + Gap;
        foreach (var quest in week.QuestsOf(_day).OrderBy(PlaceOf)) AddQuest(quest);
        if (IsDone(_day)) _list.Add(Parts.Sentence(Rect.At(0, 0, Width, 400), Praise(), Lettering.Loud(52)));
    }

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Sheet", Rect.Fill(top: TabHeight)) { new Visual(new PanelLook(Palette.Paper) { Radius = 44 }) });
        Object.Add(_days);
        Object.Add(new SceneObject("Quests", Rect.Fill(6, TabHeight + 8, 6)) { _list, _scroll });
        Object.Add(new SceneObject("Note", Rect.At(216, TabHeight + 24, 600, 96)) { _note });
        KeepTrue(() => Choose(week.Today), () => week.Today);
    }

    /// <summary>Whether all quests of a day are claimed. Golden ones don't count if the player has no ticket.</summary>
    private bool IsDone(int day) => !week.QuestsOf(day).Any(engine.IsRewardUnlocked);

    /// <summary>The text for a day whose quests are all claimed. It tells what comes next.</summary>
    private string Praise() =>
        week.CanTake ? texts.GetLocalization("WEEK_DONE", "Events")
        : week.Today == MetaGameQuestController.Days - 1 ? texts.GetLocalization("WEEK_OVER", "Events")
        : texts.GetLocalization("QUESTS_ALL_DONE", "Ui");

    /// <summary>Marks the quests of the selected day as seen when the player leaves the page.</summary>
    protected override void OnDisabled() => week.MarkSeen(_day);

    private static int PlaceOf(Quest quest) => quest switch
    {
        { Config.Type: EQuestType.WatchAds } => 0,
        { IsCompleted: true, Record.IsPremium: false } => 1,
        { IsCompleted: true } => 2,
        _ => 3,
    };

    /// <summary>Adds the tab of a day at <paramref name="x"/>.</summary>
    /// <returns>The width of the tab.</returns>
    private float AddDay(int day, float x)
    {
        var small = (Rect.Width - OpenTab - (MetaGameQuestController.Days - 1) * Gap) / (MetaGameQuestController.Days - 1);
        if (day == _day)
        {
            var note = day == week.Today ? texts.GetLocalization("TODAY", "Ui") : "";
            _days.Add(Parts.Show(
                Rect.At(x, 0, OpenTab, TabHeight + 8), new OpenDayLook(texts.GetLocalization("DAY_NUMBER", "Events").With(day + 1).ToUpper(texts), note)));
            return OpenTab;
        }
        var isOpen = day < week.OpenDays;
        var isDone = isOpen && IsDone(day);
        var tab = Parts.Button(
            Rect.At(x, 22, small, TabHeight - 42), new ButtonLook { Tones = isOpen ? Palette.Purple : Palette.Grey, Lip = 10 }, () => Choose(day));
        tab.Name = $"Day {day + 1}";
        tab.Add(Parts.Text(
            Rect.At(isOpen && !isDone ? 0 : 12, 8, isOpen && !isDone ? small : small / 2 - 8, TabHeight - 58), $"{day + 1}", Lettering.Loud(56)));
        if (!isOpen || isDone) tab.Add(Parts.Picture(Rect.At(small / 2, 6, 62, 62), isDone ? "ui/check" : "ui/lock"));
        if (isOpen && week.ReadyOn(day) is > 0 and var ready) tab.Add(Parts.Marker(Palette.Red, $"{ready}"));
        else if (isOpen && week.HasNew(day)) tab.Add(Parts.Marker(Palette.Orange, radius: 18));
        _days.Add(tab);
        return small;
    }

    private void AddQuest(Quest quest)
    {
        var cell = createCell(quest, false);
        cell.Claimed += claimed => Claimed?.Invoke(claimed);
        cell.BreakWanted += wanted => BreakWanted?.Invoke(wanted);
        cell.PassWanted += _ => TicketWanted?.Invoke();
        cell.Asked += item => Asked?.Invoke(item);
        _list.Add(new SceneObject($"Quest {quest.Config.Id}", Rect.At(0, 0, Width, QuestCell.Height)) { cell });
    }

    private void Choose(int day)
    {
        if (day >= week.OpenDays)
        {
            var left = week.BeforeActivityEndTime - TimeSpan.FromDays(MetaGameQuestController.Days - day);
            _note.Show(texts.GetLocalization("QUESTS_NEW_IN", "Ui").With(texts.SetTimeParameter(left)), "ui/lock");
            return;
        }
        var last = _day;
        _day = day;
        _scroll.JumpTo(0);
        Show();
        week.MarkSeen(last);
    }
}
