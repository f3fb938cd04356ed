using System.Globalization;

namespace Corvane.Config.Reading;

/// <summary>Reads the cells of exported sheets, where every number is text.</summary>
public static class Cell
{
    /// <summary>0 for an empty cell.</summary>
    /// <exception cref="FormatException">It holds something else than a whole number.</exception>
    public static int Int(string? text) => IsEmpty(text) ? 0
        : int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{text}\" is no whole number");

    /// <summary>Sheets come with a decimal point or a decimal comma, and write shares as percentages. 0 for an empty cell.</summary>
    /// <exception cref="FormatException">It holds something else than a number.</exception>
    public static float Float(string? text) => IsEmpty(text) ? 0
        : text!.EndsWith('%') ? Float(text[..^1]) / 100
        : float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
        || float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out number)
            ? number
            : throw new FormatException($"\"{text}\" is no number");

    private static bool IsEmpty(string? text) => string.IsNullOrWhiteSpace(text) || text is "-" or "N" or "undefined";
}
