namespace Corvane.Desktop;

internal static class Garbage
{
    /// <summary>
    /// When a scene is over, its objects have grown old: those of several battles would pile up before the collector looks for
    /// them by itself. The young ones go first, else the game may stand still for 20 ms.
    /// </summary>
    public static void Collect()
    {
        GC.Collect(1);
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }
}
