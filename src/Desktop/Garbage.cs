using Corvane.Engine.Scene;

namespace Corvane.Desktop;

internal static class Garbage
{
    /// <summary>The first frames of a new scene have enough to do.</summary>
    private const float Pause = 1;

    /// <summary>
    /// When a scene is over, its objects have grown old: those of several battles would pile up before the collector looks for
    /// them by itself. The young ones go first. For the others the game may stand still for 15 ms.
    /// </summary>
    public static async Task Collect(Stage stage)
    {
        GC.Collect(1);
        await stage.Waits.RealSeconds(Pause);
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }
}
