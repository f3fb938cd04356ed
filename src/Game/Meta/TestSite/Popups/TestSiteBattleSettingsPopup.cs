/*
 * Lets the player pick one of two stakes and leads on to the screen that fits the current mode, or
 * to the purchase of tickets if he has too few. ComposeContent builds the buttons, and OnStart
 * ties Show to the ticket service. Show brings the points, count, countdown and buttons in line
 * with the chosen stake, so whatever changes the stake has to call it. Start then checks the
 * tickets again and hands the stake to the next screen.
 */
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Shop.Premium;
using Corvane.Meta.TestSite.Draft;
using Corvane.Meta.TestSite.Views;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.TestSite.Popups;

/// <summary>
/// The popup in which the player chooses the stake of a battle, before he goes on to the week's mode. The tickets are only spent when the battle
/// begins.
/// </summary>
public sealed class TestSiteBattleSettingsPopup(
    TestSiteActivityController activity,
    TestSiteConfig config,
    TestSiteTicketsService tickets,
    TestSiteDrafts drafts,
    SceneDataTransfer transfer,
    PremiumStatusBanner banner,
    Countdown countdown) : FramedPopup(PopupWidth, 1180)
{
    private const float PopupWidth = 920;

    private readonly Label _points = new("", Lettering.Loud(180, Palette.Gold)) { Align = TextAlign.Left },
        _count = new("", Lettering.Loud(56)) { Align = TextAlign.Left };
    private readonly Button _battle = new(new()) { Breathes = true, RefusesEarlyClicks = true };
    private readonly SceneObject _ticket = Parts.Picture(Rect.At(10, -12, 124, 124), "items/test-site-ticket");
    private StakeButton[] _stakes = [];
    /// <summary>
    /// Null until Show falls back to the first stake, unless Choose or an Initializer has set it
    /// before. IsEnough reads it without a check, so Show has to run first.
    /// </summary>
    private TestSiteStake _stake = null!;

    private bool IsEnough => tickets.Count >= _stake.Tickets;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        // The popup closes with the test site. A player who is choosing his team by then may still play the battle.
        (Title, Mood, Ends) = (Text("TEST_SITE_STAKE"), Palette.Green, activity.ActivityEndDate);
        // Has to be filled before the list below is built, which takes the buttons by index. The
        // layout has places for exactly two, the number that config.Stakes returns; a third would
        // need a place of its own.
        _stakes = [.. config.Stakes.Select(stake => new StakeButton(stake))];
        foreach (var button in _stakes) button.Clicked += () => Choose(button.Stake);
        _battle.Clicked += Start;
        return
        [
            Parts.Show(Rect.At(22, 24, 876, 400), new StageLook(Palette.Green),
                new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(SkiaSharp.SKColors.White.Fade(0.25f)) { Radius = 560 } },
                new SceneObject("Point", Rect.At(170, 40, 260, 260)) { new Picture("items/test-site-point") { Floats = true } },
                new SceneObject("Points", Rect.At(448, 70, 400, 200)) { _points },
                Parts.Show(Rect.At(3, 310, 870, 87), new FlatLook(Palette.Rgb(0x0F5A48)) { Radius = 38 }),
                Parts.Text(Rect.At(40, 322, 796, 60), Texts.GetLocalization("FOR_VICTORY", "TestSite").ToUpper(Texts), Lettering.Loud(48))),
            new("Stake 1", Rect.At(40, 458, 404, 300)) { _stakes[0] },
            new("Stake 2", Rect.At(476, 458, 404, 300)) { _stakes[1] },
            new("Tickets", Rect.At(40, 800, 840, 100))
            {
                new Visual(new PanelLook(Palette.DarkPanel) { Radius = 50, HasShadow = false }),
                _ticket,
                new SceneObject("Count", Rect.At(150, 14, 130, 72)) { _count },
                new SceneObject("Restore", Rect.At(280, 20, 440, 60)) { countdown },
                new SceneObject("More tickets", Rect.At(736, 12, 84, 68))
                {
                    new Button(new("+") { Lip = 8, Radius = 24, TextSize = 70 }, () => Forget(BuyTickets())),
                },
            },
            new("Begin", Rect.At(40, 948, 840, 164)) { _battle },
            new("Premium", Rect.At((PopupWidth - PremiumStatusBanner.Width) / 2, 1220, PremiumStatusBanner.Width, PremiumStatusBanner.Height)) { banner },
        ];
    }

    protected override void OnStart()
    {
        base.OnStart();
        countdown.Until = () => tickets.NextRestore;
        // The tuple holds the ticket values that Show reads. If Show comes to depend on another
        // one, it belongs here too. The chosen stake is not among them, which is why Choose calls
        // Show itself.
        KeepTrue(Show, () => (tickets.Count, tickets.TicketsToRestore, tickets.NextRestore));
    }

    private void Choose(TestSiteStake stake)
    {
        // A second click on the chosen stake ends here, so the points don't pop again without a
        // change.
        if (stake == _stake) return;
        _stake = stake;
        // If the player leaves for the shop because he lacks a ticket, he finds the same stake again.
        Initializer = screen => ((TestSiteBattleSettingsPopup)screen)._stake = stake;
        Show();
        _points.Object.Pop(1.2f);
    }

    private void Show()
    {
        _stake ??= config.Stakes[0];
        (_points.Text, _count.Text) = ($"{_stake.WinPoints}", $"×{tickets.Count}");
        // config.Stakes builds new objects at each read, so the fallback stake is not the same
        // object as the one in the first button. The mark appears only because stakes are compared
        // by value.
        foreach (var button in _stakes) button.IsChosen = button.Stake == _stake;
        // If the test site closes before, no more tickets come.
        countdown.Object.Active = tickets.TicketsToRestore > 0 && tickets.NextRestore < activity.ActivityEndDate;
        // The placeholder is added after With has put in the number of tickets, so that it is
        // still in the sentence when the countdown gets it.
        countdown.Sentence = Texts.GetLocalization("TICKETS_IN", "TestSite").With(tickets.TicketsToRestore) + " {0}";
        // Label, colours and picture all follow IsEnough, which Start checks too, so the button
        // does what it says. With one ticket and a stake of two, it turns blue and leads to the
        // purchase.
        _battle.Look = new(Texts.GetLocalization(IsEnough ? "BATTLE" : "BUY_TICKETS", "TestSite").ToUpper(Texts))
        {
            Tones = IsEnough ? Palette.Yellow : Palette.Blue, Lip = 16, Radius = 44, TextSize = IsEnough ? 92 : 66, IsStriped = IsEnough,
            Picture = IsEnough ? null : "items/test-site-ticket",
        };
    }

    private void Start()
    {
        if (!IsEnough)
        {
            Forget(BuyTickets());
            return;
        }
        // Both values are read once, so the next screen gets the stake that was chosen at the
        // click, even if _stake changes later.
        var (mode, stake) = (activity.CurrentMode, _stake);
        Forget(mode switch
        {
            ETestSiteMode.DreamTeam => OpenSubScreen<DreamTeamScreen>(screen => screen.Initialize(stake)),
            ETestSiteMode.CommanderSelection => OpenSubScreen<DeckCommanderSelectionScreen>(screen => screen.Initialize(stake)),
            _ => SearchClone(stake),
        });
    }

    private Task SearchClone(TestSiteStake stake)
    {
        // The same team is passed for both sides, which makes them clones. The number of tickets
        // goes into the draw, and the data has to be in the transfer before the loading screen
        // opens.
        var team = drafts.DrawClones(stake.Tickets);
        transfer.SetupTestSiteData(new(ETestSiteMode.ClonesWar, stake, team, team));
        return OpenSubScreen<LoadingBattleScreen>();
    }

    private async Task BuyTickets()
    {
        if (await OpenSubScreen<TestSiteBuyTicketsPopup>() != ClosingResult.Buy) return;
        // The ticket pops only once the player can see this popup again. It may have closed during
        // the waiting, hence the check of IsAlive.
        await Screens.WaitUntilSeen();
        if (IsAlive) _ticket.Pop(1.4f);
    }
}
