using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Chests;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Coop;

/// <summary>
/// A widget with one chapter of the co-op stages: a title that unfolds it, and below it the road along its stages to the chapter's chest.
/// </summary>
public sealed class CoopChapterPanel(
    int number,
    CoopProgress progress,
    GlobalCrit crit,
    GameConfig config,
    InventoryItemScreenService itemScreens,
    Func<CoopStageRewardData, CoopStageItem> createStage,
    LocalizationManager texts) : Behaviour
{
    private const float FoldSeconds = 0.3f, HeaderHeight = 112, RowGap = 16;

    private readonly CoopChapterUIConfig _ui = config.CoopConfig.UIConfig.GetChapterUIConfig(number)!;
    private readonly SceneObject _body = new("Stages", Rect.At(0, 0, 1080, 0)) { Clips = true };
    private readonly Bar _bar = new(Palette.Green);
    private Pressable<ChapterLook> _header = null!;
    private readonly Marker _news = new(new(Palette.Red));
    private SceneObject _done = null!;
    private CoopStageItem[] _stages = [];
    private Tween? _folding;

    /// <summary>Raised when the player taps the title to fold or unfold the chapter.</summary>
    public event Action? Folded;

    public int Number => number;

    public ELocationType Location => _ui.Location;

    public bool IsUnfolded { get; private set; }

    /// <summary>
    /// The stage to scroll to when the chapter is opened: the last one if the chapter's chest can be claimed, otherwise the last one that can be
    /// won or claimed, otherwise the last one that can be played again. Null if there is none.
    /// </summary>
    public SceneObject? StageToSee => (progress.IsChestWaiting(number)
        ? _stages.LastOrDefault()
        : _stages.LastOrDefault(static stage => stage.State is ECoopStageState.Open or ECoopStageState.ChestWaits)
            ?? _stages.LastOrDefault(static stage => stage.State == ECoopStageState.Done))?.Object;

    /// <summary>The type of the chapter's chest.</summary>
    private int Chest => progress.GetStages(number).Last().ClearChapterChest;

    private string ChestPicture => config.ChestsConfig.GetChestConfig(Chest).IconPreview;

    /// <summary>The height of the unfolded chapter, in canvas units.</summary>
    private float Height => _stages.Sum(static stage => stage.Height + RowGap) + RowGap + 150;

    /// <summary>Folds or unfolds the chapter.</summary>
    /// <param name="atOnce">Whether to skip the animation.</param>
    public void Unfold(bool open, bool atOnce)
    {
        if (open == IsUnfolded) return;
        IsUnfolded = open;
        Show();
        if (open) ComposeStages();
        _folding?.Stop();
        _body.Active = true;
        _folding = Object.Play(new Sequence()
            .Then(Moves.Number(() => _body.Rect!.Height, height => _body.Rect!.Height = height, open ? Height : 0, atOnce ? 0 : FoldSeconds, Ease.InOutSine))
            .Then(() => _body.Active = IsUnfolded));
    }

    protected override void OnAwake()
    {
        _header = new(ChapterLook.Of(_ui, texts, isOpen: false), () => Folded?.Invoke());
        Object.Add(new Column { FitsContent = true, Spacing = 12 });
        Object.Add(new SceneObject("Title", Rect.At(20, 0, 1040, HeaderHeight))
        {
            new SceneObject("Fold", Rect.Fill()) { _header },
            new SceneObject("Progress", Rect.At(520, 34, 270, 44)) { _bar },
            (_done = new("Done", Rect.At(664, 16, 160, 80))
            {
                new SceneObject("Check", Rect.At(0, 6, 66, 66)) { new Picture("ui/check") },
            }),
            Parts.Picture(Rect.At(820, 4, 104, 104), ChestPicture),
            new SceneObject("News", Rect.At(916, 22, 0, 0)) { _news },
        });
        Object.Add(_body);
        _body.Active = false;
        Keep(progress.Changed.Listen(ShowAnew));
        // A reward can raise the crit bonus, which may unlock the next stages.
        KeepTrue(ShowAnew, () => crit.Value);
    }

    /// <summary>Updates the title and, if the chapter is unfolded, its stages.</summary>
    private void ShowAnew()
    {
        Show();
        if (!IsUnfolded) return;
        _folding?.Stop();
        ComposeStages();
        _body.Rect!.Height = Height;
    }

    private void Show()
    {
        var (done, all) = (progress.CountCompleted(number), progress.GetStages(number).Count());
        _header.Look = ChapterLook.Of(_ui, texts, IsUnfolded);
        (_bar.Value, _bar.Text) = ((float)done / all, $"{done}/{all}");
        _bar.Object.Active = done < all;
        _done.Active = done == all;
        _news.Object.Active = !IsUnfolded && progress.CountChests(number) > 0;
        _news.Look = _news.Look with { Text = $"{progress.CountChests(number)}" };
    }

    private void ComposeStages()
    {
        _body.Clear();
        _stages = [.. progress.GetStages(number).Select(createStage)];
        var y = RowGap;
        _body.Add(Parts.Show(Rect.At(48, 0, 110, Height - 60), new RoadLook(_ui.Location)));
        foreach (var (i, stage) in _stages.Index())
        {
            _body.Add(new SceneObject($"Stage {i + 1}", Rect.At(0, y, 1080, stage.Height)) { stage });
            y += stage.Height + RowGap;
        }
        _body.Add(ComposeChest(y));
    }

    private SceneObject ComposeChest(float y)
    {
        return Parts.Show(
            Rect.At(20, y, 1040, 128),
            new PanelLook(new(Palette.Rgb(0x3FB572), Palette.Rgb(0x1F7A52))) { Radius = 36, Outline = 5 },
            new SceneObject("Chest", Rect.At(16, -26, 150, 150))
            {
                new Picture(ChestPicture) { Floats = true },
                new PointerArea(progress.IsChestWaiting(number) ? Take : Explain),
            },
            Parts.Text(
                Rect.At(186, 34, 360, 60),
                texts.GetLocalization(config.ChestsConfig.GetChestConfig(Chest).NameKey).ToUpper(texts),
                Lettering.Loud(42),
                TextAlign.Left),
            ComposeChestState());
    }

    /// <summary>Shows what the chapter's chest can contain.</summary>
    private void Explain() => Object.GetInParents<Screen>()!.OpenAbove<InfoChestScreen>(screen => screen.Initialize(Chest, rank: number));

    /// <summary>Creates the right part of the chest's row: a check mark, the progress, or the button to claim it.</summary>
    private SceneObject ComposeChestState()
    {
        if (progress.IsChestTaken(number)) return Parts.Picture(Rect.At(900, 24, 80, 80), "ui/check");
        if (!progress.IsChestWaiting(number))
            return new("Progress", Rect.At(574, 42, 430, 44)) { new Bar(Palette.Yellow) { Value = _bar.Value, Text = _bar.Text } };
        var look = new ButtonLook(texts.GetLocalization("CLAIM_KEY").ToUpper(texts)) { Lip = 10, TextSize = 48, Tones = Palette.Yellow };
        return new("Claim", Rect.At(700, 16, 310, 90)) { new Button(look, Take) { Breathes = true } };
    }

    private void Take() => Forget(Claim());

    private async Task Claim()
    {
        if (progress.TakeChest(number) is { IsDone: true } taken) await itemScreens.OpenRewardScreen(taken.Received, chests: taken.Chests);
    }
}
