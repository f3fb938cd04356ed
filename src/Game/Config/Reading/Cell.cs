using System.Globalization;

namespace Corvane.Config.Reading;

/// <summary>Reads numbers from the cells of exported sheets, where they are written as text.</summary>
public static class Cell
{
    /// <summary>Returns the whole number in a cell, or 0 if the cell is empty.</summary>
    /// <exception cref="FormatException">The cell holds something other than a whole number.</exception>
    public static int Int(string? text) => IsEmpty(text) ? 0
        : int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{text}\" is no whole number");

    /// <summary>
    /// Returns the number in a cell, or 0 if the cell is empty. It can have a decimal point or a decimal comma, and 25% is read as 0.25.
    /// </summary>
    /// <exception cref="FormatException">The cell holds something other than a number.</exception>
    public static float Float(string? text) => IsEmpty(text) ? 0
        : text!.EndsWith('%') ? Float(text[..^1]) / 100
        : float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
        || float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out number)
            ? number
            : throw new FormatException($"\"{text}\" is no number");

    private static bool IsEmpty(string? text) => string.IsNullOrWhiteSpace(text) || text is "-" or "N" or "undefined";
}
