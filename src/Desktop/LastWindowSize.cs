using System.Globalization;

namespace Corvane.Desktop;

/// <summary>
/// The size in which the player has closed the window, in units of the screen. It has a file of its own, since the window opens before the
/// save is read.
/// </summary>
internal sealed class LastWindowSize(string folder)
{
    private readonly string _file = Path.Combine(folder, "window.txt");

    /// <summary>Returns null if there is no file, or it can't be read.</summary>
    public (int Width, int Height)? Read()
    {
        try
        {
            return File.ReadAllText(_file).Split('x') is [var left, var right]
                && int.TryParse(left, CultureInfo.InvariantCulture, out var width)
                && int.TryParse(right, CultureInfo.InvariantCulture, out var height)
                && width > 0 && height > 0
                    ? (width, height)
                    : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Write((int Width, int Height) size)
    {
        try
        {
            File.WriteAllText(_file, string.Create(CultureInfo.InvariantCulture, $"{size.Width}x{size.Height}"));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The next window has the usual size.
        }
    }
}
