/*
 * Composes one stage of a chapter from its state in CoopProgress: the large scene for an open
 * stage, a row for the others. The parts are built once in OnAwake and don't follow later changes;
 * CoopChapterPanel creates new items instead when progress or the crit bonus changes. Taps either
 * open a popup above the screen that holds the item or claim the chest through CoopProgress, which
 * pays it and signals the change, after which the reward screen is opened.
 */
using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Coop.Popups;
using Corvane.Meta.Economy;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Chests;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Coop;

/// <summary>A widget with one stage on the road of its chapter: a large scene if it can be won now, otherwise a row.</summary>
public sealed class CoopStageItem(
    CoopStageRewardData stage,
    CoopProgress progress,
    GlobalCrit crit,
    GameConfig config,
    InventoryItemScreenService itemScreens,
    LocalizationManager texts) : Behaviour
{
    /// <summary>
    /// Left and Width end at 1060, which leaves a margin of 20 on the panel's 1080 units. The boxes
    /// are drawn 6 units lower than these heights.
    /// </summary>
    private const float LineHeight = 122, SceneHeight = 494, Left = 185, Width = 875;

    /// <summary>
    /// Worked out anew on each read. The needed crit is tested before anything else, so a stage
    /// whose crit isn't reached counts as NeedsCrit whatever was won.
    /// </summary>
    public ECoopStageState State => progress.GetState(stage);

    /// <summary>
    /// CoopChapterPanel stacks the stages and sizes the chapter by this value, so it has to agree
    /// with what OnAwake composes for the same state.
    /// </summary>
    public float Height => State == ECoopStageState.Open ? SceneHeight : LineHeight;

    private string Title => texts.GetLocalization("COOP_SCREEN_STAGE_TEXT").With(stage.Stage).ToUpper(texts);

    protected override void OnAwake()
    {
        var (size, tones) = State switch
        {
            ECoopStageState.Open => (132f, Palette.Yellow),
            ECoopStageState.ChestWaits or ECoopStageState.Done => (96f, Palette.Green),
            _ => (96f, Palette.Grey),
        };
        // 103 is the middle of the road, which the panel draws from 48 with a width of 110. A
        // circle of 132 therefore starts at 37 and one of 96 at 55. Vertically it is centred on
        // the item: in a row, (122 - 96) / 2 = 13 from the top.
        Object.Add(Parts.Show(Rect.At(103 - size / 2, (Height - size) / 2, size, size), new StageNumberLook(stage.Stage, tones)));
        Object.Add(State == ECoopStageState.Open ? ComposeScene() : ComposeLine());
    }

    private SceneObject ComposeLine()
    {
        var state = State;
        var face = state switch
        {
            ECoopStageState.ChestWaits => new(Palette.Rgb(0xFFE98A), Palette.Rgb(0xFFC038)),
            ECoopStageState.Done => Palette.Panel,
            _ => new Shade(Palette.Rgb(0x7A7390), Palette.Rgb(0x56506C)),
        };
        // Locked rows get a filtered chest picture and greyed text, but a tap on the chest still
        // shows what it can contain.
        var isLocked = state is ECoopStageState.Closed or ECoopStageState.NeedsCrit;
        var line = Parts.Show(
            Rect.At(Left, 0, Width, LineHeight - 6),
            new PanelLook(face) { Radius = 30, Outline = 5, HasShadow = false },
            ComposeChest(Rect.At(16, -4, 124, 120), isLocked ? Filters.NotAffordable : null),
            Parts.Text(Rect.At(172, 28, 260, 60), Title, Lettering.Loud(44, isLocked ? Palette.DisabledText : SKColors.White), TextAlign.Left));
        // Open has no case here, because OnAwake sends it to ComposeScene. The default is thus
        // left with Closed and NeedsCrit.
        switch (state)
        {
            case ECoopStageState.ChestWaits:
                line.Add(Parts.Picture(Rect.At(440, 26, 66, 66), "ui/check"));
                line.Add(new SceneObject("Claim", Rect.At(574, 12, 282, 86))
                {
                    new Button(new(texts.GetLocalization("CLAIM_KEY").ToUpper(texts)) { Lip = 10, TextSize = 46 }, Take) { Breathes = true },
                });
                break;
            case ECoopStageState.Done:
                line.Add(Parts.Picture(Rect.At(440, 26, 66, 66), "ui/check"));
                line.Add(Parts.Button(
                    Rect.At(624, 12, 232, 86),
                    new(texts.GetLocalization("PLAY", "Coop").ToUpper(texts)) { Tones = Palette.Blue, Lip = 10, TextSize = 44 },
                    Play));
                break;
            default:
                var padlock = Parts.Picture(Rect.At(Width - 92, 18, 78, 78), "ui/lock");
                line.Add(padlock);
                // A stage that lacks crit explains what is needed. A closed one only makes its
                // padlock bounce, as the stage before has to be won first.
                line.Add(state == ECoopStageState.NeedsCrit ? Asked(ExplainCrit) : new PointerArea(() => padlock.Pop(1.2f)));
                // A closed stage ends with the padlock; the crit picture and the needed value
                // below are for NeedsCrit.
                if (state != ECoopStageState.NeedsCrit) break;
                line.Add(Parts.Picture(Rect.At(438, 24, 66, 66), "ui/crit"));
                line.Add(Parts.Text(
                    Rect.At(508, 28, 272, 60),
                    texts.GetLocalization("NEED_CRIT", "Coop").With(Group(stage.OpenStageCrit)),
                    Lettering.Loud(30, Palette.Red.Shine),
                    TextAlign.Left));
                break;
        }
        return line;
    }

    /// <summary>Creates the large scene of a stage that can be won now.</summary>
    private SceneObject ComposeScene()
    {
        // Only open stages get a scene, and these aren't won yet, so the gold is worked out for a
        // first win, without a ticket and with the stage's full number of waves.
        var gold = CoopRewardsCounter.CalculateSoftCountForCoopStage(ECoopTicketKind.None, stage, isStageCompleted: false, stage.WaveCount);
        // Kept in a variable because the tap area added at the end makes this same object bounce.
        var way = ComposeWay();
        var scene = Parts.Show(
            Rect.At(Left, 0, Width, SceneHeight - 6),
            new PanelLook(Palette.Yellow.Face) { Radius = 44, Outline = 6 },
            Parts.Show(Rect.At(12, 12, Width - 24, SceneHeight - 30), new PanelLook(Palette.Panel) { Radius = 36, Outline = 4, HasShadow = false }),
            CoopStageView.Compose(Rect.At(12, 12, Width - 24, 254), config, stage, hasWords: true),
            Parts.Text(Rect.At(36, 20, 360, 84), Title, Lettering.Loud(62), TextAlign.Left),
            Parts.Show(Rect.At(40, 118, 156, 56), new CurrencyLook("ui/wave", $"{stage.WaveCount}"), new SceneObject("Waves", Rect.Fill())
            {
                Asked(ExplainWaves),
            }),
            Parts.Show(Rect.At(40, 194, 206, 56), new CurrencyLook("ui/crit", texts.Percent(stage.OpenStageCrit)), new SceneObject("Needed crit", Rect.Fill())
            {
                Asked(ExplainCrit),
            }),
            Parts.Sentence(
                Rect.At(36, 278, 206, 62),
                texts.GetLocalization("FIRST_WIN", "Coop").ToUpper(texts),
                Lettering.Loud(34, Palette.YellowText) with { LineHeight = 1 },
                TextAlign.Left),
            Parts.Show(Rect.At(248, 288, 82, 42), new PillLook($"×{stage.FirstClearMultiplier}", Palette.Orange.Face)),
            Parts.Well(
                Rect.At(30, 348, 358, 118),
                Parts.Picture(Rect.At(8, 8, 104, 104), "items/soft-pile"),
                Parts.Text(Rect.At(112, 30, 116, 58), Group(gold), Lettering.Loud(44)),
                ComposeChest(Rect.At(232, 2, 116, 114))),
            way);
        // A stage can be open by crit and order while the player's rank hasn't unlocked co-op,
        // since GetState doesn't look at the rank. The popup must stay shut then, so a tap only
        // makes the text about the needed rank bounce. ComposeWay decides by the same condition,
        // and the two have to stay alike.
        scene.Add(new PointerArea(progress.IsOpen ? Play : () => way.Pop(1.1f)));
        return scene;
    }

    /// <summary>Creates the button that opens the stage. If co-op isn't unlocked yet, says at which rank it will be.</summary>
    private SceneObject ComposeWay() => progress.IsOpen
        ? new("Play", Rect.At(410, 302, 436, 156))
        {
            new Button(
                new(texts.GetLocalization("PLAY", "Coop").ToUpper(texts))
                {
                    Picture = "ui/coop", Tones = Palette.Yellow, Lip = 16, Radius = 46, TextSize = 82,
                }, Play)
            {
                Breathes = true,
            },
        }
        : Parts.Sentence(
            Rect.At(410, 302, 436, 156),
            texts.GetLocalization("COOP_MODE_AVAILABLE_TEXT").With(texts.NameOfRank(GameConstants.OpenCoopRank)),
            Lettering.Plain(38, Palette.SoftText));

    /// <summary>Creates the picture of the stage's chest. A tap claims the chest if possible, otherwise shows what it can contain.</summary>
    private SceneObject ComposeChest(Rect rect, SKColorFilter? filter = null) => new("Chest", rect)
    {
        new Picture(config.ChestsConfig.GetChestConfig(stage.ClearStageChest).IconPreview) { Filter = filter },
        new PointerArea(State == ECoopStageState.ChestWaits ? Take : Explain),
    };

    /// <summary>Creates a tap area that opens an explanation.</summary>
    private PointerArea Asked(Action<NoticeScreen> explain) => new(() => Host.OpenAbove(explain));

    /// <summary>Explains which crit bonus the stage needs and how the player can raise his.</summary>
    private void ExplainCrit(NoticeScreen notice) => notice.Initialize(
        texts.GetLocalization("NEED_CRIT", "Coop").With(Group(stage.OpenStageCrit)),
        texts.GetLocalization("CRIT_INFO", "Ui").With(texts.Exact(crit.Value)),
        "ui/crit");

    /// <summary>
    /// The texts take their numbers by position: the stage's waves, the last round from its stage
    /// data, and the first wave that is paid in co-op.
    /// </summary>
    private void ExplainWaves(NoticeScreen notice) => notice.Initialize(
        Title,
        texts.GetLocalization("WAVES_INFO", "Coop").With(
            stage.WaveCount,
            config.CoopConfig.GetStageData(stage.Chapter, stage.Stage).GetLastRound(),
            BattleResultData.GetFirstPaidWave(EBattleMode.Coop)),
        "ui/wave");

    /// <summary>
    /// Looked up on each use and not stored, since the item finds its screen only through its
    /// parents. It must be inside a screen by the time of a tap.
    /// </summary>
    private Screen Host => Object.GetInParents<Screen>()!;

    private void Play() => Host.OpenAbove<StagePopup>(popup => popup.Initialize(stage));

    /// <summary>
    /// Uses the same chest type and rank as CoopProgress.TakeChest, so that the explanation fits
    /// the chest that is paid. For the chest of a stage, the rank is the stage's number.
    /// </summary>
    private void Explain() => Host.OpenAbove<InfoChestScreen>(screen => screen.Initialize(stage.ClearStageChest, rank: stage.Stage));

    /// <summary>
    /// Buttons and tap areas need a plain action, so the task is started here without being
    /// awaited.
    /// </summary>
    private void Take() => Forget(Claim());

    private async Task Claim()
    {
        // TakeChest checks the state again and returns Receipt.None unless the chest waits, so a
        // second tap pays nothing and opens no reward screen. It also raises Changed before it
        // returns, and the panel may then have replaced this item. What follows should therefore
        // not rely on Host or the item's own objects.
        if (progress.TakeChest(stage) is { IsDone: true } taken) await itemScreens.OpenRewardScreen(taken.Received, chests: taken.Chests);
    }

    /// <summary>
    /// Writes whole numbers with the separators of the player's language, for example 12500 as
    /// 12,500 where a comma is used.
    /// </summary>
    private string Group(int number) => number.ToString("N0", texts);
}
