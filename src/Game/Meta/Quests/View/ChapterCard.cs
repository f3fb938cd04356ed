/*
 * Draws a chapter in two overlapping layers, and fades between them as the card moves into or out
 * of the middle. OnAwake builds both layers once from the state of the career: completed, active
 * or still locked. Show then changes nothing but their opacity. A change of the career therefore
 * needs a new card. Claims and questions about the chest are only raised as events; the owner has
 * to handle them.
 */
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Quests.View;

/// <summary>The card of a career chapter on the career page. It shows the chest and a step for each quest.</summary>
public sealed class ChapterCard(
    CareerChapter chapter,
    CareerQuestController career,
    QuestEngine engine,
    QuestTextConverter converter,
    ItemPictures pictures,
    LocalizationManager texts) : Behaviour
{
    public const float Width = 668, Height = 640;

    private static readonly Tones Done = new(Palette.Rgb(0x86D68A), Palette.Rgb(0x3D9A57), Palette.Rgb(0x2C7C12), SKColors.White),
        Ahead = new(Palette.Rgb(0x7E97DC), Palette.Rgb(0x4156A0), Palette.Rgb(0x27397A), SKColors.White);

    /// <summary>The width of the part that is visible while the card stands beside the middle one, in canvas units.</summary>
    private const float Edge = 150;

    private readonly SceneObject _whole = new("Chapter", Rect.Fill()), _edges = new("Edges", Rect.Fill());

    public event Action? Claimed;

    /// <summary>Raised when the player taps the chest to learn what is in it.</summary>
    public event Action<InventoryItem>? Asked;

    /// <summary>
    /// Shows the whole content if the card is in the middle, otherwise only the number of the chapter, and whether it is completed or locked.
    /// </summary>
    public void Show(bool isInMiddle, bool atOnce)
    {
        // One layer goes to 1 while the other goes to 0, either directly or within 0.15 seconds.
        foreach (var (part, alpha) in new[] { (_whole, isInMiddle ? 1f : 0), (_edges, isInMiddle ? 0f : 1) })
            if (atOnce) part.Alpha = alpha;
            else part.Play(part.FadeTo(alpha, 0.15f));
    }

    protected override void OnAwake()
    {
        var (isDone, isOpen) = (career.IsCompleted(chapter.Main.Id), career.ActiveChapter == chapter);
        // Only the active chapter has a live main quest; for the others, the engine makes a
        // preview to take the texts from.
        var quest = isOpen ? career.ActiveMainQuest! : engine.Preview(chapter.Main);
        Object.Add(Parts.Show(
            Rect.Fill(),
            new PanelLook(isDone ? Done.Face : isOpen ? new(Palette.Rgb(0xFFB45A), Palette.Rgb(0xF05A2A)) : Ahead.Face) { Radius = 44, HasShadow = false }));
        Object.Add(new SceneObject("Rays", Rect.Fill(8, 8, 8, 8)) { new Rays(SKColors.White.Fade(isOpen ? 0.22f : 0.1f), 16) { Radius = 560 } });
        Object.Add(_whole);
        Object.Add(_edges);
        // The number stands at both ends, at x = 0 and x = 518, because the card can be on either
        // side of the middle one and shows a different end each time.
        foreach (var x in (ReadOnlySpan<float>)[0, Width - Edge])
        {
            _edges.Add(Parts.Text(Rect.At(x, 190, Edge, 100), $"{chapter.Number}", Lettering.Loud(92, isDone || isOpen ? SKColors.White : Palette.SoftText)));
            if (!isOpen) _edges.Add(Parts.Picture(Rect.At(x + Edge / 2 - 52, 300, 104, 104), isDone ? "ui/check" : "ui/lock"));
        }
        _whole.Add(Parts.Show(
            Rect.At(Width / 2 - 115, 22, 230, 52),
            new PillLook(texts.GetLocalization("COOP_SCREEN_CHAPTER_TEXT").With(chapter.Number).ToUpper(texts), Palette.Rgb(0x9C3010))));
        // Only the first reward is drawn, so a chapter's main quest must have at least one.
        var chest = chapter.Main.Rewards[0];
        _whole.Add(new SceneObject("Chest", Rect.At(Width / 2 - 155, 96, 310, 310))
        {
            new Picture(pictures.Of(chest)) { Floats = isOpen, Filter = isOpen || isDone ? null : Filters.NotFound },
            new PointerArea(() =>
            {
                // A tap on the chest of a ready quest claims it, like the button below; otherwise
                // it asks what the chest holds.
                if (quest.IsReady) Claimed?.Invoke();
                else Asked?.Invoke(chest);
            }),
        });
        if (chest.Count > 1) _whole.Add(Parts.Text(Rect.At(Width / 2 + 70, 320, 150, 90), ItemCards.CountOf(chest, texts), Lettering.Loud(80, Palette.Gold)));
        if (!isOpen) _whole.Add(Parts.Picture(Rect.At(Width / 2 - 60, 190, 120, 120), isDone ? "ui/check" : "ui/lock"));
        _whole.Add(Parts.Text(Rect.At(20, 432, Width - 40, 70), converter.GetHeader(quest).ToUpper(texts), Lettering.Loud(52)));
        if (quest.IsReady)
        {
            _whole.Add(new SceneObject("Claim chest", Rect.At(Width / 2 - 190, 516, 380, 96))
            {
                new Button(new(texts.GetLocalization("CLAIM_KEY").ToUpper(texts)) { TextSize = 60 }, () => Claimed?.Invoke()) { Breathes = true },
            });
            // The claim button takes the space of the description and the steps, so neither is
            // added.
            return;
        }
        if (!isDone) _whole.Add(Parts.Text(Rect.At(20, 500, Width - 40, 46), converter.GetDescription(quest), Lettering.Plain(32, SKColors.White)));
        // A completed chapter has all steps ticked and a locked one has none.
        AddSteps(isDone ? chapter.Subs.Count : isOpen ? career.CountDone(chapter) : 0, isOpen);
    }

    private void AddSteps(int done, bool isOpen)
    {
        // Steps shrink when there are many, and the row stays centred. Six quests would allow 101
        // units each and get 98, starting at 40; eight get 608 / 8 = 76, starting at 30.
        var step = Math.Min(98, (Width - 60) / chapter.Subs.Count);
        var start = (Width - step * chapter.Subs.Count) / 2;
        for (var i = 0; i < chapter.Subs.Count; i++)
            _whole.Add(Parts.Show(Rect.At(start + i * step + 5, 562, step - 10, 42), new StepLook(i + 1, i < done, isOpen && i == done)));
    }
}
