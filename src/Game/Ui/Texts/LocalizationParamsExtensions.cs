using System.Globalization;

namespace Corvane.Ui.Texts;

public static class LocalizationParamsExtensions
{
    /// <summary>How long something takes in its two largest units: days and hours, hours and minutes, or minutes and seconds.</summary>
    public static string SetTimeParameter(this LocalizationManager texts, TimeSpan time)
    {
        var (days, hours, minutes, seconds) = time < TimeSpan.Zero ? default : (time.Days, time.Hours, time.Minutes, time.Seconds);
        return days > 0 ? Fill("TIMER_DH", ("d", days), ("h", hours))
            : hours > 0 ? Fill("TIMER_HM", ("h", hours), ("m", minutes))
            : Fill("TIMER_MS", ("m", minutes), ("s", seconds));

        string Fill(string key, params ReadOnlySpan<(string Name, int Value)> values) => texts.GetLocalization(key).Put(values);
    }

    /// <summary>Prices, balances and rewards: exact below 10,000, then short.</summary>
    public static string Amount(this LocalizationManager texts, int value) => Exact(texts, value) ?? TextDischargeFormatter.GetFormattedText(value);

    /// <summary>The same where a small gain shall be seen: 12,437 is 12.4K.</summary>
    public static string Counter(this LocalizationManager texts, long value) => Exact(texts, value) ?? TextDischargeFormatter.GetCounterText(value);

    /// <summary>With the sign where the language has it.</summary>
    public static string Percent(this LocalizationManager texts, int number) => texts.Percent(number.ToString("N0", texts));

    public static string Percent(this LocalizationManager texts, string number) => texts.GetLocalization("PERCENT").With(number);

    public static string Seconds(this LocalizationManager texts, float seconds) => $"{seconds.ToString(CultureInfo.InvariantCulture)} {texts.GetLocalization("S_KEY")}";

    private static string? Exact(LocalizationManager texts, long value) => value < TextDischargeFormatter.LeastShort ? value.ToString("N0", texts) : null;

    /// <summary>Puts a moment into a text that names its parts.</summary>
    public static string SetTimeParameter(this string text, DateTime date) => text.Put(
        ("s", date.Second), ("minut", date.Minute), ("h", date.Hour), ("d", date.Day), ("month", date.Month), ("y", date.Year));

    private static string Put(this string text, params ReadOnlySpan<(string Name, int Value)> values)
    {
        foreach (var (name, value) in values)
            text = text.Replace($"{{[{name}]}}", value.ToString("00", CultureInfo.InvariantCulture), StringComparison.Ordinal);
        return text;
    }
}
