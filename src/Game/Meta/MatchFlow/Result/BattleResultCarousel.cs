using System.Numerics;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.View;
using Corvane.Services.Ads;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>What else there is to say after a battle, a page at a time.</summary>
public sealed class BattleResultCarousel(
    QuestsInMotion quests,
    CareerQuestController career,
    RewardedBreaks breaks,
    Func<Quest, QuestProgressView> createQuest,
    ItemPictures pictures,
    LocalizationManager texts) : Behaviour
{
    public const float Height = 170;

    private const float Width = 980, ArrowRoom = 92;

    private readonly List<SceneObject> _pages = [];
    private readonly Label _index = new("", Lettering.Loud(32));
    private SceneObject _next = null!;
    private int _current;

    public event Action? OnClickClaimChest, OnGetCoopBonus, OnClickPremium;

    /// <summary>False when there is nothing to say.</summary>
    public bool Show(EndedBattle battle)
    {
        foreach (var page in _pages) page.Destroy();
        _pages.Clear();
        List<Func<float, SceneObject>> pages = [];
        if (battle.CoopBonus > 0) pages.Add(width => ComposeBonus(width, battle.CoopBonus));
        if (battle is { Chest: { } chest, TookChest: false }) pages.Add(width => ComposeChest(width, chest));
        if (battle.Advice is { } advice) pages.Add(width => ComposeAdvice(width, advice));
        if (career.IsAccess && career.GetRemainingQuestCountToComplete(CareerQuestController.OpensQuests) is > 0 and var left)
            pages.Add(width => ComposeTeaser(width, left));
        foreach (var quest in quests.OfBattle) pages.Add(width => new($"Quest {quest.Config.Id}", Rect.At(0, 0, width, Height)) { createQuest(quest) });
        if (battle.Premium is { } premium) pages.Add(width => ComposePremium(width, premium));
        _pages.AddRange(pages.Select(page => page(pages.Count > 1 ? Width - ArrowRoom : Width)));
        foreach (var page in _pages) Object.Add(page);
        Turn(0);
        return Object.Active = _pages.Count > 0;
    }

    protected override void OnAwake()
    {
        Object.Add(new Visual(new PanelLook { Radius = 40 }));
        Object.Add(_next = new("Next page", Rect.At(Width - 90, 0, 70, Height))
        {
            Parts.Button(Rect.At(0, 28, 70, 72), new(">") { Tones = Palette.Blue, Lip = 8, TextSize = 56 }, () => Turn(_current + 1)),
            new SceneObject("Index", Rect.At(-10, 114, 90, 44)) { _index },
        });
    }

    /// <summary>After the last page comes the first.</summary>
    private void Turn(int page)
    {
        _next.Active = _pages.Count > 1;
        if (_pages.Count == 0) return;
        _current = page % _pages.Count;
        _index.Text = $"{_current + 1}/{_pages.Count}";
        foreach (var (i, each) in _pages.Index()) each.Active = i == _current;
        if (page == 0) return;
        var shown = _pages[_current];
        var place = shown.Rect!.Position;
        (shown.Rect.Position, shown.Alpha) = (place + new Vector2(120, 0), 0);
        shown.Play(new Sequence().Then(shown.MoveTo(place, 0.2f, Ease.Out), shown.FadeTo(1, 0.15f)));
    }

    private SceneObject ComposeBonus(float width, int gold) => new("Co-op bonus", Rect.At(0, 0, width, Height))
    {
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
        var page = new SceneObject("Premium", Rect.At(0, 0, width, Height))
        {
            Parts.Picture(Rect.At(20, 20, 130, 130), "items/premium"),
            Parts.Sentence(
                Rect.At(170, 12, width - (hint.Items.Count > 0 ? 460 : 280), Height - 24),
                texts.GetLocalization(hint.Text),
                Lettering.Plain(34, SKColors.White),
                TextAlign.Left),
            Parts.Button(
                Rect.At(width - 98, 42, 76, 76), new() { Picture = "ui/info", Tones = Palette.Blue, Lip = 8, Radius = 24 }, () => OnClickPremium?.Invoke()),
        };
        foreach (var (i, item) in hint.Items.Index())
        {
            var y = (Height - hint.Items.Count * 66) / 2 + i * 66;
            page.Add(Parts.Picture(Rect.At(width - 284, y + 3, 60, 60), pictures.Of(item)));
            page.Add(Parts.Text(Rect.At(width - 218, y, 114, 66), $"+{item.Count}", Lettering.Loud(36), TextAlign.Left));
        }
        return page;
    }

    private SceneObject ComposeChest(float width, ChestData chest) => new("Chest", Rect.At(0, 0, width, Height))
    {
        new SceneObject("Rays", Rect.At(6, 5, 160, 160)) { new Rays(SKColors.White.Fade(0.4f), 12) },
        new SceneObject("Picture", Rect.At(16, 15, 140, 140)) { new Picture(chest.Sprites.IconPreview) { Floats = true } },
        Parts.Text(Rect.At(180, 26, width - 460, 60), texts.GetLocalization("AD_CHEST_TITLE"), Lettering.Loud(44), TextAlign.Left),
        Parts.Text(Rect.At(180, 88, width - 460, 50), texts.GetLocalization(chest.NameKey), Lettering.Plain(34, Palette.SoftText), TextAlign.Left),
        Parts.Button(
            Rect.At(width - 262, 32, 240, 96),
            new(texts.GetLocalization("OPEN_KEY").ToUpper(texts)) { Tones = Palette.Yellow, TextSize = 48 },
            () => OnClickClaimChest?.Invoke()),
    };

    /// <summary>How many quests of the career lie before all others.</summary>
    private SceneObject ComposeTeaser(float width, int left) => new("Quests to come", Rect.At(0, 0, width, Height))
    {
        Parts.Picture(Rect.At(20, 18, 132, 132), "ui/quests"),
        Parts.Text(Rect.At(170, 24, width - 200, 60), texts.GetLocalization("QUEST_UNLOCK_TEASER_TITLE_KEY"), Lettering.Loud(44), TextAlign.Left),
        Parts.Text(
            Rect.At(170, 90, width - 200, 50),
            texts.GetLocalization("QUEST_UNLOCK_TEASER_TEXT_KEY").With(left),
            Lettering.Plain(34, Palette.SoftText),
            TextAlign.Left),
    };

    private SceneObject ComposeAdvice(float width, BattleAdvice advice)
    {
        var (text, picture) = advice.Type switch
        {
            EHelperViewType.Won => ("RESULT_ADVICE_WON", "ui/tab-cards"),
            EHelperViewType.TooManyEmptyCells => ("RESULT_ADVICE_EMPTY", "ui/deck"),
            EHelperViewType.TowerUpgradeCan => ("RESULT_ADVICE_UPGRADE", "ui/upgrade"),
            EHelperViewType.Replace => ("RESULT_ADVICE_REPLACE", "ui/refresh"),
            _ => ("RESULT_ADVICE_LOSE", "ui/info"),
        };
        var page = new SceneObject("Advice", Rect.At(0, 0, width, Height));
        var start = 30f;
        if (advice is { WorstTower: { } worst, BestTower: { } best })
            foreach (var (name, size) in new[] { (worst, 120), ("ui/refresh", 62), (best, 132) }) Add(name, size);
        else Add(picture, 120);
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
