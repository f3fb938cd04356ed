/*
 * Draws the lab page and plays the experiments that DnaController decides. Compose builds the
 * tiles and panels once, and UpdateState then copies the lab's state into them at the start and on
 * each lab.Changed. A tap on the button runs Experiment, which first has the controller spend the
 * sample and save the new level, and only then moves the frame. During that time _isRunning blocks
 * a second run and keeps UpdateState from giving away the result on the tiles. Taps on tiles and
 * failed experiments open explaining popups.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Passes;
using Corvane.Meta.Rewards.Sources;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Dna;

/// <summary>The screen of the DNA lab. The player gives a sample, a frame jumps from bonus to bonus, and one of them rises by a level.</summary>
public sealed class DnaBoosterScreen(
    DnaController lab,
    DnaData data,
    DnaConfig config,
    DnaTrack track,
    BattlePassController season,
    Countdown countdown,
    Counter samples,
    AttributeTexts formats,
    SoundController sounds,
    Random random) : Screen
{
    /// <summary>
    /// Canvas units for a grid of four columns. The tile with index 5 is in column 1 and row 1, so
    /// its corner is at x = 55 + 258 = 313 and y = 568 + 290 = 858.
    /// </summary>
    private const float GridStart = 568, ColumnPitch = 258, RowPitch = 290;

    /// <summary>How many seconds the frame stays on each bonus.</summary>
    private static readonly float[] Stays = [0.7f, 0.5f, 0.3f, 0.3f, 0.3f, 0.3f];

    private static readonly Shade Ground = new(Palette.Rgb(0x3FB0A8), Palette.Rgb(0x1E3F7E));

    private readonly Bar _progress = new(Palette.Yellow);
    private readonly DealButton _experiment = new(new(""));
    private DnaItemView[] _items = [];
    /// <summary>
    /// Set from the tap until the frame has reached the risen bonus. It must be cleared before
    /// UpdateState may touch the tiles and the button again.
    /// </summary>
    private bool _isRunning;

    protected override IEnumerable<SceneObject> Compose()
    {
        // Collected into an array because the same views are placed in the scene, updated and lit
        // later. A lazy query would create new views at each pass.
        _items = [.. config.ItemViews.Select(static item => new DnaItemView(item.Id, item.Icon))];
        foreach (var item in _items) item.Clicked += () => Explain(item);
        _experiment.Sound = ESound.UX_UpgradeBtn;
        _experiment.Clicked += () => Forget(Experiment());
        // Passed as a function, so the end time is read from the season when it is asked for and
        // isn't fixed here.
        countdown.Until = () => season.EndTime;
        countdown.Sentence = Text("DNA_RESET") + " {0}";
        countdown.Align = TextAlign.Left;
        return
        [
            new("Ground", Rect.Fill()) { new Visual(new FlatLook(Ground)), new PointerArea() },
            Parts.Show(Rect.At(0, 0, 1080, 206), new FlatLook(Palette.DarkPanel)),
            new("Rays", Rect.At(-60, -100, 400, 400)) { new Rays(SkiaSharp.SKColors.White.Fade(0.16f)) },
            Parts.Picture(Rect.At(56, 18, 172, 172), "items/x-dna"),
            Parts.Text(Rect.At(262, 36, 620, 84), Text("DNA_TITLE").ToUpper(Texts), Lettering.Loud(76), TextAlign.Left),
            new("Season", Rect.At(264, 120, 680, 50)) { countdown },
            Parts.Show(Rect.At(0, 208, 1080, 26), new StripesLook { HasEdges = true }),
            Parts.Button(Rect.At(960, 34, 92, 86), ButtonLook.Close, () => Close()),
            Parts.Panel(Rect.At(24, 262, 1032, 270), new SceneObject("Track", Rect.Fill(6, 6, 6, 6)) { track }),
            .. _items.Select(static (item, i) => new SceneObject(
                $"Sample {item.Id}", Rect.At(55 + i % 4 * ColumnPitch, GridStart + i / 4 * RowPitch, DnaItemView.Size, DnaItemView.Height))
            {
                item,
            }),
            Parts.Panel(Rect.At(24, 1462, 1032, 520),
                new SceneObject("Progress", Rect.At(38, 40, 956, 52)) { _progress },
                new SceneObject("Samples", Rect.At(44, 212, 138, 58)) { samples.Show(new(ECustomCurrency.XDna, 0), () => lab.Samples) },
                new SceneObject("Experiment", Rect.At(212, 134, 608, 206)) { _experiment },
                Parts.Button(Rect.At(866, 186, 116, 108), new() { Picture = "ui/info", Tones = Palette.Blue }, ExplainSamples)),
        ];
    }

    /// <summary>
    /// The direct call fills the page with the present state, without waiting for the first change.
    /// </summary>
    protected override void OnStart()
    {
        base.OnStart();
        Keep(lab.Changed.Listen(UpdateState));
        UpdateState();
    }

    protected override void OnEscape() => Close();

    private void UpdateState()
    {
        track.UpdateView();
        // Capped, so the text can't show more than the total. The cast to float below keeps the
        // division from being cut to whole numbers.
        var done = Math.Min(data.SpendCount, lab.Most);
        (_progress.Value, _progress.Text) = (done / (float)lab.Most, $"{done} / {lab.Most}");
        // While the frame is moving, the risen bonus isn't shown yet.
        if (_isRunning) return;
        // A tile pops when its level rises, so this loop also gives the final effect of an
        // experiment.
        foreach (var item in _items) Show(item);
        // Depends on the levels left, not on the samples. Without a sample the button can still be
        // tapped, and Experiment then explains where samples come from.
        _experiment.Interactable = lab.CanDoExperiment;
        _experiment.Breathes = lab.Samples > 0;
        _experiment.Look = new DealLook((lab.CanDoExperiment ? Text("DNA_EXPERIMENT") : Text("DNA_FULL")).ToUpper(Texts))
        {
            Lip = 16, Radius = 50, IsAffordable = lab.Samples > 0, First = lab.CanDoExperiment ? new("items/x-dna", "1", lab.Samples > 0) : null,
        };
    }

    /// <summary>
    /// Level 0 has no value to look up, so the text stays empty and ValueOf isn't called.
    /// </summary>
    private void Show(DnaItemView item)
    {
        var level = lab.GetLevel(item.Id);
        item.Show(level, level == 0 ? "" : ValueOf(item.Id, level), Texts.GetLocalization("MAX_KEY").ToUpper(Texts));
    }

    /// <summary>
    /// Needs an id that the config knows and a level that has an entry there, as neither result is
    /// checked for null. Tiles and popup share it, so both write a value alike.
    /// </summary>
    private string ValueOf(int id, int level)
    {
        var view = config.GetDnaDataViewById(id)!;
        return formats.Format(view.Unit, view.Decimals, config.GetDnaById(id, level)!.Value);
    }

    /// <summary>Uses up a sample, then plays the animation that ends at the bonus that has risen.</summary>
    private async Task Experiment()
    {
        // The button is disabled only after the purchase, so this check is what stops a second run
        // before that.
        if (_isRunning) return;
        // The result is drawn and saved before the animation, so the player can leave at any time.
        _isRunning = true;
        // The purchase saves and raises Changed while _isRunning is set, so the track and the
        // progress bar move on at once, but the tiles keep their old levels.
        if (lab.TryExperiment() is not { } risen)
        {
            _isRunning = false;
            ExplainSamples();
            return;
        }
        // UpdateState left the button alone during the run, so it is disabled by hand. The
        // UpdateState at the end sets it again from the lab's state.
        _experiment.Interactable = false;
        // Item.Level is the level shown on the tile, from before this experiment. Bonuses at their
        // last level are left out because they couldn't have been drawn.
        var others = _items.Where(item => item.Id != risen && item.Level < DnaConfig.MaxLevel).ToList();
        DnaItemView? last = null;
        // Half of the other bonuses, rounded up, but no more than there are stays. 11 others give
        // 6 jumps in 2.4 seconds, 3 give 2, and 1 gives 1. With none, the loop is skipped and
        // random.Next isn't called.
        foreach (var stay in Stays.Take((others.Count + 1) / 2))
        {
            var next = others[random.Next(others.Count)];
            // Moves on to the next in the list, and from the end to its start, so the frame
            // visibly jumps each time. A second jump needs at least 3 others, so another tile can
            // be found.
            if (next == last) next = others[(others.IndexOf(next) + 1) % others.Count];
            if (last is not null) last.IsLit = false;
            (last = next).IsLit = true;
            next.Object.Pop(1.08f, 0.15f);
            sounds.PlaySound(ESound.UX_DnaTick);
            // True ends the run here. Nothing is lost, as the level is already saved.
            if (await Stage.Waits.Seconds(stay, this)) return;
        }
        if (last is not null) last.IsLit = false;
        var chosen = _items.First(item => item.Id == risen);
        chosen.IsLit = true;
        sounds.PlaySound(ESound.UX_Upgrade);
        // Must come before UpdateState, which would otherwise return early and leave the risen
        // tile at its old level.
        _isRunning = false;
        UpdateState();
        if (!await Stage.Waits.Seconds(1.2f, this)) chosen.IsLit = false;
    }

    /// <summary>
    /// Goes by the level on the tile, so a bonus that has just risen from 0 stays secret until the
    /// frame has stopped.
    /// </summary>
    private void Explain(DnaItemView item)
    {
        // Bonuses without a level are still secret, so a tap on one only points to the experiment.
        if (item.Level == 0) _experiment.Object.Pop(0.95f);
        else OpenAbove<DnaInfoScreen>(screen => screen.Initialize(item.Id, item.Level, level => ValueOf(item.Id, level)));
    }

    private void ExplainSamples() => OpenAbove<InfoCurrencySourcePopup>(info => info.Initialize(new(ECustomCurrency.XDna, 0)));
}
