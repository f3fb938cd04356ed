/*
 * Shows the search for a rival or partner and leads into the battle, although the other player is
 * already fixed when the screen is constructed. Compose builds both sides and puts them out of
 * view, then Open slides them together and starts Search. Its result leads to Begin, to GiveUp or
 * to the retry button. Begin and GiveUp both end in Leave, which sets _isClosing so that a late
 * search result is ignored.
 */
using Corvane.Meta.Activities.Tournaments;
using System.Globalization;
using System.Numerics;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>
/// The screen before a battle: searches a rival or partner, shows him, and starts the battle. Until then, the player can cancel without losing
/// anything.
/// </summary>
public sealed class LoadingBattleScreen(
    OpponentSearch search,
    Matchmaker matchmaker,
    RivalPanel rivalPanel,
    ProcessingTextBar progress,
    AdviceUI advice,
    TournamentBar tournament,
    GameConfig config,
    BattleResultsData battles,
    GameEventsController events,
    SceneDataTransfer transfer,
    SceneLoader scenes,
    SoundController sounds) : Screen
{
    /// <summary>
    /// LookSeconds outlasts the entrance, which takes 0.35 + 0.3 = 0.65 seconds, so the versus sign
    /// has settled before the battle loads even if the search takes no time.
    /// </summary>
    private const float SlideSeconds = 0.35f, LookSeconds = 1.3f;

    private readonly ClosedSides _sides = new();
    private readonly Label _title = new("", Lettering.Loud(64)) { Align = TextAlign.Left };
    /// <summary>
    /// The matchmaker creates the battle here and keeps it for TakeBattle, so a retry repeats only
    /// the wait and ends with the same player.
    /// </summary>
    private readonly (Contestant Player, Contestant Other) _match = matchmaker.FindOther();
    private SceneObject _rivalSide = null!, _ownSide = null!, _versus = null!, _cancel = null!, _retry = null!;
    private Tween? _entrance;
    private bool _isClosing;

    private int CurrentBattleNumber => battles.CommonCompletedBattles.Value + 1;

    public override void Open()
    {
        base.Open();
        sounds.PlaySound(ESound.UX_OpenScreen);
        // The menu is covered only after the sides have met, because it shows between them until
        // then. The sign appears at 2.2 times its size and shrinks to 1.
        _entrance = Object.Play(new Sequence()
            .Then(_rivalSide.MoveTo(Vector2.Zero, SlideSeconds, Ease.In), _ownSide.MoveTo(Vector2.Zero, SlideSeconds, Ease.In))
            .Then(() => (_sides.AreClosed, _versus.Alpha, _versus.Transform.Scale) = (true, 1, 2.2f))
            .Then(_versus.ScaleTo(1, 0.3f, Ease.Back)));
        StartSearch();
    }

    protected override async Task OnOpeningAsync()
    {
        // Both sides are painted before they come in.
        Object.Alpha = 0;
        await Stage.Painter.WaitFor(Object);
        Object.Alpha = 1;
    }

    protected override IEnumerable<SceneObject> Compose()
    {
        // Must be set before the panel joins the scene, because its OnAwake builds the name, hero
        // and cards from Rival.
        rivalPanel.Rival = _match.Other;
        // Before the second and third battle, beginners can't cancel.
        var canCancel = CurrentBattleNumber is not (2 or 3);
        _cancel = Parts.Button(Rect.At(360, 1790, 360, 96), new(Text("BUTTON_CANCEL").ToUpper(Texts)) { Tones = Palette.Grey, TextSize = 52 }, Cancel);
        _retry = Parts.Button(Rect.At(62, 212, 400, 96), new(Text("BUTTON_RETRY").ToUpper(Texts)) { TextSize = 46 }, SearchAgain);
        _cancel.Active = canCancel;
        _rivalSide = new("Rival", Rect.Fill())
        {
            Parts.Show(Rect.At(0, 0, 1080, 1050), new OtherSideLook(transfer.IsCoop)),
            new SceneObject("Title", Rect.At(56, 90, 968, 90)) { _title },
            new SceneObject("Progress", Rect.At(60, 182, 580, 56)) { progress },
            new SceneObject("Who", Rect.Fill()) { rivalPanel },
            _retry,
        };
        if (transfer.BattleMode == EBattleMode.Pvp)
            _rivalSide.Add(new SceneObject("Tournament", Rect.At(56, 22, TournamentBar.Width, TournamentBar.Height)) { tournament });
        if (transfer is { IsCoop: true, BattleData: { } stage })
            _rivalSide.Add(Parts.Show(
                Rect.At(56, 34, 480, 52),
                new PillLook(
                    Texts.GetLocalization("COOP_LOADING_CHAPTER_AND_FLOOR_TEXT").With(stage.CoopChapter, stage.CoopStage).ToUpper(Texts),
                    Palette.Orange.Face)));
        // Cards are 96 wide and start 106 apart, so slot 0 is at 508 and slot 1 at 614, with a gap
        // of 10. For a hidden player, GetCards returns them face down to match the silhouette.
        _ownSide = new("Player", Rect.Fill())
        {
            Parts.Show(Rect.Fill(), new OwnSideLook()),
            new SceneObject("Hero", Rect.At(47, 1137, 430, 430))
            {
                _match.Player.IsHidden
                    ? new UnknownHero(config, FigureLook.Own)
                    : new Picture(config.HeroesConfig.GetConfigByHeroId(_match.Player.HeroId).PreviewSprite) { Floats = true },
            },
            Parts.Show(Rect.At(500, 1150, 530, 260), _match.Player.Describe(config, Texts, isRight: true)),
            _match.Player.GetCards(config, Texts).Select(static (card, i) => Parts.Show(Rect.At(508 + i * 106, 1446, 96, 118), card)),
            new SceneObject("Tip", Rect.At(60, 1620, 960, 136)) { advice },
            _cancel,
        };
        _versus = Parts.Show(Rect.At(340, 820, 400, 240), new VersusLook(transfer.IsCoop));
        _versus.Alpha = 0;
        MoveApart();
        return [new("Lock", Rect.Fill()) { new PointerArea(), _sides }, _rivalSide, _ownSide, _versus];
    }

    /// <summary>
    /// Follows the cancel button, so Escape does nothing while the button is off: before the second
    /// and third battle, and once a player was found.
    /// </summary>
    protected override void OnEscape()
    {
        if (HasOpened && _cancel.Active) Cancel();
    }

    /// <summary>Moves both sides out of the screen.</summary>
    private void MoveApart() => (_rivalSide.Rect!.Position, _ownSide.Rect!.Position) = (new(0, 1100), new(0, -1100));

    /// <summary>
    /// Doesn't wait for the search, because Search handles the result itself. Each call draws a new
    /// delay and counts from zero again.
    /// </summary>
    private void StartSearch()
    {
        ShowRetry(false);
        _title.Text = Text(transfer.IsCoop ? "SEARCH_PARTNER" : "SEARCH_TITLE").ToUpper(Texts);
        Forget(Search());
    }

    private void SearchAgain()
    {
        Analytics.LogOpponentNotFound();
        StartSearch();
    }

    /// <summary>
    /// The button and the progress text overlap between y 212 and 238, so one is switched off
    /// whenever the other is on.
    /// </summary>
    private void ShowRetry(bool show) => (_retry.Active, progress.Object.Active) = (show, !show);

    private async Task Search()
    {
        var result = await search.Run(this);
        // Run stops early only if the screen is gone, but a cancelled screen lives on while it
        // slides out. A search that ends 0.1 seconds after the cancel would otherwise still begin
        // the battle.
        if (_isClosing || !IsAlive) return;
        if (result == ESearchResult.Found) await Begin();
        else if (result == ESearchResult.Ended) GiveUp();
        else
        {
            _title.Text = Text("SEARCH_NOBODY").ToUpper(Texts);
            ShowRetry(true);
        }
    }

    private async Task Begin()
    {
        try
        {
            _cancel.Active = progress.Object.Active = false;
            _title.Text = Text(transfer.IsCoop ? "SEARCH_PARTNER_FOUND" : "SEARCH_FOUND").ToUpper(Texts);
            rivalPanel.Show();
            sounds.PlaySound(ESound.UX_Notification_Open);
            // True means that the screen was gone before the time was over. No battle is loaded
            // then, but Leave still runs.
            if (await Stage.Waits.RealSeconds(LookSeconds, this)) return;
            await scenes.GoToBattleScene(Object);
        }
        finally
        {
            // If the battle failed to begin, the menu is still behind this screen.
            Leave();
        }
    }

    private void Cancel()
    {
        // The button stays active during the slide-out, so a second tap would log the cancel and
        // raise the event again.
        if (_isClosing) return;
        Analytics.LogTapTab(
            "loading_battle", nameof(LoadingBattleScreen), "cancel_search", string.Create(CultureInfo.InvariantCulture, $"battle_count:{CurrentBattleNumber}"));
        Analytics.LogCancellingLoadingBattle(transfer.BattleMode);
        GiveUp();
    }

    /// <summary>Closes the screen because no battle will begin.</summary>
    private void GiveUp()
    {
        Leave();
        events.OnClickCancelLoadBattleScene.Raise();
    }

    /// <summary>Moves the two sides apart and closes the screen.</summary>
    private void Leave()
    {
        _isClosing = true;
        // An entrance that is still running would cover the menu and show the sign again after the
        // next line has reset both.
        _entrance?.Stop();
        (_sides.AreClosed, _versus.Alpha) = (false, 0);
        Object.Play(new Sequence()
            .Then(_rivalSide.MoveTo(new(0, 1100), SlideSeconds, Ease.Out), _ownSide.MoveTo(new(0, -1100), SlideSeconds, Ease.Out))
            .Then(() => Close()));
    }

    /// <summary>Covers the menu while the two sides are together, so that it isn't drawn.</summary>
    private sealed class ClosedSides : Behaviour, ICover
    {
        public bool AreClosed { get; set; }

        /// <summary>
        /// Below full alpha the menu shines through the screen, so it must still be drawn.
        /// </summary>
        public bool Hides(float alpha) => AreClosed && alpha >= 1;

        public void Draw(Painter painter)
        {
        }
    }
}
