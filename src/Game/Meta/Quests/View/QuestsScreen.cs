/*
 * Joins the tabs, the quest list and the career into one screen and carries out what the player
 * asks for in them. Compose connects their events, OnStart chooses the first page, and Show then
 * brings the visible parts up to date when the quests or the pass change. A tap on a tab goes
 * through TurnTo, which only changes the state and leaves the drawing to Show. Claims go to the
 * controller that owns the section of the quest, and the reward then goes to the checkout.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop;
using Corvane.Services.Ads;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Quests.View;

/// <summary>The screen with the daily quests, the season quests and the career, where the player claims their rewards.</summary>
public sealed class QuestsScreen(
    QuestEngine engine,
    QuestController days,
    TestQuestController tests,
    CareerQuestController career,
    QuestsNews news,
    QuestTabs tabs,
    QuestListPage listPage,
    CareerPage careerPage,
    BattlePassController pass,
    OpenBattlePassBuyHandler goldenPass,
    Countdown countdown,
    PassProgress progress,
    MoneyCounters money,
    Counter chips,
    CurrencyService currencies,
    Checkout checkout,
    InventoryItemScreenService itemScreens,
    RewardedBreaks breaks,
    SoundController sounds) : Screen
{
    /// <summary>
    /// The upper edge of the page panel, on which the tabs stand. Their object is 1042 units wide
    /// and the panel 1032, because the last tab leaves 10 units free and so ends level with the
    /// panel.
    /// </summary>
    private const float Top = 392;

    private SceneObject _next = null!;
    /// <summary>
    /// The open page. Show compares it with _shown, the page it drew last, which is null before the
    /// first call. _first holds the page to return to.
    /// </summary>
    private EQuestSectionType _page;
    private EQuestSectionType? _shown, _first;
    private Quest? _quest;

    /// <summary>Makes the screen open at a quest. Without this call, it opens at <see cref="QuestTabs.Urgent"/>.</summary>
    public void Initialize(Quest quest) => _quest = quest;

    protected override IEnumerable<SceneObject> Compose()
    {
        tabs.Chosen += TurnTo;
        countdown.Align = TextAlign.Left;
        listPage.Claimed += quest => Forget(Claim(quest));
        listPage.BreakWanted += cell => Forget(TakeBreak(cell.Quest));
        listPage.Replaced += cell => Forget(Replace(cell.Quest));
        listPage.PassWanted += _ => Forget(goldenPass.OpenBattlePassBuyScreen());
        listPage.Asked += item => itemScreens.Explain(item);
        // Claim runs first, up to its first unfinished wait, so the controller has already handed
        // out the reward when Follow receives the task.
        careerPage.Claimed += quest => Forget(careerPage.Follow(quest, Claim(quest)));
        careerPage.Asked += item => itemScreens.Explain(item);
        // The panel comes before the tabs, so that the open tab can cover its upper outline. The
        // list and the career share one place, and Show activates one of them.
        return
        [
            new("Ground", Rect.Fill()) { new MenuGround("ui/quests"), new PointerArea() },
            new("Money", Rect.At(48, 44, 360, 58)) { money },
            new("Chips", Rect.At(448, 44, 160, 58))
            {
                chips.Show(new(ECustomCurrency.Chip, 0), () => currencies.GetCurrencyCount(ECustomCurrency.Chip)),
            },
            new("Close", Rect.At(968, 34, 88, 80)) { new Button(ButtonLook.ClosePage, () => Close()) },
            Parts.Picture(Rect.At(24, 130, 156, 156), "ui/quests"),
            Parts.Text(Rect.At(194, 146, 456, 88), Text("BUTTON_QUESTS").ToUpper(Texts), Lettering.Loud(80), TextAlign.Left),
            new("Pass", Rect.At(664, 136, 386, 84))
            {
                progress, new PointerArea(() => OpenAbove<BattlePassScreen>()),
            },
            _next = new("Next quests", Rect.At(198, 232, 640, 50)) { countdown },
            Parts.Show(Rect.At(24, Top, 1032, 1508), new PageLook()),
            new("Tabs", Rect.At(24, Top - QuestTabs.Height, 1042, QuestTabs.Height)) { tabs },
            new("Quests", Rect.At(30, Top + 6, 1020, 1496)) { listPage },
            new("Career", Rect.At(30, Top + 6, 1020, 1496)) { careerPage },
        ];
    }

    protected override Task OnOpeningAsync() => FadeIn();

    protected override void OnStart()
    {
        base.OnStart();
        progress.Show(pass);
        days.CountVisit();
        // The page that the player left for another screen comes first, then the page of the
        // requested quest, then the most urgent one. This has to be settled before Show is
        // connected, because Show reads _page.
        _page = _first ?? (_quest is null ? tabs.Urgent : PageOf(_quest));
        KeepTrue(Show, engine.Changed, pass.Changed);
        if (_quest is not null) Forget(listPage.GoTo(_quest));
    }

    protected override void OnDestroyed()
    {
        // Quests count as seen when their page is left, not when it opens, so their badges stay
        // while the player reads. TurnTo does the same for the pages left earlier.
        news.MarkSeen(_page);
        base.OnDestroyed();
    }

    protected override void OnEscape() => Close();

    /// <summary>
    /// The steps within the career have a section of their own but no tab, so they open the career
    /// tab.
    /// </summary>
    private static EQuestSectionType PageOf(Quest quest) => quest.Section == EQuestSectionType.SubCareer ? EQuestSectionType.MainCareer : quest.Section;

    private void TurnTo(EQuestSectionType page)
    {
        // A tap on the open tab must not mark its quests as seen.
        if (page == _page) return;
        // Also raises QuestEngine.Changed, so that the screen shows the new page by the next frame.
        news.MarkSeen(_page);
        // Set after MarkSeen, which needs the page that is being left.
        _page = page;
        // If the player leaves for the shop and comes back, the screen opens at the same page.
        Initializer = screen => ((QuestsScreen)screen)._first = page;
    }

    private void Show()
    {
        // True for the first drawing and after a change of page. A claim on the daily page redraws
        // it with false, so the list neither jumps to the top nor plays its entrance again.
        var isAnother = _page != _shown;
        _shown = _page;
        tabs.Show(_page);
        // A new player has only the career.
        (tabs.Object.Active, progress.Object.Active) = (days.IsAccess, pass.IsAccessible);
        var isCareer = _page == EQuestSectionType.MainCareer;
        (listPage.Object.Active, careerPage.Object.Active) = (!isCareer, isCareer);
        _next.Active = !isCareer;
        countdown.Sentence = Text("QUESTS_NEW_IN");
        // Reads the page and the time at each call, so the countdown follows them.
        countdown.Until = () => _page == EQuestSectionType.Week ? days.NextSeasonQuests : days.NextDay;
        if (isCareer) careerPage.Show(isAnother);
        else listPage.Show(_page, isAnother);
    }

    /// <summary>
    /// Each controller hands out the rewards of its own sections. The default arm takes what is
    /// left, such as the daily and season quests.
    /// </summary>
    private async Task Claim(Quest quest)
    {
        var reward = quest.Section switch
        {
            EQuestSectionType.TestQuest => tests.Claim(quest),
            EQuestSectionType.MainCareer or EQuestSectionType.SubCareer => career.Claim(quest),
            _ => days.Claim(quest),
        };
        // Nothing was received, so there is no sound and no checkout.
        if (reward.Received.Count == 0) return;
        sounds.PlaySound(ESound.UX_QuestBtn);
        // For a short break, the player gets the chest of a chapter three times.
        RewardOffer? again = quest.Section == EQuestSectionType.MainCareer ? new(AdPlacement.CareerQuestDouble, Factor: 3) : null;
        await checkout.Show(reward, again);
    }

    private async Task TakeBreak(Quest quest)
    {
        // The break counts towards the quest only if Take reports success.
        if (await breaks.Take(AdPlacement.QuestOneAdsComplete)) days.CountBreak(quest);
    }

    private async Task Replace(Quest quest)
    {
        // The quest is replaced only if the screen closes with the result Ads. Any other way of
        // closing it leaves the quest as it is.
        if (await OpenSubScreen<InfoAdsScreen>(screen => screen.InitializeForQuest(AdPlacement.QuestRefresh, days.NextDay)) == ClosingResult.Ads)
            days.Replace(quest);
    }

    /// <summary>The background of the page, in the colour of the open tab above it.</summary>
    private sealed record PageLook : Look
    {
        public override void Paint(Painter painter)
        {
            var box = new Box(0, 0, Width, Height, 30);
            // The upper colour equals the lower colour of the open tab in QuestTabs. Change both
            // together, or a seam appears between tab and page.
            painter.Canvas.Fill(box, new(Palette.Rgb(0x6C8CE0), Palette.Rgb(0x2F417F)), 6, Palette.Ink);
            painter.Canvas.Line(box, 4, new(SKColors.White.Fade(0.6f), SKColors.White.WithAlpha(0)), 200);
        }
    }
}
