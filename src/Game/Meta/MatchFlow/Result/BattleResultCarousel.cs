using System.Numerics;
using Corvane.Config.Chests;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.View;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>What else there is to say after a battle, a page at a time.</summary>
public sealed class BattleResultCarousel(
    ChestsConfig chests, QuestsInMotion quests, CareerQuestController career, Func<Quest, QuestProgressView> createQuest, LocalizationManager texts) : Behaviour
{
    public const float Height = 170;

    private const float Width = 980, ArrowRoom = 92;

    private readonly List<SceneObject> _pages = [];
    private readonly Label _index = new("", Lettering.Loud(32));
    private SceneObject _next = null!;
    private int _current;

    public event Action? OnClickClaimChest;

    /// <summary>False when there is nothing to say.</summary>
    public bool Show(EndedBattle battle)
    {
        foreach (var page in _pages) page.Destroy();
        _pages.Clear();
        var hasChest = battle is { OffersChest: true, TookChest: false };
        var moved = quests.OfBattle.ToArray();
        var left = career.IsAccess ? career.GetRemainingQuestCountToComplete(CareerQuestController.OpensQuests) : 0;
        var count = moved.Length + (hasChest ? 1 : 0) + (battle.Advice is null ? 0 : 1) + (left > 0 ? 1 : 0);
        var width = count > 1 ? Width - ArrowRoom : Width;
        if (hasChest) _pages.Add(ComposeChest(width, chests.GetChestConfig(battle.Won ? ChestsConfig.WinChest : ChestsConfig.LoseChest)));
        if (battle.Advice is { } advice) _pages.Add(ComposeAdvice(width, advice));
        if (left > 0) _pages.Add(ComposeTeaser(width, left));
        foreach (var quest in moved) _pages.Add(new($"Quest {quest.Config.Id}", Rect.At(0, 0, width, Height)) { createQuest(quest) });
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

    private SceneObject ComposeChest(float width, ChestConfig chest) => new("Chest", Rect.At(0, 0, width, Height))
    {
        new SceneObject("Rays", Rect.At(6, 5, 160, 160)) { new Rays(SKColors.White.Fade(0.4f), 12) },
        new SceneObject("Picture", Rect.At(16, 15, 140, 140)) { new Picture(chest.IconPreview) { Floats = true } },
        Parts.Text(Rect.At(180, 26, width - 460, 60), texts.GetLocalization("AD_CHEST_TITLE"), Lettering.Loud(44), TextAlign.Left),
        Parts.Text(Rect.At(180, 88, width - 460, 50), texts.GetLocalization(chest.NameKey), Lettering.Plain(34, Palette.SoftText), TextAlign.Left),
        Parts.Button(Rect.At(width - 262, 32, 240, 96), new(texts.GetLocalization("OPEN_KEY").ToUpper(texts)) { Tones = Palette.Yellow, TextSize = 48 }, () => OnClickClaimChest?.Invoke()),
    };

    /// <summary>How many quests of the career lie before all others.</summary>
    private SceneObject ComposeTeaser(float width, int left) => new("Quests to come", Rect.At(0, 0, width, Height))
    {
        Parts.Picture(Rect.At(20, 18, 132, 132), "ui/quests"),
        Parts.Text(Rect.At(170, 24, width - 200, 60), texts.GetLocalization("QUEST_UNLOCK_TEASER_TITLE_KEY"), Lettering.Loud(44), TextAlign.Left),
        Parts.Text(Rect.At(170, 90, width - 200, 50), texts.GetLocalization("QUEST_UNLOCK_TEASER_TEXT_KEY").With(left), Lettering.Plain(34, Palette.SoftText), TextAlign.Left),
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
        page.Add(Parts.Sentence(Rect.At(start + 10, 12, width - start - 40, Height - 24), texts.GetLocalization(text, "Ui"), Lettering.Plain(36, SKColors.White), TextAlign.Left));
        return page;

        void Add(string name, float size)
        {
            page.Add(Parts.Picture(Rect.At(start, (Height - size) / 2, size, size), name));
            start += size + 12;
        }
    }
}
