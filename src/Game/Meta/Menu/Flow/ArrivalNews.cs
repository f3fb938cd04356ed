using System.Numerics;
using Corvane.Engine.Scene;
using Corvane.Ui;

namespace Corvane.Meta.Menu.Flow;

/// <summary>Lets the rewards of battles fly to their counters, as soon as nothing covers these any more.</summary>
public sealed class ArrivalNews(BattleSpoils spoils, CanvasVfx vfx, Stage stage) : IMenuNews
{
    /// <summary>The seconds until the rewards have arrived and the bars have filled.</summary>
    private const float Seconds = 2.6f;

    /// <summary>The middle of the player's squad, from which the rewards fly.</summary>
    private static readonly Vector2 Squad = new(540, 1000);

    public int Order => 0;

    public bool Covers => false;

    public bool IsDue => spoils.AreWaiting;

    public async Task Show()
    {
        vfx.EmitHome(spoils.Take(), Squad);
        await stage.Waits.Seconds(Seconds);
    }
}
