/*
 * Turns an ended battle and the current quests into cards. Show empties the old content, collects
 * a builder for each card that applies, and builds them only when their number is known, since a
 * lone card gets the full width while several share a Carousel with a page counter. The card
 * builders only lay out their content and pass taps on through events, so paying and refreshing
 * are left to the subscribers. The page order set in Show also decides when the label with the
 * finished quests is visible.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.View;
using Corvane.Services.Ads;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>
/// A widget on the result page with everything else about the battle: offers, a tip and quests. Several entries are shown one at a time.
/// </summary>
public sealed class BattleResultCarousel(
    UnseenQuestProgress quests,
    CareerQuestController career,
    RewardedBreaks breaks,
    Func<Quest, QuestProgressView> createQuest,
    ItemPictures pictures,
    LocalizationManager texts) : Behaviour
{
    public const float Height = 170;

    /// <summary>
    /// The full width of a lone card. Card builders take their width as a parameter instead of
    /// using this constant, because a carousel leaves them less.
    /// </summary>
    private const float Width = 980;

    /// <summary>
    /// Holds what Show builds, so that clearing this one object removes the earlier cards, the
    /// counter and the label together.
    /// </summary>
    private readonly SceneObject _pages = new("Pages", Rect.Fill());

    /// <summary>Raised when the player taps the offered chest, the co-op bonus or the hint about the premium status.</summary>
    public event Action? OnClickClaimChest, OnGetCoopBonus, OnClickPremium;

    /// <summary>Shows the entries for the battle. Hides the widget if there are none.</summary>
    public void Show(EndedBattle battle)
    {
        _pages.Clear();
        // Builders instead of finished cards, because the width to pass to them depends on how
        // many there will be.
        List<Func<float, SceneObject>> pages = [];
        // CoopBonus.Take sets the amount to 0 when it pays, so a repeated Show leaves this card
        // out, just as TookChest does for the chest.
        if (battle.CoopBonus > 0) pages.Add(width => ComposeBonus(width, battle.CoopBonus));
        if (battle is { Chest: { } chest, TookChest: false }) pages.Add(width => ComposeChest(width, chest));
        if (battle.Advice is { } advice) pages.Add(width => ComposeAdvice(width, advice));
        // The pattern binds the remaining count only if it is above 0, so the teaser is left out
        // once the required quests are done.
        if (career.IsAccess && career.GetRemainingQuestCountToComplete(CareerQuestController.OpensQuests) is > 0 and var left)
            pages.Add(width => ComposeTeaser(width, left, career.GetQuestCountToComplete(CareerQuestController.OpensQuests)));
        // The page count at this point is the index of the first quest page. It has to be read
        // before the loop adds the quests.
        var (firstQuest, finished) = (pages.Count, quests.OfBattle.Count(static quest => quest.IsCompleted));
        foreach (var quest in quests.OfBattle) pages.Add(width => ComposeQuest(width, quest));
        var afterQuests = pages.Count;
        // Added after the end of the quest range was noted, so the label doesn't appear on the
        // premium page.
        if (battle.Premium is { } premium) pages.Add(width => ComposePremium(width, premium));
        Object.Active = pages.Count > 0;
        // Centred on the widget, from 340 to 640 of 980, and starting 24 above its top edge.
        var label = Parts.Show(
            Rect.At(Width / 2 - 150, -24, 300, 40),
            new PillLook(texts.GetLocalization("QUESTS_FINISHED", "Ui").With(finished), Palette.Green.Face) { Room = (200, 200) });
        // A single card gets a panel and the full width, without a carousel or a counter.
        if (pages is [var only]) _pages.Add(Parts.Panel(Rect.Fill(), only(Width)));
        else if (pages.Count > 1) Compose(pages, ShowFinished);
        _pages.Add(label);
        // Sets the label for the first page by hand, since a lone card has no carousel that could
        // report a turn.
        ShowFinished(0);

        // With a chest, a tip and two quests, the quest range is 2 to 3, so the label shows on
        // these pages if at least one quest is completed. Without quests the range is empty and
        // the label stays hidden.
        void ShowFinished(int page) => label.Active = finished > 0 && page >= firstQuest && page < afterQuests;
    }

    protected override void OnAwake() => Object.Add(_pages);

    /// <param name="turned">Called with the index of the page that has come into sight.</param>
    private void Compose(List<Func<float, SceneObject>> pages, Action<int> turned)
    {
        var (carousel, index) = (new Carousel(), new Label("", Lettering.Loud(32)));
        _pages.Add(new SceneObject("Carousel", Rect.Fill()) { carousel });
        _pages.Add(new SceneObject("Index", Rect.At(Width - 80, 134, 92, 44)) { index });
        // Each card gives up Carousel.Side on both its left and right.
        foreach (var page in pages) carousel.AddItem(page(Width - 2 * Carousel.Side));
        carousel.Turned += ShowIndex;
        carousel.Turned += turned;
        // The counter starts with an empty text, so the first page is written here without waiting
        // for a turn.
        ShowIndex(0);

        void ShowIndex(int page) => index.Text = $"{page + 1}/{pages.Count}";
    }

    /// <summary>
    /// The texts end at width - 280, which keeps them clear of the button that starts at width -
    /// 262.
    /// </summary>
    private SceneObject ComposeBonus(float width, int gold) => new("Co-op bonus", Rect.At(0, 0, width, Height))
    {
        new PointerArea(),
        Parts.Picture(Rect.At(16, 15, 140, 140), "items/soft-pile"),
        Parts.Text(Rect.At(180, 22, width - 460, 60), texts.GetLocalization("BONUS", "Coop"), Lettering.Loud(44), TextAlign.Left),
        Parts.Sentence(Rect.At(180, 78, width - 460, 80), texts.GetLocalization("COOP_BONUS_SOFT_TEXT"), Lettering.Plain(30, Palette.SoftText), TextAlign.Left),
        Parts.Button(
            Rect.At(width - 262, 32, 240, 96),
            new($"+{gold}") { Picture = breaks.Sign, Tones = Palette.Yellow, TextSize = 48 },
            () => OnGetCoopBonus?.Invoke()),
    };

    private SceneObject ComposePremium(float width, PremiumHint hint)
    {
        // The sentence ends at width - 290 if there are items, just before their pictures at width
        // - 284. Without items it may run on to width - 110, close to the info button.
        var page = new SceneObject("Premium", Rect.At(0, 0, width, Height))
        {
            Parts.Picture(Rect.At(20, 20, 130, 130), "items/premium"),
            Parts.Sentence(
                Rect.At(170, 12, width - (hint.Items.Count > 0 ? 460 : 280), Height - 24),
                texts.GetLocalization(hint.Text),
                Lettering.Plain(34, SKColors.White),
                TextAlign.Left),
            Parts.Button(
                Rect.At(width - 98, 42, 76, 76), ButtonLook.Info with { Lip = 8, Radius = 24 }, () => OnClickPremium?.Invoke()),
        };
        foreach (var (i, item) in hint.Items.Index())
        {
            // Centres the stack of 66 high rows: one item starts at 52, two start at 19 and 85.
            // More than two would be taller than the card.
            var y = (Height - hint.Items.Count * 66) / 2 + i * 66;
            page.Add(Parts.Picture(Rect.At(width - 284, y + 3, 60, 60), pictures.Of(item)));
            page.Add(Parts.Text(Rect.At(width - 218, y, 114, 66), $"+{item.Count}", Lettering.Loud(36), TextAlign.Left));
        }
        return page;
    }

    /// <summary>
    /// A tap on the picture's area raises the same event as the button.
    /// </summary>
    private SceneObject ComposeChest(float width, ChestData chest) => new("Chest", Rect.At(0, 0, width, Height))
    {
        new SceneObject("Rays", Rect.At(6, 5, 160, 160)) { new Rays(SKColors.White.Fade(0.4f), 12), new PointerArea(() => OnClickClaimChest?.Invoke()) },
        new SceneObject("Picture", Rect.At(16, 15, 140, 140)) { new Picture(chest.Sprites.IconPreview) { Floats = true } },
        Parts.Text(Rect.At(180, 26, width - 460, 60), texts.GetLocalization("AD_CHEST_TITLE"), Lettering.Loud(44), TextAlign.Left),
        Parts.Text(Rect.At(180, 88, width - 460, 50), texts.GetLocalization(chest.NameKey), Lettering.Plain(34, Palette.SoftText), TextAlign.Left),
        Parts.Button(
            Rect.At(width - 262, 32, 240, 96),
            new(texts.GetLocalization("OPEN_KEY").ToUpper(texts)) { Tones = Palette.Yellow, TextSize = 48 },
            () => OnClickClaimChest?.Invoke()),
    };

    /// <summary>Creates the entry of a quest, smaller than the others to leave room for its badge.</summary>
    private SceneObject ComposeQuest(float width, Quest quest) => new($"Quest {quest.Config.Id}", Rect.At(0, 0, width, Height))
    {
        new SceneObject("Progress", Rect.Fill(8, 12)) { createQuest(quest) },
    };

    /// <summary>Creates the entry that says how many more career quests the player has to complete to unlock the other quests.</summary>
    private SceneObject ComposeTeaser(float width, int left, int all) => new("Quests to come", Rect.At(0, 0, width, Height))
    {
        Parts.Picture(Rect.At(20, 18, 132, 132), "ui/quests"),
        Parts.Text(Rect.At(170, 8, width - 200, 54), texts.GetLocalization("QUEST_UNLOCK_TEASER_TITLE_KEY"), Lettering.Loud(42), TextAlign.Left),
        Parts.Text(
            Rect.At(170, 62, width - 200, 42),
            texts.GetLocalization("QUEST_UNLOCK_TEASER_TEXT_KEY").With(left),
            Lettering.Plain(32, Palette.SoftText),
            TextAlign.Left),
        new SceneObject("Progress", Rect.At(172, 112, width - 208, 36))
        {
            new Bar(Palette.Green) { Value = (float)(all - left) / all, Text = texts.Progress(all - left, all) },
        },
    };

    private SceneObject ComposeAdvice(float width, BattleAdvice advice)
    {
        // Types without a case of their own get the text for a defeat. The picture is used only if
        // the advice doesn't name both towers.
        var (text, picture) = advice.Type switch
        {
            EHelperViewType.Won => ("RESULT_ADVICE_WON", "ui/tab-cards"),
            EHelperViewType.TooManyEmptyCells => ("RESULT_ADVICE_EMPTY", "ui/deck"),
            EHelperViewType.TowerUpgradeCan => ("RESULT_ADVICE_UPGRADE", "ui/upgrade"),
            EHelperViewType.Replace => ("RESULT_ADVICE_REPLACE", "ui/refresh"),
            _ => ("RESULT_ADVICE_LOSE", "ui/info"),
        };
        var page = new SceneObject("Advice", Rect.At(0, 0, width, Height)) { new PointerArea() };
        // The left edge of the next element. The local Add moves it on, so the order of the calls
        // below is the order on the card.
        var start = 30f;
        // For a pair, the worst tower takes 30 to 150, the arrow starts at 166, the best tower at
        // 214 and the text at 368. With a single picture the text starts at 172.
        if (advice is { WorstTower: { } worst, BestTower: { } best })
        {
            Add(worst, 120);
            page.Add(Parts.Show(Rect.At(start + 4, (Height - 44) / 2, 32, 44), new ArrowLook()));
            start += 52;
            Add(best, 132);
        }
        else Add(picture, 120);
        // The width shrinks as the start moves right, so the text ends at width - 30 in both
        // layouts.
        page.Add(Parts.Sentence(
            Rect.At(start + 10, 12, width - start - 40, Height - 24), texts.GetLocalization(text, "Ui"), Lettering.Plain(36, SKColors.White), TextAlign.Left));
        return page;

        void Add(string name, float size)
        {
            page.Add(Parts.Picture(Rect.At(start, (Height - size) / 2, size, size), name));
            start += size + 12;
        }
    }
}
