using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Services.Ads;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Quests.View;

/// <summary>A row that shows one quest: its description, progress and rewards, and a button if the player can claim, unlock or replace it.</summary>
/// <param name="isAhead">Whether the quest is shown as locked, because the player can't start it yet.</param>
public sealed class QuestCell(
    Quest quest,
    bool isAhead,
    QuestEngine engine,
    QuestController days,
    QuestTextConverter converter,
    ItemPictures pictures,
    RewardedBreaks breaks,
    LocalizationManager texts) : Behaviour
{
    public const float Height = 188;

    private const float IconSize = 136, ButtonWidth = 290, Edge = 22;

    private float _left, _right;

    public event Action<QuestCell>? Claimed, BreakWanted, Replaced, PassWanted;

    /// <summary>Raised when the player taps a reward to learn what it is.</summary>
    public event Action<InventoryItem>? Asked;

    public Quest Quest => quest;

    /// <summary>The button that claims the reward. Null if there is nothing to claim.</summary>
    public SceneObject? ClaimButton { get; private set; }

    protected override void OnAwake()
    {
        var (record, width) = (quest.Record, Rect.Width);
        var state = isAhead ? EQuestState.Ahead : engine.CanClaim(quest) ? EQuestState.Ready : record.IsPremium ? EQuestState.Golden : EQuestState.UnderWay;
        (_left, _right) = (Edge + IconSize + 22, width - Edge);
        if (state == EQuestState.Ready) Object.Add(new PointerArea(() => Claimed?.Invoke(this)));
        // The progress bar shows what is missing.
        else if (!isAhead) Object.Add(new PointerArea(() => Object.Find("Progress")?.Pop(1.06f)));
        Object.Add(Parts.Show(Rect.Fill(), new QuestRowLook(state)));
        Object.Add(Parts.Show(
            Rect.At(Edge, Edge, IconSize, IconSize), new QuestIconLook(converter.GetPicture(quest), isAhead ? Palette.Navy : TonesOf(quest.Config))));
        if (QuestTextConverter.GetBadge(quest) is { } badge) Object.Add(Parts.Picture(Rect.At(-16, -26, 84, 84), badge));
        if (isAhead) ComposeAhead();
        else Compose(state);
    }

    private static Tones TonesOf(QuestConfig quest) => quest.Tag switch
    {
        "Battle" => Palette.Orange,
        "Board" => Palette.Green,
        "Boss" => Palette.Red,
        "Home" => Palette.Navy,
        "Star" => Palette.Purple,
        _ => Palette.Blue,
    };

    /// <summary>Whether the quest asks for a short break that the player doesn't have to take.</summary>
    private bool IsFree => quest.Config.Type == EQuestType.WatchAds && breaks.AreFree;

    private void ComposeAhead()
    {
        Object.Add(Parts.Picture(Rect.At(_right - 62, (Height - 70) / 2, 64, 64), "ui/lock"));
        _right -= 84;
        var rewards = AddRewards(Height - 74);
        // Golden quests make progress even while they are locked.
        if (quest.Count > 0) AddProgress(rewards);
        var text = Rect.At(_left, 18, _right - _left, 92);
        Object.Add(Parts.Sentence(text, converter.GetDescription(quest), Lettering.Plain(36, SKColors.White), TextAlign.Left));
    }

    private void Compose(EQuestState state)
    {
        var (rewards, button) = (AddRewards(14), AddAction(state) ?? _right + 24);
        Object.Add(Parts.Sentence(
            Rect.At(_left, 18, Math.Min(rewards, button) - _left - 14, 92),
            IsFree ? texts.GetLocalization("NoAds", "Offers") : converter.GetDescription(quest),
            Lettering.Plain(36, Palette.PaperText),
            TextAlign.Left));
        AddProgress(button - 24);
        if (quest.Record.IsNew && quest.Count == 0 && engine.IsRewardUnlocked(quest))
            Object.Add(Parts.Show(
                Rect.At(64, -18, 108, 38), new PillLook(texts.GetLocalization("NEW", "Ui").ToUpper(texts), Palette.Orange.Face) { Room = (0, 90) }));
    }

    private void AddProgress(float right) => Object.Add(new SceneObject("Progress", Rect.At(_left + 4, 122, right - _left - 8, 36))
    {
        new Bar(Palette.Green) { Value = quest.Share, Text = converter.GetProgress(quest) },
    });

    /// <returns>The left edge of the button in canvas units. Null if the quest has no button.</returns>
    private float? AddAction(EQuestState state)
    {
        var x = _right - ButtonWidth;
        if (state == EQuestState.Ready)
            return Add(new(texts.GetLocalization("CLAIM_KEY").ToUpper(texts)) { TextSize = 50 }, () => Claimed?.Invoke(this), isLoud: true);
        if (quest.Config.Type == EQuestType.WatchAds && !quest.IsCompleted)
            return Add(
                new(texts.GetLocalization(IsFree ? "BUTTON_FREE" : "BUTTON_GO", "Ui").ToUpper(texts))
                {
                    Picture = breaks.Sign, Tones = Palette.Blue, TextSize = 46,
                },
                () => BreakWanted?.Invoke(this));
        // Locked: the button leads to the offer of the golden side of the pass.
        if (state == EQuestState.Golden && !engine.IsRewardUnlocked(quest))
            return Add(
                new(texts.GetLocalization(quest.IsCompleted ? "CLAIM_KEY" : "OPEN_KEY").ToUpper(texts))
                {
                    Picture = "ui/lock", Tones = Palette.Yellow, TextSize = 46,
                },
                () => PassWanted?.Invoke(this));
        if (!days.CanReplace(quest)) return null;
        x = _right - 92;
        Object.Add(Parts.Button(Rect.At(x, 80, 92, 80), new("") { Picture = "ui/refresh", Tones = Palette.Blue, Lip = 9 }, () => Replaced?.Invoke(this)));
        return x;

        float Add(ButtonLook look, Action clicked, bool isLoud = false)
        {
            var button = new SceneObject(look.Text, Rect.At(x, 74, ButtonWidth, 84)) { new Button(look with { Lip = 10 }, clicked) { Breathes = isLoud } };
            if (isLoud) ClaimButton = button;
            Object.Add(button);
            return x;
        }
    }

    /// <returns>Where the free space to the left of the rewards ends, in canvas units.</returns>
    private float AddRewards(float y) => QuestRewardRow.Add(
        Object, _right, y, engine.GetRewards(quest.Config), pictures, texts, engine.CanClaim(quest) ? null : item => Asked?.Invoke(item));
}
