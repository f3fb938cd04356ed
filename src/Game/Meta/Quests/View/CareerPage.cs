using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards.Chests;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Quests.View;

/// <summary>
/// The career page of the quests screen: a row of chapter cards to scroll through, and below it the open quests of the chapter in the middle.
/// </summary>
public sealed class CareerPage(
    CareerQuestController career,
    QuestEngine engine,
    ChestGenerationService chests,
    ItemCards cards,
    ItemPictures pictures,
    Func<CareerChapter, ChapterCard> createChapter,
    Func<Quest, bool, QuestCell> createCell,
    Screens screens,
    LocalizationManager texts) : Behaviour
{
    private const float Width = 1020, StepWidth = 94, Gap = 18;

    private readonly SnapScroll _chapters = new();
    private readonly SceneObject _cards = new("Chapters", Rect.Left(0))
    {
        new Row { FitsContent = true, Spacing = 26, Padding = new((Width - ChapterCard.Width) / 2, 0, (Width - ChapterCard.Width) / 2, 0) },
    };
    private readonly SceneObject _way = new("Way", Rect.Top(0)) { new Column { FitsContent = true, Spacing = Gap, Padding = new(0, 14, 0, 40) } };
    private readonly ScrollView _scroll = new();
    private readonly SceneObject _back = new("Back to now", Rect.At(916, 26, 84, 76));
    private int _played;
    private bool _isClaiming;

    public event Action<Quest>? Claimed;

    public event Action<InventoryItem>? Asked;

    /// <param name="turns">Whether to scroll to the active chapter. If that has changed since the last call, the page always scrolls.</param>
    public void Show(bool turns)
    {
        if (_isClaiming) return;
        var now = Now;
        var isNext = now != _played;
        _played = now;
        _cards.Clear();
        foreach (var chapter in career.Chapters)
        {
            var card = createChapter(chapter);
            var item = new SceneObject($"Chapter {chapter.Number}", Rect.At(0, 0, ChapterCard.Width, ChapterCard.Height))
            {
                // A tap on a chapter beside the middle one turns to it.
                new PointerArea(() => _chapters.Go(chapter.Number - 1)),
                card,
            };
            card.Claimed += () => Claimed?.Invoke(career.ActiveMainQuest!);
            card.Asked += item => Asked?.Invoke(item);
            _cards.Add(item);
        }
        var shown = turns ? now : Math.Clamp(_chapters.Current, 0, career.Chapters.Count - 1);
        ShowCards(shown, atOnce: true);
        ShowWay(shown);
        if (turns || isNext) Forget(Turn(now, atOnce: turns));
    }

    /// <summary>
    /// Keeps the page unchanged while the reward of a claimed quest is shown. When the player sees the page again, the quest slides out.
    /// </summary>
    public async Task Follow(Quest claimed, Task reward)
    {
        if (_isClaiming)
        {
            await reward;
            return;
        }
        _isClaiming = true;
        try
        {
            foreach (var button in Object.GetInChildren<Button>())
                if (button.Breathes) button.Object.Active = false;
            await reward;
            await screens.WaitUntilSeen();
            if (IsAlive && career.IsCompleted(claimed.Config.Id) && _way.Find($"Quest {claimed.Config.Id}") is { } row) await Leave(row);
        }
        finally
        {
            _isClaiming = false;
            if (IsAlive) Show(turns: false);
        }
    }

    protected override void OnAwake()
    {
        _chapters.Turned += chapter =>
        {
            ShowCards(chapter, atOnce: false);
            ShowWay(chapter);
        };
        Object.Add(new SceneObject("Career", Rect.Top(ChapterCard.Height + 40, 16)) { _cards, _chapters });
        _back.Add(new Button(new() { Picture = "ui/target", Tones = Palette.Yellow, Lip = 9 }, () => _chapters.Go(Now)));
        Object.Add(_back);
        Object.Add(new SceneObject("Scroll", Rect.Fill(top: ChapterCard.Height + 50)) { _way, _scroll });
    }

    private void ShowCards(int middle, bool atOnce)
    {
        foreach (var (i, item) in _cards.Children.Where(static card => card.IsAlive).Index()) item.Get<ChapterCard>()!.Show(i == middle, atOnce);
        _back.Active = middle != Now;
    }

    private int Now => career.ActiveChapter is { } active ? active.Number - 1 : career.Chapters.Count - 1;

    /// <summary>Scrolls to a chapter in the next frame, because the layout places the cards only at the end of this one.</summary>
    private async Task Turn(int chapter, bool atOnce)
    {
        await Stage.Waits.NextFrame(this);
        if (IsAlive && Object.ActiveInHierarchy) _chapters.Go(chapter, atOnce);
    }

    /// <summary>Slides a claimed quest out of the page, and then closes the gap.</summary>
    private static Task Leave(SceneObject row) => row.Play(new Sequence().Wait(0.2f)
        .Then(row.Find("Quest")!.MoveBy(new(Width, 0), 0.35f, Ease.In), row.FadeTo(0, 0.35f))
        .Then(Moves.Number(() => row.Rect!.Height, height => row.Rect!.Size = new(Width, height), -Gap, 0.2f, Ease.Out))).WhenDone();

    private void ShowWay(int index)
    {
        _way.Clear();
        var chapter = career.Chapters[index];
        foreach (var (i, config) in chapter.Subs.Index())
        {
            if (career.IsCompleted(config.Id)) continue;
            var isNow = career.ActiveSubQuest?.Config == config;
            var cell = createCell(isNow ? career.ActiveSubQuest! : engine.Preview(config), !isNow);
            cell.Claimed += claimed => Claimed?.Invoke(claimed.Quest);
            cell.Asked += item => Asked?.Invoke(item);
            var item = new SceneObject("Quest", Rect.At(StepWidth + 8, 0, Width - StepWidth - 34, QuestCell.Height)) { cell };
            if (!isNow) item.Add(new PointerArea(PointAtNow));
            var row = new SceneObject($"Quest {config.Id}", Rect.At(0, 0, Width, QuestCell.Height))
            {
                Parts.Show(Rect.At(StepWidth / 2 - 6, -Gap, 12, QuestCell.Height + Gap), new FlatLook(Palette.Navy.Face)),
                Parts.Show(Rect.At(12, QuestCell.Height / 2 - 34, 68, 68), new StepLook(i + 1, IsDone: false, isNow)),
                item,
            };
            _way.Add(row);
        }
        if (_way.Children.All(static row => !row.IsAlive))
        {
            var text = career.ActiveChapter is null
                ? texts.GetLocalization("CAREER_COMPLETE", "Ui")
                : texts.GetLocalization("QUESTS_FINISHED", "Ui").With(chapter.Subs.Count);
            _way.Add(career.ActiveChapter == chapter && chapter.Main.Rewards is [{ InventoryType: EInventoryType.Chest } chest, ..]
                ? DescribeChest(chest.SubType)
                : Parts.Sentence(Rect.At(0, 0, Width, 300), text, Lettering.Loud(48)));
        }
        _scroll.JumpTo(0);
    }

    /// <summary>Called when the player taps a locked quest: highlights the active quest, or the button that leads to its chapter.</summary>
    private void PointAtNow() => (_way.Find($"Quest {career.ActiveSubQuest?.Config.Id}") ?? _back).Pop(1.06f);

    /// <summary>Lists what the chapter's chest may hold. Shown in place of the quests when all of them are completed.</summary>
    private SceneObject DescribeChest(int type)
    {
        const float edge = 28, top = 92;
        var grid = new Grid { Cell = new((Width - 3 * edge) / 2, 94), Spacing = new(edge, 14), Columns = 2 };
        var rows = new SceneObject("Rows", new()) { grid };
        foreach (var (item, amount) in chests.GenerateChest(type, rewardsPoolReadOnly: true).Describe(cards, texts))
        {
            rows.Add(Parts.Show(new(), new StatRowLook(pictures.Of(item), cards.NameOf(item), "×" + amount)));
            rows.Children[^1].Add(new PointerArea(() => Asked?.Invoke(item)));
        }
        var height = grid.HeightOf(rows.Children.Count);
        rows.Rect!.Put(new(edge, top), new(Width - 2 * edge, height));
        return Parts.Show(Rect.At(0, 0, Width, top + height + edge), new PanelLook(Palette.LightPanel) { Radius = 44 },
            Parts.Text(Rect.At(edge, 22, Width - 2 * edge, 54), texts.GetLocalization("CHEST_MAY_HOLD", "Ui"), Lettering.Plain(42, Palette.SecondaryText)),
            rows);
    }
}
