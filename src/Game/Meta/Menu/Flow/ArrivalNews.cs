using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Ui;

namespace Corvane.Meta.Menu.Flow;

/// <summary>The rewards of a battle arrive first: nobody taps by accident while they fly in, and no popup hides them.</summary>
public sealed class ArrivalNews(ArrivingRewards rewards, Screens screens, Stage stage, Errors errors) : IMenuNews
{
    private const float Seconds = 2, CountingSeconds = 0.9f;

    public int Order => 0;

    public bool IsDue => rewards.IsUnderWay;

    public async Task Show()
    {
        LockUIScreen? cover = null;
        errors.Forget(nameof(LockUIScreen), screens.ShowScreenOnTopLayer<LockUIScreen>(screen => cover = screen));
        await stage.Waits.Seconds(Seconds, cover!);
        rewards.Land();
        cover?.Close();
        // The player can go on, but no other news hides the bars that still climb.
        await stage.Waits.Seconds(CountingSeconds);
    }
}
