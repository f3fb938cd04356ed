using System.Numerics;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Ui;

namespace Corvane.Meta.Menu.Flow;

/// <summary>
/// Lets the rewards of battles fly to their counters, before any other news covers these. Until they have arrived, taps do nothing.
/// </summary>
public sealed class ArrivalNews(BattleSpoils spoils, CanvasVfx vfx, Screens screens, Stage stage, Errors errors) : IMenuNews
{
    private const float LookingSeconds = 0.3f, FlyingSeconds = 1.7f, CountingSeconds = 0.9f;

    /// <summary>The middle of the player's squad, from which the rewards fly.</summary>
    private static readonly Vector2 Squad = new(540, 1000);

    public int Order => 0;

    public bool IsDue => spoils.AreWaiting;

    public async Task Show()
    {
        LockUIScreen? cover = null;
        errors.Forget(nameof(LockUIScreen), screens.ShowScreenOnTopLayer<LockUIScreen>(screen => cover = screen));
        // If the player has left the menu by then, the rewards wait for the next time.
        if (await stage.Waits.Seconds(LookingSeconds, cover!)) return;
        try
        {
            vfx.EmitHome(spoils.Take(), Squad);
            await stage.Waits.Seconds(FlyingSeconds, cover!);
        }
        finally
        {
            // Even after an error, the menu must not stay locked.
            cover?.Close();
        }
        // The player can tap again, but other news waits until the bars have filled.
        await stage.Waits.Seconds(CountingSeconds);
    }
}
