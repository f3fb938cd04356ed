using Corvane.App;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>What a battle has brought, reason by reason, and the way back to the menu.</summary>
public sealed class ResultScreen(Squad squad, LoseRewardItem defeat, Func<UIResultRewardItem> createRow, SceneLoader scenes, SoundController sounds) : Screen
{
    private const float PanelTop = 876, Edge = 36, RowHeight = 92, RowStep = 104;

    private readonly ResultGround _ground = new();
    private readonly Visual _title = new(new RibbonLook("", Palette.Blue));
    private readonly SceneObject _stars = new("Stars", Rect.At(0, 0, 1080, 230));
    private readonly SceneObject _confetti = new("Confetti", Rect.Fill()) { new Confetti() };
    private readonly SceneObject _rewards = new("Rewards", Rect.At(50, PanelTop, 980, 0)) { new Visual(new PanelLook(Palette.LightPanel) { Radius = 50 }) };
    private readonly Animator _animator = new();
    private SceneObject _squad = null!, _ribbon = null!, _buttons = null!;
    private bool _isLeaving;

    public void Initialize(EndedBattle battle)
    {
        _ground.Won = _stars.Active = _confetti.Active = battle.Won;
        _title.Look = new RibbonLook(Texts.GetLocalization(battle.Won ? "VICTORY_KEY" : "DEFEAT_KEY").ToUpperInvariant(), battle.Won ? Palette.Blue : Palette.Red);
        AddRows(battle);
        _animator.Add(new("Enter", CreateEntrance()));
        sounds.PlaySound(battle.Won ? ESound.UX_WinBattle : ESound.UX_LoseBattle);
    }

    public override void Open()
    {
        base.Open();
        _animator.Play("Enter");
    }

    protected override IEnumerable<SceneObject> Compose()
    {
        foreach (var (x, y, size) in new[] { (352, 132, 124), (540, 100, 164), (728, 132, 124) })
            _stars.Add(Parts.Picture(Rect.At(x - size / 2, y - size / 2, size, size), "ui/star"));
        var skip = new PointerArea();
        skip.Clicked += Skip;
        return
        [
            new("Ground", Rect.Fill()) { _ground, skip, _animator },
            new("Rays", Rect.At(-410, -470, 1900, 1900)) { new Rays(SKColors.White.Fade(0.36f), 20) },
            _stars,
            _squad = new("Squad", Rect.At(0, 130, 1080, 640)) { squad },
            _confetti,
            _ribbon = new("Title", Rect.At(150, 586, 780, 156)) { _title },
            _rewards,
            _buttons = new("Buttons", Rect.At(0, 1722, 1080, 136))
            {
                Parts.Button(Rect.At(230, 0, 620, 136), new(Text("BUTTON_CONTINUE").ToUpperInvariant()) { TextSize = 70, Lip = 14 }, Continue),
            },
        ];
    }

    private void AddRows(EndedBattle battle)
    {
        // Without co-op, its tickets are worth nothing.
        BattleReward[] rewards = [.. battle.Rewards.Where(static reward => reward.BattleResultType != EBattleRewardType.GoldenTicket)];
        var y = Edge;
        foreach (var reward in rewards) AddRow().SetupEnable(reward);
        if (rewards.Length > 1) AddRow().SetupTotal(InventoryItemsService.Collapse(rewards.SelectMany(static reward => reward.RewardItems)));
        if (defeat.Initialize(battle))
        {
            _rewards.Add(new SceneObject("Defeat", Rect.At(26, y, 928, LoseRewardItem.Height)) { defeat });
            y += LoseRewardItem.Height + RowStep - RowHeight;
        }
        _rewards.Rect!.Put(new(50, PanelTop), new(980, y - (RowStep - RowHeight) + Edge));

        UIResultRewardItem AddRow()
        {
            var row = createRow();
            _rewards.Add(row.Compose(Rect.At(26, y, 928, RowHeight)));
            y += RowStep;
            return row;
        }
    }

    /// <summary>Sky, squad, title, then line after line.</summary>
    private Sequence CreateEntrance()
    {
        const float firstRow = 0.75f, nextRow = 0.22f;
        var entrance = new Sequence();
        Appear(_squad, 0.1f, 0.7f);
        Appear(_ribbon, 0.3f, 0.3f);
        Appear(_rewards, 0.5f, 0.9f);
        foreach (var (i, star) in _stars.Children.Index()) Appear(star, 0.6f + i * 0.15f, 2);
        foreach (var (i, row) in _rewards.Children.Index()) Appear(row, firstRow + i * nextRow, 0.8f);
        Appear(_buttons, firstRow + _rewards.Children.Count * nextRow, 0.8f);
        return entrance;

        void Appear(SceneObject part, float time, float scale) => entrance
            .At(0, () => (part.Alpha, part.Transform.Scale) = (0, scale))
            .At(time, part.FadeTo(1, 0.12f))
            .At(time, part.ScaleTo(1, 0.3f, Ease.Back));
    }

    private void Skip()
    {
        if (_animator.IsPlaying("Enter")) _animator.Play("Enter", 1);
    }

    private void Continue()
    {
        if (_animator.IsPlaying("Enter")) Skip();
        else Leave();
    }

    private void Leave()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        Analytics.LogTapTab("result_screen", nameof(ResultScreen), "continue", "next:main");
        Stage.Errors.Forget("The menu", scenes.GoToMenuScene());
    }
}
