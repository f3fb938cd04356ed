/*
 * Joins the weekly event's controller with two pages, of which one is active at a time, and a
 * track of progress above them. The pages only raise events; the handlers here claim quests, take
 * rewards of the track, run breaks or open popups. Go switches the page, and Refresh redraws the
 * tabs, the track and the active page from the controller's state, so nothing about quests or loot
 * is kept here. Only the choice of the tab is stored.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.View;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop;
using Corvane.Services.Ads;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Activities.Week;

/// <summary>The screen of the weekly event, with two tabs: the quests of each day, and the track of rewards, which fills with their loot.</summary>
public sealed class MetaGameQuestActivityScreen(
    MetaGameQuestController week,
    WeekProgress progress,
    WeekQuestsPage quests,
    WeekRewardsPage rewards,
    InventoryItemScreenService itemScreens,
    Checkout checkout,
    RewardedBreaks breaks,
    ArrivingRewards arriving,
    CanvasVfx vfx,
    SoundController sounds) : ActivityPage(330)
{
    /// <summary>
    /// Both pages are placed relative to this. The track isn't: it ends at 326 + 126 = 452, so 22
    /// units are left between it and the tabs.
    /// </summary>
    private const float TabsTop = 474;

    /// <summary>
    /// Kept in a field because ShowTabs empties and refills it at each refresh.
    /// </summary>
    private readonly SceneObject _tabs = new("Tabs", Rect.At(24, TabsTop, 1032, 112));
    private bool _showsRewards;

    protected override IEnumerable<SceneObject> ComposeGround() => [new("Ground", Rect.Fill())
    {
        new Visual(new FlatLook(new Shade(Palette.Rgb(0x6A3AD0), Palette.Rgb(0x2A1F86)))),
    }];

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        // The pages know nothing of claiming or buying, so each wish ends in a method of this
        // screen.
        quests.Claimed += Claim;
        quests.BreakWanted += cell => Forget(TakeBreak(cell.Quest));
        quests.TicketWanted += BuyTicket;
        quests.Asked += Explain;
        rewards.Taken += TakeNext;
        rewards.Asked += Explain;
        return
        [
            new("Quests page", Rect.At(24, TabsTop + 134, 1032, 1360)) { quests },
            new("Rewards page", Rect.At(0, TabsTop + 126, 1080, 1320)) { rewards },
            new("Track", Rect.At(24, 326, 1032, 126))
            {
                new Visual(new PanelLook(new Shade(Palette.Rgb(0x5244AE), Palette.Rgb(0x2F2A78))) { Radius = 40 }),
                new PointerArea(() => Explain(new(ECustomCurrency.Loot, 0))),
                progress,
                new SceneObject("Next step", Rect.At(880, 0, 152, 126)) { new PointerArea(TakeNext) },
            },
            _tabs,
        ];
    }

    protected override void OnStart()
    {
        // The screen opens with the quests. Go also does the first refresh of the page.
        base.OnStart();
        Go(toRewards: false);
    }

    protected override void Refresh()
    {
        base.Refresh();
        // After the last reward or the last day, the controller has no open quests, so the rest is
        // left as it was.
        if (!week.IsParticipates || !IsWorking) return;
        progress.Show();
        ShowTabs();
        if (_showsRewards) rewards.Show();
        else quests.Show();
    }

    private void Go(bool toRewards)
    {
        // Set before Refresh, which picks the page and the colours of the tabs by it.
        _showsRewards = toRewards;
        (quests.Object.Active, rewards.Object.Active) = (!toRewards, toRewards);
        Refresh();
    }

    private void ShowTabs()
    {
        _tabs.Clear();
        // Counts only open days: on a Wednesday without the ticket, OpenDays is 3, so days 0 to 2
        // are summed up.
        AddTab("BUTTON_QUESTS", 0, isRewards: false, Enumerable.Range(0, week.OpenDays).Sum(week.ReadyOn), week.New > 0);
        // Only the next step is checked, so the badge never shows a number here, even if the loot
        // is enough for several steps.
        AddTab("REWARDS", 350, isRewards: true, week.CanTake ? 1 : 0, hasNew: false);
        if (week.HasTicket)
        {
            _tabs.Add(Parts.Show(Rect.At(700, 0, 332, 100), new PillLook("", Palette.Green.Face)));
            AddTicket(Parts.Picture(Rect.At(180, 12, 76, 76), "ui/check"));
            return;
        }
        var price = checkout.PutPrice(new(), week.Config.Ticket);
        _tabs.Add(Parts.Button(Rect.At(700, 0, 332, 100), new ButtonLook { IsAffordable = price.IsAffordable }, BuyTicket));
        AddTicket(
            Parts.Sentence(Rect.At(118, 3, 208, 48), Text("EVENT_TICKET").ToUpper(Texts), Lettering.Loud(28) with { LineHeight = 0.95f }),
            Parts.Picture(Rect.At(152, 46, 48, 48), price.Currency!),
            Parts.Text(Rect.At(206, 46, 110, 48), price.Price!, price.IsAffordable ? Lettering.Loud(44) : Lettering.Loud(44, Palette.PriceTooHigh)));
    }

    private void AddTab(string key, float x, bool isRewards, int ready, bool hasNew)
    {
        var tab = Parts.Button(
            Rect.At(x, 0, 332, 100),
            new(Texts.GetLocalization(key, isRewards ? "Events" : "Ui").ToUpper(Texts))
            {
                Tones = isRewards == _showsRewards ? Palette.Yellow : Palette.Grey,
                TextSize = 46,
            },
            () => Go(isRewards));
        _tabs.Add(tab);
        // The open tab needs no badge.
        if (isRewards == _showsRewards) return;
        // Rewards to claim go before new quests. With 3 ready, the red marker says 3; with 1, it
        // is blank.
        if (ready > 0) tab.Add(Parts.Marker(Palette.Red, ready > 1 ? $"{ready}" : ""));
        else if (hasNew) tab.Add(Parts.Marker(Palette.Orange, radius: 18));
    }

    private void AddTicket(params ReadOnlySpan<SceneObject> beside)
    {
        // Decorates the child added last, so this has to be called right after the ticket's button
        // is added.
        var button = _tabs.Children[^1];
        button.Add(Parts.Picture(Rect.At(-2, -8, 124, 112), "items/golden-ticket"));
        foreach (var item in beside) button.Add(item);
    }

    /// <summary>Claims the reward of a quest. The reward flies from the quest to its counter, without a popup.</summary>
    private void Claim(QuestCell cell)
    {
        // Halving 1.6 widths gives 0.8: in a cell 1000 wide, the flight starts 800 from its left
        // edge, at half its height. It is worked out before the claim, which removes the quest.
        var start = Rect.PlaceOf(cell.Rect, cell.Rect.Size with { X = cell.Rect.Width * 1.6f } / 2);
        var reward = week.Claim(cell.Quest);
        // Nothing is received if the quest is no longer among the open ones, for example because
        // the week ended while the cell was shown.
        if (reward.Received.Count == 0) return;
        sounds.PlaySound(ESound.UX_QuestBtn);
        arriving.Hold(reward.Received);
        vfx.EmitHome(reward.Received, start);
    }

    /// <summary>Claims the next reward of the track. If it isn't reached yet, explains it.</summary>
    private void TakeNext()
    {
        if (week.CanTake) Forget(Take());
        else Explain(progress.Reward);
    }

    private async Task Take()
    {
        // The reward is already granted and saved when its screen opens, so that screen only shows
        // it.
        var received = week.TakeReward();
        if (received.Count == 0) return;
        await itemScreens.OpenRewardScreen(received);
        // Taking the last reward completes the event, so there is nothing left to show. The page
        // may have been closed during the wait, hence IsAlive.
        if (week.IsCompleted && IsAlive) Close();
    }

    private void BuyTicket() => OpenAbove<MetaGameQuestActivityPurchaseScreen>();

    private void Explain(InventoryItem item) => itemScreens.Explain(item);

    private async Task TakeBreak(Quest quest)
    {
        // The quest moves on by one only if the break was really taken.
        if (await breaks.Take(AdPlacement.MetaGameActivityRvQuest)) quest.Add(1);
    }
}
