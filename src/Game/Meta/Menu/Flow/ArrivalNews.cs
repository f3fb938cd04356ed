using System.Numerics;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Ui;

namespace Corvane.Meta.Menu.Flow;

/// <summary>The rewards of a battle arrive first: nobody taps by accident while they fly in, and no popup hides them.</summary>
public sealed class ArrivalNews(BattleSpoils spoils, CanvasVfx vfx, Screens screens, Stage stage, Errors errors) : IMenuNews
{
    private const float LookingSeconds = 0.3f, FlyingSeconds = 1.7f, CountingSeconds = 0.9f;

    /// <summary>The middle of the squad that has won them.</summary>
    private static readonly Vector2 Squad = new(540, 1000);

    public int Order => 0;

    public bool IsDue => spoils.AreWaiting;

    public async Task Show()
    {
        LockUIScreen? cover = null;
        errors.Forget(nameof(LockUIScreen), screens.ShowScreenOnTopLayer<LockUIScreen>(screen => cover = screen));
        // Else they wait for the next menu.
        if (await stage.Waits.Seconds(LookingSeconds, cover!)) return;
        try
        {
            vfx.EmitHome(spoils.Take(), Squad);
            await stage.Waits.Seconds(FlyingSeconds, cover!);
        }
        finally
        {
            // Whatever fails, the menu must not stay locked.
            cover?.Close();
        }
        // The player can go on, but no other news hides the bars that still climb.
        await stage.Waits.Seconds(CountingSeconds);
    }
}
