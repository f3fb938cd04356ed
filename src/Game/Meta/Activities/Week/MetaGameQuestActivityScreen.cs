using Corvane.Data;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.View;
using Corvane.Meta.Rewards;
using Corvane.Services.Ads;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Activities.Week;

/// <summary>The week's quests, day by day, and the track that their loot fills.</summary>
public sealed class MetaGameQuestActivityScreen(
    MetaGameQuestController week, QuestRewardShow rewardShow, InventoryItemScreenService itemScreens, Checkout checkout, IAds ads, NoAdsService noAds, ItemPictures pictures, Func<Quest, bool, QuestCell> createCell) : ActivityPage(330)
{
    private const float Width = 980;

    private readonly SceneObject _track = new("Track", Rect.At(24, 330, 1032, 118)), _days = new("Days", Rect.At(0, 470, 1080, 110));
    private readonly SceneObject _list = new("List", Rect.Top(0)) { new Column { FitsContent = true, Spacing = 20, Padding = new(20, 30, 20, 40) } };
    private int _day;

    public override void Initialize(IMetaGameActivityController activity)
    {
        _day = week.Today;
        base.Initialize(activity);
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        _track, _days,
        new("Sheet", Rect.At(24, 590, 1032, 1360)) { new Visual(new PanelLook(Palette.Paper) { Radius = 44 }) },
        new("Quests", Rect.At(30, 600, 1020, 1320)) { _list, new ScrollView() },
    ];

    protected override void Refresh()
    {
        base.Refresh();
        foreach (var place in (SceneObject[])[_track, _days, _list])
            foreach (var old in place.Children.ToArray()) old.Destroy();
        if (!week.IsParticipates) return;
        ShowTrack();
        for (var day = 0; day < MetaGameQuestController.Days; day++) AddDay(day);
        AddTicket();
        var quests = week.QuestsOf(_day).OrderByDescending(static quest => quest.Config.Type == EQuestType.WatchAds).ThenByDescending(static quest => quest.IsReady).ToArray();
        foreach (var quest in quests) AddQuest(quest);
        if (quests.Length == 0) _list.Add(Parts.Sentence(Rect.At(0, 0, Width, 400), Text("QUESTS_ALL_DONE"), Lettering.Loud(52)));
    }

    private void ShowTrack()
    {
        var steps = week.Config.Rewards;
        var isDone = week.Step == steps.Count;
        var (step, before) = (steps[Math.Min(week.Step, steps.Count - 1)], week.Step == 0 ? 0 : steps[Math.Min(week.Step, steps.Count - 1) - 1].Loot);
        var (have, need) = (Math.Clamp(week.Loot - before, 0, step.Loot - before), step.Loot - before);
        _track.Add(new SceneObject("Ground", Rect.Fill()) { new Visual(new PanelLook(Palette.DarkPanel) { Radius = 40 }) });
        _track.Add(Parts.Text(Rect.At(14, 22, 100, 74), $"{Math.Min(week.Step + 1, steps.Count)}", Lettering.Loud(62, Palette.YellowText)));
        _track.Add(new SceneObject("Loot", Rect.At(150, 36, 470, 46)) { new Bar(Palette.Yellow) { Value = isDone ? 1 : (float)have / need, Text = isDone ? Text("TAKEN") : $"{have}/{need}" } });
        _track.Add(Parts.Picture(Rect.At(104, 16, 86, 86), "items/loot"));
        if (isDone) return;
        _track.Add(Parts.Button(Rect.At(646, 8, 100, 92), new("") { Picture = pictures.Of(step.Reward), Tones = Palette.Purple, Lip = 8 }, () => Explain(step.Reward)));
        if (week.CanTake)
            _track.Add(new SceneObject("Take", Rect.At(768, 14, 240, 80)) { new Button(new(Texts.GetLocalization("CLAIM_KEY").ToUpper(Texts)) { TextSize = 46, Lip = 10 }, Take) { Breathes = true } });
        else _track.Add(Parts.Text(Rect.At(768, 24, 240, 70), ItemCards.CountOf(step.Reward), Lettering.Loud(52)));
    }

    private void AddDay(int day)
    {
        var (isOpen, isChosen) = (day < week.OpenDays, day == _day);
        var look = new ButtonLook($"{day + 1}") { Picture = isOpen ? null : "ui/lock", Tones = !isOpen ? Palette.Grey : isChosen ? Palette.Yellow : Palette.Purple, Lip = 8, TextSize = 54 };
        var tab = Parts.Button(Rect.At(24 + day * 146, 4, 132, 92), look, () => Choose(day));
        tab.Name = $"Day {day + 1}";
        if (isOpen && week.ReadyOn(day) is > 0 and var ready) tab.Add(Parts.Marker(Palette.Red, $"{ready}"));
        _days.Add(tab);
    }

    private void AddTicket()
    {
        var place = Rect.At(766, 4, 290, 92);
        if (week.HasTicket) _days.Add(Parts.Show(place, new PillLook(Text("EVENT_TICKET"), Palette.Green.Face)));
        else
        {
            _days.Add(Parts.Button(place, checkout.PutPrice(new ButtonLook { Lip = 8 }, week.Config.Ticket), BuyTicket));
            _days.Add(Parts.Picture(Rect.At(752, -14, 84, 84), "items/golden-ticket"));
        }
    }

    private void AddQuest(Quest quest)
    {
        var cell = createCell(quest, false);
        cell.Claimed += _ => Stage.Errors.Forget("A quest of the week", rewardShow.Show(week.Claim(quest)));
        cell.BreakWanted += _ => Stage.Errors.Forget("A break of the week", TakeBreak(quest));
        cell.Asked += Explain;
        _list.Add(new SceneObject($"Quest {quest.Config.Id}", Rect.At(0, 0, Width, QuestCell.Height)) { cell });
    }

    private void Choose(int day)
    {
        if (day >= week.OpenDays) return;
        _day = day;
        Refresh();
    }

    private void BuyTicket() => Stage.Errors.Forget(nameof(MetaGameQuestActivityPurchaseScreen), OpenSubScreen<MetaGameQuestActivityPurchaseScreen>());

    private void Take() => Stage.Errors.Forget("A reward of the week", itemScreens.OpenRewardScreen(week.TakeReward()));

    private void Explain(InventoryItem item) => Stage.Errors.Forget("A reward of the week", itemScreens.TryOpenInventoryItemInfoScreen(item));

    private async Task TakeBreak(Quest quest)
    {
        if (noAds.IsActive || await ads.ShowRewarded(AdPlacement.MetaGameActivityRvQuest)) quest.Add(1);
    }
}
