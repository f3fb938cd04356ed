using System.Globalization;

namespace Corvane.Ui.Texts;

/// <summary>Shortens large numbers: 25,400,000 becomes 25M.</summary>
public static class TextDischargeFormatter
{
    /// <summary>The smallest amount that is shortened.</summary>
    private const int LeastShort = 10_000;

    private static readonly string[] Suffixes = ["", "K", "M", "B", "T", "P", "E", "Z"];

    /// <summary>Writes the leading digits of a number, with a suffix from 1,000 on: 1,250 becomes 1K.</summary>
    public static string GetFormattedText(double value) =>
        Shorten(value) is var (shown, group)
            ? shown.ToString("0", CultureInfo.InvariantCulture) + Suffixes[group]
            : value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Writes an amount with all digits below 10,000. Larger ones are shortened, with a decimal if there is room: 12,437 becomes 12.4K, and 137,284
    /// becomes 137K.
    /// </summary>
    public static string GetFormattedCurrencyText(long value, IFormatProvider language) =>
        Shorten(value) is var (shown, group) && value >= LeastShort
            ? (shown < 100 ? Math.Truncate(value / Math.Pow(1000, group) * 10) / 10 : shown).ToString("0.#", language) + Suffixes[group]
            : value.ToString("N0", language);

    private static (double Shown, int Group)? Shorten(double value)
    {
        // Negative numbers are written in full.
        if (value < 1000) return (Math.Truncate(value), 0);
        var group = 0;
        while (value >= 1000 && group < Suffixes.Length)
        {
            value /= 1000;
            group++;
        }
        return group < Suffixes.Length ? (Math.Truncate(value), group) : null;
    }
}
