namespace Corvane.Engine.Drawing;

/// <summary>
/// What a frame may do for pictures that nobody sees yet: lists below the window, a page that is about to come in, another size
/// of the window. What is seen has no budget: the frame waits for it.
/// </summary>
internal sealed class FrameBudget
{
    /// <summary>Pixels that are handed over to the graphics driver, which takes some milliseconds.</summary>
    private const int Most = 1_500_000;

    /// <summary>However small an image is, it takes as long as so many of them.</summary>
    private const int ForEach = 30_000;

    private int _left = Most;

    public void Begin() => _left = Most;

    /// <summary>The first one is always possible, however large.</summary>
    public bool Allows(int pixels = 0)
    {
        if (_left <= 0) return false;
        _left -= ForEach + pixels;
        return true;
    }
}
