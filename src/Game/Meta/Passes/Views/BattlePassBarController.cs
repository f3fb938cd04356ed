using Corvane.Meta.Ranks;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Passes.Views;

/// <summary>Shows the season's pass on the battle tab. The points of the last battle fly there. A tap opens the pass.</summary>
public sealed class BattlePassBarController(
    BattlePassController pass, PassProgress progress, MenuFlow flow, SoundController sounds, Screens screens) : BattleTabWidget
{
    private readonly Picture _gift = new("ui/gift");

    public override Rect Place => Rect.At(24, 340, 636, 92);

    public override bool IsShown => pass.IsAccessBattlePass;

    protected override void OnAwake()
    {
        progress.Margin = 122;
        Object.Add(new SinkingArea(() => Forget(Open())));
        Object.Add(
        [
            new("Pass", Rect.Fill()) { progress },
            new("Gift", Rect.At(532, -10, 96, 96)) { _gift },
            new("News", Rect.At(532, 8, 90, 80)) { new NewsMarker(pass) },
        ]);
        progress.Show(pass);
        KeepTrue(Show, pass.Changed);
        Keep(screens.OnClosedScreen.Listen(Remind));
        progress.Risen += () =>
        {
            sounds.PlaySound(ESound.UX_PassLevelUp);
            progress.Target.Pop(1.5f);
        };
    }

    /// <summary>Lets the gift jump if rewards wait on the pass when the player comes back from those of his rating.</summary>
    private void Remind(Type closed)
    {
        if (closed == typeof(RatingScreen) && ((INews)pass).Ready > 0) _gift.Object.Pop();
    }

    private void Show() => _gift.Name = pass.IsPremium ? "ui/premium" : "ui/gift";

    private async Task Open()
    {
        await Object.GetInParents<Screen>()!.OpenSubScreen<BattlePassScreen>();
        flow.Ask();
    }
}
