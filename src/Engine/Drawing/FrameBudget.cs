namespace Corvane.Engine.Drawing;

/// <summary>
/// Limits how much of a frame's time is spent on images that aren't seen yet: cells of lists below the window, a screen that is about to
/// open, or another size of the window. For images that are seen, there is no limit.
/// </summary>
internal sealed class FrameBudget
{
    /// <summary>How many pixels may be handed over to the graphics driver in a frame. That takes some milliseconds.</summary>
    private const int Most = 1_500_000;

    /// <summary>How many pixels each image counts for, in addition to its own. Even the smallest one takes some time.</summary>
    private const int ForEach = 30_000;

    private int _left = Most;

    public void Begin() => _left = Most;

    /// <summary>
    /// Whether there is time for one more image in this frame. If so, its pixels are taken from the budget. The first image is always
    /// allowed, however large it is.
    /// </summary>
    public bool Allows(int pixels = 0)
    {
        if (_left <= 0) return false;
        _left -= ForEach + pixels;
        return true;
    }
}
