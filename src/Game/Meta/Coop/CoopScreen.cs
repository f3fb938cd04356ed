/*
 * Shows the chapters as a list in which at most one is unfolded, below a title and the two ticket
 * counters. Compose creates a panel for each chapter and connects its title to Unfold; Open then
 * needs these panels to pick the chapter to start with, unfold it without animation and scroll to
 * its stage. The panels only report taps through Folded, while this screen decides which of them
 * folds or unfolds. The counters are filled by ShowTickets, which is run again when the ticket
 * numbers change.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Coop.Popups;
using Corvane.Meta.Economy;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Coop;

/// <summary>The screen with all co-op stages by chapter and the player's tickets. It opens at the stage to play next.</summary>
public sealed class CoopScreen(
    CoopProgress progress,
    CoopTicketsService tickets,
    CoopPlayerData data,
    SceneDataTransfer transfer,
    GameConfig config,
    Func<int, CoopChapterPanel> createChapter,
    CoopTicketCount silver,
    CoopTicketCount golden) : Screen
{
    /// <summary>
    /// The lower edge of the ticket bar, 312 + 170. The ground starts 30 units higher, behind the
    /// bar.
    /// </summary>
    private const float ListTop = 482;

    private readonly Visual _ground = new(new FlatLook(Palette.Menu));
    private readonly ScrollView _scroll = new();
    /// <summary>
    /// Starts without height; the column fits it to the chapters, which grow and shrink as they
    /// unfold and fold.
    /// </summary>
    private readonly SceneObject _list = new("Chapters", Rect.Top(0)) { new Column { FitsContent = true, Spacing = 12, Padding = new(0, 14, 0, 60) } };
    private CoopChapterPanel[] _chapters = [];

    protected override IEnumerable<SceneObject> Compose()
    {
        _chapters = [.. progress.Chapters.Select(createChapter)];
        foreach (var chapter in _chapters)
        {
            _list.Add(new SceneObject($"Chapter {chapter.Number}", Rect.At(0, 0, 1080, 0)) { chapter });
            // IsUnfolded is read at the time of the tap. A tap on the unfolded chapter passes null
            // and folds all; a tap on another one unfolds it and folds the rest.
            chapter.Folded += () => Unfold(chapter.IsUnfolded ? null : chapter);
        }
        silver.Clicked += () => Explain(isGolden: false);
        golden.Clicked += () => Explain(isGolden: true);
        var heroes = config.HeroesConfig.Heroes;
        return
        [
            new("Cover", Rect.Fill()) { new PointerArea() },
            new("Ground", Rect.Fill(top: 452)) { _ground },
            new("List", Rect.Fill(top: ListTop)) { _list, _scroll },
            Parts.Show(
                Rect.At(0, 0, 1080, 320),
                new CoopHeaderLook(),
                Parts.Picture(Rect.At(60, 66, 264, 264), heroes[0].PreviewSprite),
                Parts.Picture(Rect.At(752, 66, 264, 264), heroes[^1].PreviewSprite),
                new SceneObject("Hands", Rect.At(440, 132, 200, 200)) { new Picture("ui/coop") { Floats = true } }),
            Parts.Show(Rect.At(0, 312, 1080, 170), new TicketBarLook()),
            new("Silver tickets", Rect.At(24, 346, 508, 90)) { silver },
            new("Golden tickets", Rect.At(548, 346, 508, 90)) { golden },
            Parts.Show(Rect.At(293, 26, 494, 108), new RibbonLook(Text("BUTTON_COOP").ToUpper(Texts), Palette.Green)),
            Parts.Button(
                Rect.At(20, 37, 96, 88),
                ButtonLook.Info with { Lip = 10, Radius = 30 },
                () => OpenAbove<CoopRulesPopup>()),
            Parts.Button(Rect.At(964, 37, 96, 88), ButtonLook.Close, () => Close()),
        ];
    }

    public override void Open()
    {
        base.Open();
        // The player has arrived, so ToCoopScreenRedirector must not be due again and open the
        // screen a second time.
        transfer.HasCoopScreenRedirection = false;
        // Done before the counters are first filled, so that they start with the restored numbers.
        tickets.TryRestoreTickets();
        // The tuple names the counts that ShowTickets reads; a further count shown there has to be
        // added here too. The restore date needs no place in it, because the counters get it as a
        // function.
        KeepTrue(ShowTickets, () => (data.SilverTickets, data.GoldenTickets, tickets.SilverTicketsToRestore, tickets.GoldenTicketsToRestore));
        // The last chapter with a chest to claim is opened first, for example after a stage was won.
        var current = _chapters.LastOrDefault(chapter => progress.CountChests(chapter.Number) > 0)
            ?? _chapters.First(chapter => chapter.Number == progress.CurrentChapter);
        Unfold(current, atOnce: true);
        // Not awaited, because the scrolling has to wait for the layout while the screen is
        // already open.
        Forget(ScrollTo(current));
    }

    protected override void OnEscape() => Close();

    private void ShowTickets()
    {
        var (full, wins) = (Texts.GetLocalization("TICKETS_FULL", "Coop"), Texts.GetLocalization("TICKETS_BY_WINS", "Coop"));
        silver.Initialize("items/silver-ticket", data.SilverTickets, tickets.SilverTicketsToRestore, () => data.RestoreTicketsDate, full);
        // Below the limit, the note says that golden tickets come from wins; at the limit or
        // above, that they are full.
        var more = data.GoldenTickets < tickets.TicketsConfig.GoldenTicketsLimit ? wins : full;
        golden.Initialize("items/golden-ticket", data.GoldenTickets, tickets.GoldenTicketsToRestore, () => data.RestoreTicketsDate, more);
    }

    private void Explain(bool isGolden) => OpenAbove<TicketsInfoPopup>(popup => popup.Initialize(isGolden));

    /// <summary>Unfolds the chapter and folds the others. The background shows its location.</summary>
    /// <param name="wanted">The chapter to unfold. Null to fold all.</param>
    private void Unfold(CoopChapterPanel? wanted, bool atOnce = false)
    {
        // A panel that is already in the wanted state ignores the call, so just the ones that
        // change are animated. If all are folded, the ground keeps the location of the last
        // unfolded chapter.
        foreach (var chapter in _chapters) chapter.Unfold(chapter == wanted, atOnce);
        if (wanted is not null) _ground.Look = new ChapterGroundLook(wanted.Location);
    }

    /// <summary>
    /// Leaves the list where it is if the wait returns true or the chapter has no stage to show,
    /// which is the case when all its stages are locked.
    /// </summary>
    private async Task ScrollTo(CoopChapterPanel chapter)
    {
        // The stages get their positions within two frames.
        if (await Stage.Waits.Frames(2, this) || chapter.StageToSee is not { } stage) return;
        _scroll.Centre(stage);
    }

    private sealed record TicketBarLook : Look
    {
        protected override (float Sides, float Below) Overhang => (0, 0);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            canvas.Fill(new Box(0, 0, Width, Height), Palette.Ink);
            // In a bar 170 high, this covers 7 to 135. The stripes lie on the ink below it, from
            // 142 to 164.
            canvas.Fill(new Box(0, 7, Width, Height - 42), Palette.Hud);
            StripesLook.Draw(canvas, new(0, Height - 28, Width, 22));
        }
    }
}
