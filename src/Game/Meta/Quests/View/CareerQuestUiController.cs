/*
 * Shows the active career quest as one row, and runs a claim as a single animated sequence.
 * Compose replaces the row in _item; ShowAnew calls it when the quest engine reports a change, and
 * then asks the menu flow again. Claim sets _isClaiming, which holds off those rebuilds, keeps
 * IsShown true and makes Show wait, until the finally block clears it and composes the next row.
 * The claim button is looked up by its object name "Claim", so CreateItem, IsDue, Show and Claim
 * must agree on it.
 */
using System.Numerics;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Shop;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Quests.View;

/// <summary>
/// A panel on the battle tab that shows the active quest of the first career chapter and lets the player claim its reward. While the very first
/// reward is unclaimed, nothing else can be tapped.
/// </summary>
public sealed class CareerQuestUiController(
    CareerQuestController career,
    QuestEngine engine,
    QuestTextConverter converter,
    Checkout checkout,
    TutorialData tutorial,
    ItemPictures pictures,
    LocalizationManager texts,
    MenuFlow flow,
    Screens screens,
    SoundController sounds) : BattleTabWidget, IMenuNews
{
    private const int FirstQuest = 1001;
    private const float Width = 1032, Height = 134, ButtonWidth = 282, RewardWidth = 120;

    private SceneObject? _item;
    private bool _isClaiming;

    public override Rect Place => Rect.At(24, 1248, Width, Height);

    /// <summary>
    /// A running claim keeps the panel visible even if the claimed quest was the last one that met
    /// the conditions below; otherwise the row would vanish before it slides out.
    /// </summary>
    public override bool IsShown => _isClaiming
        || tutorial.FinishedTutorial.Value
            && career is { IsShowCareerItemUiInBattleScreen: true, ActiveSubQuest: not null }
            && !career.IsCompleted(CareerQuestController.EndsGuidance);

    public int Order => 25;

    public bool Covers => true;

    /// <summary>
    /// Requires a claim button that is active in the hierarchy, because the cover leaves nothing
    /// else to tap.
    /// </summary>
    public bool IsDue => IsShown && IsFirstReward && screens.Screen<LoadingBattleScreen>() is null && Object.Find("Claim") is { ActiveInHierarchy: true };

    private bool IsFirstReward => career.ActiveSubQuest is { IsReady: true, Config.Id: FirstQuest };

    /// <summary>Locks everything except the claim button until the first reward is claimed.</summary>
    public async Task Show()
    {
        ClaimLockScreen? cover = null;
        Forget(screens.ShowScreenOnTopLayer<ClaimLockScreen>(screen => (cover = screen).Initialize(() => Object.Find("Claim"))));
        // Ends once the first quest is no longer both active and ready, which the claim brings
        // about. The cover is closed before the second wait, so that it doesn't lie over the
        // reward.
        await Stage.Waits.Until(() => !IsFirstReward, this);
        cover?.Close();
        // The popup with the reward would hide what the tab shows next.
        await Stage.Waits.Until(() => !_isClaiming, this);
    }

    protected override void OnAwake()
    {
        Keep(engine.Changed.Listen(ShowAnew));
        Compose();
    }

    private void ShowAnew()
    {
        // During a claim the old row is still needed for its animation. Nothing is lost by
        // returning, because Claim composes anew at its end.
        if (_isClaiming || !IsAlive) return;
        Compose();
        flow.Ask();
    }

    private void Compose()
    {
        _item?.Destroy();
        _item = null;
        Object.Active = IsShown;
        // Leaves _item null if there is no quest to show, which Claim relies on to tell that no
        // row follows.
        if (IsShown && career.ActiveSubQuest is { } quest) Object.Add(_item = CreateItem(quest));
    }

    private SceneObject CreateItem(Quest quest)
    {
        // With one reward, an unfinished quest gives 1032 - 20 - 120 = 892. A ready one also makes
        // room for the button: 1032 - 316 - 120 = 596, which leaves the description 436 units.
        var rewards = engine.GetRewards(quest.Config);
        // Where the text ends, and the rewards begin.
        var end = Width - (quest.IsReady ? ButtonWidth + 34 : 20) - rewards.Count * RewardWidth;
        // The whole row reacts to a tap: it claims a ready quest, and otherwise opens the quests
        // screen at this quest.
        var item = new SceneObject($"Quest {quest.Config.Id}", Rect.At(0, 0, Width, Height))
        {
            new SinkingArea(() => Forget(quest.IsReady ? Claim(quest) : OpenQuests(quest))),
            Parts.Show(Rect.Fill(), new QuestRowLook(quest.IsReady ? EQuestState.Ready : EQuestState.UnderWay)),
            new SceneObject("Steps", Rect.At(140, -32, 10, 50)) { CreateSteps(quest, done: 0) },
            Parts.Picture(Rect.At(22, 16, 98, 98), converter.GetPicture(quest)),
            Parts.Sentence(
                Rect.At(142, 20, end - 160, 54),
                converter.GetDescription(quest),
                Lettering.Plain(36, Palette.PaperText) with { LineHeight = 1 },
                TextAlign.Left),
            new SceneObject("Progress", Rect.At(146, 80, end - 166, 32))
            {
                new Bar(Palette.Green) { Value = quest.Share, Text = converter.GetProgress(quest) },
            },
        };
        item.Add([.. rewards.Select((reward, i) => CreateReward(reward, end + i * RewardWidth))]);
        if (quest.IsReady)
            item.Add(new SceneObject("Claim", Rect.At(Width - ButtonWidth - 20, 18, ButtonWidth, 88))
            {
                new Button(
                    new(texts.GetLocalization("CLAIM_KEY").ToUpper(texts)) { TextSize = 54 }, () => Forget(Claim(quest)))
                {
                    Breathes = true,
                },
            });
        return item;
    }

    private SceneObject CreateReward(InventoryItem reward, float x) => new("Reward", Rect.At(x, 12, RewardWidth, 104))
    {
        Parts.Picture(Rect.At((RewardWidth - 74) / 2, 0, 74, 74), pictures.Of(reward)),
        Parts.Text(Rect.At(0, 62, RewardWidth, 44), ItemCards.CountOf(reward, texts).TrimStart('×'), Lettering.Loud(34)),
    };

    /// <param name="done">The number of quests to tick in addition to the completed ones.</param>
    private SceneObject CreateSteps(Quest quest, int done)
    {
        // Needs an active chapter, so it must be called before a claim can complete the chapter.
        var chapter = career.ActiveChapter!;
        var look = new TicksLook(chapter.Subs.Count, career.CountDone(chapter) + done, converter.GetHeader(quest).ToUpper(texts));
        return Parts.Show(Rect.At(0, 0, look.TicksWidth, 50), look);
    }

    private async Task Claim(Quest quest)
    {
        // The row and its button both lead here. The flag is set before the first await, so a
        // second tap during a claim returns at once, as does a quest that the engine won't let be
        // claimed.
        if (_isClaiming || _item is not { } old || !engine.CanClaim(quest)) return;
        _isClaiming = true;
        try
        {
            sounds.PlaySound(ESound.UX_QuestBtn);
            var steps = old.Find("Steps")!;
            // Swaps the pill for one with an additional tick while the quest isn't claimed yet;
            // done: 1 stands for this quest.
            steps.Children[0].Destroy();
            steps.Add(CreateSteps(quest, done: 1));
            old.Find("Claim")?.Destroy();
            // The row stays in place until the checkout is done. Only then does it slide out to
            // the right.
            await checkout.Show(career.Claim(quest));
            if (!IsAlive) return;
            sounds.PlaySound(ESound.UX_QuestDone);
            await old.Play(new Sequence().Wait(0.25f).Then(old.MoveTo(old.Rect!.Position + new Vector2(Width + 80, 0), 0.35f, Ease.In))).WhenDone();
        }
        finally
        {
            _isClaiming = false;
            // Also after an error: then the claim button is back.
            if (IsAlive) Compose();
        }
        // The tab may have been destroyed while the reward was shown or the row moved, so nothing
        // below may touch it then.
        if (!IsAlive) return;
        if (_item is not { } next)
        {
            // The chapter is completed, and its chest can be claimed on the quests screen. Not opened over another screen.
            if (!flow.IsCovered && career.ActiveMainQuest is { IsReady: true } chest) await OpenQuests(chest);
            return;
        }
        // Compose has put the new row at its final place. It is moved 1112 units to the left and
        // slides in from there, following the old row, which left to the right.
        var place = next.Rect!.Position;
        next.Rect.Position = place - new Vector2(Width + 80, 0);
        next.Play(next.MoveTo(place, 0.4f, Ease.Back));
        flow.Ask();
    }

    private Task OpenQuests(Quest quest) => screens.ShowScreenOnMainLayer<QuestsScreen>(screen => screen.Initialize(quest));

    /// <summary>A pill with a tick for each quest of the chapter that is done, and the title of the current one.</summary>
    private sealed record TicksLook(int Count, int Done, string Text) : Look, IText
    {
        private const float MostForText = 460;

        private static readonly TextStyle Style = Lettering.Loud(30, Palette.SoftText);

        /// <summary>
        /// Each tick takes 44 units, so five quests give 250, with circles centred at 37, 81, 125,
        /// 169 and 213. The title starts just after that.
        /// </summary>
        public float TicksWidth => Count * 44 + 30;

        public override SKRect Measure(Assets assets) => Body(assets).Inflate(8);

        public override void Paint(Painter painter)
        {
            var body = Body(painter.Assets);
            painter.Draw(new PanelLook(Palette.DarkPanel) { Width = body.Width, Height = Height, Radius = Height / 2, Outline = 5, HasShadow = false });
            painter.Write(Text, TicksWidth - 4, Height / 2 + 11, Style, TextAlign.Left, MostForText - 24);
            for (var i = 0; i < Count; i++)
            {
                var x = 37 + i * 44;
                // Indexes below Done are ticked, the one equal to Done is the current quest, and
                // later ones stay dark. If Done equals Count, no circle is marked as current.
                painter.Canvas.Fill(Box.Circle(x, Height / 2, 17), i < Done ? Palette.Green.Face : i == Done ? Palette.Yellow.Face : Palette.Navy.Face);
                if (i < Done) painter.Canvas.Tick(x, Height / 2, 20);
                else if (i == Done) painter.Canvas.Fill(Box.Circle(x, Height / 2, 8), SKColors.White);
            }
        }

        /// <summary>
        /// Widens the pill to fit the title. MostForText limits that growth, and Paint limits the
        /// written text to a little less.
        /// </summary>
        private Box Body(Assets assets) => new Box(0, 0, TicksWidth, Height, Height / 2).GrowWith(assets.Fonts, Text, Style, TicksWidth + 20, (0, MostForText));
    }
}
