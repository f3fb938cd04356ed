using Corvane.Meta.Ranks;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>The pass on the battle tab. What the last battle brought flies in.</summary>
public sealed class BattlePassBarController(BattlePassController pass, ArrivingRewards arriving, MenuFlow flow, CanvasVfx vfx, SoundController sounds, Screens screens, LocalizationManager texts) : BattleTabWidget
{
    private readonly PassProgress _progress = new() { Margin = 122 };
    private readonly Picture _gift = new("ui/gift");
    private int _underWay;

    public override Rect Place => Rect.At(24, 340, 636, 92);

    public override bool IsShown => pass.IsAccessBattlePass;

    protected override void OnAwake()
    {
        var area = new PointerArea();
        area.Clicked += () => Stage.Errors.Forget(nameof(BattlePassScreen), Open());
        Object.Add(area);
        Object.Add(
        [
            new("Pass", Rect.Fill()) { _progress },
            new("Gift", Rect.At(532, -10, 96, 96)) { _gift },
            new("News", Rect.At(532, 8, 90, 80)) { new NewsMarker(pass) },
        ]);
        _underWay = arriving.Take(EInventoryType.BPPoint);
        pass.Changed += Show;
        screens.OnClosedScreen += Remind;
        Show();
        _progress.Risen += () =>
        {
            sounds.PlaySound(ESound.UX_PassLevelUp);
            _progress.Badge.Pop(1.5f);
        };
    }

    protected override void OnStart()
    {
        if (_underWay > 0) Stage.Errors.Forget(nameof(BattlePassBarController), ShowGain());
    }

    protected override void OnDestroyed()
    {
        pass.Changed -= Show;
        screens.OnClosedScreen -= Remind;
    }

    /// <summary>Who has just taken rewards for his rating may want these, too.</summary>
    private void Remind(Type closed)
    {
        if (closed == typeof(RatingScreen) && ((INews)pass).Ready > 0) _gift.Object.Pop();
    }

    private void Show()
    {
        _progress.Show(pass, texts, _underWay);
        _gift.Name = pass.IsPremium ? "ui/premium" : "ui/gift";
    }

    private async Task ShowGain()
    {
        if (await Stage.Waits.Seconds(0.3f, this)) return;
        await vfx.EmitBpp(RatingProgressBar.Squad, _progress.Badge, _underWay);
        if (IsAlive) Object.Play(Moves.Number(() => _underWay, CountUp, 0, 0.8f));

        void CountUp(float left)
        {
            _underWay = (int)left;
            Show();
        }
    }

    private async Task Open()
    {
        await Object.GetInParents<Screen>()!.OpenSubScreen<BattlePassScreen>();
        flow.Ask();
    }
}
