using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>The page that is shown while the battle waits for the internet connection. If that takes too long, the battle can only be left.</summary>
public sealed class NotInternetBattleScreen() : NotInternetScreen(430)
{
    private const float SurrenderDelay = 5, WaitTime = 30;

    private readonly Button _leave = new(new());
    private Action? _onLeave;

    /// <summary>Whether the connection has been gone for too long, so that the battle can only be left.</summary>
    public bool IsEndBattle { get; private set; }

    public void Initialize(Action onLeave) => _onLeave = onLeave;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _leave.Look = new(Text("SURRENDER").ToUpper(Texts)) { Tones = Palette.Grey };
        _leave.Clicked += Leave;
        return [.. base.ComposeContent(), new("Leave", Rect.At(225, 270, 410, 124)) { _leave }];
    }

    protected override void OnAppearing()
    {
        base.OnAppearing();
        _leave.Object.Active = false;
        Forget(Wait());
    }

    private async Task Wait()
    {
        if (await Stage.Waits.RealSeconds(SurrenderDelay, this)) return;
        _leave.Object.Active = true;
        if (await Stage.Waits.RealSeconds(WaitTime - SurrenderDelay, this)) return;
        IsEndBattle = true;
        Notice.Text = Text("CONNECTION_LOST");
        _leave.Look = new(Text("END_BATTLE").ToUpper(Texts));
    }

    private void Leave()
    {
        Close();
        _onLeave?.Invoke();
    }
}
