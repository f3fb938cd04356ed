using System.Globalization;

namespace Corvane.Ui.Texts;

/// <summary>Writes large numbers by their leading group: 25,400,000 is 25M.</summary>
public static class TextDischargeFormatter
{
    /// <summary>Amounts below it are written in full.</summary>
    private const int LeastShort = 10_000;

    private static readonly string[] Suffixes = ["", "K", "M", "B", "T", "P", "E", "Z"];

    public static string GetFormattedText(double value) =>
        Shorten(value) is var (shown, group)
            ? shown.ToString("0", CultureInfo.InvariantCulture) + Suffixes[group]
            : value.ToString(CultureInfo.InvariantCulture);

    /// <summary>Exact below 10,000, and with a decimal where there is room: 12,437 is 12.4K, and 137,284 is 137K.</summary>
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
